import { useState } from 'react'
import { useFocusBackHandler } from '@/core/pages/useFocusBackHandler'
import type { ThreadMessage } from '../talk/messageList'
import type { useChatMessages } from '../talk/useChatMessages'

type Ways = Pick<ReturnType<typeof useChatMessages>, 'send' | 'edit' | 'retry' | 'setTyping'>

/** What else can be sent with the same button. */
type Media = {
  pendingVoice: unknown
  sendVoiceMessage: (caption: string) => void
  selectedImages: readonly unknown[]
  /** True once they have arrived. */
  sendImages: (caption: string) => Promise<boolean>
}

/** What stands in the field. An edit has a text of its own: the one begun before it is still there afterwards. */
export function useWriting({ send, edit, retry, setTyping }: Ways, media: Media) {
  const [draft, setDraft] = useState('')
  const [edited, setEdited] = useState<{ message: ThreadMessage; text: string }>()

  const write = (text: string) => {
    if (edited) setEdited({ ...edited, text })
    else setDraft(text)
    setTyping(text)
  }
  const endEdit = () => {
    setEdited(undefined)
    setTyping('')
  }
  useFocusBackHandler(() => {
    if (edited) endEdit()
    return edited !== undefined
  })

  /** The caption has arrived with its photos. Whatever was typed while they were on their way stays. */
  const clear = (caption: string) => setDraft((text) => (text.trim() === caption ? '' : text))
  async function sendImages(caption: string): Promise<void> {
    if (await media.sendImages(caption)) clear(caption)
  }

  return {
    edit: (message: ThreadMessage) => setEdited({ message, text: message.content ?? '' }),
    async retry(message: ThreadMessage): Promise<void> {
      if (await retry(message)) clear(message.upload?.caption ?? '')
    },
    field: {
      messageText: edited?.text ?? draft,
      editingMessage: edited?.message,
      onChangeText: write,
      onSend() {
        // What isn't taken stays in the field.
        if (edited) return edit(edited.message, edited.text) && endEdit()
        if (media.pendingVoice) return media.sendVoiceMessage(draft.trim())
        if (media.selectedImages.length > 0) return sendImages(draft.trim())
        if (send(draft)) setDraft('')
      },
      onCancelEdit: endEdit,
    },
  }
}
