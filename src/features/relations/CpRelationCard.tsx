import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Avatar } from '@/features/people/Avatar'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { FittingText } from '@/ui/text/FittingText'
import { radius, spacing, typography } from '@/ui/theme'
import { CpSlotImage } from './CpSlotImage'
import { CP, cpFont, onArt } from './cpArt'

export const RELATION_CARD = { width: 104, height: 144, avatar: 45.5 }

type CpRelationCardProps = {
  /** What they are to each other, and their level. */
  title: string
  avatar?: string | null
  name?: string
  /** Null: no line of days. */
  togetherDays: number | null
  onPress?: () => void
  /** Without it, the picture does what the rest of the card does. */
  onPressAvatar?: () => void
  onMore?: () => void
}

/** One of somebody's relations, in a row of them. */
export function CpRelationCard(props: CpRelationCardProps) {
  const { title, avatar, name = '', togetherDays, onPress, onPressAvatar, onMore } = props
  const t = useText('screens')
  const face = (
    <CpSlotImage slot="relation_card_bg" resizeMode="stretch" placeholder="surface" style={styles.art}>
      <FittingText minScale={0.5} style={[styles.title, onMore && styles.besideMore]}>
        {title}
      </FittingText>
      <Avatar uri={avatar} name={name} size={RELATION_CARD.avatar} ring={ring} />
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      {togetherDays !== null && (
        <>
          <View style={styles.line} />
          <FittingText minScale={0.7} style={styles.days}>
            {t('cpCenter.togetherDays', { count: togetherDays })}
          </FittingText>
        </>
      )}
    </CpSlotImage>
  )
  return (
    <View style={styles.card}>
      {onPress ? (
        <Pressable role="button" onPress={onPress} style={({ pressed }) => pressed && styles.pressed}>
          {face}
        </Pressable>
      ) : (
        face
      )}
      {onPressAvatar && <Pressable role="button" aria-label={name} onPress={onPressAvatar} style={styles.avatar} />}
      {onMore && (
        <Pressable
          role="button"
          aria-label={t('cpCenter.more')}
          hitSlop={6}
          onPress={onMore}
          style={({ pressed }) => [styles.more, pressed && styles.pressed]}
        >
          <Icon name="ellipsis-vertical" size={16} color={CP.white} />
        </Pressable>
      )}
    </View>
  )
}

const ring = { color: CP.white80, width: 1.5 }

const styles = StyleSheet.create({
  card: { width: RELATION_CARD.width, height: RELATION_CARD.height, paddingTop: spacing.xs },
  art: {
    width: RELATION_CARD.width,
    height: RELATION_CARD.height - spacing.xs,
    alignItems: 'center',
    gap: spacing.s6,
    paddingTop: spacing.s10,
    paddingHorizontal: spacing.s10,
    borderRadius: radius.md,
    overflow: 'hidden',
  },
  title: {
    ...typography.sm,
    width: '100%',
    textAlign: 'center',
    fontWeight: cpFont.bold,
    ...onArt,
  },
  avatar: {
    position: 'absolute',
    top: spacing.xs + spacing.s10 + typography.sm.lineHeight + spacing.s6,
    left: (RELATION_CARD.width - RELATION_CARD.avatar) / 2,
    width: RELATION_CARD.avatar,
    height: RELATION_CARD.avatar,
    borderRadius: RELATION_CARD.avatar / 2,
  },
  // As wide as can be: the level stands at its end.
  besideMore: { width: 80, alignSelf: 'flex-start', marginLeft: -spacing.s2 },
  name: { ...typography.sm, maxWidth: '100%', fontWeight: cpFont.medium, color: CP.white },
  line: { width: 56, height: StyleSheet.hairlineWidth, backgroundColor: CP.white20 },
  days: { ...typography.xs, width: '100%', textAlign: 'center', color: CP.white80 },
  more: {
    position: 'absolute',
    top: spacing.xs,
    right: 0,
    width: 28,
    height: 28,
    // In the very corner, beside the title.
    paddingLeft: spacing.sm,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.7 },
})
