import { highestLevel } from '@protocol/rules/highestLevel'
import { refreshSettings, settingsNow } from '@/core/appSettings'
import { refreshUser } from '@/core/refreshUser'
import { getUser, sessionNumber } from '@/core/session'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'

const USUAL_LEVEL = 30

/** Posts and comments take a level. Whoever hasn't reached it reads which one, and the answer is false. */
export async function passLevelGate(): Promise<boolean> {
  const session = sessionNumber()
  if ((await readLevels()).isReached) return true

  // Levels grow all day, and the service may ask for less by now.
  const [isFresh] = await Promise.all([refreshUser(), refreshSettings()])
  const { isReached, level, current } = await readLevels()
  if (session !== sessionNumber()) return false
  // Of whom the level can't be read, the server decides.
  if (isReached || !isFresh) return true

  void dialog.tell({
    title: i18n.t('screens:feed.minLevelTitle'),
    message: i18n.t('screens:feed.minLevelMessage', { level, current }),
    icon: 'lock-closed-outline',
    iconColor: colors.warning,
  })
  return false
}

async function readLevels() {
  const asked = settingsNow()?.features?.postsMinLevel
  const level = typeof asked === 'number' ? asked : USUAL_LEVEL
  const current = highestLevel((await getUser()) ?? {})
  return { level, current, isReached: current >= level }
}
