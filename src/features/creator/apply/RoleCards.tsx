import type { WantedRole } from '@protocol/creators'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { KeyboardScroll } from '@/platform/KeyboardScroll'
import { FrescoImage } from '@/ui/FrescoImage'
import { Icon } from '@/ui/Icon'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { rolePictures, WANTED_ROLES } from './wantedRoles'

export function RoleCards({ onChoose }: { onChoose: (role: WantedRole) => void }) {
  const t = useText('screens')
  return (
    <KeyboardScroll contentContainerStyle={styles.page}>
      <View>
        <Text style={styles.heading}>{t('creator.chooseYourPath')}</Text>
        <Text style={styles.text}>{t('creator.introSubtitle')}</Text>
      </View>
      {WANTED_ROLES.map((role) => (
        <Pressable
          key={role}
          role="button"
          onPress={() => onChoose(role)}
          style={({ pressed }) => [styles.card, pressed && styles.pressed]}
        >
          <FrescoImage source={rolePictures[role]} resizeMode="contain" style={styles.picture} />
          <View style={styles.words}>
            <Text style={styles.title}>{t(`creator.roles.${role}.title`)}</Text>
            <Text style={styles.text}>{t(`creator.roles.${role}.subtitle`)}</Text>
          </View>
          <Icon name="chevron-forward" size={20} color={colors.textMuted} />
        </Pressable>
      ))}
    </KeyboardScroll>
  )
}

const styles = StyleSheet.create({
  page: { gap: spacing.md, padding: spacing.lg },
  heading: { ...typography.h1, color: colors.text },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.md,
    borderWidth: 1,
    borderColor: colors.primaryBorder,
    borderRadius: radius.xl,
    backgroundColor: palette.glass.base,
  },
  pressed: { opacity: 0.8, transform: [{ scale: 0.99 }] },
  picture: { width: 84, height: 84 },
  words: { flex: 1, gap: 2 },
  title: { ...typography.h2, color: colors.text },
  text: { ...typography.body, color: colors.textSecondary },
})
