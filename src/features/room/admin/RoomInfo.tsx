import { useEffect, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { tagLabel } from '@/features/visit/roomSummary'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '@/ui/Icon'
import { Section } from '@/ui/Section'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, paragraph, radius, spacing, typography } from '@/ui/theme'
import { forgetUnsaved } from './editRoom'
import { RoomAdmins } from './RoomAdmins'
import { RoomCover } from './RoomCover'
import { type EditedText, RoomEditors } from './RoomEditors'
import { useRoomDraft } from './useRoomDraft'

/** What the room is. Its host changes it here. */
export function RoomInfo({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const [edited, setEdited] = useState<EditedText | null>(null)
  useEffect(() => {
    if (visible) forgetUnsaved()
  }, [visible])

  return (
    <>
      <Sheet
        visible={visible}
        onClose={close}
        kind="bottom"
        label={t('room.info')}
        backdropCloses={false}
        scrolls={false}
      >
        <RoomInfoPage onEdit={setEdited} close={close} />
      </Sheet>
      <RoomEditors edited={visible ? edited : null} onClose={() => setEdited(null)} />
    </>
  )
}

type RoomInfoPageProps = { onEdit: (text: EditedText) => void; close: () => void }

function RoomInfoPage({ onEdit, close }: RoomInfoPageProps) {
  const t = useText('liveRoom')
  const isHost = useRoom((room) => room.isHost)
  const roomName = useRoom(({ room }) => room?.roomName)
  const draft = useRoomDraft()
  const editing = (text: EditedText) => (isHost ? () => onEdit(text) : undefined)

  return (
    <>
      <ScrollView contentContainerStyle={styles.page}>
        <RoomCover cover={draft.cover} />
        <Section
          title={t('room.name')}
          action={<EditButton label={t('room.editName')} onPress={editing('roomName')} />}
        >
          <Text style={styles.name}>{draft.roomName || roomName}</Text>
        </Section>
        <View style={styles.columns}>
          <View style={styles.narrow}>
            <Section
              fills
              title={t('room.tag')}
              action={<EditButton label={t('room.editTag')} onPress={editing('roomTag')} />}
            >
              <View style={styles.tag}>
                <Text numberOfLines={1} style={styles.tagText}>
                  {tagLabel(draft.roomTag, t)}
                </Text>
              </View>
            </Section>
          </View>
          <View style={styles.wide}>
            <Section fills title={t('room.info')}>
              <RoomFacts />
            </Section>
          </View>
        </View>
        <Section
          title={t('room.announcement')}
          action={<EditButton label={t('room.editAnnouncement')} onPress={editing('announcement')} />}
        >
          <Text style={[styles.announcement, !draft.announcement && styles.missing]}>
            {draft.announcement || t('room.announcement')}
          </Text>
        </Section>
        <RoomAdmins close={close} />
      </ScrollView>
      <Pressable
        role="button"
        aria-label={t('common:buttons.close')}
        hitSlop={spacing.sm}
        onPress={close}
        style={({ pressed }) => [styles.close, pressed && styles.pressed]}
      >
        <Icon name="close-circle" size={30} color={colors.textSecondary} />
      </Pressable>
    </>
  )
}

type EditButtonProps = { label: string; onPress?: () => void }

/** Nothing for those who may not edit. */
const EditButton = ({ label, onPress }: EditButtonProps) =>
  onPress && (
    <Pressable role="button" aria-label={label} hitSlop={spacing.md} onPress={onPress}>
      <Icon name="create-outline" size={18} color={colors.primary} />
    </Pressable>
  )

function RoomFacts() {
  const t = useText('liveRoom')
  const listeners = useRoom(({ room }) => room?.stats?.currentListeners ?? 0)
  const likes = useRoom(({ room }) => room?.stats?.totalLikes ?? 0)
  const seats = useRoom(({ room }) => room?.maxSeats ?? 8)
  const isPublic = useRoom(({ room }) => room?.isPublic === true)
  return (
    <View style={styles.facts}>
      <Fact icon="people-outline" text={t('room.listenerCount', { count: listeners })} width="58%" />
      <Fact
        icon={isPublic ? 'lock-open-outline' : 'lock-closed-outline'}
        text={t(isPublic ? 'room.isPublic' : 'room.isPrivate')}
        width="42%"
      />
      <Fact icon="mic-outline" text={t('room.seatsCount', { count: seats })} width="58%" />
      <Fact icon="heart-outline" text={t('room.likeCount', { count: likes })} width="42%" />
    </View>
  )
}

function Fact({ icon, text, width }: { icon: IconName; text: string; width: `${number}%` }) {
  return (
    <View style={[styles.fact, { minWidth: width }]}>
      <Icon name={icon} size={15} color={colors.primary} />
      <Text style={styles.factText}>{text}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { gap: spacing.md, padding: spacing.lg, paddingTop: spacing.sm },
  name: { ...typography.h3, color: colors.text },
  columns: { flexDirection: 'row', gap: spacing.md },
  narrow: { width: 112 },
  wide: { flex: 1 },
  tag: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.s6,
    borderRadius: radius.full,
    borderWidth: 1,
    borderColor: colors.primaryBorder,
    backgroundColor: colors.primaryFade,
  },
  tagText: { ...typography.bodySm, fontWeight: typography.weight.semibold, color: colors.primary },
  facts: { flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing.sm },
  // With large letters each has a line of its own.
  fact: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: spacing.xs, paddingRight: spacing.xs },
  factText: { ...typography.sm, flexShrink: 1, color: colors.text },
  announcement: { ...typography.body, ...paragraph, color: colors.text },
  missing: { color: colors.textMuted },
  close: { position: 'absolute', top: spacing.xs, right: spacing.md },
  pressed: { opacity: 0.6 },
})
