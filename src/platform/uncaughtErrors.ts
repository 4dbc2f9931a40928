import type { OnUncaughtError } from './uncaughtErrors.types'

type ErrorUtils = { setGlobalHandler(handler: (error: unknown, isFatal?: boolean) => void): void }

export const onUncaughtError: OnUncaughtError = (report) => {
  // The handler that stood there before would close the app.
  const { ErrorUtils } = globalThis as { ErrorUtils?: ErrorUtils }
  ErrorUtils?.setGlobalHandler((error, isFatal) => report(error, Boolean(isFatal)))
}
