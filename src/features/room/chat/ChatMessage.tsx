import { memo, type ReactElement } from 'react'
import { StyleSheet, View } from 'react-native'
import type { RoomChatMessage, UserLine } from '@/features/visit/chat/chatTypes'
import { DiceRow, GiftNoticeRow, RocketRow, SystemRow } from './NoticeLines'
import { PartyChatRow } from './PartyChatRow'
import { UserMessage, type UserMessageProps } from './UserMessage'

type ChatMessageProps = { message: RoomChatMessage; onRocketPress?: (roomId: string) => void } & Omit<
  UserMessageProps,
  'line'
>

/** One line of a room's chat. Fields stand as they are: hidden people come masked. */
export const ChatMessage = memo(function ChatMessage({ message, onRocketPress, ...onUser }: ChatMessageProps) {
  const notice = noticeOf(message, onRocketPress, onUser.onAvatarPress)
  if (notice) return <View style={styles.notice}>{notice}</View>
  return <UserMessage line={message as UserLine} {...onUser} />
})

/** Null for what people have said, and for kinds that lack their record or aren't known here. */
function noticeOf(
  message: RoomChatMessage,
  onRocketPress?: (roomId: string) => void,
  onAvatarPress?: (userId: string) => void,
): ReactElement | null {
  switch (message.type) {
    case 'gift':
      return <GiftNoticeRow giftInfo={message.giftInfo} />
    case 'dice':
      return message.diceInfo ? <DiceRow diceInfo={message.diceInfo} /> : null
    case 'rocket':
      return message.rocketInfo ? <RocketRow rocketInfo={message.rocketInfo} onPress={onRocketPress} /> : null
    case 'party':
      return message.partyInfo ? <PartyChatRow info={message.partyInfo} /> : null
    case 'system': {
      const { words, username, senderId } = message
      const onPress = onAvatarPress && senderId ? () => onAvatarPress(senderId) : undefined
      return <SystemRow words={words} username={username} onPress={onPress} />
    }
    default:
      return null
  }
}

const styles = StyleSheet.create({ notice: { alignSelf: 'flex-start', maxWidth: '96%' } })
