import { Linking, StyleSheet, Text, View } from 'react-native'
import { i18n } from '@/i18n/i18n'
import type { Translate } from '@/i18n/textTypes'
import { useText } from '@/i18n/useText'
import { copyText } from '@/platform/copyText'
import { circle } from '@/ui/circle'
import { withAlpha } from '@/ui/colorMath'
import { Icon } from '@/ui/Icon'
import { IconButton } from '@/ui/IconButton'
import { RowButton } from '@/ui/lists/RequestRow'
import { dialog } from '@/ui/sheets/dialog'
import { colors, spacing, typography } from '@/ui/theme'
import { type ContactChannel, channelName } from './contactChannels'

/** How somebody can be reached outside the app: each way opens there, or is copied. */
export function ContactRows({ channels }: { channels: readonly ContactChannel[] }) {
  const t = useText('screens')
  return channels.map((channel) => {
    const { key, icon, color, value, link } = channel
    const label = channelName(channel, t)
    return (
      <View key={key} style={styles.row}>
        <View style={[styles.badge, { backgroundColor: withAlpha(color, 0.16) }]}>
          <Icon name={icon} size={20} color={color} />
        </View>
        <View style={styles.words}>
          <Text style={styles.label}>{label}</Text>
          <Text numberOfLines={1} selectable style={styles.value}>
            {value}
          </Text>
        </View>
        <IconButton
          isPlain
          icon="copy-outline"
          label={`${t('common:buttons.copy')}: ${label}`}
          onPress={() => copy(value, (say) => channelName(channel, say))}
        />
        {link && (
          <RowButton label={t(key === 'phone' ? 'withdraw.call' : 'withdraw.open')} onPress={() => openOutside(link)} />
        )}
      </View>
    )
  })
}

/** Chats and calls leave the app. Browsers allow that only right after the press. */
function openOutside(link: string): void {
  Linking.openURL(link).catch(() =>
    dialog.tell({ title: i18n.t('status.error'), message: i18n.t('screens:withdraw.failedOpenLink'), tone: 'error' }),
  )
}

async function copy(value: string, label: (say: Translate<'screens'>) => string): Promise<void> {
  if (!(await copyText(value))) return
  dialog.tell({
    title: i18n.t('screens:withdraw.copied'),
    message: i18n.bind('screens')('withdraw.copiedToClipboard', { label }),
    tone: 'success',
  })
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingVertical: spacing.xs },
  badge: { ...circle(40), alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1 },
  label: { ...typography.sm, color: colors.textSecondary },
  value: { ...typography.bodyLg, color: colors.text },
})
