import { CompactStrip } from './CompactStrip'
import { CardGuardians } from './guardians/CardGuardians'

type CardRelationsProps = {
  userId: string
  /** Nothing may tell who a hidden person is. */
  masked: boolean
  onOpenProfile: (userId: string) => void
  onOpenGuardians: () => void
}

/** On somebody's card in a room: whom they are closest to, and who watches over them. */
export const CardRelations = ({ masked, onOpenGuardians, ...strip }: CardRelationsProps) =>
  !masked && (
    <>
      <CompactStrip {...strip} />
      <CardGuardians {...strip} onOpenAll={onOpenGuardians} />
    </>
  )
