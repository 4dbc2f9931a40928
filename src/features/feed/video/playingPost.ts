import { createContext, useContext, useSyncExternalStore } from 'react'
import type { ValueStore } from '@/core/valueStore'

/** The id of the post whose video moves, '' for none. Lists that choose one provide it. */
export const PlayingPost = createContext<Pick<ValueStore<string>, 'get' | 'subscribe'>>({
  get: () => '',
  subscribe: () => () => {},
})

/** For `PostVideoPlayer`: whether this post is the one. Only the two that change places hear of it. */
export function usePlaysInList(postId: string): boolean {
  const playing = useContext(PlayingPost)
  return useSyncExternalStore(playing.subscribe, () => playing.get() === postId)
}
