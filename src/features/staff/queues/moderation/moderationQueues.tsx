import type { StaffUserRequest } from '@protocol/accountRequests'
import type { FlaggedRoom, PendingEmoji, PendingReport, PendingTheme, RoleRequest } from '@protocol/staffQueues'
import { StyleSheet, Text } from 'react-native'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { isolate } from '@/i18n/isolate'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors } from '@/ui/theme'
import { nameOf } from '../../staffText'
import { CardLines } from '../CardLines'
import {
  staffDecideEmojiRequest,
  staffDecideRoleRequest,
  staffDecideThemeRequest,
  staffDecideUserRequest,
  staffFlaggedRooms,
  staffPendingEmojis,
  staffPendingThemes,
  staffReports,
  staffReviewReport,
  staffRoleRequests,
  staffUserRequests,
} from '../queuesApi'
import type { Queue } from '../StaffQueue'
import { contentLabel, reportLabel, requestLabel, roleLabel } from '../staffLabels'
import { sure, verdicts } from '../verdicts'
import { ThemeRow } from './ThemeRow'

const empty = 'Bekleyen yok'

const reports: Queue<PendingReport> = {
  key: 'reports',
  title: 'Şikâyetler',
  icon: 'flag-outline',
  empty,
  load: async () => (await staffReports()).filter(({ status }) => !status || status === 'pending'),
  card: ({ reportedBy, reportedUser, reportedContent, category, reason, description, createdAt }) => (
    <CardLines
      title={
        <Text>
          {`${isolate(nameOf(reportedBy))} → `}
          <PersonLink id={reportedUser?._id}>
            {isolate(nameOf(reportedUser, contentLabel(reportedContent?.type)))}
          </PersonLink>
        </Text>
      }
      time={createdAt}
      text={[
        // Of a post, its author stands above.
        reportedUser && reportedContent?.type && contentLabel(reportedContent.type),
        category && reportLabel(category),
        reason || description || '—',
      ]
        .filter(Boolean)
        .join(' · ')}
    />
  ),
  decisions: [
    {
      label: 'Çözüldü',
      icon: 'checkmark',
      tone: 'success',
      ask: () => sure('Şikâyeti kapat', 'İşlem yapılmadan çözüldü olarak işaretlensin mi?'),
      send: ({ _id }) => staffReviewReport(_id, 'resolved', 'none'),
      done: 'Şikâyet kapatıldı',
    },
    {
      label: 'İhlal var',
      icon: 'ban',
      tone: 'danger',
      ask: () => sure('İhlal işaretle', 'Şikâyet ihlal olarak işaretlenecek (uyarı).', true),
      send: ({ _id }) => staffReviewReport(_id, 'action_taken', 'warning'),
      done: 'İhlal işaretlendi',
    },
  ],
}

const roleRequests: Queue<RoleRequest> = {
  key: 'roleRequests',
  title: 'Rol Başvuruları',
  icon: 'briefcase-outline',
  empty,
  load: staffRoleRequests,
  card: ({ user, requestedRole, role, note, createdAt }) => (
    <CardLines title={`${isolate(nameOf(user))} → ${roleLabel(requestedRole || role)}`} time={createdAt} text={note} />
  ),
  decisions: verdicts(
    staffDecideRoleRequest,
    { title: 'Onayla', message: 'Rol başvurusu onaylansın mı?', done: 'Onaylandı' },
    { title: 'Reddet', message: 'Rol başvurusu reddedilsin mi?', done: 'Reddedildi' },
  ),
}

const userRequests: Queue<StaffUserRequest> = {
  key: 'userRequests',
  title: 'Kullanıcı Talepleri',
  icon: 'person-outline',
  empty,
  load: staffUserRequests,
  card: ({ user, type, details, createdAt }) => (
    <CardLines
      title={`${isolate(nameOf(user))} · ${requestLabel(type)}`}
      time={createdAt}
      text={typeof details === 'object' && details ? JSON.stringify(details) : String(details ?? '')}
    />
  ),
  decisions: verdicts(
    staffDecideUserRequest,
    { title: 'Onayla', message: 'Talep onaylansın mı?', done: 'Onaylandı' },
    { title: 'Reddet', message: 'Talep reddedilsin mi?', done: 'Reddedildi' },
  ),
}

const themeRequests: Queue<PendingTheme> = {
  key: 'themeRequests',
  title: 'Tema Onayları',
  icon: 'image-outline',
  empty,
  load: staffPendingThemes,
  card: (theme) => <ThemeRow theme={theme} />,
  decisions: verdicts(
    staffDecideThemeRequest,
    { title: 'Temayı onayla', message: 'Tema onaylanıp kullanıcıya açılsın mı?', done: 'Tema onaylandı' },
    { title: 'Temayı reddet', message: 'Görsel silinip talep reddedilsin mi?', done: 'Tema reddedildi' },
  ),
}

const emojiRequests: Queue<PendingEmoji> = {
  key: 'emojiRequests',
  title: 'Emoji Onayları',
  icon: 'happy-outline',
  empty,
  load: staffPendingEmojis,
  card: ({ username, user, imageUrl, createdAt }) => (
    <CardLines
      picture={<FrescoImage source={imageUrl} resizeMode="contain" style={styles.emoji} />}
      title={username || nameOf(user)}
      time={createdAt}
    />
  ),
  decisions: verdicts(
    staffDecideEmojiRequest,
    { title: 'Emojiyi onayla', message: 'Emoji onaylansın mı?', done: 'Emoji onaylandı' },
    { title: 'Emojiyi reddet', message: 'Emoji reddedilsin mi?', done: 'Emoji reddedildi' },
  ),
}

/** To know of. What can be done about them has its place among the rooms. */
export const flaggedRooms: Queue<FlaggedRoom> = {
  key: 'flaggedRooms',
  title: 'İşaretli Odalar',
  icon: 'warning-outline',
  empty,
  load: staffFlaggedRooms,
  idOf: ({ _id, roomId }) => _id ?? roomId,
  card: ({ roomName, name, flagReason, reason }) => (
    <CardLines title={roomName || name || '—'} text={flagReason || reason || '—'} />
  ),
  decisions: [],
}

/** What waits for a decision, in its order on the page. */
export const MODERATION_QUEUES = [
  reports,
  roleRequests,
  userRequests,
  themeRequests,
  emojiRequests,
] as unknown as readonly Queue<object>[]

/** Whom it is about: what they show stands on their profile. */
const PersonLink = ({ id, children }: { id?: string; children: string }) =>
  id ? (
    <Text role="link" onPress={() => leaveRoomFor('UserProfile', { userId: id })} style={styles.link}>
      {children}
    </Text>
  ) : (
    children
  )

const styles = StyleSheet.create({ emoji: { width: 56, height: 56 }, link: { color: colors.primary } })
