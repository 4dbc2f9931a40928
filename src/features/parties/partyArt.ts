import { bundledAssetUri } from '@/ui/bundledAssetUri'

const art = (name: string) => bundledAssetUri(`assets/images/party/${name}.webp`)

export const PARTY_ART = {
  /** In place of the first one's number. */
  rankCrown: art('rank_crown'),
  emptyRank: art('empty_rank'),
  emptyList: art('empty_list'),
  leaderboard: art('leaderboard'),
  /** A stamp. */
  ended: art('ended'),
}
