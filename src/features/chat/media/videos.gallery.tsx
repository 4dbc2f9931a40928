import { StyleSheet, View } from 'react-native'
import { BASE_URL } from '@/core/config'
import { art, Example } from '@/ui/Example'
import { palette, radius } from '@/ui/theme'
import { MessagesList } from '../messages/MessagesList'
import type { ThreadMessage } from '../talk/messageList'

const now = Date.now()
const originalUrl = art('themes/waves.mp4')

const video = (key: string, senderId: string, media: unknown, more: Partial<ThreadMessage> = {}) =>
  ({
    _id: key,
    key,
    senderId,
    media,
    messageType: 'video',
    content: 'Video message',
    status: 'read',
    sentAt: new Date(now).toISOString(),
    ...more,
  }) as ThreadMessage

const good = [
  video('theirs', 'can', { originalUrl, duration: 3 }),
  video('mine', 'ayse', { originalUrl, duration: 3 }),
  video('failed', 'ayse', { videoUrl: originalUrl, duration: 3 }, { status: 'failed' }),
]
const faulty = [
  video('none', 'can', undefined),
  video('broken', 'can', { originalUrl: `${BASE_URL}/files/gone.mp4`, duration: 65 }),
  video('long', 'can', { originalUrl, duration: 'long' }),
]

export function Gallery() {
  return (
    <>
      <Example name="Videos">
        <Thread messages={good} height={680} />
      </Example>
      <Example name="Without media, without a file, with a length in words">
        <Thread messages={faulty} height={600} />
      </Example>
    </>
  )
}

const Thread = ({ messages, height }: { messages: ThreadMessage[]; height: number }) => (
  <View style={[styles.thread, { height }]}>
    <MessagesList
      messages={messages}
      currentUserId="ayse"
      partnerName="Can"
      hasMore={false}
      onOlder={nothing}
      onLongPress={nothing}
      onGiftPress={nothing}
    />
  </View>
)

const nothing = () => {}

const styles = StyleSheet.create({ thread: { borderRadius: radius.lg, backgroundColor: palette.glass.soft } })
