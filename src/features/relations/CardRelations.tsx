export type CardRelationsProps = {
  userId: string
  /** The card is the viewer's own. */
  own: boolean
  /** Nothing may tell who a hidden person is. */
  masked: boolean
}

/** On somebody's card in a room: their bond with the viewer, their closest friends, their guardians. */
export function CardRelations(_props: CardRelationsProps) {
  return null
}
