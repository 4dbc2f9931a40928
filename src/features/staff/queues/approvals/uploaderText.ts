import type { PendingTheme, Uploader } from '@protocol/staffQueues'
import { knownNumber, numberOf } from '@/core/records'

/** All that matters of somebody on one line. Levels only where the service tells them. */
export const uploaderText = ({ playerId, vipLevel, wealthLevel, charmingLevel, isBanned }: Uploader): string =>
  [
    `ID ${playerId || '—'}`,
    numberOf(vipLevel) ? `VIP${vipLevel}` : '',
    knownNumber(wealthLevel) !== undefined ? `Zen ${wealthLevel} · Çek ${charmingLevel ?? 0}` : '',
    isBanned ? 'BANLI' : '',
  ]
    .filter(Boolean)
    .join(' · ')

/** With a background, some of it stands beside the person. */
export const themeUploader = ({ user, username, playerId, vipLevel }: PendingTheme): Uploader => ({
  ...user,
  username: user?.username || username,
  playerId: user?.playerId || playerId,
  vipLevel: vipLevel ?? user?.vip?.level ?? 0,
})
