import type { TextInput } from 'react-native'

/** People write on where a text ends. Phones see to it themselves. */
export const cursorToEnd = (_field: TextInput | null): void => {}
