import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { ItemTile } from '../ItemTile'
import { CardButton } from './CardButton'
import type { ItemCardProps } from './ItemCard'
import { getDisplayUrl, isFreeItem } from './mallItems'
import { PriceLine } from './PriceLine'
import { useBuyItem } from './useBuyItem'

/** Messages by the number, for rooms. */
export function PackCard({ item, onSend }: Pick<ItemCardProps, 'item' | 'onSend'>) {
  const t = useText('screens')
  const { run, busy } = useBuyItem(item)
  const { type, name = '', imageCount = 0, messageCount = 0 } = item
  return (
    <ItemTile
      picture={getDisplayUrl(item, 'image')}
      title={name}
      corner={
        <View style={styles.count}>
          <Text numberOfLines={1} style={styles.countText}>
            {type === 'room_image'
              ? t('mall.roomImageCount', { count: imageCount })
              : t('mall.flyingMsgCount', { count: messageCount })}
          </Text>
        </View>
      }
    >
      <PriceLine item={item} />
      <View style={styles.actions}>
        <CardButton label={isFreeItem(item) ? t('mall.add') : t('mall.buy')} isMain busy={busy} onPress={run} />
        <CardButton label={t('mall.send')} onPress={() => onSend(item)} />
      </View>
    </ItemTile>
  )
}

const styles = StyleSheet.create({
  count: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: spacing.s6,
    paddingVertical: 3,
    borderRadius: radius.sm,
    backgroundColor: palette.overlay.base,
  },
  countText: { ...typography.xs, fontWeight: typography.weight.medium, color: colors.text },
  actions: { flexDirection: 'row', gap: spacing.s6, marginTop: 'auto' },
})
