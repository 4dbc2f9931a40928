import type { ComponentType, ReactNode } from 'react'
import { withPart } from '@/core/withPart'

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
    list.splice(0, list.length, ...withPart(list, slot as Slot<unknown, never>))
  },
  at: <Place extends keyof typeof slots>(place: Place): (typeof slots)[Place] => slots[place],
  /** Nobody is offered a sheet that isn't there. */
  hasSheet: (id: string): boolean => slots.sheet.some((sheet) => sheet.id === id),
}
