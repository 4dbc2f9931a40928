import { StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { formatNumber } from '@/core/numbers'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { GradientBox } from '@/ui/GradientBox'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { Figures } from '@/ui/text/Figures'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useLoop } from '@/ui/useLoop'
import { BeanAmount } from '../BeanAmount'
import { coinsOf, type DiamondWallet } from '../diamondWallet'

const pulse = {
  from: { transform: [{ scale: 1 }] },
  '50%': { transform: [{ scale: 1.08 }] },
  to: { transform: [{ scale: 1 }] },
}

export function DiamondHero({ wallet }: { wallet: DiamondWallet }) {
  const t = useText('screens')
  const loop = useLoop()
  return (
    <GradientBox colors={[palette.bg600, palette.bg800]} style={styles.hero}>
      <Animated.View style={loop(pulse, 3200)}>
        <FrescoImage source={bundledAssetUri('assets/images/icons/diamond.png')} style={styles.gem} />
      </Animated.View>
      <Text style={styles.count}>{formatNumber(wallet.diamonds)}</Text>
      <Text style={styles.label}>{t('diamond.availableDiamonds')}</Text>
      {wallet.gain === 'beans' && <BeanFigures wallet={wallet} />}
      {wallet.gain === 'coins' && (
        <View style={styles.figures}>
          <Figures
            columns={2}
            cells={[
              {
                value: (
                  <Text>
                    <CoinIcon size={16} /> {formatNumber(coinsOf(wallet))}
                  </Text>
                ),
                label: t('diamond.coinEquivalent'),
              },
              { value: t('diamond.percent', { percent: wallet.percent }), label: t('diamond.convertRate') },
            ]}
          />
        </View>
      )}
    </GradientBox>
  )
}

function BeanFigures({ wallet: { diamonds, rate, levels } }: { wallet: DiamondWallet }) {
  const t = useText('screens')
  const level = levels?.currentLevel
  return (
    <View style={styles.figures}>
      <Figures
        columns={2}
        cells={[
          { value: <BeanAmount value={diamonds * rate} size={16} />, label: t('diamond.estUsdValue') },
          {
            mark: level ? `⭐ ${level.name || '—'}` : undefined,
            value: <BeanAmount value={level?.multiplier ?? rate} decimals={6} size={16} />,
            label: t(level ? 'diamond.ratePerDiamond' : 'diamond.perDiamond'),
          },
        ]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  hero: {
    alignItems: 'center',
    gap: spacing.xs,
    padding: spacing.lg,
    borderWidth: 1,
    borderColor: palette.cyan.edge,
    borderRadius: radius.xl,
  },
  gem: { width: 96, height: 96 },
  count: { ...typography.display1, color: colors.white },
  label: { ...typography.body, color: palette.cyan.light },
  figures: { alignSelf: 'stretch', marginTop: spacing.sm },
})
