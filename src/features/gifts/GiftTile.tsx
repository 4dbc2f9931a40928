import type { GiftItem } from '@protocol/gifts'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { formatNumber, grouped } from '@/core/numbers'
import { numberOf } from '@/core/records'
import { tierNameTr } from '@/features/relations/guardianNames'
import type { Translate } from '@/i18n/textTypes'
import { useText } from '@/i18n/useText'
import { pressedState } from '@/platform/screen/pressedState'
import { Icon, type IconName } from '@/ui/Icon'
import { MaterialIcon } from '@/ui/MaterialIcon'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import { isLockedGift } from './giftLocks'

type GiftTileProps = {
  gift: GiftItem
  width: number
  isChosen: boolean
  /** Those who are chosen can't get it. */
  isOutOfReach: boolean
  /** In the week's contest. */
  stars?: number
  isMoving: boolean
  onPress: () => void
}

export function GiftTile({ gift, width, isChosen, isOutOfReach, stars, isMoving, onPress }: GiftTileProps) {
  const t = useText('liveRoom')
  const picture = { width: width - 24, height: width - 24 }
  return (
    <Pressable
      role="button"
      aria-label={giftLabel(t, gift)}
      {...pressedState(isChosen)}
      onPress={onPress}
      style={({ pressed }) => [styles.tile, { width }, isOutOfReach && styles.pale, pressed && styles.pressed]}
    >
      {isChosen && <Ring />}
      <FrescoImage
        source={gift.imageUrl}
        resizeMode="contain"
        autoPlay={isMoving}
        instead={
          <View style={[picture, styles.middle]}>
            <MaterialIcon name="gift-outline" size={picture.width * 0.7} color={palette.magenta.light} />
          </View>
        }
        style={picture}
      />
      <View style={styles.price}>
        <CoinIcon size={12} />
        <Text numberOfLines={1} style={styles.coins}>
          {formatNumber(gift.coinPrice)}
        </Text>
      </View>
      <Marks gift={gift} />
      {stars ? <Tag icon="star" text={`${stars}`} style={styles.stars} /> : null}
      {isLockedGift(gift) && <Lock gift={gift} />}
    </Pressable>
  )
}

/** "Rose, 10 coins": what it costs, and for whom alone it is. */
function giftLabel(t: Translate<'liveRoom'>, gift: GiftItem): string {
  const { name, coinPrice, cpLevelRequired: level = 0, guardLevelRequired } = gift
  const locks = [
    level > 0 && t('giftPanel.onlyCp', { level }),
    numberOf(guardLevelRequired) > 0 &&
      t('giftPanel.onlyGuardians', { tier: (say) => tierNameTr(say, guardLevelRequired) }),
  ]
  const count = numberOf(coinPrice)
  return [
    t('giftPanel.priced', { name: name || ((say) => say('gift.nameless')), count, coins: grouped(count) }),
    ...locks,
  ]
    .filter(Boolean)
    .join(', ')
}

const pulse = { from: { opacity: 0.3 }, '50%': { opacity: 1 }, to: { opacity: 0.3 } }

function Ring() {
  const loop = useLoop()
  return <Animated.View style={[styles.ring, loop(pulse, 1200)]} />
}

/** What else it does: sounds, tells all rooms, plays for everybody. */
function Marks({ gift: { hasSoundEffect, worldNotice, forceGlobalAnimation } }: { gift: GiftItem }) {
  const marks: [boolean | undefined, IconName, string][] = [
    [hasSoundEffect, 'volume-high', colors.primaryDim],
    [worldNotice, 'megaphone', colors.warning],
    [forceGlobalAnimation, 'earth', colors.accentDim],
  ]
  return (
    <View style={styles.marks}>
      {marks.map(
        ([isOn, icon, backgroundColor]) =>
          isOn && (
            <View key={icon} style={[styles.mark, { backgroundColor }]}>
              <Icon name={icon} size={10} color={colors.white} />
            </View>
          ),
      )}
    </View>
  )
}

function Lock({ gift: { cpLevelRequired = 0, guardLevelRequired } }: { gift: GiftItem }) {
  const t = useText('liveRoom')
  const tier = tierNameTr(t, guardLevelRequired)
  return <Tag icon="lock-closed" text={cpLevelRequired > 0 ? `CP Lv${cpLevelRequired}` : tier} style={styles.lock} />
}

function Tag({ icon, text, style }: { icon: IconName; text: string; style: object }) {
  return (
    <View style={[styles.tag, style]}>
      <Icon name={icon} size={9} color={colors.white} />
      <Text allowFontScaling={false} numberOfLines={1} style={styles.tagText}>
        {text}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', paddingVertical: spacing.s6, gap: spacing.s2 },
  pale: { opacity: 0.4 },
  pressed: { transform: [{ scale: 0.95 }] },
  middle: { alignItems: 'center', justifyContent: 'center' },
  ring: {
    ...StyleSheet.absoluteFill,
    borderWidth: 2,
    borderColor: colors.primary,
    borderRadius: radius.md,
    boxShadow: `0 0 12px ${palette.cyan.edge}`,
  },
  price: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  coins: { ...typography.sm, color: colors.goldLight, fontWeight: typography.weight.semibold },
  marks: { position: 'absolute', top: spacing.xs, left: spacing.xs, gap: spacing.s2 },
  mark: { width: 16, height: 16, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  tag: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    maxWidth: '94%',
    height: 15,
    paddingHorizontal: 5,
    borderRadius: radius.pill,
  },
  tagText: { fontFamily: typography.xs.fontFamily, fontSize: 9, fontWeight: '700', color: colors.white, flexShrink: 1 },
  stars: { top: spacing.xs, right: spacing.xs, backgroundColor: colors.goldDeep },
  lock: { bottom: 24, backgroundColor: palette.magenta.deep },
})
