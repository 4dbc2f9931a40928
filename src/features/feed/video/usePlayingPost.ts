import type { Post } from '@protocol/feed'
import { useEffect, useState } from 'react'
import { createValueStore } from '@/core/valueStore'
import { useHasLayers } from '@/ui/sheets/OverlayHost'
import { useSeen } from '@/ui/useSeen'

/**
 * Of the posts in view, the first one with a video moves, for as long as somebody can see the list. `playing` is for
 * `PlayingPost`, `onVisible` for `PagedList`.
 */
export function usePlayingPost() {
  const isSeen = useSeen(!useHasLayers())
  const [chosen, choose] = useState('')
  const [playing] = useState(() => createValueStore(''))
  const now = isSeen ? chosen : ''
  useEffect(() => playing.set(now), [playing, now])

  const onVisible = (posts: readonly Post[], isAtRest: boolean) =>
    choose((latest) => posts.find(({ _id, videos }) => (isAtRest ? videos?.[0]?.url : _id === latest))?._id ?? '')
  return { playing, onVisible }
}
