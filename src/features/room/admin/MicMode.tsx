import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { pressedState } from '@/platform/screen/pressedState'
import { Button } from '@/ui/Button'
import { Icon } from '@/ui/Icon'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, palette, paragraph, radius, spacing, typography } from '@/ui/theme'
import { handleChangeMicMode } from '../state/hostOptions.room'
import { getRowDistribution, micModesFor } from './micModes'

/** How many seats the room shall have. */
export function MicMode({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const selected = useRoom(({ room }) => room?.maxSeats || 8)
  const modes = micModesFor(useSessionUser((user) => user?.businessRoles))
  const choose = (count: number) => {
    if (handleChangeMicMode(count)) close()
  }

  return (
    <Sheet
      visible={visible}
      onClose={close}
      kind="bottom"
      title={t('room.micMode')}
      footer={<Button kind="quiet" label={t('room.closeBtn')} onPress={close} />}
    >
      <Text style={styles.hint}>{t('room.selectMicSeatsHint')}</Text>
      <View style={styles.cards}>
        {modes.map((mode) => {
          const isSelected = mode.count === selected
          return (
            <Pressable
              key={mode.count}
              accessibilityRole="button"
              // Otherwise each seat of the picture is read out as a plus.
              aria-label={t('room.micCount', { count: mode.count })}
              {...pressedState(isSelected)}
              onPress={() => choose(mode.count)}
              style={({ pressed }) => [styles.card, isSelected && styles.selected, pressed && styles.pressed]}
            >
              <Seats rows={getRowDistribution(mode)} isDense={mode.cols >= 6} />
              <Text style={[styles.label, isSelected && styles.selectedLabel]}>
                {t('room.micCount', { count: mode.count })}
              </Text>
              {isSelected && (
                <View style={styles.check}>
                  <Icon name="checkmark-circle" size={16} color={colors.success} />
                </View>
              )}
            </Pressable>
          )
        })}
      </View>
      <Text style={styles.note}>{t('room.micModeNote')}</Text>
    </Sheet>
  )
}

function Seats({ rows, isDense }: { rows: readonly number[]; isDense: boolean }) {
  const isNarrow = useWindowDimensions().width < 340
  const size = isDense ? 11 : isNarrow ? 16 : 18
  return (
    <View style={[styles.rows, isDense && styles.dense]}>
      {rows.map((seats, row) => (
        <View key={row} style={[styles.row, isDense && styles.dense]}>
          {Array.from({ length: seats }, (_, seat) => (
            <View key={seat} style={[styles.dot, { width: size, height: size, borderRadius: size / 2 }]}>
              <Text
                allowFontScaling={false}
                style={{ fontSize: isDense ? 7 : 10, lineHeight: size - 2, color: colors.textSecondary }}
              >
                +
              </Text>
            </View>
          ))}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  hint: { ...typography.caption, ...paragraph, color: colors.warning, marginBottom: spacing.md },
  // With the gap behind the last of a row, three fill it.
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.s6, marginRight: -spacing.s6 },
  card: {
    // Three beside each other, with the gaps between them, on small phones too.
    width: '31.5%',
    minHeight: 116,
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.sm,
    paddingVertical: spacing.md,
    borderWidth: 1,
    borderColor: colors.borderLight,
    borderRadius: radius.md,
    backgroundColor: palette.glass.soft,
  },
  selected: { borderColor: colors.primary, backgroundColor: palette.cyan.soft },
  pressed: { opacity: 0.6 },
  rows: { flex: 1, justifyContent: 'center', gap: 3 },
  row: { flexDirection: 'row', justifyContent: 'center', gap: 1 },
  dense: { gap: 2 },
  dot: { alignItems: 'center', backgroundColor: palette.glass.border },
  label: { ...typography.caption, color: colors.text },
  selectedLabel: { color: colors.success },
  check: { position: 'absolute', top: 4, right: 4 },
  note: { ...typography.caption, marginTop: spacing.md, textAlign: 'center', color: colors.textSecondary },
})
