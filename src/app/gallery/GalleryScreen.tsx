import { useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import { Icon } from '@/ui/Icon'
import { Screen } from '@/ui/Screen'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { sectionNamed, sectionNames } from './sections'

/** Every shared widget in all its states, section by section. In builds for development only. */
export function GalleryScreen() {
  const { section } = (useRoute().params ?? {}) as { section?: string }
  const [name, setName] = useState(section)
  const Section = name && sectionNamed(name)

  if (!Section) {
    return (
      <Screen title="Gallery">
        <ScrollView contentContainerStyle={styles.list}>
          {sectionNames.map((one) => (
            <Pressable
              key={one}
              role="button"
              onPress={() => setName(one)}
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            >
              <Text style={styles.name}>{titleOf(one)}</Text>
              <Icon name="chevron-forward" size={18} color={colors.textMuted} />
            </Pressable>
          ))}
        </ScrollView>
      </Screen>
    )
  }

  return (
    <Screen title={titleOf(name)} subtitle="Gallery" onBack={() => setName(undefined)}>
      <ScrollView contentContainerStyle={styles.section} keyboardShouldPersistTaps="handled">
        <Section />
      </ScrollView>
    </Screen>
  )
}

const titleOf = (name: string) => name.charAt(0).toUpperCase() + name.slice(1)

const styles = StyleSheet.create({
  list: { padding: spacing.lg, gap: spacing.sm },
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: spacing.lg,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.base,
  },
  pressed: { opacity: 0.7 },
  name: { ...typography.h3, color: colors.text },
  section: { flexGrow: 1, padding: spacing.lg, paddingBottom: spacing.huge },
})
