import type { FunctionComponent } from 'react'
import { onSessionEnd } from '@/core/buses'
import { frontPage } from '@/core/pages/navigation'
import { loadPart } from '../loadPart'
import { openQuestion, type QuestionSheetProps } from './questionStore'

export type AskingSheet<Question, Answer> = FunctionComponent<{ question: Question } & QuestionSheetProps<Answer>>

/** The last press counts: a double tap, or another one while a sheet is still loading, opens a single sheet. */
let latest = 0
onSessionEnd(() => {
  latest++
})

/**
 * Asks on a sheet that is loaded when it is first needed. Null when it was closed.
 * `askOnSheet(async () => (await import('../forms/DateSheet')).DateSheet, question)`.
 */
export async function askOnSheet<Question, Answer>(
  load: () => Promise<AskingSheet<Question, Answer>>,
  question: Question,
): Promise<Answer | null> {
  const own = ++latest
  const page = frontPage()
  const Sheet = await loadPart(load)
  // On a slow line people go elsewhere meanwhile.
  if (!Sheet || own !== latest || page !== frontPage()) return null
  return openQuestion<Answer>({ kind: 'sheet', draw: (sheet) => <Sheet question={question} {...sheet} /> })
}
