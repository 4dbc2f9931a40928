import type { SessionUser } from '@protocol/auth'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'

declare module '../core/db' {
  interface Db {
    /** Who has uploaded what for a family: person and address. */
    familyPictures: Set<string>
  }
}

export function keepPicture({ familyPictures }: Db, { _id }: SessionUser, address: string): string {
  familyPictures.add(`${_id} ${address}`)
  return address
}

/** Apps name a picture by the whole address they got. It has to be one that this person has uploaded. */
export function ownPicture({ familyPictures }: Db, { _id }: SessionUser, named: unknown): string {
  const [address = ''] = /\/files\/[\w.]+$/.exec(String(named)) ?? []
  return familyPictures.has(`${_id} ${address}`)
    ? address
    : refuse('WRONG_PICTURE', 'This picture is no longer there. Choose it again.')
}
