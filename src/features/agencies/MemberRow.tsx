import type { AgencyMember, CommissionRange, MemberKind } from '@protocol/agencies'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { dateText } from '@/core/times'
import { Avatar } from '@/features/people/Avatar'
import { someUser } from '@/features/people/unnamed'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { requestOwnerContractChange } from './agenciesApi'
import { changeMember, reloadAgency } from './agencyQueries'
import { ContractBadge } from './ContractBadge'
import { contractFailed } from './contractNotices'
import { contractWord, otherContract } from './contracts'
import { openReport } from './openReport'

type MemberRowProps = { member: AgencyMember; kind: MemberKind; range: CommissionRange }

/** Somebody of the agency. A broadcaster's row leads to their figures, and holds the talk about their contract. */
export function MemberRow({ member, kind, range }: MemberRowProps) {
  const t = useText('screens')
  const { _id, username = '', profilePicture, joinedAt, commissionShare, contractType } = member
  const isBroadcaster = kind === 'broadcaster'
  const joined = dateText(joinedAt, 'MMM d, yyyy')
  const opens = isBroadcaster && _id ? () => openReport(_id, username, range) : undefined
  return (
    <View style={styles.row}>
      <Pressable
        role={opens && 'button'}
        disabled={!opens}
        onPress={opens}
        style={({ pressed }) => [styles.person, pressed && styles.pressed]}
      >
        <Avatar uri={profilePicture} name={username || t('common:user')} size={48} />
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.name}>
            {username || t('common:user')}
          </Text>
          {username ? (
            <Text numberOfLines={1} style={styles.text}>
              @{username}
            </Text>
          ) : null}
          {joined ? <Text style={styles.text}>{t('creatorHub.agencyOwner.memberSince', { date: joined })}</Text> : null}
        </View>
        {commissionShare != null && <Text style={styles.share}>{commissionShare}%</Text>}
        {opens && (
          <>
            <Text style={styles.report}>{t('creatorHub.agencyOwner.viewReport')}</Text>
            <Icon name="chevron-forward" size={16} color={colors.primary} />
          </>
        )}
      </Pressable>
      {isBroadcaster && contractType && <ContractLine member={member} />}
    </View>
  )
}

/** One change at a time, and both sides have to want it. What waits for the owner is answered on top. */
function ContractLine({ member }: { member: AgencyMember }) {
  const t = useText('screens')
  const { contractType, contractChange } = member
  return (
    <View style={styles.contract}>
      <ContractBadge small type={contractType ?? 'approved'} />
      {contractChange?.requestedBy === 'broadcaster' ? (
        <Text style={styles.note}>{t('agencyContract.memberRequested', { to: contractWord(contractChange.to) })}</Text>
      ) : contractChange?.requestedBy === 'owner' ? (
        <Text style={styles.note}>{t('agencyContract.ownerRequestPending')}</Text>
      ) : (
        <ChangeLink member={member} />
      )}
    </View>
  )
}

function ChangeLink({ member: { _id, username, contractType } }: { member: AgencyMember }) {
  const t = useText('screens')
  const to = otherContract(contractType)
  const { run, busy } = useAction({
    ask: {
      title: t('agencyContract.requestChange'),
      message: t('agencyContract.ownerChangeConfirmMsg', {
        name: username || someUser,
        to: contractWord(to),
      }),
      icon: 'document-text-outline',
      yes: t('common:buttons.submit'),
    },
    send: () => requestOwnerContractChange(_id, to),
    done: () => {
      dialog.tell({
        title: t('agencyContract.requestChange'),
        message: t('agencyContract.ownerRequestSent'),
        tone: 'success',
      })
      changeMember(_id, { contractChange: { requestedBy: 'owner', to } })
    },
    // Whoever asks too late then sees what holds now.
    refresh: reloadAgency,
    failed: (error) => contractFailed(error),
  })
  return (
    <Pressable
      role="button"
      aria-busy={busy}
      disabled={busy}
      hitSlop={spacing.md}
      onPress={() => run()}
      style={({ pressed }) => (pressed || busy) && styles.pressed}
    >
      <Text style={styles.link}>{t('agencyContract.requestChange')}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    gap: spacing.sm,
    marginHorizontal: spacing.lg,
    marginTop: spacing.sm,
    padding: spacing.md,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.base,
  },
  person: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  pressed: { opacity: 0.6 },
  words: { flex: 1, alignItems: 'flex-start' },
  name: { ...typography.bodyLg, fontWeight: typography.weight.semibold, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
  share: {
    ...typography.body,
    paddingHorizontal: spacing.sm,
    paddingVertical: 2,
    borderRadius: radius.pill,
    overflow: 'hidden',
    fontWeight: typography.weight.bold,
    color: colors.gold,
    backgroundColor: palette.glass.base,
  },
  report: { ...typography.sm, color: colors.primary },
  contract: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.sm },
  note: { ...typography.sm, flexShrink: 1, color: colors.warning },
  link: { ...typography.sm, textDecorationLine: 'underline', color: colors.primary },
})
