import { StyleSheet } from 'react-native'
import { type RequestAction, RequestRow } from '@/ui/lists/RequestRow'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { ICON } from '../cpArt'

type ConfidantRequestProps = { title: string; actions: readonly RequestAction[] }

/** Somebody would like to be the viewer's confidant. */
export const ConfidantRequest = (props: ConfidantRequestProps) => (
  <RequestRow {...props} isText lead={<FrescoImage source={ICON.stamp} resizeMode="contain" style={styles.stamp} />} />
)

const styles = StyleSheet.create({ stamp: { width: 48, height: 48 } })
