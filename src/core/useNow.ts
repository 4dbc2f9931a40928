/** The server's time in milliseconds, renewed every `everyMs` while `active`. */
export function useNow(_everyMs = 1000, _active = true): number {
  return 0
}
