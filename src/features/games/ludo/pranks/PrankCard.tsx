import type { Ludo106PrankItem } from '@protocol/ludo'
import type { Place } from './avatarPlaces'

type PrankCardProps = {
  name: string
  /** The picture of who it is about, on a table of this size. */
  anchor: Place
  width: number
  height: number
  scale: number
  items: readonly Ludo106PrankItem[]
  onThrow: (itemId: string, count: 1 | 10) => void
  onProfile?: () => void
  onClose: () => void
}

/** What can be thrown at somebody, beside their picture. Nothing is drawn yet. */
export const PrankCard = (_props: PrankCardProps) => null
