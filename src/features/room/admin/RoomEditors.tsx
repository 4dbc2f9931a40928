import { useState } from 'react'
import { Keyboard, Pressable, StyleSheet, Text, View } from 'react-native'
import { tagLabel } from '@/features/visit/roomSummary'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField, type FormFieldProps } from '@/ui/forms/FormField'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { editRoom, LONGEST_NAME } from './editRoom'
import { useRoomDraft } from './useRoomDraft'

const LONGEST_ANNOUNCEMENT = 300
/** As the service keeps them. Those to choose from when a room is created are others. */
const TAGS = ['Any', 'Chat', 'Party', 'Sing', 'Radio', 'Poetry', 'Game', 'Soccer', 'Birthday', 'Emotion', 'DJ']

export type EditedText = 'roomName' | 'roomTag' | 'announcement'

/** A card for each text of the room. */
export function RoomEditors({ edited, onClose }: { edited: EditedText | null; onClose: () => void }) {
  const t = useText('liveRoom')
  const close = () => {
    Keyboard.dismiss()
    onClose()
  }
  const card = (text: EditedText) =>
    ({ visible: edited === text, onClose: close, kind: 'card', backdropCloses: false }) as const

  return (
    <>
      <Sheet {...card('roomName')} title={t('room.editName')}>
        <TextForm
          text="roomName"
          kind="text"
          max={LONGEST_NAME}
          placeholder={t('room.createNamePlaceholder')}
          close={close}
        />
      </Sheet>
      <Sheet {...card('roomTag')} title={t('room.editTag')}>
        <TagForm close={close} />
      </Sheet>
      <Sheet {...card('announcement')} title={t('room.editAnnouncement')}>
        <TextForm
          text="announcement"
          kind="lines"
          max={LONGEST_ANNOUNCEMENT}
          placeholder={t('room.announcement')}
          close={close}
        />
      </Sheet>
    </>
  )
}

type TextFormProps = Pick<FormFieldProps, 'kind' | 'max' | 'placeholder'> & {
  text: 'roomName' | 'announcement'
  close: () => void
}

function TextForm({ text, close, ...field }: TextFormProps) {
  const draft = useRoomDraft()
  const [typed, setTyped] = useState(draft[text])
  const confirm = () => {
    close()
    editRoom({ [text]: text === 'roomName' ? typed.trim() : typed })
  }
  return (
    <View style={styles.form}>
      <FormField
        {...field}
        autoFocus
        value={typed}
        onChange={setTyped}
        onSubmit={text === 'roomName' ? confirm : undefined}
      />
      <Buttons onCancel={close} onConfirm={confirm} />
    </View>
  )
}

function TagForm({ close }: { close: () => void }) {
  const t = useText('liveRoom')
  const draft = useRoomDraft()
  const [chosen, setChosen] = useState(draft.roomTag)
  const confirm = () => {
    close()
    editRoom({ roomTag: chosen })
  }
  return (
    <View style={styles.form}>
      <View role="radiogroup" style={styles.tags}>
        {TAGS.map((tag) => {
          const isChosen = tag.toLowerCase() === chosen.toLowerCase()
          return (
            <Pressable
              key={tag}
              role="radio"
              aria-checked={isChosen}
              onPress={() => setChosen(tag)}
              style={({ pressed }) => [styles.tag, isChosen && styles.chosen, pressed && styles.pressed]}
            >
              <Text style={[styles.tagText, isChosen && styles.chosenText]}>{tagLabel(tag, t)}</Text>
            </Pressable>
          )
        })}
      </View>
      <Buttons onCancel={close} onConfirm={confirm} />
    </View>
  )
}

function Buttons({ onCancel, onConfirm }: { onCancel: () => void; onConfirm: () => void }) {
  const t = useText('liveRoom')
  return (
    <View style={styles.buttons}>
      <View style={styles.button}>
        <Button kind="quiet" label={t('room.cancel')} onPress={onCancel} />
      </View>
      <View style={styles.button}>
        <Button label={t('room.confirm')} onPress={onConfirm} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  form: { gap: spacing.lg },
  buttons: { flexDirection: 'row', gap: spacing.md },
  button: { flex: 1 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  tag: {
    minHeight: 36,
    justifyContent: 'center',
    paddingHorizontal: spacing.md,
    borderRadius: radius.full,
    borderWidth: 1,
    borderColor: colors.border,
    backgroundColor: palette.glass.base,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.primaryFade },
  pressed: { opacity: 0.7 },
  tagText: { ...typography.bodySm, color: colors.textSecondary },
  chosenText: { fontWeight: typography.weight.semibold, color: colors.primary },
})
