import { AppEvents } from '@/core/buses'
import { queryClient } from '@/core/queryClient'

let reload: Promise<void> = Promise.resolve()

// One road, whoever brings the news: an answer here, or a notification of what the other one did.
AppEvents.on('relations_updated', () => {
  reload = queryClient.invalidateQueries({ queryKey: ['relations'] })
})

/** Loads every open query below ['relations'] anew, and waits for it. What is no query follows "relations_updated". */
export function relationsChanged(): Promise<void> {
  AppEvents.emit('relations_updated')
  return reload
}

/** The same for what is known of one person, after a while in which their news went elsewhere. */
export const lookAgainAtRelations = (userId: string): Promise<void> =>
  queryClient.invalidateQueries({ queryKey: ['relations'], predicate: ({ queryKey }) => queryKey.includes(userId) })
