import { bundledFilm } from '@/ui/bundledAssetUri'

/** What plays when a rocket of this level takes off. '' when there is nothing. */
export const launchVideoPath = (level: number): Promise<string> =>
  bundledFilm(`assets/room-fx/rocket/launch_lv${level}.mp4`)
