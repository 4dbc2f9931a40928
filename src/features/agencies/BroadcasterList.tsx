/*
 * Shows broadcasters of an agency under a heading that counts them. One flag, isOwn, decides
 * together about the query, the heading, the invite button and the words for an empty list, so
 * that these always speak of the same group. The whole list comes in one answer and is handed to
 * PagedList through wholeList, with _id as the key of a row. BroadcasterCard then draws each
 * member.
 */
import type { AgencyMember } from '@protocol/agencies'
import { useQuery } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { dateText } from '@/core/times'
import { Avatar } from '@/features/people/Avatar'
import { isolate } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { PagedList } from '@/ui/lists/PagedList'
import { RowButton } from '@/ui/lists/RequestRow'
import { wholeList } from '@/ui/lists/wholeList'
import { StateView } from '@/ui/StateView'
import { StatusPill } from '@/ui/StatusPill'
import { colors, spacing, typography } from '@/ui/theme'
import { everybodyQuery, recruitsQuery } from './agencyQueries'
import { inviteToAgency } from './inviteToAgency'

/** The agency's broadcasters, or only those that the assistant has brought in. */
export function BroadcasterList({ isOwn = false }: { isOwn?: boolean }) {
  const t = useText('screens')
  // Both queries feed the same code below, so both have to give an array of members. Until there
  // are data the heading stays empty instead of claiming 0; an agency with 12 members then gets a
  // count of 12.
  const query = useQuery(isOwn ? recruitsQuery : everybodyQuery)
  return (
    <>
      <View style={styles.head}>
        <Text style={styles.heading}>
          {query.data &&
            t(`creatorHub.agencyAssistant.${isOwn ? 'broadcastersRecruitedCount' : 'allAgencyBroadcasters'}`, {
              count: query.data.length,
            })}
        </Text>
        {isOwn && (
          <RowButton label={t('creatorHub.agencyAssistant.invite')} onPress={() => inviteToAgency('recruit')} />
        )}
      </View>
      <PagedList
        list={wholeList(query.data, query, ({ _id }) => _id)}
        renderItem={(member) => <BroadcasterCard item={member} />}
        texts={{ failed: t('creatorHub.agencyAssistant.failedToLoadBroadcasters') }}
        empty={
          <StateView
            icon="mic-outline"
            title={t(
              `creatorHub.agencyAssistant.${isOwn ? 'noBroadcastersRecruitedYet' : 'noBroadcastersInAgencyYet'}`,
            )}
            text={isOwn ? t('creatorHub.agencyAssistant.tapInviteHint') : undefined}
          />
        }
      />
    </>
  )
}

/**
 * One member. Nothing here can be pressed.
 */
function BroadcasterCard({ item }: { item: AgencyMember }) {
  const t = useText('screens')
  // A member may come without a name. The picture then gets '?', the title falls back to the
  // general word for a user, and the line with the @ is left out, so that no lone @ is shown. An
  // empty name takes the same path as a missing one.
  const { username = '', profilePicture, isMyRecruit, joinedAt } = item
  // Worked out before drawing because an empty text drops the whole "member since" line, rather
  // than leaving it without its date.
  const joined = dateText(joinedAt, 'MMM d, yyyy')
  return (
    <View style={styles.row}>
      <Avatar uri={profilePicture} name={username || '?'} size={44} />
      <View style={styles.words}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {username || t('common:user')}
          </Text>
          {isMyRecruit === true && (
            <StatusPill isOutlined tone="primary" label={t('creatorHub.agencyAssistant.myRecruit')} />
          )}
        </View>
        {username ? (
          <Text numberOfLines={1} style={styles.text}>
            {isolate(`@${username}`)}
          </Text>
        ) : null}
        {joined ? <Text style={styles.text}>{t('creatorHub.agencyOwner.memberSince', { date: joined })}</Text> : null}
      </View>
    </View>
  )
}

/**
 * In a line with a pill, the name is what gives way: it has flexShrink and the pill gets none from
 * here, so a long name is cut short and the mark stays readable. The maxWidth of the line is what
 * makes the name shrink at all, since its parent aligns to the start and doesn't stretch it.
 */
const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.sm,
  },
  heading: { ...typography.body, flex: 1, color: colors.textSecondary },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.sm,
  },
  words: { flex: 1, alignItems: 'flex-start' },
  line: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  name: { ...typography.bodyLg, flexShrink: 1, fontWeight: typography.weight.semibold, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
})
