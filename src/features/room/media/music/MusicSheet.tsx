import { useRef } from 'react'
import { OverlaySheet } from '@/ui/OverlaySheet'
import { MusicScreen } from './MusicScreen'

/** The library over the room. Back leaves a part of it first. */
export function MusicSheet({ visible, close }: { visible: boolean; close: () => void }) {
  const back = useRef<(() => boolean) | null>(null)
  const register = (handler: (() => boolean) | null) => {
    back.current = handler
  }
  return (
    <OverlaySheet visible={visible} onRequestClose={() => back.current?.() || close()}>
      <MusicScreen onClose={close} registerBack={register} />
    </OverlaySheet>
  )
}
