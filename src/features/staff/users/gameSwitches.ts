import { highestLevel } from '@protocol/rules/highestLevel'
import type { StaffUser } from '@protocol/staff'

/** What is sent, and what then holds. */
export type GameChange =
  { gamesEnabled: boolean | null } | { gamblingBanExempt: boolean } | { funGamesEnabled: false | null }

type GameSwitch = {
  title: string
  hint: string
  isOn: boolean
  /** What a press on it asks for. */
  change: GameChange
}

/** Which games somebody may play, and why. `casinoLevel` opens those for coins. */
export function gameSwitches(user: StaffUser, casinoLevel: number): GameSwitch[] {
  const isByHand = typeof user.gamesEnabled === 'boolean'
  const hasLevel = highestLevel({ levelInfo: user.levelInfo ?? undefined }) >= casinoLevel
  const hasCasino = user.gamesEnabled ?? hasLevel
  const isExempt = user.gamblingBanExempt === true
  const hasFun = user.funGamesEnabled !== false
  const country = typeof user.location === 'string' ? user.location.trim() : ''
  return [
    {
      title: 'Oyunlar',
      hint: `${state(hasCasino)} · ${isByHand ? 'elle ayarlandı' : `seviye kuralı (${casinoLevel}+)`}`,
      isOn: hasCasino,
      // Whoever has the level needs no permission.
      change: { gamesEnabled: hasCasino ? false : hasLevel ? null : true },
    },
    {
      title: 'Coins oyunları (özel izin)',
      hint: `${isExempt ? 'Ülke kuralı bu kullanıcıya uygulanmıyor' : 'Yasaklı ülke kuralı geçerli'} · Ülke: ${country || '—'}`,
      isOn: isExempt,
      change: { gamblingBanExempt: !isExempt },
    },
    {
      title: 'Eğlence oyunları',
      hint: `${state(hasFun)} · Ludo, Jackaroo, Carrom…`,
      isOn: hasFun,
      change: { funGamesEnabled: hasFun ? false : null },
    },
  ]
}

const state = (isOn: boolean) => (isOn ? 'Açık' : 'Kapalı')

type GameAnswer = Pick<StaffUser, 'gamesEnabled' | 'gamblingBanExempt' | 'funGamesEnabled'> | null | undefined

/** Somebody after a change. Where the answer doesn't say how it stands, it is as it was asked for. */
export function withGames(user: StaffUser, change: GameChange, answer: GameAnswer): StaffUser {
  if ('gamesEnabled' in change) return { ...user, gamesEnabled: answer?.gamesEnabled ?? change.gamesEnabled }
  if ('funGamesEnabled' in change) {
    return { ...user, funGamesEnabled: answer?.funGamesEnabled ?? change.funGamesEnabled }
  }
  return {
    ...user,
    // The permission may have changed what was set by hand, also to nothing.
    ...(answer && 'gamesEnabled' in answer && { gamesEnabled: answer.gamesEnabled }),
    gamblingBanExempt: answer?.gamblingBanExempt ?? change.gamblingBanExempt,
  }
}
