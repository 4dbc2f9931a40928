import { keptForSession, useDraft } from '@/core/keptForSession'
import { useFocusBackHandler } from '@/core/pages/useFocusBackHandler'
import { createValueStore, useStoreValue } from '@/core/valueStore'
import { expectCorrection } from '@/platform/screen/lateCorrection'
import type { ThreadMessage } from '../talk/messageList'
import { draftPlace } from '../talk/talk'
import type { useChatMessages } from '../talk/useChatMessages'

type Ways = Pick<ReturnType<typeof useChatMessages>, 'send' | 'edit' | 'retry' | 'setTyping'>

/** What else can be sent with the same button. */
type Media = {
  pendingVoice: unknown
  sendVoiceMessage: () => void
  selectedImages: readonly unknown[]
  /** False when they can't leave yet: the caption stays in its field. */
  sendImages: (caption: string) => boolean
}

type Edit = { message: ThreadMessage; text: string }

/** For each partner, the message that is being edited. */
const editFor = keptForSession(() => createValueStore<Edit | undefined>(undefined))

/**
 * What stands in the field: still there when they come back to this person.
 * An edit has a text of its own: the one begun before it is still there afterwards.
 */
export function useWriting(partnerId: string, { send, edit, retry, setTyping }: Ways, media: Media) {
  const [draft, setDraft] = useDraft(draftPlace(partnerId))
  const editing = editFor(partnerId)
  const edited = useStoreValue(editing)

  const write = (text: string) => {
    if (edited) editing.set({ ...edited, text })
    else setDraft(text)
    setTyping(text)
  }
  const changeEdit = (next?: Edit) => {
    // Of the text that goes. It would take the place of the one that comes.
    expectCorrection()
    editing.set(next)
  }
  const endEdit = () => {
    changeEdit()
    setTyping('')
  }
  useFocusBackHandler(() => {
    if (edited) endEdit()
    return edited !== undefined
  })

  return {
    edit: (message: ThreadMessage) => changeEdit({ message, text: message.content ?? '' }),
    retry,
    field: {
      messageText: edited?.text ?? draft,
      editingMessage: edited?.message,
      onChangeText: write,
      onSend() {
        // What isn't taken stays in the field.
        if (edited) return edit(edited.message, edited.text) && endEdit()
        if (media.pendingVoice) return media.sendVoiceMessage()
        const isTaken = media.selectedImages.length > 0 ? media.sendImages(draft) : send(draft)
        if (isTaken) setDraft('')
      },
      onCancelEdit: endEdit,
    },
  }
}
