import { fieldsOf, knownNumber } from '@/core/records'
import { getUserFollowers, getUserFollowing, getUserFriends } from '../usersApi'
import { type ListedPerson, type PeopleKind, toListedPeople } from './listedPeople'
import { keepTotal } from './listTotals'

const PAGE_SIZE = 20
const LARGEST_PAGE = 100

/** Where the list lies in the query cache. */
export const peopleKey = (kind: PeopleKind, viewerId: string) => ['listedPeople', viewerId, kind]

const calls = { followers: getUserFollowers, following: getUserFollowing, friends: getUserFriends }

async function ask(kind: PeopleKind, viewerId: string, page: number, limit: number) {
  const answer: Partial<Record<PeopleKind | 'pagination', unknown>> = await calls[kind](viewerId, page, limit)
  const { hasMore, total, count } = fieldsOf(answer.pagination)
  return {
    people: toListedPeople(answer[kind], kind, viewerId),
    hasMore: hasMore === true,
    total: knownNumber(total),
    count: knownNumber(count),
  }
}

/** Where a list goes on, and how many were in it when that was said. */
export type Place = { page: number; total?: number }

/** A page of the own list, as `usePagedList` asks for it. */
export async function loadPeople(kind: PeopleKind, viewerId: string, { page, total: before = 0 }: Place = { page: 1 }) {
  const { people, hasMore, total, count } = await ask(kind, viewerId, page, PAGE_SIZE)
  keepTotal(kind, total ?? count ?? (page - 1) * PAGE_SIZE + people.length)

  // The latest stand first. Whenever somebody goes, the first one of this page moves to the one before,
  // which was there already.
  const hasSomebodyGone = total !== undefined && total < before
  const first = hasSomebodyGone ? await loadFirst(kind, viewerId, (page - 1) * PAGE_SIZE) : []
  return { rows: [...first, ...people], next: hasMore ? { page: page + 1, total } : undefined }
}

/** At least so many from the beginning, if there are. Without `count` all of them. */
export async function loadFirst(
  kind: PeopleKind,
  viewerId: string,
  count = Number.POSITIVE_INFINITY,
): Promise<ListedPerson[]> {
  const size = Math.min(LARGEST_PAGE, Math.ceil(count / PAGE_SIZE) * PAGE_SIZE)
  const people: ListedPerson[] = []
  for (let page = 1; people.length < count; page++) {
    const answer = await ask(kind, viewerId, page, size)
    people.push(...answer.people)
    if (answer.total !== undefined) keepTotal(kind, answer.total)
    if (!answer.hasMore) break
  }
  return people
}
