import { kv } from '@/platform/storage/kv'
import { clearMediaCache } from '@/platform/storage/mediaCache'
import { forgetPictures } from '@/ui/pictures/warmPicture'

/** All that comes back with use: how long effects run, kept media and pictures. Account and choices stay. */
export async function clearAllCache(): Promise<void> {
  await kv.removeAll('animCache:')
  await clearMediaCache()
  await forgetPictures()
}
