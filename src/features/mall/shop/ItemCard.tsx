import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { useNow } from '@/core/useNow'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { ItemTile } from '../ItemTile'
import { CardButton } from './CardButton'
import { getDisplayUrl, isFreeItem, type MallItem, type MallMode, termOf } from './mallItems'
import { PriceLine } from './PriceLine'
import { ThemeImage } from './ThemeImage'
import { useBuyItem } from './useBuyItem'
import { useWearItem } from './useWearItem'

export type ItemCardProps = {
  item: MallItem
  mode: MallMode
  /** What the preview button says. */
  previewLabel: string
  onPreview: (item: MallItem) => void
  onSend: (item: MallItem) => void
}

/** Something to wear, to drive or to hang up in a room. */
export function ItemCard({ item, mode, previewLabel, onPreview, onSend }: ItemCardProps) {
  const { name = '', ownership } = item
  const isWorn = ownership?.isEquipped === true
  return (
    <ItemTile
      picture={pictureOf(item)}
      title={name}
      isChosen={isWorn}
      corner={
        <View style={styles.top}>
          <Badges item={item} isWorn={isWorn} />
          <PreviewButton label={previewLabel} onPress={() => onPreview(item)} />
        </View>
      }
    >
      {mode === 'store' && <PriceLine item={item} />}
      <Actions item={item} mode={mode} onSend={onSend} />
    </ItemTile>
  )
}

function pictureOf(item: MallItem) {
  if (item.type === 'nickname') return <OwnName item={item} />
  // Their films are no effects: nothing shows through.
  if (item.type === 'theme' && item.imageUrl) return <ThemeImage theme={item} style={styles.theme} />
  return getDisplayUrl(item, 'image')
}

function OwnName({ item: { name, nickEffect } }: { item: MallItem }) {
  const ownName = useSessionUser((user) => user?.username || user?.fullName)
  const vipLevel = useSessionUser((user) => Number(user?.vip?.level) || 0)
  return (
    <View style={styles.name}>
      <ColoredUsername
        username={ownName || name}
        vipLevel={vipLevel}
        nickEffect={nickEffect || 'legendary'}
        numberOfLines={1}
        style={styles.nameText}
      />
    </View>
  )
}

function Badges({ item, isWorn }: { item: MallItem; isWorn: boolean }) {
  const t = useText('screens')
  const now = useNow(MINUTE_MS, item.ownership?.isOwned === true)
  const term = termOf(item, now, t)
  return (
    <View style={styles.badges}>
      {term !== '' && (
        <View style={styles.badge}>
          <Icon name="time-outline" size={11} color={colors.text} />
          <Text style={styles.badgeText}>{term}</Text>
        </View>
      )}
      {isWorn && (
        <View style={[styles.badge, styles.worn]}>
          <Text style={styles.badgeText}>{t('mall.inUse')}</Text>
        </View>
      )}
    </View>
  )
}

function PreviewButton({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={spacing.sm}
      onPress={onPress}
      style={({ pressed }) => [styles.badge, styles.preview, pressed && styles.pressed]}
    >
      <FittingText minScale={0.75} lines={2} style={[styles.badgeText, styles.previewText]}>
        {label}
      </FittingText>
    </Pressable>
  )
}

function Actions({ item, mode, onSend }: Pick<ItemCardProps, 'item' | 'mode' | 'onSend'>) {
  const t = useText('screens')
  const { type, ownership } = item
  const isTheme = type === 'theme'
  const wear = useWearItem(item)
  const purchase = useBuyItem(item, isTheme ? undefined : wear.change)
  const isBusy = purchase.busy || wear.isChanging

  if (ownership?.isOwned && isTheme) {
    return (
      <View style={styles.owned}>
        <Icon name="checkmark-circle" size={16} color={colors.success} />
        <Text style={styles.ownedText}>{t('mall.owned')}</Text>
      </View>
    )
  }
  return (
    <View style={styles.actions}>
      {ownership?.isOwned ? (
        <CardButton
          label={ownership.isEquipped ? t('mall.remove') : t('mall.apply')}
          isMain={!ownership.isEquipped}
          busy={isBusy}
          disabled={wear.mustWait}
          onPress={() => wear.change()}
        />
      ) : (
        <CardButton
          label={isFreeItem(item) ? t('mall.add') : t('mall.buy')}
          isMain
          busy={isBusy}
          onPress={purchase.run}
        />
      )}
      {mode === 'store' && !isTheme && <CardButton label={t('mall.send')} onPress={() => onSend(item)} />}
    </View>
  )
}

const MINUTE_MS = 60_000

const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', gap: spacing.xs },
  badges: { alignItems: 'flex-start', gap: spacing.xs },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    minHeight: 20,
    paddingHorizontal: spacing.s6,
    borderRadius: radius.sm,
    backgroundColor: palette.overlay.base,
  },
  badgeText: { ...typography.xs, fontWeight: typography.weight.medium, color: colors.text },
  worn: { backgroundColor: colors.primaryDim },
  preview: { flexShrink: 1, borderWidth: 1, borderColor: colors.primaryBorder },
  previewText: { flexShrink: 1, textAlign: 'center', color: palette.cyan.light },
  pressed: { opacity: 0.6 },
  theme: { position: 'absolute', inset: 0 },
  name: { maxWidth: '100%', paddingHorizontal: spacing.md, paddingTop: spacing.lg },
  nameText: { ...typography.xxl, fontWeight: typography.weight.bold, color: colors.text },
  actions: { flexDirection: 'row', gap: spacing.s6, marginTop: 'auto' },
  owned: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
    marginTop: 'auto',
  },
  ownedText: { ...typography.bodySm, fontWeight: typography.weight.semibold, color: colors.success },
})
