import { StyleSheet, Text, View } from 'react-native'
import { Icon, type IconName } from '../Icon'
import { colors, spacing, typography } from '../theme'

export type InfoRow = { label: string; value: string; icon?: IconName /** Of the value. */; color?: string }

/** Facts about something or somebody: what each is called, and what it is. */
export const InfoRows = ({ rows }: { rows: readonly InfoRow[] }) => (
  <View style={styles.rows}>
    {rows.map(({ label, value, icon, color }) => (
      <View key={label} style={styles.row}>
        {icon && <Icon name={icon} size={14} color={colors.textSecondary} />}
        <Text style={styles.label}>{label}</Text>
        <Text style={[styles.value, color ? { color } : null]}>{value}</Text>
      </View>
    ))}
  </View>
)

const styles = StyleSheet.create({
  rows: { gap: spacing.s6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6 },
  label: { ...typography.bodySm, color: colors.textSecondary },
  value: { ...typography.bodySm, flex: 1, textAlign: 'right', color: colors.text },
})
