import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { type RequestAction, RequestRow } from '@/ui/lists/RequestRow'

type CpInviteItemProps = {
  avatar?: string | null
  name: string
  sub?: string
  actions: readonly RequestAction[]
  busy: boolean
  onPressUser?: () => void
}

/** Somebody, and what can be asked of or answered to them. */
export const CpInviteItem = ({ avatar, name, onPressUser, ...row }: CpInviteItemProps) => (
  <RequestRow
    {...row}
    lead={<AvatarWithFrame profilePicture={avatar} name={name} size={48} />}
    title={name}
    onPress={onPressUser}
  />
)
