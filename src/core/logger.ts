export type LogContext = Record<string, unknown>

export type LoggerBackend = {
  captureException?(error: Error, context: LogContext | undefined): void
}

/** Where errors go that nobody can mend on the spot. Never throws, never prints. */
export const logger = {
  setBackend(_backend: LoggerBackend | null): void {},
  error(_error: unknown, _context?: LogContext): void {},
}
