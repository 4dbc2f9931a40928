import { onSessionEnd } from '@/core/buses'
import type { Person } from './toPerson'

let met: Person | null = null
onSessionEnd(() => {
  met = null
})

/** Somebody has been pressed in a list: their page shows what the list knew, until it has loaded. */
export function meet(person: Person): void {
  met = person
}

export const metPerson = (userId: string): Person | null => (met?.id === userId && !met.hidden ? met : null)
