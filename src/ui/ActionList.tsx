import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { CountBadge } from './CountBadge'
import { circle } from './circle'
import { withAlpha } from './colorMath'
import { Icon, type IconName } from './Icon'
import { MaterialIcon, type MaterialIconName } from './MaterialIcon'
import { colors, palette, radius, spacing, typography } from './theme'

export type Action = {
  label: string
  /** A second line. */
  text?: string
  /** At the end of a row. */
  value?: string
  /** What waits there, on a card. */
  count?: number
  icon?: IconName
  /** In its place, from the other font. */
  material?: MaterialIconName
  /** Of the icon, and in a grid of its circle. */
  color?: string
  tone?: 'danger' | 'warning' | 'success' | 'primary'
  /** On or off, for what switches something. */
  checked?: boolean
  busy?: boolean
  /** Stands there dimmed: not now. */
  disabled?: boolean
  /** False: it isn't there. */
  when?: boolean
  /** Without it, the entry only tells something. */
  run?: () => unknown
}

export type ActionListProps = {
  items: readonly Action[]
  /** A menu of rows, framed rows that lead to pages, the tiles of a host, or a few buttons beside each other. */
  look?: 'rows' | 'card' | 'grid' | 'bar'
}

const tones = { danger: colors.error, warning: colors.warning, success: colors.success, primary: colors.primary }

/** What somebody can do here. */
export function ActionList({ items, look = 'rows' }: ActionListProps) {
  const Entry = { rows: Row, card: CardRow, grid: Tile, bar: BarButton }[look]
  return (
    <View style={lists[look]}>
      {items
        .filter(({ when }) => when !== false)
        .map((item) => (
          <Entry key={item.label} {...item} />
        ))}
    </View>
  )
}

const press = ({ label, checked, busy, disabled, run }: Action) => ({
  accessibilityRole: run ? ('button' as const) : undefined,
  accessibilityLabel: label,
  accessibilityState: { busy, selected: checked, disabled: busy || disabled || !run },
  disabled: busy || disabled || !run,
  onPress: run,
})

const isDim = ({ busy, disabled }: Action) => busy || disabled

const colorOf = ({ color, tone }: Action) => color ?? (tone && tones[tone])

function Row(item: Action) {
  const { icon } = item
  return (
    <Pressable
      {...press(item)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, isDim(item) && styles.dim]}
    >
      {icon && <Icon name={icon} size={22} color={colorOf(item) ?? colors.primary} />}
      <Words {...item} />
    </Pressable>
  )
}

function CardRow(item: Action) {
  const { icon, count = 0 } = item
  return (
    <Pressable
      {...press(item)}
      // Read out as it stands there, with what waits.
      accessibilityLabel={undefined}
      style={({ pressed }) => [styles.cardRow, pressed && styles.pressed, isDim(item) && styles.dim]}
    >
      {icon && (
        <View style={[styles.badge, { backgroundColor: withAlpha(colorOf(item) ?? colors.primary, 0.14) }]}>
          <Icon name={icon} size={20} color={colorOf(item) ?? colors.primary} />
        </View>
      )}
      <Words {...item} />
      <CountBadge count={count} />
      <Icon name="chevron-forward" size={18} color={colors.textMuted} />
    </Pressable>
  )
}

const Words = ({ label, text, value, tone }: Action) => (
  <>
    <View style={styles.words}>
      <Text style={[styles.label, tone && { color: tones[tone] }]}>{label}</Text>
      {text && <Text style={styles.text}>{text}</Text>}
    </View>
    {value && <Text style={styles.value}>{value}</Text>}
  </>
)

function Tile(item: Action) {
  const { label, icon, material, checked } = item
  const color = colorOf(item) ?? colors.primary
  return (
    <Pressable
      {...press(item)}
      style={({ pressed }) => [styles.tile, pressed && styles.faint, isDim(item) && styles.dim]}
    >
      <View style={[styles.circle, { backgroundColor: `${color}26`, borderColor: `${color}66` }]}>
        {icon && <Icon name={icon} size={24} color={color} />}
        {material && <MaterialIcon name={material} size={24} color={color} />}
      </View>
      <Text numberOfLines={2} style={styles.tileLabel}>
        {label}
      </Text>
      {checked !== undefined && (
        <View style={[styles.state, { backgroundColor: checked ? colors.success : colors.offline }]} />
      )}
    </Pressable>
  )
}

function BarButton(item: Action) {
  const { label, icon, busy, disabled } = item
  const color = colorOf(item) ?? colors.text
  return (
    <Pressable
      {...press(item)}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: withAlpha(color, 0.1) },
        pressed && styles.faint,
        disabled && styles.dim,
      ]}
    >
      {busy ? <ActivityIndicator size={20} color={color} /> : icon && <Icon name={icon} size={20} color={color} />}
      <Text numberOfLines={2} style={[styles.buttonLabel, { color }]}>
        {label}
      </Text>
    </Pressable>
  )
}

const lists = StyleSheet.create({
  rows: {},
  // The gap lets the frame's colour through: thin lines between the rows, none at the ends.
  card: {
    gap: StyleSheet.hairlineWidth,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
    borderRadius: radius.lg,
    backgroundColor: colors.border,
    overflow: 'hidden',
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing.lg },
  bar: { flexDirection: 'row', gap: spacing.sm },
})

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    // A pressed row reaches past its text, which stands below the title.
    marginHorizontal: -spacing.md,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderRadius: radius.md,
  },
  cardRow: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.md,
    backgroundColor: colors.surface,
  },
  badge: { ...circle(40), alignItems: 'center', justifyContent: 'center' },
  pressed: { backgroundColor: palette.glass.base },
  faint: { opacity: 0.6 },
  dim: { opacity: 0.4 },
  words: { flex: 1 },
  label: { ...typography.bodyLg, color: colors.text },
  text: { ...typography.sm, color: colors.textSecondary },
  value: { ...typography.body, color: colors.textSecondary },
  tile: { width: '25%', alignItems: 'center', gap: spacing.s6, paddingHorizontal: spacing.xs },
  circle: { width: 52, height: 52, borderRadius: 26, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  tileLabel: { ...typography.sm, color: colors.text, textAlign: 'center' },
  state: { width: 18, height: 3, borderRadius: 2 },
  button: {
    flex: 1,
    alignItems: 'center',
    gap: spacing.xs,
    paddingVertical: spacing.s10,
    paddingHorizontal: spacing.xs,
    borderRadius: radius.md,
  },
  buttonLabel: { ...typography.sm, fontWeight: typography.weight.medium, textAlign: 'center' },
})
