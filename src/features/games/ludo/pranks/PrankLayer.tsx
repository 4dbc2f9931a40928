import type { Ludo106Controller } from '../controller/Ludo106Controller'
import type { AvatarPlaces } from './avatarPlaces'

type PrankLayerProps = {
  controller: Ludo106Controller
  avatars: AvatarPlaces
  /** From where things fly that nobody at the table throws. */
  origin: { x: number; y: number }
  scale: number
}

/** What players throw at each other, above the whole table. Nothing is drawn yet. */
export const PrankLayer = (_props: PrankLayerProps) => null
