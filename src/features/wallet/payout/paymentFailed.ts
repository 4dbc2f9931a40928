import { isLost } from '@/core/requestKeys'
import { dialog } from '@/ui/dialog'

/** Without an answer, nobody knows whether it was paid. "Failed" is only what the server said no to. */
export const paymentFailed = (error: unknown, texts: Parameters<typeof dialog.fail>[1]): Promise<void> =>
  dialog.fail(error, isLost(error) ? {} : texts)
