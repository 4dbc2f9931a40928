/*
 * Draws the rows of the moderation log and of the block list, with the marks, pills and small
 * lines they share. A log row works out whether its lock still holds, and from that follow the
 * countdown, the button and the question asked before acting. After the request has succeeded, the
 * list is changed in place to match. Blocked people have a simpler row, which hands over to the
 * unban handler.
 */
import type { BannedUser } from '@protocol/roomOrder'
import { StyleSheet, Text, View } from 'react-native'
import { serverNow } from '@/core/serverClock'
import { timeAgo, timeLeft } from '@/core/times'
import { useNow } from '@/core/useNow'
import { DEFAULT_AVATAR } from '@/features/people/hiddenNames'
import { type Person, toPerson } from '@/features/people/toPerson'
import { UserRow } from '@/features/people/UserRow'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { i18n } from '@/i18n/i18n'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import type { PagedListState } from '@/ui/lists/usePagedList'
import { dialog, type Question } from '@/ui/sheets/dialog'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { handleUnbanUser } from '../state/moderation'
import { liftOrRemoveLog } from './adminApi'
import { isStillActive, type LogEntry } from './kickLog'
import { RowButton } from './RowButton'

/**
 * Both looks have the same fields, so mark and pill can use either one without asking for the
 * type. The const assertion keeps icon names and text keys as exact literals for type checking.
 */
const ban = { icon: 'ban-outline', color: colors.error, fade: colors.errorFade, text: 'adminLogs.banMark' } as const
const kick = {
  icon: 'exit-outline',
  color: colors.warning,
  fade: colors.warningFade,
  text: 'adminLogs.kickMark',
} as const
/**
 * Everything except ban looks like a removal, including an entry without a type.
 */
const lookOf = (type?: string) => (type === 'ban' ? ban : kick)

/** Somebody in a log, masked while they hide. */
export const loggedPerson = (user: unknown, name = i18n.t('liveRoom:adminLogs.unknown')): Person =>
  toPerson(user, { name, avatar: DEFAULT_AVATAR })

/** Somebody who was sent out or blocked. The button lets them in again, or deletes an entry that is over. */
export function LogRow({ entry, list }: { entry: LogEntry; list: PagedListState<LogEntry> }) {
  const t = useText('liveRoom')
  // Asks for a tick each second only if the entry has an end; the others have nothing to count
  // down.
  const now = useNow(1000, entry.endsAt !== null)
  const { type, user, by, createdAt, endsAt, reason } = entry
  const person = loggedPerson(user)
  // Worked out anew with each tick, so a lock that runs out on screen can turn the button from
  // unlocking to deleting without a reload.
  const isActive = isStillActive(entry, now)
  const { run, busy } = useLifting(entry, person.name, list)

  // The time left is rounded up to whole seconds: 4200 ms gives 5, and the last part of a second
  // still reads 1 instead of 0. Bans show no such line even while active, but their button lifts
  // them all the same.
  return (
    <UserRow
      person={person}
      size={46}
      mark={<Mark type={type} />}
      tag={<LogPill type={type} />}
      line2={
        <>
          <Text numberOfLines={1} style={styles.by}>
            {t('adminLogs.by', { name: loggedPerson(by).name, time: timeAgo(createdAt) })}
          </Text>
          {isActive && type !== 'ban' && (
            <Line
              icon="lock-closed-outline"
              color={colors.error}
              text={t('adminLogs.stillLocked', { time: timeLeft(endsAt && Math.ceil((endsAt - now) / 1000)) })}
            />
          )}
          <Reason text={reason} />
        </>
      }
      right={
        <RowButton
          icon={isActive ? 'lock-open-outline' : 'trash-outline'}
          color={isActive ? colors.success : colors.error}
          label={t(isActive ? 'adminLogs.unlock' : 'adminLogs.remove')}
          busy={busy}
          onPress={() => run(isActive)}
        />
      }
    />
  )
}

/** Asks, then lifts the lock or deletes the entry. Starts with whether it was active at the press. */
function useLifting(entry: LogEntry, name: string, list: PagedListState<LogEntry>) {
  const t = useText('liveRoom')
  const roomId = useRoomVisit((visit) => visit.activeRoomId) ?? ''

  // The state at the press goes through the whole action: it picks the question, is compared with
  // the server's clock after the answer, and decides how the rows change. Someone who agreed to
  // unlock can thus never delete by it.
  return useAction({
    ask: (wasActive: boolean) => (wasActive ? liftQuestion(name) : removeQuestion(name)),
    async send(wasActive) {
      // A lock that ran out during the question isn't lifted any more: the same request would delete the entry.
      if (isStillActive(entry, serverNow()) === wasActive) {
        // Waits for the server before touching the rows. If the request fails, the update below is
        // skipped and the list stays as it was.
        await liftOrRemoveLog(roomId, entry._id)
        list.update((rows) => withoutLock(rows, entry._id, wasActive))
      }
    },
    refresh: list.refresh,
    failed: (error) => dialog.fail(error, { title: t('common:error'), fallback: t('adminLogs.removeFailed') }),
  })
}

/**
 * Lifting keeps the entry, deleting drops it. With rows a and b, lifting a gives a with isActive
 * false and b, while deleting a leaves b alone. The rows passed in aren't changed; a new array
 * comes back.
 */
const withoutLock = (rows: readonly LogEntry[], id: string, wasActive: boolean): readonly LogEntry[] =>
  wasActive
    ? rows.map((row) => (row._id === id ? { ...row, isActive: false } : row))
    : rows.filter((row) => row._id !== id)

/**
 * The questions are built outside any component, where the useText hook can't be called.
 */
const text = i18n.bind('liveRoom')

const liftQuestion = (name: string): Question => ({
  title: text('adminLogs.unlockTitle'),
  message: text('adminLogs.unlockMsg', { name }),
  icon: 'lock-open-outline',
  iconColor: colors.success,
  yes: text('adminLogs.unlock'),
  no: text('common:cancel'),
})

/**
 * Unlike lifting a lock, this is marked as dangerous, since the entry disappears from the log.
 */
const removeQuestion = (name: string): Question => ({
  title: text('adminLogs.removeTitle'),
  message: text('adminLogs.removeMsg', { name }),
  icon: 'trash-outline',
  iconColor: colors.error,
  yes: text('adminLogs.remove'),
  no: text('common:cancel'),
  danger: true,
})

/** Somebody the host has blocked. */
export function BlockedRow({ entry }: { entry: BannedUser }) {
  // An entry without a date gets a general label in place of who blocked and when, as the time
  // can't be told. The fallback name for the one who blocked is the host's, not the one for
  // somebody unknown.
  const t = useText('liveRoom')
  const { kickedUser, kickedBy, reason, createdAt } = entry
  const person = loggedPerson(kickedUser)
  return (
    <UserRow
      person={person}
      size={46}
      mark={<Mark type="ban" />}
      line2={
        <>
          <Text numberOfLines={1} style={styles.by}>
            {createdAt
              ? t('adminLogs.by', { name: loggedPerson(kickedBy, t('seat.host')).name, time: timeAgo(createdAt) })
              : t('adminLogs.blockedLabel')}
          </Text>
          <Reason text={reason} />
        </>
      }
      right={
        <RowButton
          icon="shield-checkmark-outline"
          color={colors.success}
          label={t('adminLogs.unban')}
          isWordy
          onPress={() => handleUnbanUser(person.id, person.name)}
        />
      }
    />
  )
}

/** Removed or blocked, as the tag beside a name and in the legend. */
export function LogPill({ type }: { type?: string }) {
  const t = useText('liveRoom')
  // Here text is the key from the look and hides the module's function of the same name, so it is
  // t that translates it.
  const { color, fade, text } = lookOf(type)
  return (
    <View style={[styles.pill, { backgroundColor: fade }]}>
      <Text allowFontScaling={false} style={[styles.pillText, { color }]}>
        {t(text)}
      </Text>
    </View>
  )
}

/**
 * The small round badge for the row's mark, with the same type rule as the pill, so the two agree
 * in color.
 */
function Mark({ type }: { type?: string }) {
  const { icon, color } = lookOf(type)
  return (
    <View style={[styles.mark, { backgroundColor: color }]}>
      <Icon name={icon} size={11} color={colors.white} />
    </View>
  )
}

/**
 * A missing or empty reason gives no line at all, so no icon stands there alone.
 */
const Reason = ({ text }: { text?: string }) =>
  text ? <Line icon="chatbox-ellipses-outline" color={colors.textSecondary} text={text} /> : null

/**
 * Icon and text share one color. Long texts are cut after two lines, and lineText may shrink so
 * that they wrap beside the icon.
 */
function Line({ icon, color, text }: { icon: IconName; color: string; text: string }) {
  return (
    <View style={styles.line}>
      <Icon name={icon} size={13} color={color} />
      <Text numberOfLines={2} style={[styles.lineText, { color }]}>
        {text}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  by: { ...typography.sm, color: colors.textSecondary },
  pill: { paddingHorizontal: spacing.s6, paddingVertical: 1, borderRadius: radius.sm },
  pillText: { ...typography.xs, fontWeight: typography.weight.bold, letterSpacing: 0.5 },
  mark: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    borderWidth: 2,
    borderColor: colors.surfaceModal,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  lineText: { ...typography.sm, flexShrink: 1 },
})
