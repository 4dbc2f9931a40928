import { View } from 'react-native'
import { Example } from '@/ui/Example'
import { ChatCards } from './ChatCards'
import { ChatRow } from './ChatRow'
import type { ListedChat } from './chatRows'

const nothing = () => {}
const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString()

const chats: ListedChat[] = [
  {
    friend: { _id: '1', username: 'Ayşe', isOnline: true },
    conversation: { _id: '1', unreadCount: 3, lastMessage: { content: 'selam', timestamp: minutesAgo(0) } },
  },
  {
    friend: { _id: '2', username: 'Şehrazat Gülümser Karamanoğulları', vipLevel: 6 },
    conversation: {
      ...{ _id: '2', unreadCount: 120 },
      lastMessage: {
        content: 'Bu akşam saat dokuzda On İki odasında buluşuyoruz, herkesi bekliyoruz!',
        timestamp: minutesAgo(2000),
      },
    },
  },
  {
    friend: { _id: '3', username: 'ليلى' },
    conversation: { _id: '3', lastMessage: { content: 'مرحبا، كيف حالك؟', timestamp: minutesAgo(9000) } },
  },
  { friend: { _id: '4', username: '' }, conversation: null },
]

export function Gallery() {
  return (
    <>
      <Example name="Conversations">
        <View>
          {chats.map((chat) => (
            <ChatRow key={chat.friend._id} chat={chat} onPress={nothing} onLongPress={nothing} />
          ))}
        </View>
      </Example>
      <Example name="What else waits">
        <ChatCards cards={{ countOf: () => 0, see: async () => {} }} />
        <ChatCards cards={{ countOf: (card) => card.length * 9, see: async () => {} }} />
      </Example>
    </>
  )
}
