import type { SupportSession } from '@protocol/support'
import { useNavigation } from '@react-navigation/native'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { IconButton } from '@/ui/IconButton'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import type { ConsoleSheet } from './ConsoleSheets'
import { standingOf } from './consoleTexts'

type ConsoleHeaderProps = {
  session: SupportSession
  isCardOpen: boolean
  onCard: () => void
  /** For those who may pass the chat on or end it. */
  onSheet?: (sheet: ConsoleSheet) => void
}

/** Who asks, and who answers. A press on it tells more of them. */
export function ConsoleHeader({ session, isCardOpen, onCard, onSheet }: ConsoleHeaderProps) {
  const t = useText('common')
  const navigation = useNavigation()
  const name = session.user?.username || '—'
  return (
    <View style={styles.header}>
      <IconButton isPlain icon="chevron-back" label={t('buttons.back')} onPress={navigation.goBack} />
      <Pressable
        role="button"
        aria-expanded={isCardOpen}
        onPress={onCard}
        style={({ pressed }) => [styles.person, pressed && styles.pressed]}
      >
        <Avatar uri={session.user?.profilePicture} fallback="glyph" size={38} />
        <View style={styles.words}>
          <FittingText minScale={0.75} style={styles.name}>
            {name}
          </FittingText>
          <Text numberOfLines={2} style={styles.standing}>
            {/* A second line begins with a word. */}
            {standingOf(session).replaceAll(' ·', '\u00a0·')}
          </Text>
        </View>
        <Icon name={isCardOpen ? 'chevron-up' : 'information-circle-outline'} size={18} color={colors.textSecondary} />
      </Pressable>
      {onSheet && (
        <>
          <IconButton isPlain icon="swap-horizontal-outline" label="Aktar" onPress={() => onSheet('transfer')} />
          <IconButton isPlain icon="checkmark-done-outline" label="Kapat" onPress={() => onSheet('close')} />
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xs,
  },
  person: {
    flex: 1,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.xs,
    borderRadius: radius.md,
  },
  pressed: { backgroundColor: palette.glass.base },
  words: { flex: 1 },
  name: { ...typography.h3, color: colors.text },
  standing: { ...typography.sm, color: colors.textSecondary },
})
