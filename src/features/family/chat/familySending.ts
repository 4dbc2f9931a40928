import type { DirectMessage } from '@protocol/chat'
import type { ClientEvents } from '@protocol/events'
import { pause } from '@/core/pause'
import { textIn } from '@/core/records'
import { pickPhotos } from '@/features/chat/media/useChatImages'
import { isReachable, nextTime } from '@/features/chat/talk/talk'
import { askBare } from '@/features/visit/line/askBare'
import { i18n } from '@/i18n/i18n'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { ownFiles } from '@/platform/storage/ownFiles'
import { uploadFamilyChatImage } from '../familyApi'
import type { FamilyTalk } from './familyTalk'
import { tellInChat } from './tellInChat'

const ANSWER_MS = 8000
const NEWS_MS = 5000

type Draft = Pick<DirectMessage, 'content' | 'messageType' | 'media'>
type Sent = Omit<ClientEvents['family:send_message']['data'], 'tempId'>

/** Own messages on their way to the family. One that doesn't arrive stays, marked. */
export function createFamilySending(talk: FamilyTalk, catchUp: () => Promise<unknown>) {
  const { state, me } = talk
  const isUnderWay = (key: string) =>
    state.getState().thread.messages.some((message) => message.key === key && message.status === 'sending')

  /** Ends once the server is known to have it. */
  const arrival = (key: string) =>
    new Promise<null>((resolve) => {
      const off = state.subscribe(look)
      function look() {
        if (isUnderWay(key)) return
        off()
        resolve(null)
      }
      look()
    })

  /** Shows it at once. Ends with the server's refusal, if there was one, when the next may be sent. */
  async function send(draft: Draft, data: Sent): Promise<string | undefined> {
    const key = `t_${Date.now()}_${Math.floor(Math.random() * 1_000_000)}`
    const sentAt = new Date(nextTime(state.getState().thread)).toISOString()
    const message = { ...draft, _id: key, tempMessageId: key, senderId: me, sentAt, status: 'sending' } as const
    talk.change({ type: 'added', message })

    const asked = askBare('family:send_message', { ...data, tempId: key }, ANSWER_MS, talk.line)
    const answer = await Promise.race([asked, arrival(key)])
    if (!isUnderWay(key)) return
    if (answer !== 'none' && answer?.ok === true) {
      awaitEcho(key)
      return
    }
    // After a broken line the server may have it all the same. Then the next page names it.
    talk.change({ type: 'failed', key })
    if (talk.over.signal.aborted) talk.returnWords()
    return textIn(answer, 'code') ?? textIn(answer, 'error')
  }

  async function awaitEcho(key: string): Promise<void> {
    await pause(NEWS_MS)
    if (talk.over.signal.aborted || !isUnderWay(key)) return
    await catchUp()
    talk.change({ type: 'failed', key })
  }

  async function sendText(message: string): Promise<void> {
    state.setState({ isSendingText: true })
    const refusal = await send({ content: message, messageType: 'text' }, { message })
    state.setState({ isSendingText: false })
    const t = i18n.bind('screens')
    if (refusal === 'NOT_MEMBER') tellInChat(talk, t('familyChat.endedTitle'), t('familyChat.notMember'))
  }

  async function uploadPhoto(photo: PickedFile): Promise<void> {
    const imageUrl = await uploadFamilyChatImage(photo)
    ownFiles.release(photo.uri)
    if (talk.over.signal.aborted) return
    if (!imageUrl) return tellPhotoFailed()
    const draft = { content: '', messageType: 'image', media: { originalUrl: imageUrl } }
    await send(draft, { type: 'image', imageUrl, message: '' })
  }

  function tellPhotoFailed(): void {
    const t = i18n.bind('screens')
    const title = t('familyChat.photoFailedTitle')
    tellInChat(talk, title, t('familyChat.photoFailedMsg'))
  }

  return {
    /** False when it wasn't taken: the text stays in its field. */
    sendText(text: string): boolean {
      const message = text.trim()
      if (!message || state.getState().isSendingText || !isReachable(talk)) return false
      sendText(message)
      return true
    },

    async sendPhoto(): Promise<void> {
      if (state.getState().isSendingPhoto || !isReachable(talk)) return
      const [photo] = await pickPhotos(1).catch(() => {
        tellPhotoFailed()
        return []
      })
      // Browsers let people open two choosers, and by now somebody else may be signed in.
      if (!photo || state.getState().isSendingPhoto || talk.over.signal.aborted) return
      state.setState({ isSendingPhoto: true })
      await uploadPhoto(photo)
      state.setState({ isSendingPhoto: false })
    },
  }
}
