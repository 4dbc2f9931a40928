import { createErrorWindow } from './errorWindow'
import { sanitizeContext } from './sanitizeContext'

export type LogContext = Record<string, unknown>

export type Breadcrumb = { message: string; level: string; context?: LogContext; timestamp: number }

/** Where the logger's news go. It calls only what is there. */
export type LoggerBackend = {
  setUser?(user: unknown): void
  addBreadcrumb?(breadcrumb: Breadcrumb): void
  captureMessage?(message: string, level: string, context: LogContext | undefined): void
  captureException?(error: Error, context: LogContext | undefined): void
}

const maxBreadcrumbs = 50

let backend: LoggerBackend | null = null
let user: unknown = null
let breadcrumbs: Breadcrumb[] = []
let errors = createErrorWindow()

/** Where errors go that nobody can mend on the spot. Never throws, never prints. */
export const logger = {
  /** A new backend learns who is signed in and what happened before it came. */
  setBackend(next: LoggerBackend | null): void {
    backend = next
    quietly(() => {
      if (user) next?.setUser?.(user)
      for (const breadcrumb of breadcrumbs) next?.addBreadcrumb?.(breadcrumb)
    })
  },
  getBackend: () => backend,

  setUser(next: unknown): void {
    user = next
    quietly(() => backend?.setUser?.(next))
  },

  /** A step on the way to a later error. */
  breadcrumb(message: string, context?: LogContext, level = 'info'): void {
    quietly(() => {
      const breadcrumb = { message, level, context: sanitizeContext(context), timestamp: Date.now() }
      breadcrumbs = [...breadcrumbs, breadcrumb].slice(-maxBreadcrumbs)
      backend?.addBreadcrumb?.(breadcrumb)
    })
  },

  info: (message: string, context?: LogContext) => capture(message, 'info', context),
  warn: (message: string, context?: LogContext) => capture(message, 'warn', context),

  error(thrown: unknown, context?: LogContext): void {
    quietly(() => {
      const error = toError(thrown)
      if (errors.shouldForward(error)) backend?.captureException?.(error, sanitizeContext(context))
    })
  },

  _getBreadcrumbs: () => [...breadcrumbs],
  _getThrottleStats: () => errors.stats(),
  _reset(): void {
    backend = null
    user = null
    breadcrumbs = []
    errors = createErrorWindow()
  },
}

function capture(message: string, level: string, context?: LogContext): void {
  quietly(() => backend?.captureMessage?.(message, level, sanitizeContext(context)))
}

/** An error in here must never become one of the code that reports. */
function quietly(work: () => void): void {
  try {
    work()
  } catch {}
}

function toError(thrown: unknown): Error {
  if (thrown instanceof Error) return thrown
  if (typeof thrown === 'string') return new Error(thrown)
  try {
    return new Error(JSON.stringify(thrown) ?? String(thrown))
  } catch {
    return new Error(String(thrown))
  }
}
