import type { View } from 'react-native'

/** In points from the table's top left. */
export type Place = { x: number; y: number; w: number; h: number }

/** Where the players' pictures stand. */
export function createAvatarPlaces() {
  const views = new Map<string, View>()
  let table: View | null = null
  return {
    setTable: (view: View | null) => {
      table = view
    },
    /** For the picture's `ref`. */
    register: (uid: string) => (view: View | null) => {
      if (view) views.set(uid, view)
      else views.delete(uid)
    },
    /** Null while it isn't laid out. */
    async find(uid: string): Promise<Place | null> {
      const [around, place] = await Promise.all([measure(table), measure(views.get(uid))])
      return around && place && { ...place, x: place.x - around.x, y: place.y - around.y }
    },
  }
}

export type AvatarPlaces = ReturnType<typeof createAvatarPlaces>

const measure = (view: View | null | undefined): Promise<Place | null> =>
  new Promise((resolve) => {
    if (view) view.measureInWindow((x, y, w, h) => resolve(w > 0 ? { x, y, w, h } : null))
    else resolve(null)
  })
