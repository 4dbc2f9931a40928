import type { MessageStatus } from '@protocol/chat'
import { useState } from 'react'
import { View } from 'react-native'
import { toPerson } from '@/features/people/toPerson'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { ChatHeader } from './ChatHeader'
import { ConnectionBanner } from './ConnectionBanner'
import { MessageActionMenu } from './MessageActionMenu'
import { MessageComposer } from './MessageComposer'
import type { ThreadMessage } from './messageList'
import { TypingIndicator } from './TypingIndicator'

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
const others = {
  selectedImages: [],
  uploadingImages: false,
  pendingVoice: null,
  isVip5: true,
  onOpenGift: nothing,
  onPickImages: nothing,
  onRemoveImage: nothing,
  onStartRecording: nothing,
  onRecordVideo: nothing,
  onDiscardPendingVoice: nothing,
}

function Typed({ text = '', edited }: { text?: string; edited?: ThreadMessage }) {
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
