import type { DealerPackage } from '@protocol/dealer'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { recordsIn } from '@/core/records'
import { useSettled } from '@/core/useSettled'
import { useText } from '@/i18n/useText'
import { FormField } from '@/ui/forms/FormField'
import { PagedList } from '@/ui/lists/PagedList'
import { nextPage } from '@/ui/lists/pagedRows'
import { usePagedList } from '@/ui/lists/usePagedList'
import { StateView } from '@/ui/StateView'
import { spacing } from '@/ui/theme'
import { DealerPackageCard } from './DealerPackageCard'
import { getMarket } from './economyApi'

const PAGE_SIZE = 20
const TYPING_PAUSE_MS = 400

/** Coins that dealers sell. */
export function DealerMarket() {
  const t = useText('screens')
  const [text, setText] = useState('')
  const search = useSettled(text, TYPING_PAUSE_MS).trim()
  const list = usePagedList<DealerPackage>({ key: ['market', search], load: (page) => loadMarket(search, page) })

  return (
    <View style={styles.page}>
      <View style={styles.search}>
        <FormField kind="search" placeholder={t('recharge.searchDealers')} value={text} onChange={setText} />
      </View>
      <PagedList
        // Other dealers begin at the top.
        key={search}
        list={list}
        columns={2}
        renderItem={drawCard}
        drawing={drawing}
        contentStyle={styles.content}
        texts={{ loading: t('recharge.loadingMarket') }}
        empty={search ? <NobodyFound /> : <StateView icon="storefront-outline" title={t('recharge.noPackages')} />}
      />
    </View>
  )
}

const drawCard = (pack: DealerPackage) => <DealerPackageCard pack={pack} />
const drawing = { onEndReachedThreshold: 0.4 }

async function loadMarket(search: string, page = 1) {
  const { packages, pagination } = await getMarket({ page, limit: PAGE_SIZE, search })
  // Without it, nobody knows whether this was all.
  if (!pagination) throw new Error('The market came without its number of pages')
  return { rows: recordsIn(packages), next: nextPage(page, pagination) }
}

function NobodyFound() {
  const t = useText('screens')
  return <StateView icon="storefront-outline" title={t('recharge.noDealers')} text={t('recharge.tryDifferentName')} />
}

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', maxWidth: 600, alignSelf: 'center' },
  search: { padding: spacing.md, paddingBottom: spacing.s6 },
  // Cards bring the other half of their distance along.
  content: { paddingHorizontal: spacing.s6, paddingBottom: spacing.lg },
})
