import { StyleSheet, Text, View } from 'react-native'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, spacing, typography } from '@/ui/theme'
import { SCOREBOARD_ART } from './scoreboardLook'

/** In place of a list without rows. */
export const EmptyPicture = ({ text }: { text?: string }) => (
  <View style={styles.place}>
    <FrescoImage source={SCOREBOARD_ART.resultEmpty} style={styles.picture} />
    {text && <Text style={styles.text}>{text}</Text>}
  </View>
)

const styles = StyleSheet.create({
  place: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.md, padding: spacing.lg },
  picture: { width: 140, height: 110 },
  text: { ...typography.body, color: colors.textSecondary },
})
