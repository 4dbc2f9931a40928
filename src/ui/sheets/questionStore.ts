import type { ReactNode } from 'react'
import { create } from 'zustand'
import { authEvents, banEvents } from '@/core/buses'
import type { IconName } from '../Icon'
import type { FailureTexts } from './failureText'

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
  /** False: not accepted, and the caller has said why. The field is emptied for another try. */
  submit: (text: string) => unknown
} & FailureTexts

/** What the sheet of a question gets. `answer` also closes it. */
export type QuestionSheetProps<Answer = string> = {
  visible: boolean
  answer: (answer: Answer | null) => void
  onClosed: () => void
}

/** A question that brings its own sheet. */
export type SheetQuestion<Answer = unknown> = {
  kind: 'sheet'
  /** Number of the room visit it belongs to, and shows in: its room may be put away by now. Without one, it belongs to what is on show. */
  cover?: number
  draw: (sheet: QuestionSheetProps<Answer>) => ReactNode
}

export type OpenQuestion = {
  id: number
  question: Choice | Prompt | SheetQuestion
  answer: (answer: unknown) => void
}

/** Questions that need a sheet of their own. Notices appear above them and take nothing away. */
export const useQuestionStore = create<{ questions: readonly OpenQuestion[] }>(() => ({ questions: [] }))

let lastId = 0

export function openQuestion<Answer>(question: SheetQuestion<Answer>): Promise<Answer | null>
export function openQuestion<Key extends string>(question: Choice<Key> | Prompt): Promise<Key | null>
export function openQuestion(question: OpenQuestion['question']): Promise<unknown> {
  return new Promise((resolve) => {
    const open = { id: ++lastId, question, answer: resolve }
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
