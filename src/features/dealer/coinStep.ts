import { COIN_PICTURES } from '@/features/wallet/CoinPicture'

const steps = [1000, 5000, 20_000, 100_000, 500_000]

/** Which of the wallet's pictures stands for so many coins. */
export const coinStep = (coins = 0): number => Math.min(COIN_PICTURES, steps.filter((from) => coins >= from).length + 1)
