import type { DealerPackage } from '@protocol/dealer'
import { coinsToMoney, moneyToCoins } from '@protocol/rules/dealerMoney'
import { useState } from 'react'
import { typedDecimal } from '@/core/numbers'
import { useCurrency } from '@/features/wallet/useCurrency'

export const NO_PACKAGE = ''

export type SaleEntry = ReturnType<typeof useSaleEntry>

/** How many coins are sold. Each field writes the other one. Coins are what is sent. */
export function useSaleEntry(packages: readonly DealerPackage[]) {
  const { coinToUSD, sellRate, isUSD } = useCurrency()
  const currency = { coinToUSD, sellRate }
  const [packageId, setPackageId] = useState(NO_PACKAGE)
  const [{ coins, money }, setTexts] = useState({ coins: '', money: '' })
  const moneyText = (count: number) => {
    const value = coinsToMoney(count, currency)
    return String(isUSD ? Math.round(value * 100) / 100 : Math.round(value))
  }
  const setCoins = (text: string) => {
    const count = Number.parseInt(text, 10)
    setTexts({ coins: text, money: count > 0 ? moneyText(count) : '' })
  }
  return {
    coins,
    money,
    count: Number.parseInt(coins, 10) || 0,
    coinToUSD,
    packageId,
    choosePackage: (id: string) => {
      setPackageId(id)
      setCoins(String(packages.find(({ _id }) => _id === id)?.coins ?? ''))
    },
    setCoins,
    setMoney: (text: string) => {
      const value = typedDecimal(text)
      setTexts({ money: text, coins: value > 0 ? String(moneyToCoins(value, currency)) : '' })
    },
  }
}
