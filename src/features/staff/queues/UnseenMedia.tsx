import { StyleSheet, Text } from 'react-native'
import { LinkedText } from '@/ui/LinkedText'
import { colors, typography } from '@/ui/theme'

/** Goes with what this device can't show, such as videos of newer iPhones: nobody should approve what they haven't seen. */
export const UnseenMedia = ({ url }: { url: string }) => (
  <Text style={styles.text}>
    {'Burada açılmıyor. Karar vermeden önce adresinde bak:\n'}
    <LinkedText linkStyle={styles.link}>{url}</LinkedText>
  </Text>
)

const styles = StyleSheet.create({
  text: { ...typography.bodySm, color: colors.warning },
  link: { color: colors.primary },
})
