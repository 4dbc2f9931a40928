import { StyleSheet, View } from 'react-native'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { BIND_TILE, CP } from '../cpArt'

/** The empty place of a partner. */
export const BindTile = ({ isOpen }: { isOpen: boolean }) => (
  <View style={styles.tile}>
    <FrescoImage source={isOpen ? BIND_TILE.add : BIND_TILE.addDisable} resizeMode="contain" style={styles.picture} />
  </View>
)

const styles = StyleSheet.create({
  tile: { width: 60, height: 60, borderRadius: 30, overflow: 'hidden', backgroundColor: CP.pinkSoft },
  picture: { width: 60, height: 60 },
})
