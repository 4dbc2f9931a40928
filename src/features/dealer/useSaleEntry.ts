import type { DealerPackage } from '@protocol/dealer'
import { coinsToMoney, moneyToCoins } from '@protocol/rules/dealerMoney'
import { useState } from 'react'
import { fixed, typedDecimal } from '@/core/numbers'
import { useCurrency } from '@/features/wallet/useCurrency'

export const NO_PACKAGE = ''

/** `offer`: what they cost as a package, in dollars. Alone, as many coins may cost more. */
type Texts = { coins: string; money: string; offer?: number }

export type SaleEntry = ReturnType<typeof useSaleEntry>

/** How many coins are sold. Each field writes the other one. Coins are what is sent. */
export function useSaleEntry(packages: readonly DealerPackage[]) {
  const { coinToUSD, sellRate, isUSD } = useCurrency()
  const currency = { coinToUSD, sellRate }
  const [packageId, setPackageId] = useState(NO_PACKAGE)
  const [{ coins, money, offer }, setTexts] = useState<Texts>({ coins: '', money: '' })
  const moneyText = (count: number) => {
    const value = coinsToMoney(count, currency)
    return String(isUSD ? Math.round(value * 100) / 100 : Math.round(value))
  }
  const setCoins = (text: string) => {
    const count = Number.parseInt(text, 10)
    setTexts({ coins: text, money: count > 0 ? moneyText(count) : '' })
  }
  const count = Number.parseInt(coins, 10) || 0
  return {
    coins,
    money,
    count,
    /** In dollars. */
    price: offer ?? count * coinToUSD,
    packageId,
    choosePackage: (id: string) => {
      setPackageId(id)
      const { coins: packed = '', priceUSD: offer } = packages.find(({ _id }) => _id === id) ?? {}
      if (offer === undefined) setCoins(String(packed))
      else setTexts({ coins: String(packed), money: fixed(offer * sellRate, isUSD ? 2 : 0), offer })
    },
    setCoins,
    setMoney: (text: string) => {
      const value = typedDecimal(text)
      setTexts({ money: text, coins: value > 0 ? String(moneyToCoins(value, currency)) : '' })
    },
  }
}
