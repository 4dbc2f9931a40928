/** What goes wrong with the next calls and events: another answer in place of them, or an answer that gets lost. */
export type Fault =
  | { kind: 'instead'; status: number; body: string }
  /** The call is carried out; its answer comes late, never, or breaks off. */
  | { kind: 'late'; ms: number }
  | { kind: 'never' }
  | { kind: 'broken' }
  /** The answer says the same, as a careless service would. */
  | { kind: 'odd' }

/** The payments whose keys apps may count on. */
const paidOnce: readonly string[] = [
  'POST /mall/gifts/send',
  'POST /guardian/relation-op',
  'POST /cp-upgrade/:userId/commit',
  'POST /relationships/:userId/type-change',
]

type Planned = { path: string; times: number; fault: Fault }

/**
 * `path` is a call as it stands in the protocol ("GET /rooms/:id"), a path ("/rooms/7"), "*" for any call, "picture",
 * or the name of an event.
 */
export function createFaults() {
  let planned: Planned[] = []
  let knowsAllKeys = true
  return {
    add: (path: string, times: number, fault: Fault) => {
      planned.push({ path: path.trim(), times, fault })
    },
    clear: () => {
      planned = []
    },
    take: (...names: string[]): Fault | undefined => {
      const next = planned.find(({ path, times }) => times > 0 && names.includes(path))
      if (next) next.times--
      return next?.fault
    },
    /** Whether a repeated call or event is known by its key. */
    knowsKeyOf: (name: string) => knowsAllKeys || paidOnce.includes(name),
    knowAllKeys: (isOn: boolean) => {
      knowsAllKeys = isOn
    },
    list: () => planned.filter(({ times }) => times > 0),
  }
}

export type Faults = ReturnType<typeof createFaults>
