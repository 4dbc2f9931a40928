import type { AgencyInvitation } from '@protocol/agencies'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { colors, gradients, spacing, typography } from '@/ui/theme'
import { InvitationStatusBadge } from '../answers/InvitationStatusBadge'
import { agencyWord, inviteRoleWord } from '../answers/invitationTexts'
import { RowFrame, rowStyles } from './RowFrame'
import { TimeAgo } from './TimeAgo'

type Props = { invitation: AgencyInvitation; onPress: () => void }

/** An invitation in the list. */
export function InvitationCard({ invitation, onPress }: Props) {
  const t = useText('screens')
  const { agency, invitationType, commissionShare, inviter, userStatus, finalStatus, createdAt } = invitation
  const isPending = userStatus === 'pending'
  return (
    <RowFrame isUnread={isPending} onPress={onPress}>
      <GradientBox colors={gradients.brand} style={styles.crest}>
        <Icon name="business-outline" size={24} color={colors.white} />
      </GradientBox>
      <View style={rowStyles.lines}>
        <Text numberOfLines={1} style={[rowStyles.title, isPending && rowStyles.unread]}>
          {agencyWord(agency)(t)}
        </Text>
        <InvitationStatusBadge status={finalStatus} />
        <Text style={styles.role}>
          {inviteRoleWord(invitationType)(t)}
          {commissionShare != null && (
            <>
              {' · '}
              <Text style={styles.share}>{t('notification.commissionPercent', { x: commissionShare })}</Text>
            </>
          )}
        </Text>
        {inviter && (
          <Text style={styles.role}>
            {t('notification.invitedByName', { name: inviter.username || ((say) => say('notification.userFallback')) })}
          </Text>
        )}
        <TimeAgo time={createdAt} />
      </View>
      {isPending ? <View style={rowStyles.dot} /> : <Icon name="chevron-forward" size={18} color={colors.textMuted} />}
    </RowFrame>
  )
}

const styles = StyleSheet.create({
  crest: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
  role: { ...typography.body, color: colors.textSecondary, marginTop: spacing.s2 },
  share: { color: colors.primary },
})
