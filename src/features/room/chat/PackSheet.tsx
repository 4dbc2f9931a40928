import type { StoreItem } from '@protocol/mall'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { isLost } from '@/core/calls/requestKeys'
import { buyStoreItem } from '@/features/mall/storeApi'
import { pushToast } from '@/features/notifications/toasts'
import { CoinAmount } from '@/features/wallet/CoinAmount'
import { useSpend } from '@/features/wallet/useSpend'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon, type IconName } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { dialog } from '@/ui/sheets/dialog'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, gradients, palette, radius, spacing, typography } from '@/ui/theme'

type PackTexts = {
  title: string
  offer: string
  /** How many rights are left. */
  left: string
  size: (count: number) => string
  /** Said when nothing is on sale. */
  none?: string
  bought: (count: number) => string
  notEnough: string
  failed: string
}

type PackSheetProps = {
  visible: boolean
  onClose: () => void
  icon: IconName
  packs: readonly StoreItem[]
  texts: PackTexts
  /** With the rights somebody has now, if the server tells. */
  onBuy: (left: number | undefined) => void
}

/** Sells rights for messages that cost something. */
export function PackSheet({ visible, onClose, icon, packs, texts, onBuy }: PackSheetProps) {
  const take = (left: number | undefined) => {
    onBuy(left)
    onClose()
  }
  return (
    <Sheet visible={visible} onClose={onClose} kind="bottom" title={texts.title}>
      <View style={styles.offer}>
        <GradientBox colors={gradients.brand} style={styles.emblem}>
          <Icon name={icon} size={26} color={colors.white} />
        </GradientBox>
        <View style={styles.words}>
          <Text style={styles.text}>{texts.offer}</Text>
          <Text style={styles.left}>{texts.left}</Text>
        </View>
      </View>
      {packs.map((pack) => (
        <PackRow key={pack._id} pack={pack} icon={icon} texts={texts} onBuy={take} />
      ))}
      {packs.length === 0 && texts.none && <Text style={[styles.text, styles.none]}>{texts.none}</Text>}
    </Sheet>
  )
}

function PackRow({ pack, icon, texts, onBuy }: { pack: StoreItem } & Pick<PackSheetProps, 'icon' | 'texts' | 'onBuy'>) {
  const t = useText('liveRoom')
  const { _id, name, imageUrl, coinPrice = 0 } = pack
  const count = pack.messageCount ?? pack.imageCount ?? 0
  const { title, notEnough, failed } = texts
  const { run, busy } = useSpend({
    what: _id,
    price: coinPrice,
    short: () => ({ title, message: notEnough, icon, yes: t('gift.recharge'), no: t('room.cancel') }),
    send: () => buyStoreItem(_id),
    done: ({ quota }) => {
      onBuy(typeof quota === 'number' ? quota : undefined)
      pushToast({ type: 'success', title, message: texts.bought(count), sender: { profilePicture: imageUrl } })
    },
    failed: (error) =>
      isLost(error) ? dialog.fail(error) : dialog.tell({ title, message: failed, icon, iconColor: colors.error }),
  })
  return (
    <Pressable
      role="button"
      aria-busy={busy}
      disabled={busy}
      onPress={() => run()}
      style={({ pressed }) => [styles.pack, (pressed || busy) && styles.pressed]}
    >
      {imageUrl && <FrescoImage source={imageUrl} resizeMode="contain" style={styles.picture} />}
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text numberOfLines={1} style={styles.size}>
          {texts.size(count)}
        </Text>
      </View>
      {busy ? (
        <ActivityIndicator size="small" color={colors.gold} />
      ) : (
        <Text style={styles.price}>{coinPrice > 0 ? <CoinAmount value={coinPrice} /> : t('flyingMsg.free')}</Text>
      )}
    </Pressable>
  )
}

const EMBLEM = 52
const PICTURE = 48

const styles = StyleSheet.create({
  offer: { flexDirection: 'row', alignItems: 'center', gap: spacing.md, paddingBottom: spacing.lg },
  emblem: {
    width: EMBLEM,
    height: EMBLEM,
    borderRadius: EMBLEM / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  words: { flex: 1, minWidth: 0, gap: spacing.xs },
  text: { ...typography.bodySm, color: colors.textSecondary },
  left: { ...typography.bodySm, fontWeight: typography.weight.semibold, color: palette.cyan.light },
  none: { paddingVertical: spacing.xl, textAlign: 'center' },
  pack: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    minHeight: 68,
    marginBottom: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderColor: palette.glass.border,
    borderRadius: radius.lg,
    backgroundColor: palette.glass.base,
  },
  pressed: { opacity: 0.6 },
  picture: { width: PICTURE, height: PICTURE },
  name: { ...typography.h3, color: colors.text },
  size: { ...typography.caption, color: colors.textSecondary },
  price: { ...typography.h3, color: colors.goldLight },
})
