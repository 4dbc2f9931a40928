/*
 * Holds the bottom sheets of the staff chat page: ready replies, transfer, topic and closing. The
 * page keeps the open one in a single value, and each sheet compares that value with its own name,
 * so at most one is visible. They share one onClose, with which the page sets the value back to
 * null.
 */
import { SUPPORT_TOPICS, type SupportSession, type SupportTopic } from '@protocol/support'
import { ActionList } from '@/ui/lists/ActionList'
import { Sheet } from '@/ui/sheets/Sheet'
import { useAction } from '@/ui/useAction'
import { staffSetTopic } from '../staffSupportApi'
import { SUPPORT_TOPIC_TR } from '../supportWords'
import { CannedReplies } from './CannedReplies'
import { CloseSheet } from './CloseSheet'
import { Colleagues } from './Colleagues'
import { type StaffChat, tellRefused } from './staffChat'

export type ConsoleSheet = 'canned' | 'transfer' | 'topic' | 'close'

type ConsoleSheetsProps = {
  chat: StaffChat
  session: SupportSession
  open: ConsoleSheet | null
  onClose: () => void
  ownId: string
}

/** What the staff can do with a chat beside answering. */
export function ConsoleSheets({ chat, session, open, onClose, ownId }: ConsoleSheetsProps) {
  // Puts the picked reply into the draft and closes the sheet, so the text can still be edited
  // before it is sent.
  const insert = (text: string) => {
    chat.insert(text)
    onClose()
  }
  return (
    <>
      <Sheet kind="bottom" title="Hazır cevaplar" visible={open === 'canned'} onClose={onClose}>
        <CannedReplies onPick={insert} />
      </Sheet>
      <Sheet kind="bottom" title="Başka temsilciye aktar" visible={open === 'transfer'} onClose={onClose}>
        <Colleagues chat={chat} ownId={ownId} onChosen={onClose} />
      </Sheet>
      <TopicSheet chat={chat} topic={session.topic} visible={open === 'topic'} onClose={onClose} />
      <CloseSheet chat={chat} topic={session.topic} visible={open === 'close'} onClose={onClose} />
    </>
  )
}

type TopicSheetProps = { chat: StaffChat; topic?: SupportTopic | null; visible: boolean; onClose: () => void }

function TopicSheet({ chat, topic, visible, onClose }: TopicSheetProps) {
  const choose = useAction({
    send: (chosen: SupportTopic) => staffSetTopic(chat.sessionId, chosen),
    refresh: chat.thread.catchUp,
    failed: tellRefused,
  })
  // The present topic gets a tick. While a choice is on its way every row is disabled, and just
  // the chosen one is marked busy.
  const items = SUPPORT_TOPICS.map((one) => ({
    label: (one === topic ? '✓ ' : '') + SUPPORT_TOPIC_TR[one],
    busy: choose.busy && choose.arg === one,
    disabled: choose.busy,
    // Closing waits for the promise of run, so the sheet stays open with its busy row until then.
    run: () => choose.run(one).then(onClose),
  }))
  return (
    <Sheet kind="bottom" title="Konu" visible={visible} busy={choose.busy} onClose={onClose}>
      <ActionList items={items} />
    </Sheet>
  )
}
