import { useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useRestoreRoomOnBack } from '@/features/room/session/useRestoreRoomOnBack'
import { Button } from '@/ui/Button'
import { Screen } from '@/ui/Screen'
import { Sheet } from '@/ui/Sheet'
import { colors, spacing, typography } from '@/ui/theme'

/** Stands in for a page that isn't built yet: its name and what it was opened with. */
export function Placeholder() {
  const { name, params } = useRoute()
  const [sheets, setSheets] = useState(0)
  useRestoreRoomOnBack()

  return (
    <Screen title={name}>
      <View style={styles.content}>
        <Text style={styles.text}>{params ? JSON.stringify(params, null, 2) : 'Opened without parameters.'}</Text>
        <Button kind="outline" label="Open a sheet" onPress={() => setSheets(1)} />
      </View>
      <Sheet kind="bottom" title="First sheet" visible={sheets > 0} onClose={() => setSheets(0)}>
        <Button kind="outline" label="Open a second sheet" onPress={() => setSheets(2)} />
      </Sheet>
      <Sheet kind="bottom" title="Second sheet" visible={sheets > 1} onClose={() => setSheets(1)}>
        <Text style={styles.text}>Above the first.</Text>
      </Sheet>
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { padding: spacing.xl, gap: spacing.xl },
  text: { ...typography.body, color: colors.textSecondary },
})
