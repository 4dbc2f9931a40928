import { useState } from 'react'
import { dialog } from '../sheets/dialog'

type Notice = Parameters<typeof dialog.tell>[0] & { message: string }

/** Says what keeps a form from being sent, and marks the field until its answer is another one. */
export function useWrongField<Form extends object>(form: Form) {
  const [wrong, setWrong] = useState<{ field: keyof Form; answer: unknown; message: string } | null>(null)
  return {
    async tellWrong(field: keyof Form, notice: Notice) {
      setWrong(null)
      await dialog.tell({ tone: 'error', ...notice })
      setWrong({ field, answer: form[field], message: notice.message })
    },
    errorOf: (field: keyof Form) =>
      wrong?.field === field && wrong.answer === form[field] ? wrong.message : undefined,
  }
}
