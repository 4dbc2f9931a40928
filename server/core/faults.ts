/** What goes wrong with the next calls and events: another answer in place of them, or an answer that gets lost. */
export type Fault =
  | { kind: 'instead'; status: number; body: string }
  /** The call is carried out; its answer comes late, never, or breaks off. */
  | { kind: 'late'; ms: number }
  | { kind: 'never' }
  | { kind: 'broken' }
  /** The answer says the same, as a careless service would. */
  | { kind: 'odd' }

type Planned = { path: string; times: number; fault: Fault }

/**
 * `path` is a call as it stands in the protocol ("GET /rooms/:id"), a path ("/rooms/7"), "*" for any call, "picture",
 * or the name of an event.
 */
export function createFaults() {
  let planned: Planned[] = []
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
    list: () => planned.filter(({ times }) => times > 0),
  }
}

export type Faults = ReturnType<typeof createFaults>
