import { memo } from 'react'
import { ThreadList } from '@/features/chat/thread/ThreadList'
import type { RoomChatMessage } from '@/features/visit/chat/chatTypes'
import { roomLayers } from '@/features/visit/roomLayers'
import { enterRoom } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { AtRest } from '@/ui/lists/AtRest'
import { spacing } from '@/ui/theme'
import { ROCKET_SPACE } from '../events/rocket/rocketState'
import { ChatMessage } from './ChatMessage'
import { handleRefresh } from './chatCommands'
import { closeChatInput, startReply } from './chatInput'
import { GameChatArea } from './GameChatArea'
import { removeImage } from './removeImage'
import { SwipeToReply } from './SwipeToReply'
import { useChatLines } from './useChatLines'

/** What is said and what happens in the room, the newest line always in view. */
export function RoomChatArea() {
  const isGameOpen = useRoom((room) => room.roomGameMode)
  return isGameOpen ? <GameChatArea /> : <ChatLines />
}

function ChatLines() {
  const lines = useChatLines()
  const hasRocket = useRoom((room) => room.rocket !== null)
  return (
    <SwipeToReply onReply={startReply}>
      {/* What ten people wear would move beside what those on the seats do. */}
      <AtRest value>
        <ThreadList
          items={lines}
          idOf={lineId}
          renderItem={drawLine}
          isQuiet={isNotice}
          onRefresh={handleRefresh}
          onDrag={closeChatInput}
          contentStyle={{
            gap: spacing.sm,
            paddingTop: spacing.sm,
            paddingLeft: spacing.md,
            // Its button covers nobody's words.
            paddingRight: hasRocket ? ROCKET_SPACE : spacing.md,
            paddingBottom: spacing.s10,
          }}
        />
      </AtRest>
    </SwipeToReply>
  )
}

const lineId = (line: RoomChatMessage): string => String(line.id)

const isNotice = ({ type }: RoomChatMessage): boolean => type !== 'message'

const drawLine = (line: RoomChatMessage) => <RoomLine line={line} />

const RoomLine = memo(function RoomLine({ line }: { line: RoomChatMessage }) {
  return (
    <ChatMessage
      message={line}
      onAvatarPress={(userId) => openUserCard(userId, line)}
      onRocketPress={enterRoom}
      onImagePress={openPicture}
      onImageLongPress={removeImage}
    />
  )
})

function openUserCard(userId: string, line: RoomChatMessage): void {
  const isMasked = 'isInvisible' in line && line.isInvisible
  const hiddenId = 'hiddenId' in line ? line.hiddenId : undefined
  roomLayers.open('userCard', isMasked ? { userId, masked: true, hiddenId: hiddenId ?? null } : { userId })
}

const openPicture = (url: string) => roomLayers.open('roomImage', { url })
