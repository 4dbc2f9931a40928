import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ROOM_TAGS } from '@/features/visit/roomSummary'
import { useText } from '@/i18n/useText'
import { darken, lighten, withAlpha } from '@/ui/colorMath'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { IN_COLOUR } from '@/ui/text/inColour'
import { colors, fonts, radius, spacing, typography } from '@/ui/theme'
import type { RoomForm } from './roomForm'

/** What the room is about, each in its own colour. */
export function TagTiles({ value, onChange }: { value: RoomForm['tag']; onChange: (tag: RoomForm['tag']) => void }) {
  const t = useText('liveRoom')
  return (
    <View role="radiogroup" aria-label={t('room.category')} style={styles.tiles}>
      {ROOM_TAGS.map(({ id, labelKey, choiceEmoji, choiceColor }) => {
        const isChosen = id === value
        const fill = isChosen
          ? ([lighten(choiceColor, 0.1), darken(choiceColor, 0.45)] as const)
          : ([withAlpha(lighten(choiceColor, 0.15), 0.42), withAlpha(choiceColor, 0.14)] as const)
        return (
          <Pressable
            key={id}
            role="radio"
            aria-checked={isChosen}
            onPress={() => onChange(id)}
            style={({ pressed }) => [styles.place, pressed && styles.pressed]}
          >
            <GradientBox colors={fill} style={[styles.tile, isChosen && { borderColor: choiceColor }]}>
              <Text style={styles.emoji}>{choiceEmoji + IN_COLOUR}</Text>
              <Text numberOfLines={1} style={[styles.label, isChosen && styles.chosenLabel]}>
                {t(labelKey)}
              </Text>
              {isChosen && (
                <View style={styles.check}>
                  <Icon name="checkmark-circle" size={18} color={colors.white} />
                </View>
              )}
            </GradientBox>
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  // Three to a row, with half of the gap on each side.
  tiles: { flexDirection: 'row', flexWrap: 'wrap', margin: -spacing.xs },
  place: { width: '33.333%', padding: spacing.xs },
  pressed: { opacity: 0.7 },
  tile: {
    alignItems: 'center',
    gap: spacing.s2,
    paddingVertical: spacing.s10,
    paddingHorizontal: spacing.xs,
    borderWidth: 2,
    borderColor: colors.transparent,
    borderRadius: radius.lg,
  },
  emoji: { fontFamily: fonts.sans, fontSize: 28, lineHeight: 36 },
  label: { ...typography.caption, color: colors.textSecondary },
  chosenLabel: { color: colors.white, fontWeight: typography.weight.bold },
  check: { position: 'absolute', top: spacing.xs, right: spacing.xs },
})
