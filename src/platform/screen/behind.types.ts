import type { Ref } from 'react'
import type { View } from 'react-native'

/**
 * Props of a view that something may lie in front of. While it does, keyboard and screen readers stay out of the view.
 * Whoever is typing there goes on until they leave the field.
 */
export type UseBehind = (isBehind: boolean) => { ref?: Ref<View>; 'aria-hidden'?: boolean; collapsable?: false }
