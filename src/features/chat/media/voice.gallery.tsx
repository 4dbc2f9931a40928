import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { Example } from '@/ui/Example'
import { palette, radius, spacing } from '@/ui/theme'
import { MessagesList } from '../messages/MessagesList'
import type { ThreadMessage } from '../talk/messageList'
import { PendingVoice } from './PendingVoice'
import { RecordingBar } from './RecordingBar'
import { recordedSeconds } from './voiceRecorder'

const nothing = () => {}
const clip = (key: string, senderId: string, media?: object, status = 'read') =>
  ({ _id: key, key, senderId, messageType: 'voice', content: 'Voice message', media, status }) as ThreadMessage

const clips = [
  clip('short', 'can', { compressedUrl: 'broken', duration: 3 }),
  clip('long', 'can', { compressedUrl: 'broken', duration: 300 }),
  clip('own', 'ayse', { compressedUrl: 'broken', duration: 65.7 }),
  clip('failed', 'ayse', { compressedUrl: 'broken', duration: 12 }, 'failed'),
  clip('without a file', 'can'),
  clip('wrong length', 'can', { compressedUrl: 'broken', duration: 'long' }),
]

export function Gallery() {
  useEffect(() => recordedSeconds.set(7), [])
  return (
    <>
      <Example name="Records">
        <RecordingBar onCancel={nothing} onStop={nothing} />
      </Example>
      <Example name="Waits to be sent">
        <PendingVoice
          clip={{ file: { uri: '', name: '', type: '' }, duration: 7 }}
          onDiscard={nothing}
          onSend={nothing}
        />
      </Example>
      <Example name="In a chat">
        <View style={styles.thread}>
          <MessagesList
            messages={clips}
            currentUserId="ayse"
            partnerName="Can"
            hasMore={false}
            onOlder={nothing}
            onLongPress={nothing}
            onGiftPress={nothing}
          />
        </View>
      </Example>
    </>
  )
}

const styles = StyleSheet.create({
  thread: { height: 420, marginHorizontal: -spacing.lg, borderRadius: radius.lg, backgroundColor: palette.bg900 },
})
