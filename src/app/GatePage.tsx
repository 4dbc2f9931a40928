import type { ReactNode } from 'react'
import { ActivityIndicator, Linking, Pressable, ScrollView, StatusBar, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { GradientBox } from '@/ui/GradientBox'
import { Icon, type IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { diagonal, gradients, palette, paragraph, radius, spacing, typography } from '@/ui/theme'

/** The pages in place of the app are light, so that nobody takes them for a room that doesn't load. */
export const gateColors = { ink: palette.bg700, body: '#4a6472', accent: '#00779f', edge: 'rgba(0,119,159,0.25)' }

export type GatePageProps = {
  icon: IconName
  title: string
  message: string
  /** The small line at the end. */
  note: { icon: IconName; text: string }
  /** What can be done here. */
  children?: ReactNode
}

/** A full page that stands in place of the app. */
export function GatePage({ icon, title, message, note, children }: GatePageProps) {
  const insets = useSafeAreaInsets()
  return (
    <GradientBox colors={['#dff6ff', '#ffffff', '#fff0f7']} style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <ScrollView contentContainerStyle={[styles.scroll, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
        <View style={styles.content}>
          <GradientBox colors={gradients.brandSoft} {...diagonal} style={styles.icon}>
            <Icon name={icon} size={52} color="#ffffff" />
          </GradientBox>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          <Text style={styles.message}>{message}</Text>
          {children}
          <View style={styles.note}>
            <Icon name={note.icon} size={16} color={gateColors.body} />
            <Text style={styles.noteText}>{note.text}</Text>
          </View>
        </View>
      </ScrollView>
    </GradientBox>
  )
}

export type GateButtonProps = {
  label: string
  icon: IconName
  kind?: 'main' | 'outline'
  busy?: boolean
  onPress: () => void
}

export function GateButton({ label, icon, kind = 'main', busy = false, onPress }: GateButtonProps) {
  const color = kind === 'main' ? '#ffffff' : gateColors.accent
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-busy={busy}
      disabled={busy}
      onPress={onPress}
      style={({ pressed }) => [styles.button, styles[kind], pressed && styles.pressed]}
    >
      {busy ? <ActivityIndicator color={color} /> : <Icon name={icon} size={20} color={color} />}
      {!busy && <Text style={[typography.h3, { color }]}>{label}</Text>}
    </Pressable>
  )
}

/** Where no app can open the address, it is shown, so that people can use it on another device. */
export async function openAddress(url: string, { title, address }: { title: string; address: string }) {
  try {
    await Linking.openURL(url)
  } catch {
    await dialog.tell({ title, message: address })
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  scroll: { flexGrow: 1, justifyContent: 'center' },
  content: { width: '100%', maxWidth: 400, alignSelf: 'center', alignItems: 'center', padding: spacing.xxl },
  icon: {
    width: 112,
    height: 112,
    borderRadius: 56,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: spacing.xxl,
    boxShadow: '0 12px 32px rgba(0,144,200,0.35)',
  },
  title: { ...typography.xxxl, color: gateColors.ink, fontWeight: typography.weight.bold, textAlign: 'center' },
  message: { ...typography.lg, color: gateColors.body, textAlign: 'center', marginTop: spacing.md },
  button: {
    alignSelf: 'stretch',
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.md,
    borderRadius: radius.lg,
    borderWidth: 1,
    marginTop: spacing.md,
  },
  main: { backgroundColor: gateColors.accent, borderColor: gateColors.accent },
  outline: { backgroundColor: '#ffffff', borderColor: gateColors.edge },
  pressed: { opacity: 0.75 },
  note: { flexDirection: 'row', alignItems: 'center', gap: spacing.s6, marginTop: spacing.xxxl },
  noteText: { ...typography.bodySm, ...paragraph, color: gateColors.body, flexShrink: 1 },
})
