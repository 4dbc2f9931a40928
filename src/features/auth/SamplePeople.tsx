import { StyleSheet, Text, View } from 'react-native'
import { Button } from '@/ui/Button'
import { colors, spacing, typography } from '@/ui/theme'

type SamplePeopleProps = { disabled: boolean; onPick: (credentials: { name: string; password: string }) => void }

/** People of the development server, a press each. No other build holds them. */
export function SamplePeople({ disabled, onPick }: SamplePeopleProps) {
  return (
    <View style={styles.box}>
      <Text style={styles.title}>Sample people</Text>
      <View style={styles.row}>
        {['Ayse', 'Can', 'Yeni'].map((name) => (
          <View key={name} style={styles.person}>
            <Button
              kind="outline"
              label={name}
              disabled={disabled}
              onPress={() => onPick({ name: `${name.toLowerCase()}@example.com`, password: 'Yuvo1234' })}
            />
          </View>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { gap: spacing.sm },
  title: { ...typography.caption, color: colors.textMuted, textAlign: 'center' },
  row: { flexDirection: 'row', gap: spacing.sm },
  person: { flex: 1 },
})
