import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { hiddenNumberOf } from '@/features/people/hiddenNames'
import { useUserCard } from '@/features/people/profileQuery'
import { type Person, toPerson } from '@/features/people/toPerson'
import { CardRelations } from '@/features/relations/CardRelations'
import { PairBadge } from '@/features/relations/PairBadge'
import { ModeratorActions } from '@/features/staff/ModeratorActions'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { Icon } from '@/ui/Icon'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, palette, radius, shadows, spacing } from '@/ui/theme'
import { mentionInChat } from '../chat/chatInput'
import { CardActions } from './CardActions'
import { CardIdentity } from './CardIdentity'
import { CardModeration } from './CardModeration'
import { type Known, knownIn, memberPerson } from './memberPerson'

const PICTURE = 88

export type UserCardProps = {
  visible: boolean
  params?: {
    userId: string
    /** The opener knows them only as somebody who hides. */
    masked?: boolean
    hiddenId?: string | number | null
    /** How the member list was opened that leads here. Closing the card leads back to it. */
    list?: unknown
  }
  close: () => void
}

/** Who somebody in the room is, and how to reach them. */
export function UserCard({ visible, params, close }: UserCardProps) {
  const { userId = '', list } = params ?? {}
  const roomId = useRoom(({ room }) => room?._id ?? '')
  const isOwn = useRoom(({ me }) => me.id === userId)
  const known = useRoom((room) => knownIn(room, userId))
  const mask = useMask(params, known)
  const isMasked = mask !== null
  const query = useUserCard(userId, { isOpen: visible, isMasked })
  const profile = isMasked ? undefined : query.data

  const person = mask
    ? toPerson({ _id: userId, isInvisible: true, hiddenId: mask.hiddenId })
    : profile
      ? toPerson(profile)
      : known && memberPerson(known)

  const isComplete = person !== null && (person.hidden || profile !== undefined)

  const closeToList = () => {
    close()
    if (list) roomLayers.open('memberList', list)
  }
  const openProfile = (id: string) => {
    close()
    leaveRoomFor('UserProfile', { userId: id })
  }
  const openPair = () => {
    close()
    leaveRoomFor('Relationship', { userId, userName: person?.name, userAvatar: person?.avatar ?? '' })
  }
  const openGuardians = () => {
    close()
    const { name: userName, avatar, frame: userFrame } = person ?? {}
    leaveRoomFor('Guardian', { userId, userName, userAvatar: avatar ?? '', userFrame })
  }

  return (
    <Sheet
      visible={visible}
      onClose={closeToList}
      kind="bottom"
      label={person?.name}
      lacksClose
      crown={{
        height: PICTURE,
        node: <Picture person={person} onPress={person?.hidden ? undefined : () => openProfile(userId)} />,
      }}
    >
      {/* Nothing that somebody has begun on one card goes on on the next. */}
      <View key={userId} style={styles.card}>
        {profile && person && !person.hidden && !isOwn && (
          <View style={styles.corner}>
            {profile.username && <Mention name={person.name} close={close} />}
            {/* Comes late: nothing moves for it. */}
            <PairBadge userId={userId} onPress={openPair} />
          </View>
        )}
        <CardIdentity person={person} profile={profile} query={query} />
        {isComplete && !isOwn && (
          <ModeratorActions
            targetUserId={userId}
            targetRole={profile?.role}
            targetName={person.name}
            roomId={roomId}
            onDone={closeToList}
            style={styles.staff}
          />
        )}
        {isComplete && (
          <CardRelations
            userId={userId}
            masked={person.hidden}
            onOpenProfile={openProfile}
            onOpenGuardians={openGuardians}
          />
        )}
        {/* The room is enough for this one. */}
        {person && <CardModeration person={person} close={closeToList} />}
        {isComplete ? (
          <CardActions person={person} profile={profile} isOwn={isOwn} close={close} />
        ) : (
          !query.error && <View style={styles.actions} />
        )}
      </View>
    </Sheet>
  )
}

/** Whoever hid while the card was open stays masked on it, also when they show themselves again or leave. */
function useMask(params: UserCardProps['params'], known: Known | null) {
  const [kept, setKept] = useState<{ params: unknown; hiddenId: string | number | null } | null>(null)
  if (kept && kept.params === params) return kept
  if (!params?.masked && !known?.isInvisible) return null

  const mask = { params, hiddenId: params?.hiddenId ?? hiddenNumberOf(known?.name) }
  setKept(mask)
  return mask
}

function Picture({ person, onPress }: { person: Person | null; onPress?: () => void }) {
  return (
    <Pressable role="button" aria-label={person?.name} disabled={!onPress} onPress={onPress} style={styles.picture}>
      <AvatarWithFrame
        profilePicture={person?.avatar}
        name={person?.name}
        equippedFrameUrl={person?.frame}
        size={PICTURE}
        showBorder
        borderColor={colors.primary}
        frameOverflow
      />
    </Pressable>
  )
}

function Mention({ name, close }: { name: string; close: () => void }) {
  const mention = () => {
    close()
    mentionInChat(name)
  }
  return (
    <Pressable
      role="button"
      aria-label={`@${name}`}
      onPress={mention}
      style={({ pressed }) => [styles.mention, pressed && styles.pressed]}
    >
      <Icon name="at" size={20} color={colors.primary} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // The picture hangs into it, and its frame a bit further.
  card: { gap: spacing.lg, paddingTop: PICTURE / 2 + spacing.sm },
  /** As high as the buttons that follow, so that the card doesn't jump. */
  actions: { height: 62 },
  picture: { borderRadius: radius.full, ...shadows.glowCyan },
  corner: { position: 'absolute', top: 0, left: 0, flexDirection: 'row', gap: spacing.sm },
  mention: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    backgroundColor: palette.cyan.soft,
  },
  staff: { position: 'absolute', top: 0, right: 0 },
  pressed: { opacity: 0.6 },
})
