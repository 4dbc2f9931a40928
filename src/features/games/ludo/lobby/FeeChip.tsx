import { short } from '@/core/numbers'
import { LudoChip } from '../LudoChip'
import { IMG } from '../ludoAssets'

type FeeChipProps = { fee: number; isChosen: boolean; isTooMuch: boolean; onPress: () => void }

/** Dim when the coins don't suffice, yet it can be chosen: the refusal leads to more of them. */
export const FeeChip = ({ fee, isTooMuch, ...chip }: FeeChipProps) => (
  <LudoChip {...chip} picture={IMG.coin} label={short(fee, 'stake')} isDim={isTooMuch} />
)
