import type { MessageStatus } from '@protocol/chat'
import { useState } from 'react'
import { View } from 'react-native'
import { toPerson } from '@/features/people/toPerson'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { ChatHeader } from '../ChatHeader'
import { ConnectionBanner } from '../ConnectionBanner'
import { MessageComposer, type MessageComposerProps } from '../composer/MessageComposer'
import { TypingIndicator } from '../composer/TypingIndicator'
import { MessageActionMenu } from '../messages/MessageActionMenu'
import type { ThreadMessage } from '../talk/messageList'

const nothing = () => {}
const ayse = toPerson({ _id: 'ayse', username: 'Ayşe' })
const long = toPerson({ _id: 'long', username: 'Şehrazat Gülümser Karamanoğulları', vipLevel: 6 })
const message: ThreadMessage = {
  ...{ _id: '1', key: '1', senderId: 'ayse', messageType: 'text', status: 'sent' },
  content: 'Bu akşam saat dokuzda On İki odasında buluşuyoruz, herkesi bekliyoruz!',
}

export function Gallery() {
  return (
    <>
      <Example name="With whom">
        {/* The way back from this page is another one. */}
        <View aria-hidden>
          <ChatHeader partner={ayse} isOnline heat={1250} {...header} />
          <ChatHeader partner={long} isOnline={false} heat={1250000} {...header} />
          <ChatHeader partner={long} isOnline {...header} onHeartPress={undefined} />
        </View>
      </Example>
      <Example name="The line is gone">
        <ConnectionBanner isConnected={false} />
      </Example>
      <Example name="Writes">
        <View>
          <TypingIndicator isTyping userName={ayse.name} />
          <TypingIndicator isTyping userName={long.name} />
        </View>
      </Example>
      <Example name="Without a text, with one, and while one is edited">
        <Typed text="" />
        <Typed text={message.content} />
        <Typed text={message.content} edited={message} />
      </Example>
      <Example name="Photos go along, five at most, and wait for those on their way">
        <Typed photos={2} />
        <Typed text="Hafta sonu gezi" photos={5} />
        <Typed text="Hafta sonu gezi" photos={1} uploadingImages />
      </Example>
      <Example name="A clip waits, also while a text is edited">
        <Typed pendingVoice={clip} />
        <Typed text={message.content} edited={message} pendingVoice={clip} />
      </Example>
      <Example name="A held message">
        <Menu label="Own" status="sent" />
        <Menu label="Never sent" status="failed" />
        <Menu label="On its way" status="sending" />
      </Example>
    </>
  )
}

const header = { onBack: nothing, onAvatarPress: nothing, onHeartPress: nothing }

/** What can be sent beside texts. */
const clip = { file: { uri: 'clip', name: 'clip.m4a', type: 'audio/mp4' }, duration: 65 }
const samples = ['beach', 'cafe', 'roof', 'snow', 'garden'].map((place) => {
  const uri = art(`photo/${place}_can.webp`)
  return { uri, name: place, type: 'image/webp', size: 1, width: 1, height: 1 }
})

const others = {
  isVip5: true,
  onOpenGift: nothing,
  onPickImages: nothing,
  onRemoveImage: nothing,
  onStartRecording: nothing,
  onRecordVideo: nothing,
  onDiscardPendingVoice: nothing,
}

type TypedProps = Partial<Pick<MessageComposerProps, 'uploadingImages' | 'pendingVoice'>> & {
  text?: string
  edited?: ThreadMessage
  photos?: number
}

function Typed({ text = '', edited, photos = 0, uploadingImages = false, pendingVoice = null }: TypedProps) {
  const [value, setValue] = useState(text)
  const [editing, setEditing] = useState(edited)
  function end() {
    setValue('')
    setEditing(undefined)
  }
  return (
    <View>
      <MessageComposer
        messageText={value}
        editingMessage={editing}
        onChangeText={setValue}
        onSend={end}
        onCancelEdit={end}
        selectedImages={samples.slice(0, photos)}
        uploadingImages={uploadingImages}
        pendingVoice={pendingVoice}
        {...others}
      />
    </View>
  )
}

function Menu({ label, status }: { label: string; status: MessageStatus }) {
  const [held, setHeld] = useState<ThreadMessage | null>(null)
  const hold = () => setHeld({ ...message, status, sentAt: new Date().toISOString() })
  return (
    <>
      <Button kind="quiet" label={label} onPress={hold} />
      <MessageActionMenu message={held} currentUserId={ayse.id} onDismiss={() => setHeld(null)} {...menu} />
    </>
  )
}

const menu = { onEdit: nothing, onRetry: nothing, onRecall: nothing, onDrop: nothing }
