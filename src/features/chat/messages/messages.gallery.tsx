import type { DirectMessage } from '@protocol/chat'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { dialog } from '@/ui/sheets/dialog'
import { palette, radius, spacing } from '@/ui/theme'
import type { ThreadMessage } from '../talk/messageList'
import { MessagesList } from './MessagesList'
import { roomShareText } from './roomShare'

const MINUTE = 60_000
/** One of the sample rooms. */
const ROOM_ID = 'b8c1924d770a7066a4a669ca'
const now = Date.now()
let count = 0

const say = (senderId: string, content: string, minutesAgo = 0, more: Partial<DirectMessage> = {}): ThreadMessage => {
  const _id = `sample-${++count}`
  const sentAt = new Date(now - minutesAgo * MINUTE).toISOString()
  return { _id, key: _id, senderId, content, messageType: 'text', status: 'read', sentAt, ...more }
}

const long = 'I was in the room last night until three, and when everybody had gone we still sang. '
  .repeat(12)
  .slice(0, 1000)
const wide = `https://www.example.com/${'songs-and-more-songs/'.repeat(6)}`
const gift = { giftName: 'Rose', imageUrl: art('emoji/1f339.webp'), quantity: 5, coinPrice: 1200 }

const texts = [
  say('can', '😀', 3000),
  say('ayse', '❤️', 2999),
  say('can', 'Are you coming tonight? See www.example.com/songs', 2998),
  say('ayse', wide, 200),
  say('can', 'Donaudampfschifffahrtsgesellschaftskapitänsmützenabzeichenverordnung', 199),
  say('can', 'مرحبا، كيف حالك اليوم؟ هل ستأتي إلى الغرفة الليلة؟', 198),
  say('ayse', 'أهلا 😀 yes', 197),
  say('ayse', long, 100),
  say('can', long, 99),
]
const run = Array.from({ length: 10 }, (_, i) => say(i < 5 ? 'can' : 'ayse', `Number ${i + 1} of ten`, 20))
const marks = (['read', 'delivered', 'sent', 'sending', 'failed'] as const).map((status) =>
  say('ayse', `This one is ${status}`, 4, { status }),
)
const kinds = [
  say('can', 'You are friends\n__SYS__:friends', 60),
  say('ayse', 'Edited, but still true', 50, { isEdited: true }),
  say('can', 'Edited by them', 50, { isEdited: true }),
  say('can', '', 49, { isDeleted: true }),
  say('ayse', '', 49, { isDeleted: true }),
  say('can', '', 40, { messageType: 'gift', giftData: gift }),
  say('ayse', '', 40, { messageType: 'gift', giftData: gift }),
  say('can', roomShareText({ id: ROOM_ID, name: 'Gece Sohbeti "live" 🎤', cover: 'https://broken.example/x' }), 30),
  say('ayse', roomShareText({ id: ROOM_ID, name: 'A room with a very long name, longer than its card' }), 30),
  say('ayse', '__SYS__:unfriended', 20),
]
const photo = (senderId: string, place: string, content = 'Image') =>
  say(senderId, content, 30, { messageType: 'image', media: { thumbnailUrl: art(`photo/${place}.webp`) } })
const photos = [
  photo('can', 'beach_can'),
  photo('can', 'cafe_ayse_can', 'The whole weekend, and the sun never went away'),
  photo('ayse', 'snow_ayse', 'Here!'),
  photo('ayse', 'gone/nowhere'),
  say('can', 'Image', 30, { messageType: 'image' }),
]
const broken = [
  { _id: '1', key: '1', content: 'No sender, no time' },
  { _id: '2', key: '2', senderId: 'can', messageType: 'text', sentAt: 'yesterday' },
  { _id: '3', key: '3', senderId: 'can', messageType: 'sticker', content: 'A kind from tomorrow' },
  { _id: '4', key: '4', senderId: { _id: 'ayse' }, messageType: 'gift', content: 'Sent 1x Rose', sentAt: null },
  { _id: '5', key: '5', senderId: 'can', messageType: 'text', content: { text: 'an object' } },
  { _id: '6', key: '6', senderId: 'ayse', messageType: 'text', content: 'The next one arrives', status: 'soon' },
] as unknown as ThreadMessage[]

export function Gallery() {
  return (
    <>
      <Thread name="Marks" messages={marks} height={330} />
      <Thread name="Ten in a row" messages={run} height={560} />
      <Thread name="Texts" messages={texts} height={620} />
      <Thread name="Kinds" messages={kinds} height={1200} />
      <Thread name="Photos, one that is gone and one that never was" messages={photos} height={1280} />
      <Thread name="Faulty records" messages={broken} height={300} />
      <Busy />
    </>
  )
}

function Thread({ name, messages, height }: { name: string; messages: readonly ThreadMessage[]; height: number }) {
  return (
    <Example name={name}>
      <View style={[styles.thread, { height }]}>
        <MessagesList
          messages={messages}
          currentUserId="ayse"
          partnerName="Can"
          hasMore={false}
          onOlder={nothing}
          onLongPress={tellHeld}
          onGiftPress={tellGift}
        />
      </View>
    </Example>
  )
}

const many = (from: number, length: number) =>
  Array.from({ length }, (_, i) => say((from + i) % 3 ? 'can' : 'ayse', `Message ${from + i}`, 6000 - from - i))

/** Two thousand on this phone, and two pages more on the server. */
function Busy() {
  const [messages, setMessages] = useState(() => many(0, 2000))
  const [pages, setPages] = useState(2)
  const [isLoading, setLoading] = useState(false)

  const add = (sender: string) => setMessages((all) => [...all, say(sender, `New ${all.length}`)])
  const burst = () => {
    for (let i = 0; i < 60; i++) setTimeout(() => add('can'), i * 50)
  }
  const loadOlder = () => {
    if (isLoading) return
    setLoading(true)
    setTimeout(() => {
      setMessages((all) => [...many(-50 * (3 - pages), 50), ...all])
      setPages(pages - 1)
      setLoading(false)
    }, 600)
  }

  return (
    <Example name="A long conversation">
      <View style={styles.buttons}>
        <Button kind="quiet" label="Theirs" onPress={() => add('can')} />
        <Button kind="quiet" label="Mine" onPress={() => add('ayse')} />
        <Button kind="quiet" label="Sixty" onPress={burst} />
      </View>
      <View style={[styles.thread, { height: 500 }]}>
        <MessagesList
          messages={messages}
          currentUserId="ayse"
          partnerName="Can"
          hasMore={pages > 0}
          isLoadingOlder={isLoading}
          onOlder={loadOlder}
          onLongPress={tellHeld}
          onGiftPress={tellGift}
        />
      </View>
    </Example>
  )
}

const nothing = () => {}
const tellHeld = ({ content }: ThreadMessage) => void dialog.tell({ title: 'Held', message: content ?? '' })
const tellGift = () => void dialog.tell({ title: 'Gift', message: 'Plays again' })

const styles = StyleSheet.create({
  thread: { marginHorizontal: -spacing.lg, borderRadius: radius.lg, backgroundColor: palette.bg900 },
  buttons: { flexDirection: 'row', gap: spacing.sm },
})
