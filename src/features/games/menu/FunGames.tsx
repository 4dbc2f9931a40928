import type { GamesConfig } from '@protocol/games'
import type { UseQueryResult } from '@tanstack/react-query'
import { StyleSheet, Text, View } from 'react-native'
import { useGamesBlocked } from '@/core/gamesAccess'
import { useText } from '@/i18n/useText'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { StateView } from '@/ui/StateView'
import { dialog } from '@/ui/sheets/dialog'
import { across, colors, gradients, radius, sentence, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { FunGameCard } from './FunGameCard'
import { playInOwnRoom } from './playInOwnRoom'
import { readGames } from './readGames'

/** What can be played in one's own room, with everybody in it. */
export function FunGames({ query }: { query: UseQueryResult<GamesConfig> }) {
  const t = useText('screens')
  const isOff = useGamesBlocked('fun')
  const { run, busy, arg } = useAction({
    send: playInOwnRoom,
    failed: () =>
      dialog.tell({
        title: t('funGames.startFailedTitle'),
        message: t('funGames.startFailed'),
        icon: 'alert-circle-outline',
      }),
  })
  const games = readGames(query.data).filter(({ kind }) => kind === 'fun')
  const isUnknown = games.length === 0 && (query.isPending || query.isError)
  if (isUnknown && !isOff) return <StateView query={query} failed={t('funGames.loadFailed')} />
  if (isOff || games.length === 0) {
    return <StateView icon="game-controller-outline" title={t('funGames.offTitle')} text={t('funGames.offMessage')} />
  }

  return (
    <>
      <Hero />
      <Text role="heading" style={styles.section}>
        {t('funGames.section')}
      </Text>
      <View style={styles.cards}>
        {games.map((game) => (
          <FunGameCard
            key={game.id}
            game={game}
            busy={busy && arg === game.id}
            disabled={busy}
            onPlay={() => void run(game.id)}
          />
        ))}
      </View>
    </>
  )
}

function Hero() {
  const t = useText('screens')
  return (
    <GradientBox colors={gradients.brandSoft} {...across} style={styles.hero}>
      <Icon name="game-controller" size={36} color={colors.white} />
      <View style={styles.words}>
        <Text style={styles.title}>{t('funGames.heroTitle')}</Text>
        <Text style={styles.text}>{t('funGames.heroText')}</Text>
      </View>
    </GradientBox>
  )
}

const styles = StyleSheet.create({
  hero: { flexDirection: 'row', alignItems: 'center', gap: spacing.md, padding: spacing.lg, borderRadius: radius.xl },
  words: { flex: 1, gap: spacing.s2 },
  title: { ...typography.h3, color: colors.white },
  text: { ...typography.bodySm, ...sentence, color: colors.white },
  section: { ...typography.h2, color: colors.text, marginTop: spacing.sm },
  cards: { flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing.md, marginHorizontal: -spacing.s6 },
})
