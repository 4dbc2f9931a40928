import type { Party, PartyConfig } from '@protocol/parties'
import { useRoute } from '@react-navigation/native'
import { useQuery } from '@tanstack/react-query'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import type { RouteParams } from '@/core/pages/routes'
import { stillThere } from '@/core/stillThere'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { Screen } from '@/ui/Screen'
import { type LoadState, StateView } from '@/ui/StateView'
import { isSilent } from '@/ui/sheets/failureText'
import { colors, gradients, palette, paragraph, radius, spacing, typography } from '@/ui/theme'
import { isParty } from '../isParty'
import { joinParty } from '../joinParty'
import { PartyStatusPill, TypePill } from '../PartyPill'
import { getParty } from '../partiesApi'
import { errorText } from '../partyTexts'
import { SubscribeButton } from '../SubscribeButton'
import { takesSubscriber } from '../subscriptions'
import { usePartyConfig } from '../usePartyConfig'
import { usePartyNews } from '../usePartyNews'
import { HostRow } from './HostRow'
import { PartyFacts } from './PartyFacts'
import { partyReview } from './partyReview'
import { ReviewBox } from './ReviewBox'

/** All about one party. */
export function PartyDetailScreen() {
  const t = useText('liveRoom')
  const params = useRoute().params as RouteParams['PartyDetail'] | undefined
  const partyId = params?.partyId ?? ''
  const query = useQuery({
    queryKey: ['party', partyId],
    async queryFn() {
      const party = await getParty(partyId)
      return isParty(party) ? party : null
    },
  })
  const config = usePartyConfig().data
  const party = stillThere(query)
  usePartyNews(party ? [party] : none, query.refetch)

  return (
    <Screen title={t('partySquare.detailTitle')}>
      {party ? <Details party={party} config={config} /> : <Missing query={query} config={config} />}
    </Screen>
  )
}

const none: readonly Party[] = []

type Config = PartyConfig | null | undefined
function Missing({ query, config }: { query: LoadState; config: Config }) {
  const t = useText('liveRoom')
  const { error, isFetching, refetch } = query
  if (isFetching || isSilent(error)) return <StateView query={query} />
  return (
    <StateView
      icon="balloon-outline"
      title={error ? errorText(t, error, config ?? undefined) : t('partySquare.loadFailed')}
      action={<Button kind="outline" icon="refresh" label={t('partySquare.retry')} onPress={refetch} />}
    />
  )
}

function Details({ party, config }: { party: Party; config: Config }) {
  const t = useText('liveRoom')
  const { posterUrl, topic, description, owner } = party
  const review = partyReview(t, party, config)
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.poster}>
          {posterUrl ? <FrescoImage source={posterUrl} style={StyleSheet.absoluteFill} /> : null}
          <View style={styles.pills}>
            <TypePill party={party} />
            <PartyStatusPill party={party} color={palette.overlay.base} />
          </View>
        </View>
        <Text role="heading" style={styles.topic}>
          {topic}
        </Text>
        {review && <ReviewBox review={review} />}
        <PartyFacts party={party} />
        {description ? (
          <View style={styles.box}>
            <Text role="heading" style={styles.boxTitle}>
              {t('partySquare.descTitle')}
            </Text>
            <Text style={styles.description}>{description}</Text>
          </View>
        ) : null}
        <HostRow owner={owner} />
      </ScrollView>
      <Bar party={party} />
    </>
  )
}

/** What can be done about it, for as long as there is something. */
function Bar({ party }: { party: Party }) {
  const t = useText('liveRoom')
  const canJoin = party.status === 'live' && party.room
  if (!canJoin && !takesSubscriber(party)) return null
  return (
    <View style={styles.bar}>
      <SubscribeButton party={party} style={styles.half} />
      {canJoin && (
        <View style={styles.half}>
          <Button
            icon="enter-outline"
            label={t('partySquare.goToRoom')}
            colors={gradients.magentaDeep}
            onPress={() => joinParty(party)}
          />
        </View>
      )}
    </View>
  )
}

const column = { width: '100%', maxWidth: 600, alignSelf: 'center' } as const

const styles = StyleSheet.create({
  content: { ...column, gap: spacing.md, padding: spacing.lg, paddingTop: spacing.xs },
  poster: { aspectRatio: 2, overflow: 'hidden', borderRadius: radius.lg, backgroundColor: colors.surface },
  pills: {
    position: 'absolute',
    top: spacing.s10,
    left: spacing.s10,
    right: spacing.s10,
    flexDirection: 'row',
    gap: 6,
  },
  // Else a long word would run off the page.
  topic: { ...typography.h1, alignSelf: 'flex-start', maxWidth: '100%', color: colors.text },
  box: { gap: spacing.s6, padding: spacing.lg, borderRadius: radius.lg, backgroundColor: colors.surface },
  boxTitle: { ...typography.h3, color: colors.text },
  description: { ...typography.body, ...paragraph, color: colors.textSecondary },
  bar: {
    ...column,
    flexDirection: 'row',
    gap: spacing.md,
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s10,
  },
  // Begun at nothing, a button with a padding of its own would be the wider one.
  half: { flexGrow: 1, flexBasis: '40%' },
})
