export type AlbumPhoto = { _id: string; url: string; order: number }

type Album = { data: { album?: AlbumPhoto[] } }

/** The photos on somebody's profile. Each call answers with all of them, in any order. */
export type AlbumRoutes = {
  'GET /auth/profile/album/:userId': Album
  /** A form with the file as "photo". */
  'POST /auth/profile/album': Album
  'DELETE /auth/profile/album/:photoId': Album
  'PUT /auth/profile/album/reorder': Album & { body: { order: { id: string; order: number }[] } }
}
