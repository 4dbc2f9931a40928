import { ownFiles } from '@/platform/storage/ownFiles'

/** Local addresses of what was sent, by the message's key, until the server's copy is on show. */
const copies = new Map<string, string>()

export const copyOf = (key: string): string | undefined => copies.get(key)
export const keepCopy = (key: string, uri: string): unknown => copies.set(key, uri)

export function releaseCopy(key: string): void {
  const uri = copies.get(key)
  copies.delete(key)
  if (uri) ownFiles.release(uri)
}
