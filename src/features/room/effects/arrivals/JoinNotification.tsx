import { Pressable, StyleSheet, Text, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import { UserBadgeRow } from '@/features/people/UserBadgeRow'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { sharedKeyframes } from '@/ui/sharedKeyframes'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { type Newcomer, useShownNewcomer } from './newcomer'

/** The small form of an entrance: a pill beside the chat. */
export function JoinNotification({ newcomer }: { newcomer: Newcomer }) {
  const t = useText('liveRoom')
  const { vipLevel, equippedFrameUrl, hiddenId, anonymous, ...levels } = newcomer
  const { name, avatar, isMasked, openCard } = useShownNewcomer(newcomer)
  return (
    <Animated.View style={[styles.pill, styles.coming]}>
      {isMasked ? (
        <View style={styles.mask}>
          <Icon name="eye-off" size={14} color={colors.white} />
        </View>
      ) : (
        <>
          <AvatarWithFrame
            profilePicture={avatar}
            name={name}
            equippedFrameUrl={equippedFrameUrl}
            size={26}
            frameOverflow
          />
          <UserBadgeRow size="sm" vipLevel={vipLevel} {...levels} />
        </>
      )}
      {anonymous && !hiddenId ? (
        <Text style={styles.text}>{t('room.hiddenUserJoined')}</Text>
      ) : (
        <Pressable role={openCard ? 'button' : undefined} disabled={!openCard} onPress={openCard} style={styles.name}>
          {t.parts('room.joined', { name: null }).map((piece) =>
            piece === null ? (
              <ColoredUsername
                key="name"
                username={name}
                vipLevel={isMasked ? 0 : vipLevel}
                numberOfLines={1}
                style={styles.text}
              />
            ) : (
              <Text key={piece} numberOfLines={1} style={[styles.text, styles.rest]}>
                {piece.trim()}
              </Text>
            ),
          )}
        </Pressable>
      )}
      <Text style={styles.text}>{isMasked ? '✨' : '✨✨'}</Text>
    </Animated.View>
  )
}

const styles = {
  ...StyleSheet.create({
    pill: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'flex-start',
      gap: spacing.s6,
      maxWidth: '100%',
      paddingHorizontal: spacing.sm,
      paddingVertical: spacing.xs,
      borderRadius: radius.full,
      backgroundColor: palette.overlay.base,
    },
    mask: {
      width: 26,
      height: 26,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 13,
      backgroundColor: colors.surfaceHigh,
    },
    name: { flexDirection: 'row', gap: spacing.xs, flexShrink: 1 },
    rest: { flexShrink: 0 },
    text: { ...typography.caption, color: colors.text },
  }),
  ...css.create({
    coming: {
      animationName: sharedKeyframes({ from: { opacity: 0, transform: [{ translateX: 360 }] } }),
      animationDuration: 300,
      animationTimingFunction: 'ease-out',
    },
  }),
}
