import { AppEvents } from '@/core/buses'
import { queryClient, readAnew } from '@/core/queryClient'

let reload: Promise<boolean> = Promise.resolve(true)

// One road, whoever brings the news: an answer here, or a notification of what the other one did.
AppEvents.on('relations_updated', () => {
  reload = readAnew([['relations']])
})

/**
 * What every action here takes as its `refresh`: loads every open query below ['relations'] anew, and waits for it.
 * What is no query follows "relations_updated".
 */
export function relationsChanged(): Promise<boolean> {
  AppEvents.emit('relations_updated')
  return reload
}

/** The same for what is known of one person, after a while in which their news went elsewhere. */
export const lookAgainAtRelations = (userId: string): Promise<void> =>
  queryClient.invalidateQueries({ queryKey: ['relations'], predicate: ({ queryKey }) => queryKey.includes(userId) })
