/*
 * Adds two parts to the profile page: a badge beside the portrait and a strip of guardians as a
 * section of its own. Both are registered when the module is first imported, and both read whose
 * profile it is from `useShownProfile`.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useSessionUser } from '@/core/session'
import { profileSlots } from '@/features/people/profileSlots'
import { useShownProfile } from '@/features/people/ShownProfile'
import { spacing } from '@/ui/theme'
import { partnerOf } from '../useRelationPresses'
import { GuardianProfileBadge } from './GuardianProfileBadge'
import { GuardianStrip } from './GuardianStrip'
import { openGuardians } from './openGuardians'

// Within the couple, which takes the place of both.
profileSlots.add({ id: 'guardian', place: 'portrait', order: 50, Component: CoverGuardian })
// `Guardians` is declared further down, but function declarations are hoisted, so it can be
// registered here.
profileSlots.add({ id: 'guardians', place: 'section', order: 30, Component: Guardians })

const openProfile = (userId: string) => go('UserProfile', { userId })

/** The foremost guardian beside the picture on the cover. */
function CoverGuardian({ children }: { children: ReactNode }) {
  const { userId, profile } = useShownProfile()
  // Undefined while nobody is signed in. When the badge reports the viewer's own id, the press
  // opens the guardians of the person shown, and otherwise the profile of whoever was reported.
  const viewerId = useSessionUser((user) => user?._id)
  return (
    <View style={styles.pair}>
      {children}
      <GuardianProfileBadge
        userId={userId}
        onPress={(id) => (id === viewerId ? openGuardians({ _id: userId, ...partnerOf(profile) }) : openProfile(id))}
      />
    </View>
  )
}

function Guardians() {
  const { userId } = useShownProfile()
  return <GuardianStrip userId={userId} onOpenProfile={openProfile} />
}

/**
 * With 'box-none' the row itself takes no touches, but its children still do.
 */
const styles = StyleSheet.create({
  pair: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, pointerEvents: 'box-none' },
})
