import { StyleSheet } from 'react-native'
import { fonts } from '@/ui/theme'

/** For letters drawn as large as they ever get. */
export const gold = ['#FFED2A', '#FF9200'] as const
export const edge = { color: '#FF9F16', width: 2 }

export const letters = StyleSheet.create({
  // No wider than its text: browsers would give it a layer of its own, and draw each copy at four times the cost.
  line: { position: 'absolute', top: 148, alignSelf: 'center' },
  text: { fontFamily: fonts.sans, fontSize: 38.5, fontWeight: '700', fontStyle: 'italic', includeFontPadding: false },
})
