import type { ThreadMessage } from '@/features/chat/talk/messageList'
import { art, Example } from '@/ui/Example'
import { FamilyMessage } from './FamilyMessage'

const can = { _id: 'can', username: 'Can', profilePicture: art('avatar/can.webp') }
const wide = { _id: 'wide', username: 'WWWWWWWWWWWW' }
const sentAt = '2026-03-05T18:04:00'
const long = 'Bu akşam saat dokuzda odada buluşuyoruz, herkesi bekliyoruz! Program: www.example.com/gece'

const message = (more: Partial<ThreadMessage>): ThreadMessage => ({
  ...{ _id: '1', key: '1', messageType: 'text', content: 'Selam!', status: 'sent', sentAt },
  ...more,
})
const photo = { messageType: 'image', content: '', media: { originalUrl: art('photo/beach_can.webp') } }

export function Gallery() {
  return (
    <>
      <Example name="Of others">
        <FamilyMessage isOwn={false} message={message({ senderId: can })} />
        <FamilyMessage isOwn={false} message={message({ senderId: wide, content: long })} older={message({})} />
        <FamilyMessage isOwn={false} message={message({ senderId: can, ...photo })} older={message({})} />
        <FamilyMessage isOwn={false} message={message({ sentAt: undefined })} />
      </Example>
      <Example name="Own ones">
        <FamilyMessage isOwn message={message({})} older={message({})} />
        <FamilyMessage isOwn message={message({ content: long, status: 'sending' })} older={message({})} />
        <FamilyMessage isOwn message={message({ ...photo, status: 'failed' })} older={message({})} />
      </Example>
    </>
  )
}
