import { useState } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, Text } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { saveImageToGallery } from '@/platform/pictures/saveImageToGallery'
import { Icon, type IconName } from '../Icon'
import { colors, palette, radius, spacing, typography } from '../theme'

export type SaveLabels = { download: string; saved: string; failed: string }

const states = {
  idle: { label: 'download', icon: 'download-outline', color: colors.white },
  saving: { label: 'download', icon: 'download-outline', color: colors.white },
  done: { label: 'saved', icon: 'checkmark-circle', color: colors.white },
  fail: { label: 'failed', icon: 'alert-circle', color: palette.ruby.light },
} as const satisfies Record<string, { label: keyof SaveLabels; icon: IconName; color: string }>

/** Into the gallery of the phone, and again if they like. */
export function SavePictureButton({ url, labels }: { url: string; labels: SaveLabels }) {
  const { bottom } = useSafeAreaInsets()
  const [state, setState] = useState<keyof typeof states>('idle')
  const { label, icon, color } = states[state]
  const isSaving = state === 'saving'
  const save = async () => {
    setState('saving')
    setState((await saveImageToGallery(url)) ? 'done' : 'fail')
  }

  return (
    <Pressable
      role="button"
      aria-busy={isSaving}
      disabled={isSaving}
      onPress={save}
      style={({ pressed }) => [styles.button, { bottom: Math.max(40, bottom + spacing.xs) }, pressed && styles.pressed]}
    >
      {isSaving ? <ActivityIndicator size={20} color={color} /> : <Icon name={icon} size={20} color={color} />}
      <Text aria-live="polite" style={[styles.label, { color }]}>
        {labels[label]}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: 44,
    paddingHorizontal: spacing.lg,
    borderRadius: radius.pill,
    backgroundColor: 'rgba(255,255,255,0.14)',
  },
  pressed: { opacity: 0.6 },
  label: typography.body,
})
