import { View, type ViewProps } from 'react-native'
import { useTakesFocus } from './useTakesFocus'

/** For dialogs and menus: whoever opens them hears so, and goes on there by keyboard. */
export const FocusedView = (view: ViewProps) => <View {...view} {...useTakesFocus()} />
