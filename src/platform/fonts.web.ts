import { Inter_400Regular } from '@expo-google-fonts/inter/400Regular'
import { Inter_500Medium } from '@expo-google-fonts/inter/500Medium'
import { Inter_600SemiBold } from '@expo-google-fonts/inter/600SemiBold'
import { Inter_700Bold } from '@expo-google-fonts/inter/700Bold'
import { Inter_800ExtraBold } from '@expo-google-fonts/inter/800ExtraBold'

// In a browser these are the files' addresses, although their type says number.
const files = {
  400: Inter_400Regular,
  500: Inter_500Medium,
  600: Inter_600SemiBold,
  700: Inter_700Bold,
  800: Inter_800ExtraBold,
}

/** Each weight is fetched when a text first needs it. Until then the text stands there in the system's font. */
export function loadFonts(): void {
  for (const [weight, file] of Object.entries(files)) {
    document.fonts.add(new FontFace('Inter', `url("${file}")`, { weight, display: 'swap' }))
  }
}
