/*
 * Puts the music screen into an overlay sheet and lets the screen answer the sheet's close request
 * first. The screen hands in its back handler, and the sheet closes when that handler is absent or
 * answers false.
 */
import { useRef } from 'react'
import { OverlaySheet } from '@/ui/sheets/OverlaySheet'
import type { LibraryView } from './libraryView'
import { MusicScreen } from './MusicScreen'

type MusicSheetProps = { visible: boolean; params?: { tab: LibraryView['tab'] }; close: () => void }

/** The library over the room. Back leaves a part of it first. */
export function MusicSheet({ visible, params, close }: MusicSheetProps) {
  // A ref, since the handler is read only at the moment of closing and setting it needs no new
  // render.
  const back = useRef<(() => boolean) | null>(null)
  const register = (handler: (() => boolean) | null) => {
    back.current = handler
  }
  return (
    <OverlaySheet visible={visible} onRequestClose={() => back.current?.() || close()}>
      <MusicScreen tab={params?.tab} onClose={close} registerBack={register} />
    </OverlaySheet>
  )
}
