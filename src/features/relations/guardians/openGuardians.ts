import type { RelationPartner } from '@protocol/relations'
import { go } from '@/core/pages/navigation'

const asKnown = ({ _id: userId, username: userName, profilePicture, equippedFrameUrl = null }: RelationPartner) => ({
  userId,
  userName,
  userAvatar: profilePicture ?? '',
  userFrame: equippedFrameUrl,
})

/** The page of those who watch over that person. */
export const openGuardians = (person: RelationPartner) => go('Guardian', asKnown(person))

/** The page of the viewer and that person. */
export const openSpace = (person: RelationPartner) => go('IntimateSpace', asKnown(person))
