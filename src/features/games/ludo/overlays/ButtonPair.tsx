import { StyleSheet, View } from 'react-native'
import { PictureButton } from '@/ui/pictures/PictureButton'
import { spacing } from '@/ui/theme'
import { IMG } from '../ludoAssets'
import { ludoColors } from '../ludoColors'

type Choice = { label: string; onPress: () => void }

/** The way out, and the way on. */
export const ButtonPair = ({ left, right }: { left: Choice; right: Choice }) => (
  <View style={styles.row}>
    <View style={styles.half}>
      <PictureButton picture={IMG.btnBlue} ratio={BUTTON_RATIO} {...left} />
    </View>
    <View style={styles.half}>
      <PictureButton picture={IMG.btnYellow} ratio={BUTTON_RATIO} color={ludoColors.dark} {...right} />
    </View>
  </View>
)

/** Of the short buttons. */
export const BUTTON_RATIO = 2.8

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm },
  half: { flex: 1 },
})
