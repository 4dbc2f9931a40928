import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Icon, type IconName } from '@/ui/Icon'
import { Sheet, type SheetProps } from '@/ui/sheets/Sheet'
import { colors, spacing, typography } from '@/ui/theme'

type RequestSheetProps = Pick<SheetProps, 'visible' | 'busy' | 'onClose' | 'onClosed'> & {
  title: string
  message: string
  icon: IconName
  /** For what can't be undone. */
  isDanger?: boolean
  canSend: boolean
  onSend: () => void
  /** Its fields. */
  children: ReactNode
}

/** Where somebody writes what the staff need for a request. */
export function RequestSheet(props: RequestSheetProps) {
  const { title, message, icon, isDanger = false, canSend, busy, onSend, children, ...sheet } = props
  const t = useText('screens')
  return (
    <Sheet
      {...sheet}
      kind="card"
      label={title}
      busy={busy}
      // What has been written would be gone.
      backdropCloses={false}
      footer={
        <View style={styles.buttons}>
          <View style={styles.cancel}>
            <Button kind="quiet" label={t('common:buttons.cancel')} disabled={busy} onPress={sheet.onClose} />
          </View>
          <View style={styles.send}>
            <Button
              kind={isDanger ? 'danger' : 'main'}
              label={t('requests.submit')}
              busy={busy}
              disabled={!canSend}
              onPress={onSend}
            />
          </View>
        </View>
      }
    >
      <View style={styles.form}>
        <View style={styles.head}>
          <Icon name={icon} size={32} color={isDanger ? colors.error : colors.primary} />
          <Text role="heading" style={[styles.title, isDanger && styles.danger]}>
            {title}
          </Text>
          <Text style={styles.message}>{message}</Text>
        </View>
        {children}
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  form: { gap: spacing.md },
  head: { alignItems: 'center', gap: spacing.xs, paddingTop: spacing.sm },
  title: { ...typography.h2, color: colors.text, textAlign: 'center' },
  danger: { color: colors.error },
  message: { ...typography.body, color: colors.textSecondary, textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: spacing.md },
  cancel: { flexGrow: 2 },
  // Its label is the longer one.
  send: { flexGrow: 3, flexShrink: 1 },
})
