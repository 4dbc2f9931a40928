import type { OnUncaughtError } from './uncaughtErrors.types'

type Phone = {
  ErrorUtils?: { setGlobalHandler(handler: (error: unknown, isFatal?: boolean) => void): void }
  HermesInternal?: {
    enablePromiseRejectionTracker?(options: {
      allRejections: boolean
      onUnhandled(id: number, reason: unknown): void
    }): void
  }
}

export const onUncaughtError: OnUncaughtError = (report) => {
  const { ErrorUtils, HermesInternal } = globalThis as Phone
  // The handler that stood there before would close the app.
  ErrorUtils?.setGlobalHandler((error, isFatal) => report(error, Boolean(isFatal)))
  // In development React Native listens itself, and there is only one place.
  if (__DEV__) return
  HermesInternal?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_id, reason) => report(reason, false),
  })
}
