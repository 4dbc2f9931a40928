import type { Family } from '@protocol/family'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { PagedList } from '@/ui/lists/PagedList'
import type { Page } from '@/ui/lists/pagedRows'
import { usePagedList } from '@/ui/lists/usePagedList'
import { StateView } from '@/ui/StateView'
import { spacing } from '@/ui/theme'
import { getFamilies } from '../familyApi'
import { MemberCount } from '../MemberCount'
import { FamilyRow } from './FamilyRow'
import { OwnFamilyButton } from './OwnFamilyButton'

/** All families, or those whose name holds what was searched. */
export function FamilySearch() {
  const t = useText('screens')
  const [text, setText] = useState('')
  const [sought, setSought] = useState('')
  const list = usePagedList({ key: ['families', sought], load: (page?: number) => loadPage(sought, page) })

  function search(): void {
    if (text.trim() === sought) void list.refresh()
    else setSought(text.trim())
  }

  function change(next: string): void {
    setText(next)
    if (next === '') setSought('')
  }

  return (
    <>
      <View style={styles.head}>
        <FormField
          kind="search"
          placeholder={t('family.square.search')}
          value={text}
          onChange={change}
          onSubmit={search}
        />
        <OwnFamilyButton />
      </View>
      <PagedList
        list={list}
        renderItem={drawFamily}
        empty={
          sought ? (
            <StateView icon="search" title={t('search.noResults')} text={t('search.tryDifferentKeywords')} />
          ) : (
            <StateView icon="people-outline" title={t('family.square.empty')} />
          )
        }
      />
    </>
  )
}

const drawFamily = (family: Family) => <FamilyRow family={family} right={<MemberCount family={family} />} />

async function loadPage(search: string, page = 1): Promise<Page<Family, number>> {
  const { families, hasMore } = (await getFamilies(search, page)) ?? {}
  return { rows: recordsIn(families), next: hasMore ? page + 1 : undefined }
}

const styles = StyleSheet.create({
  head: { gap: spacing.md, padding: spacing.md },
})
