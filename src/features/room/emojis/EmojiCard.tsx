/*
 * Draws one emoji of the shop with its picture, name and price, and below them either a mark that
 * it is owned or a button to buy it. The card keeps no state of its own: the caller decides what
 * is owned, and the purchase with its busy state lives in the button. Both endings take up the
 * same height, so cards side by side line up.
 */
import type { StoreItem } from '@protocol/mall'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { useItemPurchase } from '@/features/mall/useItemPurchase'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { dialog } from '@/ui/sheets/dialog'
import { across, colors, gradients, palette, radius, spacing, typography } from '@/ui/theme'
import { EmojiPicture } from './EmojiPicture'

type EmojiCardProps = { emoji: StoreItem; width: number; isOwned: boolean }

/** An emoji in the shop. */
export function EmojiCard({ emoji, width, isOwned }: EmojiCardProps) {
  const t = useText('liveRoom')
  // The defaults step in for undefined only. An emoji without a price counts as 0 and is shown as
  // free, without a coin.
  const { name = 'Emoji', imageUrl, coinPrice = 0 } = emoji
  // The picture follows the width of the card: 104 leaves 76 for it.
  return (
    <View style={[styles.card, { width }]}>
      <EmojiPicture source={imageUrl} size={width - 28} />
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <View style={styles.price}>
        {coinPrice > 0 && <CoinIcon size={12} />}
        <Text style={styles.coins}>{coinPrice > 0 ? formatNumber(coinPrice) : t('emojiSelector.free')}</Text>
      </View>
      {isOwned ? (
        <View style={[styles.action, styles.mark]}>
          <Icon name="checkmark-circle" size={15} color={colors.success} />
          <Text style={styles.owned}>{t('emojiSelector.owned')}</Text>
        </View>
      ) : (
        <BuyButton emoji={emoji} name={name} />
      )}
    </View>
  )
}

/**
 * A component of its own, so that the purchase hook runs only for cards that aren't owned, and
 * each button is busy by itself. `name` is passed in because the card has already put its default
 * in place of a missing one, and both the label and the message need it.
 */
function BuyButton({ emoji, name }: { emoji: StoreItem; name: string }) {
  const t = useText('liveRoom')
  const { run, busy } = useItemPurchase(emoji, 'emojiSelector', () =>
    dialog.tell({
      title: t('emojiSelector.purchasedTitle'),
      message: t('emojiSelector.purchasedMsg', { name }),
      tone: 'success',
    }),
  )
  return (
    <Pressable
      role="button"
      aria-label={`${t('emojiSelector.buy')}, ${name}`}
      aria-busy={busy}
      disabled={busy}
      onPress={() => run()}
      style={({ pressed }) => [styles.target, pressed && styles.pressed]}
    >
      <GradientBox colors={gradients.brandSoft} {...across} style={styles.action}>
        {busy ? (
          <ActivityIndicator size="small" color={colors.white} />
        ) : (
          <Text style={styles.buy}>{t('emojiSelector.buy')}</Text>
        )}
      </GradientBox>
    </Pressable>
  )
}

/**
 * The height of what is seen, for the button and the mark alike.
 */
const ACTION_HEIGHT = 32
/**
 * Added above and below, as padding around the button, where it still takes taps, and as margin
 * around the mark. Either way the row is 32 + 2 * 4 = 40 high; change only one of the two styles
 * and owned cards differ in height from the others.
 */
const TARGET_EDGE = 4

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    padding: spacing.sm,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    backgroundColor: palette.glass.base,
  },
  name: { ...typography.caption, marginTop: spacing.xs, color: colors.text },
  price: { flexDirection: 'row', alignItems: 'center', gap: 3 },
  coins: { ...typography.sm, color: colors.goldLight, fontWeight: typography.weight.semibold },
  // A finger hits more than it sees.
  target: { alignSelf: 'stretch', paddingVertical: TARGET_EDGE },
  pressed: { opacity: 0.6 },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
    height: ACTION_HEIGHT,
    borderRadius: radius.pill,
  },
  mark: { marginVertical: TARGET_EDGE },
  owned: { ...typography.caption, color: colors.success },
  buy: { ...typography.bodySm, color: colors.white, fontWeight: typography.weight.bold },
})
