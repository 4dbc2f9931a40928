import { ApiError } from '@protocol/apiError'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { pause } from '@/core/pause'
import { Button } from '../Button'
import { Example } from '../Example'
import { StateView } from '../StateView'
import { Sheet } from '../sheets/Sheet'
import { colors, palette, radius, spacing, typography } from '../theme'
import { PagedList, type PagedListProps } from './PagedList'
import type { Page } from './pagedRows'
import { usePagedList } from './usePagedList'

type Row = { id: string; number: number }
type Load = (from: number) => Promise<Page<Row, number>>

const PAGE = 20

const offline = new ApiError('network', '')

const fullPage: Load = async (from) => {
  await pause(800)
  const rows = Array.from({ length: PAGE }, (_, i) => ({ id: `${from + i}`, number: from + i + 1 }))
  return { rows, next: from + PAGE < 100 ? from + PAGE : undefined }
}

/** Fails every other time, so that "Retry" leads on. */
const everyOther = (): Load => {
  let asked = 0
  return async (from) => {
    if (from === 0) return fullPage(from)
    await pause(800)
    if (++asked % 2) throw offline
    return fullPage(from)
  }
}

/** The first page comes once. */
const onlyOnce = (): Load => {
  let isAsked = false
  return async (from) => {
    if (from > 0 || !isAsked) {
      isAsked = true
      return fullPage(from)
    }
    await pause(800)
    throw offline
  }
}

type ListCase = { load: Load } & Pick<PagedListProps<Row>, 'columns' | 'sections'>

const cases: Record<string, ListCase> = {
  'A hundred rows in pages of 20': { load: fullPage },
  'Three columns, in sections': {
    load: fullPage,
    columns: 3,
    sections: (row) => `From ${Math.floor((row.number - 1) / 10) * 10 + 1}`,
  },
  Empty: { load: async () => ({ rows: [] }) },
  'The first page fails': {
    load: async () => {
      await pause(800)
      throw offline
    },
  },
  'Refreshing fails': { load: onlyOnce() },
  'The next page fails, every other time': { load: everyOther() },
}

export function Gallery() {
  return (
    <Example name="PagedList: loads on as it is scrolled, and again when it is pulled">
      {Object.entries(cases).map(([name, list]) => (
        <ListOpener key={name} name={name} list={list} />
      ))}
    </Example>
  )
}

function ListOpener({ name, list }: { name: string; list: ListCase }) {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Button kind="quiet" label={name} onPress={() => setOpen(true)} />
      <Sheet kind="bottom" height="80%" scrolls={false} title={name} visible={isOpen} onClose={() => setOpen(false)}>
        <Rows name={name} list={list} />
      </Sheet>
    </>
  )
}

function Rows({ name, list: { load, ...look } }: { name: string; list: ListCase }) {
  const list = usePagedList<Row, number>({ key: ['gallery', name], load: (from = 0) => load(from) })
  return (
    <PagedList
      {...look}
      list={list}
      empty={<StateView icon="people-outline" title="Nobody is here" />}
      renderItem={(row) => (
        <View style={styles.row}>
          <Text style={styles.text}>{row.number}</Text>
        </View>
      )}
    />
  )
}

const styles = StyleSheet.create({
  row: { margin: spacing.xs, padding: spacing.lg, borderRadius: radius.md, backgroundColor: palette.glass.base },
  text: { ...typography.body, color: colors.text },
})
