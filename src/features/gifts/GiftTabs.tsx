import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { Tabs } from '@/ui/Tabs'
import { colors, palette, radius, spacing } from '@/ui/theme'
import type { GiftChoice } from './useGiftChoice'

type GiftTabsProps = {
  choice: Pick<GiftChoice, 'tabs' | 'tab' | 'isLoading' | 'categories' | 'categoryId' | 'openTab' | 'openCategory'>
  onOpenBag: () => void
}

/** The kinds of gifts, the categories of events below them, and the way to what one owns. */
export function GiftTabs({ choice, onOpenBag }: GiftTabsProps) {
  const t = useText('liveRoom')
  const { tabs, tab, isLoading, categories, categoryId = ALL, openTab, openCategory } = choice
  return (
    <View>
      <View style={styles.bar}>
        <View style={styles.tabs}>
          {isLoading ? (
            <ActivityIndicator size="small" color={colors.primary} style={styles.loading} />
          ) : (
            <Tabs
              value={tab}
              onChange={openTab}
              items={tabs.map((key) => ({
                key,
                label: t.named(`giftPanel.tab.${key}`, key.charAt(0).toUpperCase() + key.slice(1)),
                icon: key === tab && categories.length > 0 ? 'caret-down' : undefined,
              }))}
            />
          )}
        </View>
        <Pressable
          role="button"
          aria-label={t('screens:mall.myItems')}
          onPress={onOpenBag}
          style={({ pressed }) => [styles.bag, pressed && styles.pressed]}
        >
          <Icon name="bag-handle-outline" size={20} color={palette.gold.base} />
        </Pressable>
      </View>
      {categories.length > 0 && (
        <Tabs
          look="chips"
          value={categoryId}
          onChange={(key) => openCategory(key === ALL ? undefined : key)}
          items={[
            { key: ALL, label: t('giftPanel.all') },
            ...categories.map(({ _id, name }) => ({ key: _id, label: name })),
          ]}
        />
      )}
    </View>
  )
}

const ALL = ''

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: colors.borderLight },
  tabs: { flex: 1, minHeight: 40 },
  loading: { alignSelf: 'flex-start', margin: spacing.md },
  bag: { width: 44, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: radius.md },
  pressed: { opacity: 0.6 },
})
