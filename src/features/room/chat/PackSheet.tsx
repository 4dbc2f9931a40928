import type { StoreItem } from '@protocol/mall'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { type PackKind, readMessageRights, setMessageRights } from '@/features/mall/messageRights'
import { useStorePurchase } from '@/features/mall/useStorePurchase'
import { pushToast } from '@/features/notifications/toasts'
import { CoinAmount } from '@/features/wallet/CoinAmount'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { dialog } from '@/ui/sheets/dialog'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, gradients, palette, radius, spacing, typography } from '@/ui/theme'
import { useRest } from '@/ui/useRest'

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
  kind: PackKind
  packs: readonly StoreItem[]
  texts: PackTexts
}

const icons = { flying_msg: 'paper-plane', room_image: 'image' } as const

/** Sells rights for messages that cost something. */
export function PackSheet({ visible, onClose, kind, packs, texts }: PackSheetProps) {
  return (
    <Sheet visible={visible} onClose={onClose} kind="bottom" title={texts.title}>
      <View style={styles.offer}>
        <GradientBox colors={gradients.brand} style={styles.emblem}>
          <Icon name={icons[kind]} size={26} color={colors.white} />
        </GradientBox>
        <View style={styles.words}>
          <Text style={styles.text}>{texts.offer}</Text>
          <Text style={styles.left}>{texts.left}</Text>
        </View>
      </View>
      {packs.map((pack) => (
        <PackRow key={pack._id} pack={pack} kind={kind} texts={texts} onBought={onClose} />
      ))}
      {packs.length === 0 && texts.none && <Text style={[styles.text, styles.none]}>{texts.none}</Text>}
    </Sheet>
  )
}

type PackRowProps = Pick<PackSheetProps, 'kind' | 'texts'> & { pack: StoreItem; onBought: () => void }

function PackRow({ pack, kind, texts, onBought }: PackRowProps) {
  const t = useText('liveRoom')
  const { name, imageUrl, coinPrice = 0 } = pack
  const count = pack.messageCount ?? pack.imageCount ?? 0
  const { title, notEnough, failed } = texts
  const icon = icons[kind]
  const rest = useRest()
  const { run, busy } = useStorePurchase(
    { ...pack, type: kind },
    {
      title,
      short: () => ({ title, message: notEnough, icon, yes: t('gift.recharge'), no: t('room.cancel') }),
      done: ({ quota }) => {
        setMessageRights(kind, quota)
        onBought()
        pushToast({ type: 'success', title, message: texts.bought(count), sender: { profilePicture: imageUrl } })
      },
      failed(error) {
        // Without an answer they may have them.
        readMessageRights(kind)
        dialog.fail(error, { title, refused: failed, icon, iconColor: colors.error, withCode: false })
      },
    },
  )
  return (
    <Pressable
      role="button"
      aria-busy={busy}
      disabled={busy}
      onPress={run}
      style={({ pressed }) => [styles.pack, rest, (pressed || busy) && styles.pressed]}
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
