import { familyRights } from '@protocol/rules/familyRights'
import { useNavigation } from '@react-navigation/native'
import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { IconButton } from '@/ui/IconButton'
import { colors, spacing, typography, zIndex } from '@/ui/theme'
import { ApplicationsButton } from '../members/ApplicationsButton'
import { LeaveButton } from '../members/LeaveButton'
import { useFamilyPage } from './familyPage'

/** Its height, below the phone's own bar. */
export const TOP_BAR = 56

/** Over the banner it takes touches with its buttons only. Once that is out of view, it hides what scrolls below it. */
export function FamilyTopBar({ isSolid }: { isSolid: boolean }) {
  const t = useText('common')
  const navigation = useNavigation()
  const { top } = useSafeAreaInsets()
  const { family, viewerRole } = useFamilyPage()
  return (
    <View style={[styles.bar, { paddingTop: top }, isSolid && styles.solid]}>
      <View style={styles.row}>
        <IconButton icon="arrow-back" label={t('buttons.back')} onPress={navigation.goBack} />
        <Text numberOfLines={1} style={styles.name}>
          {isSolid && family.name}
        </Text>
        <ApplicationsButton />
        {familyRights(viewerRole).leave && <LeaveButton />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: zIndex.raised, pointerEvents: 'box-none' },
  solid: { backgroundColor: colors.background, pointerEvents: 'auto' },
  row: {
    width: '100%',
    maxWidth: 600,
    height: TOP_BAR,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.md,
    pointerEvents: 'box-none',
  },
  name: { ...typography.h3, flex: 1, color: colors.text, pointerEvents: 'none' },
})
