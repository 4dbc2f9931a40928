import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatNumber } from '@/core/numbers'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { useWallet } from '@/features/wallet/wallet'
import { useText } from '@/i18n/useText'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { type EmojiTab, EmojiTabs } from './EmojiTabs'
import { emojiFavorites } from './favorites'
import { useEmojiUpload } from './useEmojiUpload'

/** Who has favourites looks for one of them first. */
const firstTab = (): EmojiTab => (emojiFavorites.now().length > 0 ? 'favorites' : 'available')

/** From here people throw an emoji onto their seat. */
export function EmojiSelector({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  const { yuvoCoins } = useWallet()
  const [tab, setTab] = useState(firstTab)
  // Goes on while the sheet is closed, and is still busy when it opens again.
  const upload = useEmojiUpload()
  const startAnew = () => {
    // Whoever went for coins comes back to what they wanted to buy.
    if (!useRoomVisit.getState().isMinimized) setTab(firstTab())
  }
  return (
    <Sheet
      visible={visible}
      onClose={close}
      onClosed={startAnew}
      kind="bottom"
      height="54%"
      scrolls={false}
      title={t('emojiSelector.title')}
      right={<Coins value={yuvoCoins} />}
    >
      <EmojiTabs tab={tab} onTab={setTab} upload={upload} close={close} />
    </Sheet>
  )
}

function Coins({ value }: { value: number }) {
  return (
    <View style={styles.coins}>
      <CoinIcon size={14} />
      <Text allowFontScaling={false} style={styles.amount}>
        {formatNumber(value)}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  coins: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    height: 28,
    paddingHorizontal: spacing.s10,
    borderRadius: radius.pill,
    backgroundColor: palette.amber.soft,
  },
  amount: { ...typography.bodySm, color: colors.goldLight, fontWeight: typography.weight.semibold },
})
