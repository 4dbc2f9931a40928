import type { ReactElement } from 'react'
import { isUnsent, type ThreadMessage } from '@/features/chat/talk/messageList'
import { MessageThread } from '@/features/chat/thread/MessageThread'
import { useListAboveKeyboard } from '@/features/chat/thread/useListAboveKeyboard'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { type ShownLine, SupportMessageRow } from './SupportMessageRow'
import type { SupportLine } from './supportLines'
import type { SupportThread } from './supportThread'
import { type SupportView, SupportViewContext } from './supportView'
import type { useSupportThread } from './useSupportThread'

type SupportThreadViewProps = Pick<SupportView, 'words' | 'bot'> & {
  thread: SupportThread
  shown: ReturnType<typeof useSupportThread>
  /** Stands below the newest line. */
  below?: ReactElement | null
}

/** The lines of a chat with support, the newest at the bottom. */
export function SupportThreadView({ thread, shown, words, bot, below }: SupportThreadViewProps) {
  const { lines, isSeen, hasMore, isLoadingOlder } = shown
  const listRef = useListAboveKeyboard(isSeen)
  const { own } = thread
  const isDrawn = (line: SupportLine) => line.messageType !== 'system' || words.systemText(line) !== ''
  const onFailed = (line: SupportLine) => offerAgain(thread, line, words.failed)
  return (
    <SupportViewContext value={{ own, words, bot, isSeen, onSeen: thread.see, onFailed }}>
      <MessageThread
        listRef={listRef}
        messages={(own === 'user' ? withSeen(lines) : lines).filter(isDrawn)}
        draw={drawLine}
        ownId={own}
        onOlder={() => hasMore && thread.loadOlder()}
        isLoadingOlder={isLoadingOlder}
        below={below}
      />
    </SupportViewContext>
  )
}

const drawLine = (line: ThreadMessage) => <SupportMessageRow line={line} />

/** Only the newest own line says that it was read. Questions to the assistant wait for nobody. */
function withSeen(lines: readonly SupportLine[]): readonly ShownLine[] {
  const place = lines.findLastIndex((line) => line.senderId === 'user' && !line.faqId && !isUnsent(line))
  const newest = lines[place]
  if (newest?.status !== 'read') return lines
  const seen: ShownLine = { ...newest, isSeen: true }
  return lines.with(place, seen)
}

async function offerAgain(thread: SupportThread, line: SupportLine, title: string): Promise<void> {
  const choice = await dialog.choose({
    title,
    options: [
      { key: 'retry', label: i18n.t('buttons.retry'), icon: 'refresh-outline' },
      { key: 'delete', label: i18n.t('components:chatDetail.delete'), icon: 'trash-outline', danger: true },
    ],
  })
  if (choice === 'retry') thread.retry(line)
  if (choice === 'delete') thread.drop(line.key)
}
