import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps } from 'react'
import { knowIconFont } from '@/platform/knowIconFont'

knowIconFont(Ionicons)

export type IconName = ComponentProps<typeof Ionicons>['name']

/** Screen readers pass over it: its letter would stand in the name of the button around it. */
export function Icon({ name, size = 24, color }: { name: IconName; size?: number; color: string }) {
  return <Ionicons aria-hidden name={name} size={size} color={color} />
}
