import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Button } from '@/ui/Button'
import { colors, spacing, typography } from '@/ui/theme'
import { useLiveRoomContext } from './session/LiveRoomProvider'

/** The room page. Stays mounted while the room is minimised. */
export function LiveRoom() {
  const { backgroundRoom, minimizeRoom, exitRoom } = useLiveRoomContext()
  const [broken, setBroken] = useState(false)
  if (broken) throw new Error('The room page was broken on purpose')

  return (
    <View style={styles.page}>
      <Text accessibilityRole="header" style={styles.name}>
        {backgroundRoom?.roomName}
      </Text>
      <Button label="Minimise" icon="contract-outline" onPress={minimizeRoom} />
      <Button label="Leave" icon="exit-outline" kind="outline" onPress={exitRoom} />
      {process.env.EXPO_PUBLIC_DEV === '1' && (
        <Button label="Break this page" icon="flash-outline" kind="quiet" onPress={() => setBroken(true)} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    justifyContent: 'center',
    gap: spacing.lg,
    padding: spacing.xxxl,
    backgroundColor: colors.background,
  },
  name: { ...typography.h1, color: colors.text, textAlign: 'center', marginBottom: spacing.lg },
})
