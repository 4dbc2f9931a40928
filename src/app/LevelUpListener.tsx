import { showInTurn } from '@/core/busy'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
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

const hearOfLevel = oncePerNotification(async (payload) => {
  const level = reachedLevel(payload)
  if (level === undefined) return
  const session = sessionNumber()
  const before = await getUser()
  refreshUser()
  // Its turn comes once they are there: whoever isn't busy now may be by then.
  const rewards = await newRewards(before?.levelInfo ?? {})
  if (session !== sessionNumber()) return
  // Of the three levels people have, it names the one that rose.
  const { message } = localizeNotif(payload.notification ?? payload)
  showInTurn(`${level} ${message}`, () => congratulate(level, message, rewards))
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
