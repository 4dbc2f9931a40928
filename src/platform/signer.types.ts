/** The app's own native module. Where it is missing, requests go out unsigned. */
export type RequestSigner =
  { sign(method: string, path: string, timestamp: number): string | Promise<string> } | undefined
