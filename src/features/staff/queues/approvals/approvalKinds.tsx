import type { PendingAvatar, PendingCover, PendingNickname, PendingTheme, StaffPost } from '@protocol/staffQueues'
import { StyleSheet, Text } from 'react-native'
import { isolate } from '@/i18n/isolate'
import { colors, typography } from '@/ui/theme'
import type { Decision } from '../../useDecisions'
import {
  staffApproveAvatar,
  staffApproveCover,
  staffApproveNickname,
  staffApprovePost,
  staffApproveTheme,
  staffPendingAvatars,
  staffPendingCovers,
  staffPendingNicknames,
  staffPendingPosts,
  staffPendingThemes,
  staffRejectAvatar,
  staffRejectCover,
  staffRejectNickname,
  staffRejectPost,
  staffRejectTheme,
} from '../queuesApi'
import type { Queue } from '../StaffQueue'
import { PictureChange } from './Change'
import { NickCard } from './NickCard'
import { PostCard } from './PostCard'
import { ThemeCard } from './ThemeCard'
import { Uploader } from './Uploader'

type Verdict<Row> = { message: string | ((row: Row) => string); send: Decision<Row>['send'] }

/** Here a rejection can have a reason, and mostly the owner hears of both. */
const decisions = <Row,>(approve: Verdict<Row>, reject: Verdict<Row>, told = ', sahibine bildirim gitti') => {
  const textOf = ({ message }: Verdict<Row>, row: Row) => (typeof message === 'string' ? message : message(row))
  return [
    {
      label: 'Reddet',
      icon: 'close-circle-outline',
      tone: 'danger',
      reason: 'Sebep (isteğe bağlı, sahibine gider)',
      ask: (row) => ({
        title: 'Reddet',
        message: textOf(reject, row),
        icon: 'close-circle-outline',
        yes: 'Reddet',
        danger: true,
      }),
      send: reject.send,
      done: `Reddedildi${told}`,
    },
    {
      label: 'Onayla',
      icon: 'checkmark-circle-outline',
      tone: 'success',
      ask: (row) => ({
        title: 'Onayla',
        message: textOf(approve, row),
        icon: 'checkmark-circle-outline',
        yes: 'Onayla',
      }),
      send: approve.send,
      done: `Onaylandı${told}`,
    },
  ] satisfies Decision<Row>[]
}

const empty = 'Onay bekleyen yok'

const posts: Queue<StaffPost> = {
  key: 'posts',
  title: 'Paylaşım',
  icon: 'images-outline',
  empty,
  load: staffPendingPosts,
  card: (post) => <PostCard post={post} />,
  decisions: decisions(
    { message: 'Paylaşım yayına alınsın mı?', send: ({ _id }) => staffApprovePost(_id) },
    {
      message: 'Paylaşım silinecek ve sahibine bildirim gidecek.',
      send: ({ _id }, reason) => staffRejectPost(_id, reason),
    },
  ),
}

/** A newer picture or name of theirs is another entry: nothing typed or decided about the last one belongs to it. */
const entryId = (owner: string | undefined, wish: string | undefined) => `${owner ?? ''} ${wish ?? ''}`

const OLD_ONE_STAYS = 'Yeni resim silinecek, eskisi kalacak ve sahibine bildirim gidecek.'

const avatars: Queue<PendingAvatar> = {
  key: 'avatars',
  title: 'Profil',
  icon: 'person-circle-outline',
  empty,
  load: staffPendingAvatars,
  idOf: ({ user, pending }) => entryId(user?._id, pending?.url),
  card: ({ user, pending }) => (
    <>
      <Uploader user={user} time={pending?.submittedAt} />
      <PictureChange now={user?.profilePicture} next={pending?.url} isRound />
    </>
  ),
  decisions: decisions(
    {
      message: 'Yeni profil resmi onaylansın mı?',
      send: ({ user, pending }) => staffApproveAvatar(user?._id ?? '', pending?.url ?? ''),
    },
    {
      message: OLD_ONE_STAYS,
      send: ({ user, pending }, reason) => staffRejectAvatar(user?._id ?? '', pending?.url ?? '', reason),
    },
  ),
}

const covers: Queue<PendingCover> = {
  key: 'covers',
  title: 'Kapak',
  icon: 'easel-outline',
  empty,
  load: staffPendingCovers,
  idOf: ({ room, pending }) => entryId(room?._id, pending?.url),
  card: ({ room, host, pending }) => (
    <>
      <Uploader user={host} time={pending?.submittedAt} />
      <Text numberOfLines={2} style={styles.room}>
        {[isolate(room?.roomName || 'Oda'), room?.roomTag].filter(Boolean).join(' · ')}
      </Text>
      <PictureChange now={room?.coverImage} next={pending?.url} />
    </>
  ),
  decisions: decisions(
    {
      message: 'Yeni oda kapağı onaylansın mı?',
      send: ({ room, pending }) => staffApproveCover(room?._id ?? '', pending?.url ?? ''),
    },
    {
      message: OLD_ONE_STAYS,
      send: ({ room, pending }, reason) => staffRejectCover(room?._id ?? '', pending?.url ?? '', reason),
    },
  ),
}

const themes: Queue<PendingTheme> = {
  key: 'themes',
  title: 'Arkaplan',
  icon: 'color-palette-outline',
  empty,
  load: staffPendingThemes,
  card: (theme) => <ThemeCard theme={theme} />,
  decisions: decisions(
    {
      message: 'Oda arkaplanı onaylansın mı? Sahibi odasında kullanabilecek.',
      send: ({ _id }) => staffApproveTheme(_id),
    },
    {
      message: 'Arkaplan görseli silinecek; sahibi tema seçicide "reddedildi" görecek.',
      send: ({ _id }, reason) => staffRejectTheme(_id, reason),
    },
    '',
  ),
}

const nicknames: Queue<PendingNickname> = {
  key: 'nicknames',
  title: 'Nick',
  icon: 'text-outline',
  empty,
  load: staffPendingNicknames,
  idOf: ({ user, pending }) => entryId(user?._id, pending?.name),
  card: (row) => <NickCard row={row} />,
  decisions: decisions(
    {
      message: ({ pending }) =>
        `"${isolate(pending?.name ?? '')}" nicki onaylansın mı? Onaylı nick havuzuna da girecek.`,
      send: ({ user, pending }) => staffApproveNickname(user?._id ?? '', pending?.name ?? ''),
    },
    {
      message: 'Şu anki nicki kalacak ve sahibine bildirim gidecek. Hemen yeni nick isteyebilir.',
      send: ({ user, pending }, reason) => staffRejectNickname(user?._id ?? '', pending?.name ?? '', reason),
    },
  ),
}

/** In the order of their tabs. The server counts them by the same keys. */
export const APPROVAL_KINDS = [posts, avatars, covers, themes, nicknames] as unknown as readonly Queue<object>[]

const styles = StyleSheet.create({ room: { ...typography.body, color: colors.text } })
