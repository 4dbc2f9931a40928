/*
 * Draws one search result as a row to press: picture, name, player ID and what the account is
 * barred from. The two pills are tested separately, so somebody can carry both. A missing or empty
 * player ID shows as a dash. The row holds no state of its own and leaves the press to its caller.
 */
import type { StaffUser } from '@protocol/staff'
import { StyleSheet, View } from 'react-native'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { Icon } from '@/ui/Icon'
import { StatusPill } from '@/ui/StatusPill'
import { colors, spacing } from '@/ui/theme'
import { StaffRow } from '../StaffRow'
import { nameOf } from '../staffText'

/** Somebody in the list. The staff see who it is, whoever hides. */
export const FoundUser = ({ user, onPress }: { user: StaffUser; onPress: () => void }) => (
  <StaffRow
    lead={<AvatarWithFrame profilePicture={user.profilePicture} name={nameOf(user)} size={40} animated={false} />}
    title={nameOf(user)}
    details={`ID: ${user.playerId || '—'}`}
    state={
      <View style={styles.state}>
        {user.isBanned && <StatusPill label="BAN" tone="error" />}
        {user.micBanned && <StatusPill label="MİC" tone="warning" />}
        <Icon name="chevron-forward" size={18} color={colors.textMuted} />
      </View>
    }
    onPress={onPress}
  />
)

const styles = StyleSheet.create({ state: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs } })
