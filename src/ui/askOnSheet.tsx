import { ApiError } from '@protocol/apiError'
import type { FunctionComponent } from 'react'
import { i18n } from '@/i18n/i18n'
import { dialog } from './dialog'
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
  const Sheet = await load().catch(tellMissing)
  return Sheet && openQuestion<Answer>({ kind: 'sheet', draw: (sheet) => <Sheet question={question} {...sheet} /> })
}

/** In a browser, sheets lie in files of their own, which need a network. Other faults are the app's own. */
async function tellMissing(error: unknown): Promise<null> {
  const isOffline = error instanceof Error && error.name === 'AsyncRequireError'
  await dialog.fail(isOffline ? new ApiError('network', i18n.t('alerts.networkError')) : error)
  return null
}
