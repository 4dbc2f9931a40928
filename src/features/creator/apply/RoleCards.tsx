import type { WantedRole } from '@protocol/creator'
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { KeyboardScroll } from '@/platform/screen/KeyboardScroll'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, paragraph, spacing, typography } from '@/ui/theme'
import { WayCard } from '@/ui/WayCard'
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
        <WayCard
          key={role}
          lead={<FrescoImage source={rolePictures[role]} resizeMode="contain" style={styles.picture} />}
          title={t(`creator.roles.${role}.title`)}
          text={t(`creator.roles.${role}.subtitle`)}
          onPress={() => onChoose(role)}
        />
      ))}
    </KeyboardScroll>
  )
}

const styles = StyleSheet.create({
  page: { gap: spacing.md, padding: spacing.lg },
  heading: { ...typography.h1, color: colors.text },
  text: { ...typography.body, ...paragraph, color: colors.textSecondary },
  picture: { width: 84, height: 84 },
})
