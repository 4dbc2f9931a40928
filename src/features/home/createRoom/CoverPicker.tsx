import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { pickCover } from '@/features/visit/pickCover'
import type { ROOM_TAGS } from '@/features/visit/roomSummary'
import { useText } from '@/i18n/useText'
import { darken, lighten } from '@/ui/colorMath'
import { FormSection } from '@/ui/forms/FormSection'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import type { CroppedFile } from '@/ui/pictures/cropMedia'
import { Media } from '@/ui/pictures/Media'
import { colors, fonts, palette, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'

type CoverPickerProps = {
  cover: CroppedFile | null
  /** Its colour and emoji stand for rooms without a cover. */
  tag: (typeof ROOM_TAGS)[number]
  onChange: (cover: CroppedFile | null) => void
}

export function CoverPicker({ cover, tag, onChange }: CoverPickerProps) {
  const t = useText('liveRoom')
  const vipLevel = useSessionUser((user) => user?.vip?.level ?? 0)
  const { run, busy } = useAction({
    send: () => pickCover({ vipLevel }),
    done: (chosen) => chosen && onChange(chosen),
  })

  return (
    <FormSection title={t('room.createCoverImage')} hint={t('room.createCoverImageOptional')}>
      <Pressable
        role="button"
        aria-label={t('room.createSelectImage')}
        disabled={busy}
        onPress={() => run()}
        style={({ pressed }) => pressed && styles.pressed}
      >
        <GradientBox colors={[lighten(tag.color, 0.12), darken(tag.color, 0.4)]} style={styles.stage}>
          <Text style={[styles.emoji, styles.left]}>{tag.emoji}</Text>
          <Text style={[styles.emoji, styles.right]}>{tag.emoji}</Text>
          {cover ? (
            <Media uri={cover.file.uri} type={cover.file.type} crop={cover.crop} muted loop style={styles.preview} />
          ) : (
            <Invitation text={t('room.createSelectImage')} />
          )}
        </GradientBox>
      </Pressable>
      {cover && (
        <Pressable role="button" hitSlop={spacing.sm} onPress={() => onChange(null)} style={styles.remove}>
          <Icon name="trash-outline" size={16} color={palette.ruby.light} />
          <Text style={styles.removeText}>{t('room.createRemoveImage')}</Text>
        </Pressable>
      )}
    </FormSection>
  )
}

function Invitation({ text }: { text: string }) {
  return (
    <>
      <View style={styles.circle}>
        <Icon name="image-outline" size={30} color={colors.white} />
      </View>
      <Text style={styles.invitation}>{text}</Text>
    </>
  )
}

const HEIGHT = 200

const styles = StyleSheet.create({
  stage: {
    height: HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.s10,
    borderRadius: radius.xl,
    overflow: 'hidden',
  },
  emoji: { position: 'absolute', fontFamily: fonts.sans, fontSize: 84, lineHeight: 110, opacity: 0.3 },
  left: { left: -spacing.lg, top: -spacing.sm, transform: [{ rotate: '-18deg' }] },
  right: { right: -spacing.lg, bottom: -spacing.sm, transform: [{ rotate: '14deg' }] },
  pressed: { opacity: 0.8 },
  // Square, as the lists will show it.
  preview: { width: HEIGHT, height: HEIGHT },
  circle: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.full,
    backgroundColor: palette.overlay.soft,
  },
  invitation: { ...typography.body, fontWeight: typography.weight.semibold, color: colors.white },
  remove: { alignSelf: 'center', flexDirection: 'row', alignItems: 'center', gap: spacing.s6, padding: spacing.xs },
  removeText: { ...typography.bodySm, color: palette.ruby.light },
})
