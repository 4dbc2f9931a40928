import { definePreference, usePreference } from '@/core/preferences'
import { isRecord } from '@/core/records'
import { useSessionUser } from '@/core/session'

/** Whose messages each account doesn't want to read in rooms, on this device. */
type Muted = Readonly<Record<string, readonly string[]>>

export const mutedPeople = definePreference<Muted>(
  'liveroom:mutedPeople',
  {},
  {
    read(text) {
      const accounts: unknown = JSON.parse(text)
      return isRecord(accounts) && Object.values(accounts).every(Array.isArray) ? (accounts as Muted) : undefined
    },
    write: JSON.stringify,
  },
)

/** Whether the viewer leaves somebody's messages out, and how to change that. */
export function useMuted(userId: string): [isMuted: boolean, mute: (on: boolean) => Promise<void>] {
  const viewerId = useSessionUser((user) => user?._id ?? '')
  const [all] = usePreference(mutedPeople)
  const mute = async (on: boolean) => {
    const present = await mutedPeople.get()
    const others = (present[viewerId] ?? []).filter((id) => id !== userId)
    await mutedPeople.set({ ...present, [viewerId]: on ? [...others, userId] : others })
  }
  return [all[viewerId]?.includes(userId) ?? false, mute]
}
