/** A small number on an icon: nothing at 0, "99+" above `max`. */
export function CountBadge(_props: { count: number; max?: number; color?: string; textColor?: string }) {
  return null
}
