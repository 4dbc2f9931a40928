import { useState } from 'react'
import type { ThreadMessage } from './messageList'
import type { useChatMessages } from './useChatMessages'

type Ways = Pick<ReturnType<typeof useChatMessages>, 'send' | 'edit' | 'setTyping'>

/** What stands in the field. An edit has a text of its own: the one begun before it is still there afterwards. */
export function useWriting({ send, edit, setTyping }: Ways) {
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

  return {
    edit: (message: ThreadMessage) => setEdited({ message, text: message.content ?? '' }),
    field: {
      messageText: edited?.text ?? draft,
      editingMessage: edited?.message,
      onChangeText: write,
      onSend() {
        // What isn't taken stays in the field.
        if (!edited) return send(draft) && setDraft('')
        if (edit(edited.message, edited.text)) endEdit()
      },
      onCancelEdit: endEdit,
    },
  }
}
