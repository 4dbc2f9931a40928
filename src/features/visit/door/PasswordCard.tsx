import { Keyboard, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { Icon, type IconName } from '@/ui/Icon'
import { Sheet, type SheetProps } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'

type PasswordCardProps = Pick<SheetProps, 'visible' | 'busy' | 'backdropCloses' | 'onClose' | 'onClosed'> & {
  heading: string
  message: string
  /** Above the heading. */
  icon?: IconName
  /** Which room it is, where that isn't clear. */
  roomName?: string
  typed: string
  onType: (text: string) => void
  no: { label: string; run: () => void }
  yes: { label: string; icon: IconName; run: () => void }
}

/** Where the password of a room is typed, for those who lock it and those who want in. */
export function PasswordCard({
  heading,
  message,
  icon,
  roomName,
  typed,
  onType,
  no,
  yes,
  busy,
  ...sheet
}: PasswordCardProps) {
  const t = useText('liveRoom')
  const putAway = (run: () => void) => () => {
    Keyboard.dismiss()
    run()
  }
  return (
    <Sheet {...sheet} kind="card" label={heading} busy={busy}>
      <View style={styles.card}>
        {icon && (
          <View style={styles.icon}>
            <Icon name={icon} size={36} color={colors.success} />
          </View>
        )}
        <Text role="heading" style={styles.heading}>
          {heading}
        </Text>
        {roomName && (
          <Text numberOfLines={2} style={styles.name}>
            {roomName}
          </Text>
        )}
        <Text style={styles.message}>{message}</Text>
        <FormField
          kind="roomPassword"
          autoFocus
          placeholder={t('room.enterRoomPassword')}
          max={20}
          value={typed}
          disabled={busy}
          onChange={onType}
          returnKey="go"
          onSubmit={yes.run}
        />
        <View style={styles.buttons}>
          <View style={styles.button}>
            <Button kind="quiet" label={no.label} disabled={busy} onPress={putAway(no.run)} />
          </View>
          <View style={styles.button}>
            <Button label={yes.label} icon={yes.icon} busy={busy} onPress={putAway(yes.run)} />
          </View>
        </View>
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  card: { paddingTop: spacing.sm },
  icon: { alignItems: 'center', marginBottom: spacing.sm },
  heading: { ...typography.h2, color: colors.text, textAlign: 'center' },
  name: { ...typography.bodyLg, marginTop: spacing.xs, color: colors.primary, textAlign: 'center' },
  message: { ...typography.body, marginVertical: spacing.sm, color: colors.textSecondary, textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: spacing.md, marginTop: spacing.md },
  button: { flex: 1 },
})
