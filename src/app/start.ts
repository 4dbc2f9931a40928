import { initScreenCaptureReporting } from '@/core/faults/captures'
import { initCrashReporting, initProdLogging } from '@/core/faults/crashReports'
import { logger } from '@/core/faults/logger'
import { i18n } from '@/i18n/i18n'
import { loadFonts } from '@/platform/fonts'
import { ensureMusicFolder } from '@/platform/music/ensureMusicFolder'
import { followKeys } from '@/platform/screen/keys'
import { followOtherWindows } from '@/platform/storage/otherWindows'
import { onUncaughtError } from '@/platform/uncaughtErrors'

// Not awaited: the splash draws at once, in English until the language is known.
i18n.start()
loadFonts()
initProdLogging()
initCrashReporting()
initScreenCaptureReporting()
ensureMusicFolder()
followOtherWindows()
followKeys()

onUncaughtError((error, isFatal) => {
  logger.error(error, { scope: 'global', isFatal })
  if (process.env.EXPO_PUBLIC_DEV === '1') console.error(error)
})

if (process.env.EXPO_PUBLIC_DEV === '1') require('./dev')
