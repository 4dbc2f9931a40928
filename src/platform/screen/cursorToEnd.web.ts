import type { TextInput } from 'react-native'

/** In a field that appears with a text, browsers begin before it. */
export function cursorToEnd(field: TextInput | null): void {
  const area = field as unknown as HTMLTextAreaElement | null
  area?.setSelectionRange(area.value.length, area.value.length)
}
