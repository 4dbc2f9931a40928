import { Avatar } from '@/features/people/Avatar'
import type { Place } from '@/ui/lists/Podium'
import { InHole } from '@/ui/pictures/InHole'
import { WS_FRAMES } from './rankFrames'

type FramedAvatarProps = { uri: string | null; name?: string; rank: Place; width: number }

/** A face in gold, silver or bronze. */
export const FramedAvatar = ({ uri, name, rank, width }: FramedAvatarProps) => (
  <InHole frame={WS_FRAMES[rank]} width={width}>
    {(size) => <Avatar uri={uri} name={name} size={size} />}
  </InHole>
)
