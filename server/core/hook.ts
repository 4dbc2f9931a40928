import type { Service } from './service'

/** Something that happens in one area, for others that want to hear of it. Each running service has its own listeners. */
export function createHook<News>() {
  const listeners = new WeakMap<Service['db'], ((news: News) => void)[]>()
  return {
    on({ db }: Service, listener: (news: News) => void) {
      listeners.set(db, [...(listeners.get(db) ?? []), listener])
    },
    tell({ db }: Service, news: News) {
      for (const listener of listeners.get(db) ?? []) listener(news)
    },
  }
}
