import { CompactStrip } from './CompactStrip'

type CardRelationsProps = {
  userId: string
  /** Nothing may tell who a hidden person is. */
  masked: boolean
  onOpenProfile: (userId: string) => void
}

/** On somebody's card in a room: whom they are closest to. */
export const CardRelations = ({ masked, ...strip }: CardRelationsProps) => !masked && <CompactStrip {...strip} />
