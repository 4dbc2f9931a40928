import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { pickMedia } from '@/platform/pickMedia'
import type { PickedFile } from '@/platform/pickMedia.types'
import { Icon } from '@/ui/Icon'
import { colors, radius, spacing, typography } from '@/ui/theme'

type ProfilePictureProps = { uri?: string; disabled: boolean; onPick: (file: PickedFile) => void }

/** The picture as others will see it. A tap chooses another. */
export function ProfilePicture({ uri, disabled, onPick }: ProfilePictureProps) {
  const t = useText('auth')

  async function pick() {
    // A picture is no must: where none can be had, the present one stays.
    const [file] = await pickMedia({ kinds: ['image'], max: 1, quality: 0.8 }).catch(() => [])
    if (file) onPick({ ...file, name: file.name || `profile_${Date.now()}.jpg` })
  }

  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('completeProfile.addPhotoHint')}
      disabled={disabled}
      onPress={pick}
      style={({ pressed }) => [styles.place, pressed && styles.pressed]}
    >
      <View>
        <Avatar uri={uri} size={104} fallback="glyph" ring={{ color: colors.primary, width: 2 }} />
        <View style={styles.camera}>
          <Icon name="camera" size={16} color={colors.white} />
        </View>
      </View>
      <Text style={styles.hint}>{t('completeProfile.addPhotoHint')}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  place: { alignSelf: 'center', alignItems: 'center', gap: spacing.sm },
  pressed: { opacity: 0.8 },
  camera: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: colors.background,
    borderRadius: radius.pill,
    backgroundColor: colors.accentDim,
  },
  hint: { ...typography.bodySm, color: colors.textSecondary },
})
