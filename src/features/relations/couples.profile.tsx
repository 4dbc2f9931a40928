/*
 * Adds three pieces to the profile page as a side effect of being imported: a cover for couples,
 * the relations section and the upgrade sheet. Nothing is exported, so they appear only if
 * something loads this module. The cover and the sheet both read the shown profile themselves.
 */
import { useQuery } from '@tanstack/react-query'
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useSessionUser } from '@/core/session'
import { profileSlots } from '@/features/people/profileSlots'
import { useShownProfile } from '@/features/people/ShownProfile'
import { CoupleHero } from './CoupleHero'
import { couplesQuery } from './couplesQuery'
import { RelationsSection } from './RelationsSection'
import { pairStatusQuery } from './relationQueries'
import { CpUpgradeSheet } from './upgrade/CpUpgradeSheet'
import { partnerOf, UPGRADE_SHEET } from './useRelationPresses'

// The outermost: in its place there is neither the single picture nor what others add to that.
profileSlots.add({ id: 'couple', place: 'portrait', order: 100, Component: CoverCouple })
// The local components registered here are function declarations further down, which can be used
// before their line. As const arrows they would throw while the module loads.
profileSlots.add({ id: 'relations', place: 'section', order: 20, Component: RelationsSection })
profileSlots.add({ id: UPGRADE_SHEET, place: 'sheet', Component: ProfileUpgrade })

/** Whoever shows a couple stands on the cover with their partner. */
function CoverCouple({ children }: { children: ReactNode }) {
  const { userId, profile } = useShownProfile()
  // Shares its cache entry with RelationsSection. Mounting the cover doesn't refetch what is
  // there, but a first load still happens.
  const { data: couples } = useQuery({ ...couplesQuery(userId), refetchOnMount: false })
  // The first couple whose profileBound is exactly true wins. The empty object covers loading and
  // no match alike, and then the children are drawn unchanged.
  const { partner, level } = couples?.find(({ profileBound }) => profileBound === true) ?? {}
  if (!partner) return children
  return (
    <CoupleHero
      owner={partnerOf(profile)}
      partner={partner}
      level={level}
      onPressPartner={({ _id }) => go('UserProfile', { userId: _id })}
      style={styles.couple}
    />
  )
}

type SheetProps = { visible: boolean; close: () => void }

/** For the viewer and their partner, whose page this is. */
function ProfileUpgrade({ visible, close }: SheetProps) {
  const { userId, profile } = useShownProfile()
  const { data: pair } = useQuery({ ...pairStatusQuery(userId), refetchOnMount: false })
  const me = useSessionUser((user) => user)
  // The owner of the page takes the partner's part here, and the viewer's own picture comes from
  // the session.
  const partner = partnerOf(profile)
  return (
    <CpUpgradeSheet
      visible={visible}
      userId={userId}
      myAvatar={me?.profilePicture}
      myFrame={me?.equippedFrameUrl}
      partnerAvatar={partner.profilePicture}
      partnerFrame={partner.equippedFrameUrl}
      partnerName={partner.username}
      level={pair?.level}
      onClose={close}
    />
  )
}

const styles = StyleSheet.create({ couple: { alignSelf: 'flex-start' } })
