import { randomUUID } from 'node:crypto'
import { mediaTypeOf } from '@protocol/rules/mediaType'
import type { Db } from '../core/db'
import type { SentFile } from '../core/forms'
import { refuse } from '../core/refuse'

declare module '../core/db' {
  interface Db {
    /** By address, which opens nothing: photos of IDs and receipts aren't for everybody. */
    proofs: Map<string, { userId: string; file: SentFile }>
  }
}

export function keepProof({ proofs }: Db, userId: string, file: SentFile | undefined): string {
  if (!file) return refuse('NO_FILE', 'No file has arrived.')
  if (!mediaTypeOf(file.content)?.startsWith('image/')) refuse('WRONG_FILE_TYPE', 'Please choose a photo.')
  const address = `/proofs/${randomUUID()}`
  proofs.set(address, { userId, file })
  return address
}

/** Nobody hands in what somebody else has uploaded. */
export const ownProof = ({ proofs }: Db, userId: string, address: unknown): SentFile | undefined => {
  const proof = proofs.get(String(address))
  return proof?.userId === userId ? proof.file : undefined
}
