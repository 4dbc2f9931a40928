import { useState } from 'react'
import { FlatList, StyleSheet, Text, View } from 'react-native'
import { Button } from '../Button'
import { Example } from '../Example'
import { FormField } from '../forms/FormField'
import { colors, radius, spacing, typography } from '../theme'
import { OverlaySheet } from './OverlaySheet'
import { Sheet, type SheetProps } from './Sheet'

type SheetCase = Omit<SheetProps, 'visible' | 'onClose'>

const numbers = Array.from({ length: 60 }, (_, i) => `Line ${i + 1}`)
const lines = numbers.map((line) => <Line key={line} text={line} />)

const cases: Record<string, SheetCase> = {
  'Bottom sheet': { kind: 'bottom', title: 'Choose a seat', children: <Line text="As high as its content." /> },
  'Bottom sheet, more than fits': { kind: 'bottom', title: 'Members', children: lines },
  'Bottom sheet around a list': {
    kind: 'bottom',
    title: 'Members',
    height: '70%',
    scrolls: false,
    children: (
      <FlatList
        data={numbers}
        renderItem={({ item }) => <Line text={item} />}
        contentContainerStyle={{ paddingHorizontal: spacing.xl }}
      />
    ),
  },
  'Card with a step and a footer': {
    kind: 'card',
    title: 'New room',
    step: [2, 3],
    children: <Line text="The footer stays where it is." />,
    footer: <Button label="Next" onPress={() => {}} />,
  },
  'Full page': { kind: 'full', title: 'Rules', children: lines },
  'Only its buttons close it': { kind: 'card', title: 'Read this', backdropCloses: false },
}

export function Gallery() {
  return (
    <>
      <Example name="Sheet">
        {Object.entries(cases).map(([name, sheet]) => (
          <Opener key={name} name={name} sheet={sheet} />
        ))}
        <BusySheet />
        <TypingSheet />
        <TwoSheets />
      </Example>
      <Example name="The bare layer">
        <BareLayer />
      </Example>
    </>
  )
}

function Opener({ name, sheet }: { name: string; sheet: SheetCase }) {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Button kind="quiet" label={name} onPress={() => setOpen(true)} />
      <Sheet {...sheet} visible={isOpen} onClose={() => setOpen(false)} />
    </>
  )
}

function BusySheet() {
  const [isOpen, setOpen] = useState(false)
  const [isBusy, setBusy] = useState(false)
  const send = () => {
    setBusy(true)
    setTimeout(() => setBusy(false), 3000)
  }
  return (
    <>
      <Button kind="quiet" label="Can't be closed while it sends" onPress={() => setOpen(true)} />
      <Sheet
        kind="card"
        title="Send coins"
        busy={isBusy}
        visible={isOpen}
        onClose={() => setOpen(false)}
        footer={<Button label="Send for three seconds" busy={isBusy} onPress={send} />}
      />
    </>
  )
}

function TypingSheet() {
  const [isOpen, setOpen] = useState(false)
  const [text, setText] = useState('')
  return (
    <>
      <Button kind="quiet" label="Above the keyboard" onPress={() => setOpen(true)} />
      <Sheet kind="bottom" title="Comment" visible={isOpen} onClose={() => setOpen(false)}>
        <FormField kind="lines" placeholder="Say something nice" autoFocus value={text} onChange={setText} />
      </Sheet>
    </>
  )
}

function TwoSheets() {
  const [count, setCount] = useState(0)
  return (
    <>
      <Button kind="quiet" label="Two above each other" onPress={() => setCount(1)} />
      <Sheet kind="bottom" title="First sheet" visible={count > 0} onClose={() => setCount(0)}>
        <Button kind="outline" label="Open a second sheet" onPress={() => setCount(2)} />
      </Sheet>
      <Sheet kind="bottom" title="Second sheet" visible={count > 1} onClose={() => setCount(1)}>
        <Line text="Above the first." />
      </Sheet>
    </>
  )
}

function BareLayer() {
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  return (
    <>
      <Button kind="quiet" label="OverlaySheet" onPress={() => setOpen(true)} />
      <OverlaySheet visible={isOpen} onRequestClose={close}>
        <View style={styles.bare}>
          <Line text="Brings its own look." />
          <Button kind="outline" label="Close" onPress={close} />
        </View>
      </OverlaySheet>
    </>
  )
}

function Line({ text }: { text: string }) {
  return <Text style={styles.line}>{text}</Text>
}

const styles = StyleSheet.create({
  line: { ...typography.body, color: colors.textSecondary, paddingVertical: spacing.sm },
  bare: {
    marginTop: 'auto',
    gap: spacing.md,
    padding: spacing.xl,
    borderTopLeftRadius: radius.xxl,
    borderTopRightRadius: radius.xxl,
    backgroundColor: colors.surfaceModal,
  },
})
