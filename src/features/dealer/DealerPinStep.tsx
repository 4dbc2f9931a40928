import { ApiError } from '@protocol/apiError'
import { useRef, useState } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, Text, TextInput, View } from 'react-native'
import { useAfter } from '@/core/useAfter'
import { useText } from '@/i18n/useText'
import { useTakesKeyboardAlong } from '@/platform/screen/useTakesKeyboardAlong'
import { circle } from '@/ui/circle'
import { Icon } from '@/ui/Icon'
import { useIsAway } from '@/ui/sheets/OverlayHost'
import { useHoldSheet } from '@/ui/sheets/useHoldSheet'
import { SpokenText } from '@/ui/text/SpokenText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { setDealerPin } from './dealerApi'
import { pinErrText } from './pinErrText'
import { enterPin, PIN_LENGTH, type PinMode, pinDigits, pinTitle, startPin } from './pinStep'

type DealerPinStepProps = {
  mode: PinMode
  /** What the PIN confirms is on its way. */
  busy: boolean
  /** What was wrong with it. */
  error: string | null
  onModeChange: (mode: PinMode) => void
  onSubmit: (pin: string) => void
}

const subtitles = { verify: 'enterSub', create: 'createSub', change: 'changeSub' } as const

/** Nothing leaves a dealer's purse without these six digits. They live here and in the request, and nowhere else. */
export function DealerPinStep({ mode, busy, error, onModeChange, onSubmit }: DealerPinStepProps) {
  const t = useText('screens')
  const [state, setState] = useState(() => startPin(mode))
  const [entry, setEntry] = useState('')
  const [said, setSaid] = useState<{ text: string; isGood?: boolean } | null>(null)
  // A new task begins with empty boxes, and another try at the same one.
  const [known, setKnown] = useState({ mode, busy })
  if (known.mode !== mode || known.busy !== busy) {
    setKnown({ mode, busy })
    if (known.mode !== mode) {
      setState(startPin(mode))
      if (!said?.isGood) setSaid(null)
    }
    if (known.mode !== mode || !busy) setEntry('')
  }

  const { run: save, busy: isSaving } = useAction({
    send: ({ pin, currentPin }: { pin: string; currentPin?: string }) => setDealerPin(pin, currentPin),
    done: (_answer, { pin, currentPin }) => {
      if (!currentPin) return onSubmit(pin)
      setSaid({ text: t('creatorHub.coinDealer.pin.changed'), isGood: true })
      onModeChange('verify')
    },
    failed: (failure) => {
      // Of the one that was made up first, the answer was lost.
      if (failure instanceof ApiError && failure.error === 'PIN_EXISTS') return onModeChange('verify')
      setSaid({ text: pinErrText(failure) })
      setState(startPin(mode))
      setEntry('')
    },
  })
  // What the first PIN confirms goes out as soon as it is stored.
  useHoldSheet(isSaving)
  const isResting = busy || isSaving

  function change(text: string) {
    const digits = pinDigits(text)
    setEntry(digits)
    if (digits.length < PIN_LENGTH || isResting) return
    setSaid(null)
    const result = enterPin(state, digits)
    if (result.do === 'submit') return onSubmit(result.pin)
    if (result.do === 'save') return void save(result)
    if (result.isWrong) setSaid({ text: t('creatorHub.coinDealer.pin.mismatch') })
    setState(result.state)
    setEntry('')
  }

  const message = said ?? (error ? { text: error } : null)
  const title = pinTitle(state)
  return (
    <View style={styles.step}>
      <Icon name="lock-closed" size={32} color={colors.gold} />
      <Text role="heading" style={styles.title}>
        {t(`creatorHub.coinDealer.pin.${title}`)}
      </Text>
      <Text style={styles.text}>{t(`creatorHub.coinDealer.pin.${subtitles[mode]}`)}</Text>
      <PinBoxes
        key={mode}
        name={t(`creatorHub.coinDealer.pin.${title}`)}
        entry={entry}
        isWrong={message !== null && !message.isGood}
        disabled={isResting}
        onChange={change}
      />
      {isResting ? (
        <ActivityIndicator color={colors.gold} />
      ) : (
        <SpokenText text={message?.text} style={[styles.said, message?.isGood ? styles.good : styles.bad]} />
      )}
      {mode !== 'create' && !isResting && (
        <Pressable
          role="button"
          hitSlop={spacing.md}
          onPress={() => onModeChange(mode === 'verify' ? 'change' : 'verify')}
        >
          <Text style={styles.link}>
            {t(`creatorHub.coinDealer.pin.${mode === 'verify' ? 'changeLink' : 'cancelChange'}`)}
          </Text>
        </Pressable>
      )}
      {mode !== 'create' && <Text style={styles.text}>{t('creatorHub.coinDealer.pin.forgotHint')}</Text>}
    </View>
  )
}

type PinBoxesProps = {
  name: string
  entry: string
  isWrong: boolean
  disabled: boolean
  onChange: (text: string) => void
}

/** One field for all entries of a task, so that people can type on. It lies over the boxes and takes the tap. */
function PinBoxes({ name, entry, isWrong, disabled, onChange }: PinBoxesProps) {
  const field = useRef<TextInput>(null)
  // Its answer may come late: by then people may be typing on another page.
  const isAway = useIsAway()
  // Android hides the keyboard of a field that rests, but leaves it the focus: for the next try, none would open.
  useTakesKeyboardAlong(disabled ? undefined : field)
  // The sheet is still on its way up.
  useAfter(!disabled && !isAway && 250, () => field.current?.focus())
  return (
    <View style={styles.pin}>
      <View aria-hidden style={styles.boxes}>
        {Array.from({ length: PIN_LENGTH }, (_, i) => (
          <View key={i} style={[styles.box, i === entry.length && styles.next, isWrong && styles.wrong]}>
            {i < entry.length && <View style={styles.dot} />}
          </View>
        ))}
      </View>
      <TextInput
        ref={field}
        accessibilityLabel={name}
        // Nobody reads it aloud. As a passing code, browsers and phones don't offer to keep it.
        secureTextEntry
        autoComplete="one-time-code"
        keyboardType="number-pad"
        inputMode="numeric"
        autoCorrect={false}
        importantForAutofill="no"
        caretHidden
        contextMenuHidden
        maxLength={PIN_LENGTH}
        value={entry}
        editable={!disabled}
        onChangeText={onChange}
        selectionColor={colors.transparent}
        style={styles.field}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  step: { alignItems: 'center', gap: spacing.md, paddingVertical: spacing.lg },
  title: { ...typography.h2, textAlign: 'center', color: colors.text },
  text: { ...typography.bodySm, textAlign: 'center', color: colors.textSecondary },
  pin: { maxWidth: '100%' },
  boxes: { flexDirection: 'row', gap: spacing.sm },
  box: {
    width: 40,
    height: 50,
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.md,
    backgroundColor: palette.glass.base,
  },
  next: { borderColor: colors.gold },
  wrong: { borderColor: colors.error },
  dot: { ...circle(12), backgroundColor: colors.gold },
  field: {
    ...StyleSheet.absoluteFill,
    padding: 0,
    fontSize: 16,
    color: colors.transparent,
    backgroundColor: colors.transparent,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  said: { ...typography.body, minHeight: 20, textAlign: 'center' },
  good: { color: colors.success },
  bad: { color: palette.ruby.light },
  link: { ...typography.body, textDecorationLine: 'underline', color: colors.primary },
})
