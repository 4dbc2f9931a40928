import type { Party, PartyTab } from '@protocol/parties'
import { useRoute } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import type { RouteParams } from '@/core/pages/routes'
import { useNow } from '@/core/useNow'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { PagedList } from '@/ui/lists/PagedList'
import { Screen } from '@/ui/Screen'
import { Tabs } from '@/ui/Tabs'
import { colors, spacing, typography } from '@/ui/theme'
import { ArtNotice } from '../ArtNotice'
import { joinParty } from '../joinParty'
import { PARTY_ART } from '../partyArt'
import { usePartyConfig } from '../usePartyConfig'
import { usePartyNews } from '../usePartyNews'
import { PartyCard } from './PartyCard'
import { SquareActions } from './SquareActions'
import { usePartyList } from './usePartyList'

const CARDS_MS = 30_000

const tabs = [
  { key: 'live', label: 'partySquare.tabLive', empty: 'partySquare.emptyLive' },
  { key: 'upcoming', label: 'partySquare.tabUpcoming', empty: 'partySquare.emptyUpcoming' },
  { key: 'subscribed', label: 'partySquare.tabSubscribed', empty: 'partySquare.emptySubscribed' },
  { key: 'mine', label: 'partySquare.tabMine', empty: 'partySquare.emptyMine' },
] as const

/** What goes on in rooms, and what is to come. */
export function PartySquareScreen() {
  const t = useText('liveRoom')
  const params = useRoute().params as RouteParams['PartySquare']
  const [tab, setTab] = useState<PartyTab>(params?.tab ?? 'live')
  // A notice may lead here while the page is open: each arrival counts.
  useEffect(() => setTab(params?.tab ?? 'live'), [params])

  const config = usePartyConfig()
  const isClosed = Boolean(config.data) && config.data?.enabled !== true
  const list = usePartyList(tab, !isClosed)
  usePartyNews(list.rows, isClosed ? config.refetch : list.query.refetch)

  return (
    <Screen title={t('partySquare.title')} right={<SquareActions config={config.data} canCreate={!isClosed} />}>
      {isClosed ? (
        <ArtNotice art={PARTY_ART.emptyList} text={t('partySquare.disabled')} />
      ) : (
        <View style={styles.page}>
          <Tabs isEven items={tabs.map(({ key, label }) => ({ key, label: t(label) }))} value={tab} onChange={setTab} />
          {config.isError && !config.data && (
            <Pressable role="button" onPress={() => config.refetch()} style={styles.warning}>
              <Text style={styles.warningText}>{`${t('partySquare.loadFailed')} · ${t('partySquare.retry')}`}</Text>
            </Pressable>
          )}
          <Parties key={tab} tab={tab} list={list} reloadConfig={config.refetch} />
        </View>
      )}
    </Screen>
  )
}

type PartiesProps = { tab: PartyTab; list: ReturnType<typeof usePartyList>; reloadConfig: () => Promise<unknown> }

function Parties({ tab, list, reloadConfig }: PartiesProps) {
  const t = useText('liveRoom')
  const nowMs = useNow(CARDS_MS)
  const isOwn = tab === 'mine'
  const empty = tabs.find(({ key }) => key === tab)?.empty ?? tabs[0].empty
  const refresh = async () => {
    await Promise.all([list.refresh(), reloadConfig()])
  }
  return (
    <PagedList
      list={{ ...list, refresh }}
      renderItem={(party) => (
        <PartyCard party={party} nowMs={nowMs} showReview={isOwn} onPress={openParty} onJoin={joinParty} />
      )}
      texts={{ failed: t('partySquare.loadFailed') }}
      empty={
        <ArtNotice
          art={PARTY_ART.emptyList}
          text={t(empty)}
          action={
            (isOwn || tab === 'upcoming') && (
              <Button label={t('partySquare.create')} onPress={() => go('PartyCreate')} />
            )
          }
        />
      }
      contentStyle={styles.cards}
    />
  )
}

const openParty = ({ id }: Party) => go('PartyDetail', { partyId: id })

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', maxWidth: 600, alignSelf: 'center' },
  warning: { minHeight: 40, alignItems: 'center', justifyContent: 'center' },
  warningText: { ...typography.bodySm, color: colors.gold },
  cards: { paddingHorizontal: spacing.md, paddingTop: spacing.md },
})
