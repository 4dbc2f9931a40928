import { queryClient } from '@/core/queryClient'
import { preCacheMedia, resolveMediaUrl } from '@/platform/mediaCache'
import { effectKind } from './effectKind'
import { movieQuery } from './SVGAPlayerView'
import { warmPicture } from './warmPicture'

/** Others may play before it. */
const SHOWN_BY_MS = 60_000

/** Has an effect ready for the moment it is shown. Never fails. */
export async function warmEffect(address: string): Promise<void> {
  const kind = effectKind(address)
  if (kind === 'picture') return warmPicture(address)
  await preCacheMedia(address)
  if (kind !== 'svga') return
  await queryClient.prefetchQuery({ ...movieQuery(await resolveMediaUrl(address)), gcTime: SHOWN_BY_MS })
}
