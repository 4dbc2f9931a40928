import type { StaffUser } from '@protocol/staff'
import { numberOf } from '@/core/records'
import { isolate } from '@/i18n/isolate'
import type { InfoRow } from '@/ui/lists/InfoRows'
import { colors } from '@/ui/theme'
import { momentTR } from '../staffText'

const fact = (label: string, value: string | number | undefined, color?: string): InfoRow => ({
  label,
  value: value ? String(value) : '—',
  color,
})

/** What questions call somebody. */
export const calledOf = ({ username, playerId }: StaffUser): string => isolate(username || playerId || '')

export const levelsOf = ({ levelInfo }: StaffUser) => ({
  wealth: levelInfo?.wealthLevel ?? 0,
  charm: levelInfo?.charmingLevel ?? 0,
})

/** How an account stands. Lists know this much. */
export const accountFacts = ({ playerId, role, isBanned, isActive, micBanned }: StaffUser): InfoRow[] => [
  fact('Player ID', playerId),
  fact('Rol', role),
  isBanned ? fact('Durum', 'BANLI', colors.error) : fact('Durum', isActive === false ? 'Pasif' : 'Aktif'),
  micBanned ? fact('Mikrofon', 'MİC BANLI', colors.error) : fact('Mikrofon', 'Normal'),
]

/** What only the whole record tells. */
export function furtherFacts(user: StaffUser): InfoRow[] {
  const { wealth, charm } = levelsOf(user)
  return [
    fact('Çevrimiçi', user.isOnline ? 'Evet' : 'Hayır'),
    fact('VIP', numberOf(user.vip?.level) && `VIP${user.vip?.level}`),
    fact('Seviye', `Zenginlik ${wealth} · Çekicilik ${charm}`),
    fact('Özel ID', user.specialId?.value),
    fact('Kayıt', momentTR(user.createdAt)),
    fact('Son aktif', momentTR(user.lastActive)),
  ]
}
