/** Files that this app made of somebody's own pictures and voice, at local addresses. */
export type OwnFiles = {
  /** Whether such a file is still there after a restart. */
  outliveApp: boolean
  /** Frees what it takes. Whoever shows it has to be done. */
  release(uri: string): void
}
