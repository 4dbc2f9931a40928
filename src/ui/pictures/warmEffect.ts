import { queryClient } from '@/core/queryClient'
import { preCacheMedia } from '@/platform/storage/mediaCache'
import { effectKind } from './effectKind'
import { effectSource } from './effectSource'
import { movieQuery } from './SVGAPlayerView'
import { warmPicture } from './warmPicture'

/** Others may play before it. */
const SHOWN_BY_MS = 60_000

/** Has an effect that stays on the screen ready for the moment it is shown. Never fails. */
export async function warmEffect(address: string): Promise<void> {
  const kind = effectKind(address)
  if (kind === 'picture') return warmPicture(address)
  if (kind !== 'svga') return preCacheMedia(address)
  await queryClient.prefetchQuery({ ...movieQuery(await effectSource(address)), gcTime: SHOWN_BY_MS })
}
