export type Person = {
  id: string
  name: string
  avatar: string | null
  frame: string | null
  nameEffect: string | null
  vip: number
  wealth: number
  charm: number
  age: number | null
  gender: string | null
  roles: string[]
  online: boolean
  hidden: boolean
}

/** One form for every way the server describes a user. */
export function toPerson(_record: unknown, fallback: { name?: string; avatar?: string } = {}): Person {
  return {
    id: '',
    name: fallback.name ?? '',
    avatar: fallback.avatar ?? null,
    frame: null,
    nameEffect: null,
    vip: 0,
    wealth: 0,
    charm: 0,
    age: null,
    gender: null,
    roles: [],
    online: false,
    hidden: false,
  }
}
