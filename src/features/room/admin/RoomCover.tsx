import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { pickCover } from '@/features/visit/pickCover'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { Icon } from '@/ui/Icon'
import { PendingApprovalBadge } from '@/ui/PendingApprovalBadge'
import type { CroppedFile } from '@/ui/pictures/cropMedia'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { Media } from '@/ui/pictures/Media'
import { dialog } from '@/ui/sheets/dialog'
import { colors, palette, radius, sentence, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { editRoom } from './editRoom'

/** The room's picture; its host changes it here. */
export function RoomCover({ cover }: { cover: CroppedFile | null }) {
  const t = useText('liveRoom')
  const isHost = useRoom((room) => room.isHost)
  const isPending = useRoom(({ room }) => Boolean(room?.coverPendingSince))
  return (
    <View style={styles.row}>
      <View>
        <Picture cover={cover} />
        {isHost && <CameraButton isPending={isPending} />}
      </View>
      {isHost && (
        <View style={styles.words}>
          <Text style={styles.note}>{t('room.animatedCoverNote')}</Text>
          {isPending && <PendingApprovalBadge textKey="coverNote" />}
        </View>
      )}
    </View>
  )
}

function Picture({ cover }: { cover: CroppedFile | null }) {
  const stored = useRoom(({ room }) => room?.coverImage)
  // A video shows once the room has it.
  if (cover && !cover.file.type.startsWith('video/')) {
    return <Media uri={cover.file.uri} type={cover.file.type} crop={cover.crop} style={styles.cover} />
  }
  return <FrescoImage source={stored} fallbackSource={bundledAssetUri('assets/images/logo.png')} style={styles.cover} />
}

function CameraButton({ isPending }: { isPending: boolean }) {
  const t = useText('screens')
  const vipLevel = useSessionUser((user) => user?.vip?.level ?? 0)
  const { run, busy } = useAction({
    send: () => pickCover({ vipLevel, gifsForAll: true }),
    done: (chosen) => chosen && editRoom({ cover: chosen }),
  })
  const tellPending = () =>
    dialog.tell({
      title: t('approval.coverNote'),
      message: t('approval.coverBlocked'),
      tone: 'warning',
      icon: 'time-outline',
    })
  return (
    <Pressable
      role="button"
      aria-label={t('liveRoom:room.createSelectImage')}
      disabled={busy}
      hitSlop={spacing.sm}
      onPress={() => (isPending ? tellPending() : run())}
      style={({ pressed }) => [styles.camera, pressed && styles.pressed]}
    >
      <Icon name="camera" size={18} color={colors.white} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.lg, paddingRight: spacing.xxxl },
  cover: { width: 96, height: 96, borderRadius: radius.lg, backgroundColor: colors.surfaceHigh },
  camera: {
    position: 'absolute',
    right: -6,
    bottom: -6,
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 17,
    borderWidth: 2,
    borderColor: colors.surfaceModal,
    backgroundColor: palette.cyan.deep,
  },
  pressed: { opacity: 0.7 },
  words: { flex: 1, gap: spacing.sm },
  note: { ...typography.sm, ...sentence, color: colors.textSecondary },
})
