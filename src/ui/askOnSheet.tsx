import type { FunctionComponent } from 'react'
import { loadPart } from './loadPart'
import { openQuestion, type QuestionSheetProps } from './questionStore'

export type AskingSheet<Question, Answer> = FunctionComponent<{ question: Question } & QuestionSheetProps<Answer>>

/**
 * Asks on a sheet that is loaded when it is first needed. Null when it was closed.
 * `askOnSheet(async () => (await import('./DateSheet')).DateSheet, question)`.
 */
export async function askOnSheet<Question, Answer>(
  load: () => Promise<AskingSheet<Question, Answer>>,
  question: Question,
): Promise<Answer | null> {
  const Sheet = await loadPart(load)
  return Sheet && openQuestion<Answer>({ kind: 'sheet', draw: (sheet) => <Sheet question={question} {...sheet} /> })
}
