import { untilFree } from '@/core/busy'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { pause } from '@/core/pause'
import { refreshUser } from '@/core/refreshUser'
import { getUser, sessionNumber } from '@/core/session'
import { LevelMedal, RewardPictures } from '@/features/levels/LevelUpArt'
import { newRewards, type RewardPicture } from '@/features/levels/newRewards'
import { oncePerNotification } from '@/features/notifications/liveNews'
import { localizeNotif } from '@/features/notifications/localizeNotif'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { reachedLevel } from './levelUp'

/** Congratulates on a new level. */
export function LevelUpListener() {
  useSocketEvents({ notification_new: hearOfLevel })
  return null
}

/** Most levels come by a purchase. What people are told of that goes first: notices wait for those before them. */
const PURCHASE_MS = 1000

const hearOfLevel = oncePerNotification(async (payload) => {
  const level = reachedLevel(payload)
  if (level === undefined) return
  const session = sessionNumber()
  const before = await getUser()
  refreshUser()
  const [rewards] = await Promise.all([newRewards(before?.levelInfo), pause(PURCHASE_MS)])
  await untilFree('levelUp')
  // Of the three levels people have, it names the one that rose.
  const { message } = localizeNotif(payload.notification ?? payload)
  if (session === sessionNumber()) congratulate(level, message, rewards)
})

async function congratulate(level: number | null, message: string, rewards: RewardPicture[]): Promise<void> {
  const t = i18n.bind('components')
  const news = {
    title: level === null ? t('levelUp.title') : t('levelUp.reachedLevel', { level }),
    art: <LevelMedal level={level} />,
    message,
    iconColor: colors.gold,
    isNews: true,
  }
  if (rewards.length === 0) return dialog.tell(news)
  const wantsInventory = await dialog.ask({
    ...news,
    message: [message, t('levelUp.newItems')].filter(Boolean).join('\n'),
    more: <RewardPictures rewards={rewards} />,
    no: t('levelUp.later'),
    yes: t('levelUp.openInventory'),
  })
  const type = rewards.map((reward) => reward.type).find((type) => type !== 'colorId')
  if (wantsInventory) leaveRoomFor('Mall', { inventoryOnly: true, type })
}
