import type { ComponentType, ReactNode } from 'react'

type Slot<Place, Props> = { id: string; place: Place; order?: number; Component: ComponentType<Props> }

type PortraitSlot = Slot<'portrait', { children: ReactNode }>
type SectionSlot = Slot<'section', object>
export type SheetSlot = Slot<'sheet', { visible: boolean; params?: unknown; close: () => void }>

const slots: { portrait: PortraitSlot[]; section: SectionSlot[]; sheet: SheetSlot[] } = {
  portrait: [],
  section: [],
  sheet: [],
}

/**
 * What other areas put on everybody's profile. `portrait` stands around the picture on the cover and gets it as
 * `children`, `section` below the bio; a `sheet` waits until the page opens it. All find the person by `useShownProfile`.
 */
export const profileSlots = {
  add(slot: PortraitSlot | SectionSlot | SheetSlot): void {
    const list = slots[slot.place] as Slot<unknown, never>[]
    // Development reloads files: the newest of an id counts.
    const others = list.filter(({ id }) => id !== slot.id)
    list.splice(0, list.length, ...[...others, slot as Slot<unknown, never>].sort(byOrder))
  },
  at: <Place extends keyof typeof slots>(place: Place): (typeof slots)[Place] => slots[place],
  /** Nobody is offered a sheet that isn't there. */
  hasSheet: (id: string): boolean => slots.sheet.some((sheet) => sheet.id === id),
}

const byOrder = (one: { order?: number }, other: { order?: number }) => (one.order ?? 0) - (other.order ?? 0)
