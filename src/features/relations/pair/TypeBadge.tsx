import { StyleSheet } from 'react-native'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { cpSaleArt } from '../relationArt'

/** The mark of a paid upgrade. */
export const TypeBadge = ({ saleType }: { saleType: string }) => (
  <FrescoImage source={cpSaleArt(saleType)} resizeMode="contain" style={styles.badge} />
)

const styles = StyleSheet.create({ badge: { width: 48, height: 48 } })
