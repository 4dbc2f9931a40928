import type { Ludo106Config } from '@protocol/ludo'
import { prizesOf } from '@protocol/rules/ludoPrizes'
import { StyleSheet, View } from 'react-native'
import { short } from '@/core/numbers'
import { useWallet } from '@/features/wallet/wallet'
import { useText } from '@/i18n/useText'
import { PictureButton } from '@/ui/pictures/PictureButton'
import { FittingText } from '@/ui/text/FittingText'
import { spacing, typography } from '@/ui/theme'
import { IMG } from '../ludoAssets'
import { ludoColors } from '../ludoColors'
import { ChoiceGroup } from './ChoiceGroup'
import { FeeChip } from './FeeChip'
import type { LobbyChoice } from './lobbyChoice'

type StakesProps = {
  config: Ludo106Config
  choice: LobbyChoice
  choose: (change: Partial<LobbyChoice>) => void
  isBusy: boolean
  onPlay: () => void
}

/** What a game costs and brings, always in sight of the button that pays. */
export function Stakes({ config, choice, choose, isBusy, onPlay }: StakesProps) {
  const t = useText('screens')
  const { yuvoCoins } = useWallet()
  const { fee = 0, players } = choice
  const { pool, prizes } = prizesOf(fee, players, config.rake ?? 0.05, config.rankShares?.[players] ?? [])
  return (
    <View style={styles.foot}>
      <ChoiceGroup title={t('ludo106.chooseFee')}>
        {config.fees?.map((fee) => (
          <FeeChip
            key={fee}
            fee={fee}
            isChosen={fee === choice.fee}
            isTooMuch={fee > yuvoCoins}
            onPress={() => choose({ fee })}
          />
        ))}
      </ChoiceGroup>
      <FittingText minScale={0.7} style={styles.prizes}>
        {t('ludo106.prizeLine', { prize: short(pool, 'stake'), first: short(prizes[0], 'stake') })}
      </FittingText>
      <View style={styles.button}>
        <PictureButton
          picture={IMG.btnYellowLong}
          ratio={4.8}
          label={t('ludo106.play')}
          color={ludoColors.dark}
          isBusy={isBusy}
          isDisabled={choice.fee === undefined}
          onPress={onPlay}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  foot: { gap: spacing.s6, paddingHorizontal: spacing.md, paddingVertical: spacing.sm },
  prizes: { ...typography.bodyLg, fontWeight: typography.weight.bold, color: ludoColors.gold, textAlign: 'center' },
  button: { width: '100%', maxWidth: 290, alignSelf: 'center' },
})
