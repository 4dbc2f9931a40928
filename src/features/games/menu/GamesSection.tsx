import { viewerRole } from '@protocol/rules/roomRoles'
import { useQuery } from '@tanstack/react-query'
import { Text } from 'react-native'
import { useAppSettings } from '@/core/appSettings'
import { useGamesBlocked } from '@/core/gamesAccess'
import { useSessionUser } from '@/core/session'
import { roomLayers } from '@/features/visit/roomLayers'
import { useRoom } from '@/features/visit/useRoom'
import { useIosHide } from '@/features/wallet/useIosHide'
import { useText } from '@/i18n/useText'
import { MenuSection } from '@/ui/MenuSection'
import { CoinIcon } from '@/ui/pictures/CoinIcon'
import { openGame, openRoomGame } from '../inRoom/openGame'
import { readAddress } from '../web/readAddress'
import { GameTile } from './GameTile'
import { gamesForPlayer } from './gamesForPlayer'
import { gamesQuery } from './gamesQuery'
import type { Game } from './readGames'

/** The games that somebody may open in this room. */
export function GamesSection({ close }: { close: () => void }) {
  const t = useText('liveRoom')
  const games = useMyGames()
  const table = useRoom((room) => room.games.table)
  if (games.length === 0) return null
  return (
    <MenuSection
      title={t('menu.games')}
      text={<Text>{t.parts('menu.gamesReward', { coin: <CoinIcon key="coin" size={14} /> })}</Text>}
    >
      {games.map((game) => (
        <GameTile
          key={game.id}
          game={game}
          state={game.id === 'newludo' && table !== 'none' ? t(`classicLudo.table.${table}`) : undefined}
          onPress={() => {
            close()
            start(game)
          }}
        />
      ))}
    </MenuSection>
  )
}

function useMyGames(): readonly Game[] {
  const { data: config } = useQuery(gamesQuery)
  const { features } = useAppSettings().settings ?? {}
  const player = useSessionUser((user) => user)
  const isInCharge = useRoom(({ room, me }) => viewerRole(room, me.id) !== 'user')
  const isOff = { casino: useGamesBlocked('casino'), fun: useGamesBlocked('fun') }
  const isOwnOnly = useIosHide()
  if (features?.reviewMode === true) return []
  const unlockLevel = features?.gamesUnlockLevel
  return gamesForPlayer(config, { player, isInCharge, isOwnOnly, unlockLevel, isBlocked: (kind) => isOff[kind] })
}

function start({ id, url, label, kind }: Game): void {
  if (id === 'newludo') roomLayers.open('ludoTable')
  else if (readAddress(url).isRoomGame) void openRoomGame(id)
  else openGame({ url, title: label, kind })
}
