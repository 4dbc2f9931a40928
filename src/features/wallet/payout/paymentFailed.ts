import { ApiError } from '@protocol/apiError'
import { dialog } from '@/ui/dialog'

/** Without an answer, nobody knows whether it was paid. "Failed" is only what the server said no to. */
export function paymentFailed(error: unknown, texts: { title: string; fallback: string }): Promise<void> {
  const isUnknown = error instanceof ApiError && error.kind !== 'refused'
  return dialog.fail(error, isUnknown ? {} : texts)
}
