import { InputAccessoryView, type InputAccessoryViewProps, Platform } from 'react-native'

/** Lies above an iPhone's keyboard while the field that names it is being typed in. Other keyboards close by themselves. */
export function KeyboardBar(props: InputAccessoryViewProps) {
  return Platform.OS === 'ios' ? <InputAccessoryView {...props} /> : null
}
