import { Linking, StyleSheet, Text } from 'react-native'
import { colors, typography } from '@/ui/theme'

/** Goes with what this device can't show, such as videos of newer iPhones: nobody should approve what they haven't seen. */
export const UnseenMedia = ({ url }: { url: string }) => (
  <Text style={styles.text}>
    {'Burada açılmıyor. Karar vermeden önce adresinde bak:\n'}
    <Text role="link" onPress={() => Linking.openURL(url).catch(() => {})} style={styles.link}>
      {url}
    </Text>
  </Text>
)

const styles = StyleSheet.create({
  text: { ...typography.bodySm, color: colors.warning },
  link: { color: colors.primary, textDecorationLine: 'underline' },
})
