import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { pressedState } from '@/platform/screen/pressedState'
import { withAlpha } from '../colorMath'
import { Icon, type IconName } from '../Icon'
import { MaterialIcon, type MaterialIconName } from '../MaterialIcon'
import { FittingText } from '../text/FittingText'
import { colors, palette, radius, spacing, typography } from '../theme'
import { actionColor, toneColors } from './actionColor'
import { CardRow } from './CardRow'
import { LinedCard } from './LinedCard'

type Tone = 'danger' | 'warning' | 'success' | 'primary'

export type Action = {
  label: string
  /** Where two entries may have the same label, or one whose own label changes has to keep the focus. */
  id?: string
  /** A second line. */
  text?: string
  /** At the end of a row. */
  value?: string
  /** Of the value, on a card. */
  valueTone?: Tone
  /** What waits there, on a card. */
  count?: number
  icon?: IconName
  /** In its place, from the other font. */
  material?: MaterialIconName
  /** On a card: a flag in a circle. */
  emoji?: string
  /** Of the icon, and in a grid of its circle. */
  color?: string
  tone?: Tone
  /** On or off, for what switches something. On a card: whether it is the chosen one. */
  checked?: boolean
  /** On a card, a spinner takes the label's place. */
  busy?: boolean
  /** Stands there dimmed: not now. */
  disabled?: boolean
  /** False: it isn't there. */
  when?: boolean
  /** False for a row of a card that leads nowhere. */
  chevron?: boolean
  /** Without it, the entry only tells something. */
  run?: () => unknown
}

export type ActionListProps = {
  items: readonly Action[]
  /** A menu of rows, framed rows that lead to pages, the tiles of a host, or a few buttons beside each other. */
  look?: 'rows' | 'card' | 'grid' | 'bar'
  /** A card with grey icons and lower rows, of which none stands out. */
  isCalm?: boolean
  /** Of a card to choose from: what is chosen there. */
  name?: string
}

/** What somebody can do here. */
export function ActionList({ items, look = 'rows', isCalm, name }: ActionListProps) {
  const shown = items.filter(({ when }) => when !== false)
  const keyOf = ({ id, label }: Action) => id ?? label
  if (look === 'card') {
    const isChoice = shown.some(({ checked }) => checked !== undefined)
    return (
      <LinedCard role={isChoice ? 'radiogroup' : undefined} aria-label={name}>
        {shown.map((item) => (
          <CardRow key={keyOf(item)} {...item} isCalm={isCalm} />
        ))}
      </LinedCard>
    )
  }

  const Entry = { rows: Row, grid: Tile, bar: BarButton }[look]
  return (
    <View style={lists[look]}>
      {shown.map((item) => (
        <Entry key={keyOf(item)} {...item} />
      ))}
    </View>
  )
}

const press = ({ label, checked, busy, disabled, run }: Action) => ({
  accessibilityRole: run ? ('button' as const) : undefined,
  accessibilityLabel: label,
  'aria-busy': busy,
  ...pressedState(checked),
  disabled: busy || disabled || !run,
  onPress: run,
})

const isDim = ({ busy, disabled }: Action) => busy || disabled

function Row(item: Action) {
  const { icon } = item
  return (
    <Pressable
      {...press(item)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, isDim(item) && styles.dim]}
    >
      {icon && <Icon name={icon} size={22} color={actionColor(item) ?? colors.primary} />}
      <Words {...item} />
    </Pressable>
  )
}

const Words = ({ label, text, value, tone }: Action) => (
  <>
    <View style={styles.words}>
      <Text style={[styles.label, tone && { color: toneColors[tone] }]}>{label}</Text>
      {text && <Text style={styles.text}>{text}</Text>}
    </View>
    {value && <Text style={styles.value}>{value}</Text>}
  </>
)

function Tile(item: Action) {
  const { label, icon, material, checked } = item
  const color = actionColor(item) ?? colors.primary
  return (
    <Pressable
      {...press(item)}
      style={({ pressed }) => [styles.tile, pressed && styles.faint, isDim(item) && styles.dim]}
    >
      <View style={[styles.circle, { backgroundColor: `${color}26`, borderColor: `${color}66` }]}>
        {icon && <Icon name={icon} size={24} color={color} />}
        {material && <MaterialIcon name={material} size={24} color={color} />}
      </View>
      <FittingText minScale={0.75} lines={2} style={styles.tileLabel}>
        {label}
      </FittingText>
      {checked !== undefined && (
        <View style={[styles.state, { backgroundColor: checked ? colors.success : colors.offline }]} />
      )}
    </Pressable>
  )
}

function BarButton(item: Action) {
  const { label, icon, busy, disabled } = item
  const color = actionColor(item) ?? colors.text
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
      <FittingText minScale={0.75} lines={2} style={[styles.buttonLabel, { color }]}>
        {label}
      </FittingText>
    </Pressable>
  )
}

const lists = StyleSheet.create({
  rows: {},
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
