import { create } from 'zustand'
import { authEvents, banEvents } from '@/core/buses'
import type { FailureTexts } from './failureText'
import type { IconName } from './Icon'

export type Choice<Key extends string = string> = {
  kind: 'choose'
  title: string
  options: readonly { key: Key; label: string; icon?: IconName; danger?: boolean }[]
  /** A field that narrows the list down. */
  search?: boolean
}

export type Prompt = {
  kind: 'prompt'
  title: string
  message?: string
  placeholder?: string
  value?: string
  max?: number
  secure?: boolean
  yes?: string
  no?: string
  submit: (text: string) => unknown
} & FailureTexts

/** What the sheet of a question gets. `answer` also closes it. */
export type QuestionSheetProps = { visible: boolean; answer: (text: string | null) => void; onClosed: () => void }

export type OpenQuestion = { id: number; question: Choice | Prompt; answer: (text: string | null) => void }

/** Questions that need a sheet of their own. Notices appear above them and take nothing away. */
export const useQuestionStore = create<{ questions: readonly OpenQuestion[] }>(() => ({ questions: [] }))

let lastId = 0

export function openQuestion<Key extends string>(question: Choice<Key> | Prompt): Promise<Key | null> {
  return new Promise((resolve) => {
    const open = { id: ++lastId, question, answer: (text: string | null) => resolve(text as Key | null) }
    useQuestionStore.setState(({ questions }) => ({ questions: [...questions, open] }))
  })
}

/** Its sheet has gone. */
export const forgetQuestion = (id: number) =>
  useQuestionStore.setState(({ questions }) => ({ questions: questions.filter((open) => open.id !== id) }))

export function dropQuestions(): void {
  const { questions } = useQuestionStore.getState()
  useQuestionStore.setState({ questions: [] })
  for (const { answer } of questions) answer(null)
}

// Whoever was asked is about to leave the page.
authEvents.on('AUTH_LOGOUT', dropQuestions)
banEvents.on('BAN_DETECTED', dropQuestions)
