import { StyleSheet } from 'react-native'
import { fonts } from '@/ui/theme'

/** For letters drawn as large as they ever get. */
export const gold = ['#FFED2A', '#FF9200'] as const
export const edge = { color: '#FF9F16', width: 2 }

export const letters = StyleSheet.create({
  // Wider than the picture above it: the number may be long.
  line: { position: 'absolute', top: 148, left: -100, right: -100, alignItems: 'center' },
  text: { fontFamily: fonts.sans, fontSize: 38.5, fontWeight: '700', fontStyle: 'italic', includeFontPadding: false },
})
