import { useRef, useState } from 'react'
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native'
import { plainDigits } from '@/core/plainDigits'
import { useText } from '@/i18n/useText'
import { colors, fonts, palette, radius, spacing } from '@/ui/theme'
import { typedDigit } from './typedDigit'

type CodeBoxesProps = {
  /** One for each box, '' in an empty one. */
  digits: readonly string[]
  disabled: boolean
  onDigit: (box: number, digit: string) => void
}

/** A code in boxes of one digit each. The focus follows the typing. */
export function CodeBoxes({ digits, disabled, onDigit }: CodeBoxesProps) {
  const t = useText('auth')
  const inputs = useRef<(TextInput | null)[]>([])

  function change(box: number, text: string) {
    const digit = typedDigit(text, digits[box])
    onDigit(box, digit)
    if (digit) inputs.current[box + 1]?.focus()
  }

  return (
    <View style={styles.row}>
      {digits.map((digit, box) => (
        <CodeBox
          key={box}
          ref={(input) => {
            inputs.current[box] = input
          }}
          accessibilityLabel={`${t('otp.title')} ${box + 1}/${digits.length}`}
          autoFocus={box === 0}
          editable={!disabled}
          value={digit}
          onChangeText={(text) => change(box, text)}
          onKeyPress={(event) => {
            const step = stepAfter(event.nativeEvent.key, digit)
            if (step === 0) return
            // A browser would do what the key does in the box that now has the focus.
            event.preventDefault()
            inputs.current[box + step]?.focus()
          }}
        />
      ))}
    </View>
  )
}

/** Where keys lead that leave the text of their box as it is, so that nobody hears of a change. */
function stepAfter(key: string, digit: string): -1 | 0 | 1 {
  if (key === 'Backspace' && digit === '') return -1
  return plainDigits(key) === digit ? 1 : 0
}

function CodeBox(props: TextInputProps & { ref: (input: TextInput | null) => void }) {
  const [isFocused, setFocused] = useState(false)
  return (
    <TextInput
      {...props}
      keyboardType="number-pad"
      keyboardAppearance="dark"
      autoComplete="off"
      caretHidden
      // The next digit takes the place of the one that is there.
      selectTextOnFocus
      selectionColor={colors.transparent}
      // Larger digits wouldn't fit.
      maxFontSizeMultiplier={1.5}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      style={[styles.box, props.value !== '' && styles.filled, isFocused && styles.focused]}
    />
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: spacing.sm },
  box: {
    flex: 1,
    minWidth: 0,
    maxWidth: 60,
    height: 56,
    padding: 0,
    borderWidth: 1,
    borderRadius: radius.md,
    borderColor: colors.border,
    backgroundColor: palette.glass.base,
    fontFamily: fonts.sans,
    fontSize: 24,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.text,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  filled: { borderColor: colors.primaryBorder, backgroundColor: colors.primaryFade },
  focused: { borderColor: colors.primary },
})
