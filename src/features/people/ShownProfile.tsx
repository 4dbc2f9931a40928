import type { PublicProfile } from '@protocol/users'
import { createContext, type ReactNode, useContext, useState } from 'react'
import { profileSlots } from './profileSlots'

export type ShownProfile = {
  userId: string
  /** Undefined until it has come. */
  profile: PublicProfile | undefined
  isSelf: boolean
  /** Asks for the profile anew. */
  refresh: () => Promise<unknown>
  /** Opens a sheet of this page. */
  open: (id: string, params?: unknown) => void
  close: (id: string) => void
}

const Shown = createContext<ShownProfile | null>(null)

/** The person whose page is around the caller. Several pages may lie upon each other. */
export function useShownProfile(): ShownProfile {
  const shown = useContext(Shown)
  if (!shown) throw new Error('No profile around this widget')
  return shown
}

type Opened = { isOpen: boolean; params: unknown }

/** Around a page of somebody, with the sheets that belong to it. */
export function ShownProfileHost({
  children,
  ...shown
}: Omit<ShownProfile, 'open' | 'close'> & { children: ReactNode }) {
  const [sheets, setSheets] = useState<Record<string, Opened>>({})
  const open = (id: string, params?: unknown) => setSheets((all) => ({ ...all, [id]: { isOpen: true, params } }))
  const close = (id: string) => setSheets((all) => ({ ...all, [id]: { isOpen: false, params: all[id]?.params } }))

  return (
    <Shown value={{ ...shown, open, close }}>
      {children}
      {profileSlots.at('sheet').map(({ id, Component }) => {
        const sheet = sheets[id]
        return sheet && <Component key={id} visible={sheet.isOpen} params={sheet.params} close={() => close(id)} />
      })}
    </Shown>
  )
}
