import { readAddress } from '../web/readAddress'
import type { SlotGameProps } from './gameHandle'
import { LudoStage } from './roomTable/LudoStage'
import { WebGame } from './WebGame'

/** A game over the room: a page of the games host, or the room's own table for Ludo. It fills what it lies in. */
export function SlotGameOverlay(props: SlotGameProps) {
  const { kind } = readAddress(props.url)
  if (kind === 'ludo') return <LudoStage {...props} />
  return kind === 'web' && <WebGame {...props} />
}
