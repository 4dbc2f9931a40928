import { StyleSheet, View } from 'react-native'
import { profileSlots } from '@/features/people/profileSlots'
import { CarEntryAnimation } from './CarEntryAnimation'

profileSlots.add({ id: 'car', place: 'sheet', Component: ProfileCar })

type Props = { visible: boolean; params?: unknown; close: () => void }

/** What somebody drives, over their page. */
function ProfileCar({ visible, params, close }: Props) {
  const car = params as { carUrl: string | null; carAnimationUrl: string | null }
  return (
    <View style={styles.layer}>
      <CarEntryAnimation {...car} visible={visible} onComplete={close} />
    </View>
  )
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } })
