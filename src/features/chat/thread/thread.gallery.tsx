import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { LinkedText } from '@/ui/text/LinkedText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { ThreadList } from './ThreadList'

type Line = { id: number; isMine: boolean }

const PAGE = 20
const OLDEST = -100

const page = (before: number): Line[] =>
  Array.from({ length: PAGE }, (_, i) => ({ id: before - PAGE + i, isMine: (before + i) % 3 === 0 }))

let isLoading = false

export function Gallery() {
  const [lines, setLines] = useState(() => page(0))
  const add = (isMine: boolean) => setLines((now) => [...now, { id: (now.at(-1)?.id ?? 0) + 1, isMine }])
  const loadOlder = () => {
    const oldest = lines[0]?.id ?? 0
    if (isLoading || oldest <= OLDEST) return
    isLoading = true
    setTimeout(() => {
      isLoading = false
      setLines((now) => [...page(oldest), ...now])
    }, 400)
  }

  return (
    <>
      <View style={styles.buttons}>
        <Button kind="quiet" label="Theirs" onPress={() => add(false)} />
        <Button kind="quiet" label="Mine" onPress={() => add(true)} />
      </View>
      <Example name="With older pages: stays where the reader is">
        <View style={styles.box}>
          <ThreadList
            items={lines}
            idOf={lineId}
            renderItem={drawLine}
            onOlder={loadOlder}
            isOwn={isMine}
            contentStyle={styles.lines}
          />
        </View>
      </Example>
      <Example name="The latest ten: always at the end">
        <View style={styles.box}>
          <ThreadList items={lines.slice(-10)} idOf={lineId} renderItem={drawLine} contentStyle={styles.lines} />
        </View>
      </Example>
      <Example name="Links in a text">
        <LinkedText style={styles.text}>{letter}</LinkedText>
      </Example>
    </>
  )
}

const letter = 'See www.example.com/songs (or write to ali@example.com).'

const lineId = ({ id }: Line) => String(id)
const isMine = (line: Line) => line.isMine

const drawLine = ({ id, isMine }: Line) => (
  <View style={styles.row}>
    <View style={[styles.line, isMine && styles.mine, { paddingVertical: 6 + (Math.abs(id * 7) % 30) }]}>
      <Text style={styles.text}>Message {id}</Text>
    </View>
  </View>
)

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: spacing.sm, marginBottom: spacing.lg },
  box: { height: 300, borderRadius: radius.lg, backgroundColor: palette.glass.base },
  lines: { padding: spacing.md },
  row: { marginTop: spacing.sm },
  line: {
    alignSelf: 'flex-start',
    paddingHorizontal: spacing.md,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
  },
  mine: { alignSelf: 'flex-end', backgroundColor: colors.primaryDim },
  text: { ...typography.body, color: colors.text },
})
