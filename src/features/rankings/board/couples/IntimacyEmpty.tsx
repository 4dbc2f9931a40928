/*
 * Draws a fixed picture with one translated text under it, in a centred column. It takes no props
 * and holds no state, so whoever renders it has to decide that there is nothing to rank.
 */
import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { typography } from '@/ui/theme'
import { INTIMACY_RANK } from './coupleArt'

/** No couple has given each other anything yet. */
export function IntimacyEmpty() {
  const t = useText('screens')
  return (
    <View style={styles.column}>
      <FrescoImage source={INTIMACY_RANK.empty} resizeMode="contain" style={styles.picture} />
      <Text style={styles.text}>{t('board.noData')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 22, paddingTop: 32 },
  picture: { width: 90, height: 90 },
  text: {
    ...typography.lg,
    paddingHorizontal: 56,
    fontWeight: typography.weight.medium,
    textAlign: 'center',
    color: '#f1f2f6',
  },
})
