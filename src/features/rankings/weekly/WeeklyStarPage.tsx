/*
 * Lays out the weekly page as one scrolling list: the header holds the stage and the open view,
 * and the rows are the ranking from the fourth place on. The contest and the open view come from
 * the parent, while the ranking's choice lives here. That choice is first fitted to what the
 * contest offers, then drives the query whose answer feeds podium, rows and the viewer's own rank.
 */
import { useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { PagedList } from '@/ui/lists/PagedList'
import { wholeList } from '@/ui/lists/wholeList'
import { type Contest, chosenGift, type RankedPerson } from './contest'
import { OwnRank } from './OwnRank'
import { PanelFoot } from './Panel'
import { type BoardChoice, StarBoard } from './StarBoard'
import { StarPodium, StarRow } from './StarPlaces'
import { StarRewards } from './StarRewards'
import { StarRules } from './StarRules'
import { type useContest, useStarRanking } from './useContest'
import { useStarSizes } from './useStarSizes'
import { type StarView, WeeklyHero } from './WeeklyHero'

type WeeklyStarPageProps = {
  contest: Contest
  load: ReturnType<typeof useContest>
  view: StarView
  onView: (view: StarView) => void
}

/** The stage, and below it a ranking, the rules or the rewards. */
export function WeeklyStarPage({ contest, load, view, onView }: WeeklyStarPageProps) {
  const { top } = useSafeAreaInsets()
  const { page } = useStarSizes()
  const [wanted, setWanted] = useState<BoardChoice>({ which: 'current', side: 'charm', pool: 'super' })
  // The next week may bring other gifts.
  const gift = chosenGift(contest.gifts[wanted.which], wanted.gift)?.giftId
  // Only this copy is fitted; the wanted state stays as it was picked. With no gift wanted yet,
  // the week's last one is taken.
  const choice: BoardChoice = { ...wanted, gift, pool: contest.hasRising ? wanted.pool : 'super' }

  const isBoard = view === 'board'
  const query = useStarRanking({ ...choice, gift, endsAt: contest.endsAt }, isBoard)
  // Without a gift the query is off but may still hold the former ranking as a placeholder, so an
  // empty one takes its place.
  const ranking = gift ? query.data : nobody
  // A ranking's error counts here only while there are rows to keep showing. Without them it is
  // left to the podium, which gets the query too.
  const both = {
    error: load.error ?? (query.data && query.error),
    isFetching: load.isFetching || query.isFetching,
    // A direct refetch runs even on a disabled query, so the conditions for asking are repeated
    // here.
    refetch: () => Promise.all([load.refetch(), isBoard && gift && query.refetch()]),
  }

  return (
    <>
      <PagedList
        list={wholeList(isBoard && ranking ? ranking.rows.slice(3) : [], both, placeOf)}
        renderItem={drawRow}
        header={
          <>
            <WeeklyHero view={view} onChange={onView} />
            {view === 'rules' && <StarRules contest={contest} />}
            {view === 'rewards' && <StarRewards contest={contest} />}
            {isBoard && (
              <StarBoard contest={contest} choice={choice} onChange={setWanted}>
                <StarPodium ranking={ranking} query={query} />
              </StarBoard>
            )}
          </>
        }
        empty={null}
        footer={isBoard && <PanelFoot />}
        contentStyle={{ width: page, alignSelf: 'center', paddingTop: top }}
      />
      {isBoard && ranking?.me && <OwnRank me={ranking.me} />}
    </>
  )
}

const nobody = { rows: [], me: null }
/**
 * A place is the position in the list and so is unique, while ranks may repeat and a hidden
 * person's id is empty.
 */
const placeOf = ({ place }: RankedPerson) => String(place)
const drawRow = (row: RankedPerson) => <StarRow row={row} />
