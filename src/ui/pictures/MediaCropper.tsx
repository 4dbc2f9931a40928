import type { CropRect } from '@protocol/rooms'
import { ActivityIndicator, Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { Icon, type IconName } from '../Icon'
import { colors, palette, radius, typography } from '../theme'
import { CROPPER_HEADER, coverOf, frameIn, type Size } from './cropRect'
import { Media } from './Media'
import { useCropping } from './useCropping'

export type MediaCropperProps = {
  uri: string
  isVideo: boolean
  /** As it is seen, after any rotation. */
  width?: number
  height?: number
  /** Width of the frame divided by its height. */
  aspect?: number
  /** Shows which part a round frame will leave. */
  round?: boolean
  title?: string
  onCancel: () => void
  onConfirm: (part: CropRect) => void
}

/** The part of a picture or video that lies in the frame. The file itself stays as it is. */
export function MediaCropper({ aspect = 1, ...cropper }: MediaCropperProps) {
  const { width, height } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const frame = frameIn({ width, height: height - top - bottom }, aspect)
  // In another window the choice starts over.
  return <Cropper key={`${frame.width} ${frame.height}`} frame={frame} {...cropper} />
}

function Cropper({ frame, uri, isVideo, width, height, round, ...rest }: MediaCropperProps & { frame: Size }) {
  const t = useText('screens')
  const insets = useSafeAreaInsets()
  const media = coverOf(frame, { width, height })
  const { gesture, style, onWheel, chosen } = useCropping(media, frame)

  const confirm = () => {
    const part = chosen()
    if (part) rest.onConfirm(part)
  }

  return (
    <View style={[styles.page, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <View style={styles.header}>
        <HeaderButton icon="close" label={t('common:buttons.cancel')} onPress={rest.onCancel} />
        <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
          {rest.title ?? t('editProfile.cropTitle')}
        </Text>
        <HeaderButton icon="checkmark" label={t('common:buttons.done')} disabled={!media} onPress={confirm} />
      </View>
      <GestureDetector gesture={gesture}>
        {/* The wheel: browsers only. */}
        <View style={styles.stage} {...{ onWheel }}>
          <View style={[styles.frame, frame]}>
            {media ? (
              <Animated.View style={[media, style]}>
                <Media uri={uri} type={isVideo ? 'video/mp4' : 'image/*'} muted loop style={styles.media} />
              </Animated.View>
            ) : (
              <ActivityIndicator color={colors.primary} />
            )}
            <View style={[styles.line, round && { borderRadius: frame.width / 2 }]} />
          </View>
          <Text style={styles.hint}>{t('editProfile.cropHint')}</Text>
        </View>
      </GestureDetector>
    </View>
  )
}

type HeaderButtonProps = { icon: IconName; label: string; disabled?: boolean; onPress: () => void }

function HeaderButton({ icon, label, disabled, onPress }: HeaderButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={disabled}
      hitSlop={12}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Icon name={icon} size={26} color={disabled ? colors.textMuted : colors.white} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.black },
  header: { height: CROPPER_HEADER, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  title: { ...typography.h3, flex: 1, color: colors.white, textAlign: 'center' },
  button: { padding: 4, borderRadius: radius.full },
  pressed: { backgroundColor: palette.glass.base },
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, userSelect: 'none', cursor: 'pointer' },
  frame: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: palette.bg800 },
  media: { flex: 1, pointerEvents: 'none' },
  line: {
    ...StyleSheet.absoluteFill,
    borderWidth: 1,
    borderColor: 'rgba(255,255,255,0.5)',
    pointerEvents: 'none',
  },
  hint: { ...typography.bodySm, color: colors.textSecondary, textAlign: 'center', paddingHorizontal: 16 },
})
