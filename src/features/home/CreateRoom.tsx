import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ROOM_TAGS } from '@/features/visit/roomSummary'
import { createRoom } from '@/features/visit/roomsApi'
import { enterRoom } from '@/features/visit/roomVisit'
import { useText } from '@/i18n/useText'
import { KeyboardScroll } from '@/platform/screen/KeyboardScroll'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { FormSection } from '@/ui/forms/FormSection'
import { Icon } from '@/ui/Icon'
import { Screen } from '@/ui/Screen'
import { dialog } from '@/ui/sheets/dialog'
import { colors, paragraph, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { CoverPicker } from './createRoom/CoverPicker'
import { PrivacyChoice } from './createRoom/PrivacyChoice'
import { emptyRoomForm, MAX_NAME, MAX_PASSWORD, type RoomForm, readRoomForm } from './createRoom/roomForm'
import { SeatChips } from './createRoom/SeatChips'
import { TagTiles } from './createRoom/TagTiles'

/** The form for a room of one's own. Whoever sends it stands in the new room. */
export function CreateRoom() {
  const t = useText('liveRoom')
  const navigation = useNavigation()
  const [form, setForm] = useState(emptyRoomForm)
  const change = (answers: Partial<RoomForm>) => setForm((now) => ({ ...now, ...answers }))
  const tag = ROOM_TAGS.find(({ id }) => id === form.tag) ?? ROOM_TAGS[0]

  const { run, busy } = useAction({
    send: createRoom,
    done: ({ room, coverPendingApproval }) => {
      // Gone elsewhere meanwhile, or signed out: the room waits behind the microphone button.
      if (!navigation.isFocused()) return
      navigation.goBack()
      enterRoom(room._id, room.roomName, room.coverImage)
      if (!coverPendingApproval) return
      dialog.tell({
        title: t('screens:approval.pendingTitle'),
        message: t('screens:approval.coverMessage'),
        tone: 'success',
        icon: 'time-outline',
      })
    },
    failed: (error) =>
      dialog.fail(error, { title: t('room.error'), fallback: t('room.createFailed'), withCode: false }),
    // The page is still there for a moment: one more tap would ask for a second room.
    rearmMs: 500,
  })

  function submit() {
    const room = readRoomForm(form)
    if (typeof room !== 'string') return run(room)
    return dialog.tell({
      title: t('room.createValidationTitle'),
      message: t(room),
      tone: 'error',
      icon: room.includes('Password') ? 'lock-closed-outline' : 'alert-circle-outline',
    })
  }

  return (
    <Screen title={t('room.create')}>
      <KeyboardScroll contentContainerStyle={[styles.width, styles.form]}>
        <CoverPicker cover={form.cover} tag={tag} onChange={(cover) => change({ cover })} />
        <FormSection title={t('room.name')} isRequired>
          <FormField
            placeholder={t('room.createNamePlaceholder')}
            value={form.name}
            max={MAX_NAME}
            onChange={(name) => change({ name })}
          />
        </FormSection>
        <FormSection title={t('room.category')} isRequired>
          <TagTiles value={form.tag} onChange={(tag) => change({ tag })} />
        </FormSection>
        <FormSection title={t('room.privacy')}>
          <PrivacyChoice isPublic={form.isPublic} onChange={(isPublic) => change({ isPublic })} />
        </FormSection>
        {!form.isPublic && (
          <FormSection title={t('room.password')} hint={t('room.createPasswordHelper')} isRequired>
            <FormField
              kind="roomPassword"
              placeholder={t('room.createPasswordPlaceholder')}
              value={form.password}
              max={MAX_PASSWORD}
              onChange={(password) => change({ password })}
            />
          </FormSection>
        )}
        <FormSection title={t('room.seatCount')} hint={t('room.createSeatsQuestion')}>
          <SeatChips value={form.seats} onChange={(seats) => change({ seats })} />
        </FormSection>
        <View style={styles.info}>
          <Icon name="information-circle-outline" size={20} color={colors.primary} />
          <Text style={styles.infoText}>{t('room.createInfoMessage')}</Text>
        </View>
      </KeyboardScroll>
      <View style={styles.foot}>
        <View style={[styles.width, styles.action]}>
          <Button label={t('room.create')} icon="add-circle" busy={busy} onPress={submit} />
        </View>
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  width: { width: '100%', maxWidth: 600, alignSelf: 'center' },
  form: { gap: spacing.xxl, padding: spacing.lg, paddingTop: spacing.xs },
  info: {
    flexDirection: 'row',
    gap: spacing.s10,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: colors.primaryBorder,
    borderRadius: radius.lg,
    backgroundColor: colors.primaryFade,
  },
  infoText: { ...typography.bodySm, ...paragraph, flex: 1, color: colors.textSecondary },
  foot: { borderTopWidth: 1, borderTopColor: colors.borderLight },
  action: { paddingHorizontal: spacing.lg, paddingVertical: spacing.md },
})
