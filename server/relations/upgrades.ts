import type { CpUpgradeType } from '@protocol/relations'

const upgrade = (order: number, key: string, label: string, price = 300, days = 7): CpUpgradeType => ({
  ...{ key, label, price, days, order },
  enabled: true,
})

/** What couples can buy. The last one is newer than the apps, and dear. */
export const upgrades: readonly CpUpgradeType[] = [
  upgrade(1, 'truelove', 'Gerçek Aşk'),
  upgrade(2, 'bestfriend', 'En İyi Arkadaş'),
  upgrade(3, 'brother', 'Erkek Kardeş'),
  upgrade(4, 'sister', 'Kız Kardeş'),
  upgrade(5, 'eternity', 'Sonsuzluk', 5000),
]

export const upgradeLabel = (key: string): string => upgrades.find((each) => each.key === key)?.label ?? key
