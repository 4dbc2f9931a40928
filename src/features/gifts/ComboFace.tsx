import { StyleSheet, View } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/pictures/FrescoImage'

/** The pictures of the button itself, the back one first. */
export const faceArt = (level: number) =>
  ['bg', 'fg'].map((side) => bundledAssetUri(`assets/images/combo/combo_${side}_lv${level}.webp`))

/** What people press. The next level's face is there too: it mustn't be blank just when it gets more splendid. */
export const ComboFace = ({ level }: { level: number }) => (
  <View style={StyleSheet.absoluteFill}>
    {[level, level + 1].flatMap((each) =>
      faceArt(each).map(
        (picture, side) =>
          picture !== '' && (
            <FrescoImage
              key={`${each} ${side}`}
              source={picture}
              resizeMode="contain"
              style={[StyleSheet.absoluteFill, each !== level && styles.ready]}
            />
          ),
      ),
    )}
  </View>
)

// Browsers decode only what they draw, however faintly.
const styles = StyleSheet.create({ ready: { opacity: 0.01 } })
