import type { OnUncaughtError } from './uncaughtErrors.types'

export const onUncaughtError: OnUncaughtError = (report) => {
  window.addEventListener('error', (event) => report(event.error ?? event.message, true))
  window.addEventListener('unhandledrejection', (event) => report(event.reason, false))
}
