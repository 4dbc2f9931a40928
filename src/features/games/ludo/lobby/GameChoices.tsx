import type { Ludo106Config } from '@protocol/ludo'
import { useWindowDimensions } from 'react-native'
import { useText } from '@/i18n/useText'
import { IMG, MODE_CARD } from '../ludoAssets'
import { ChoiceGroup } from './ChoiceGroup'
import type { LobbyChoice } from './lobbyChoice'
import { modeOf } from './modes'
import { PosterCard } from './PosterCard'

type GameChoicesProps = {
  config: Ludo106Config
  choice: LobbyChoice
  choose: (change: Partial<LobbyChoice>) => void
  /** Height for the page, as if its letters were of the usual size. */
  room: number
}

/** Which game, and for how many. */
export function GameChoices({ config, choice, choose, room }: GameChoicesProps) {
  const t = useText('screens')
  const { width } = useWindowDimensions()
  const modeWidth = Math.min(118, Math.floor((width - 48) / 3))
  // On short windows they are as small as the modes: all of them stay in sight.
  const countWidth = Math.min(150, (width - 60) / 2, Math.max(90, 0.75 * (room - 522)))
  return (
    <>
      <ChoiceGroup title={t('ludo106.chooseMode')}>
        {(config.modes ?? [1, 2, 3]).map((mode) => (
          <PosterCard
            key={mode}
            picture={MODE_CARD[mode] ?? MODE_CARD[2]}
            label={t(`ludo106.mode.${modeOf(mode)}`)}
            text={t(`ludo106.mode.${modeOf(mode)}Desc`)}
            width={modeWidth}
            height={(modeWidth * 330) / 288}
            isChosen={mode === choice.mode}
            onPress={() => choose({ mode })}
          />
        ))}
      </ChoiceGroup>
      <ChoiceGroup title={t('ludo106.choosePlayers')}>
        {(config.playerCounts ?? [2, 4]).map((players) => (
          <PosterCard
            key={players}
            picture={players === 2 ? IMG.card2 : IMG.card4}
            label={t(players === 2 ? 'ludo106.players2' : 'ludo106.players4')}
            width={countWidth}
            height={(countWidth * 660) / 498}
            isChosen={players === choice.players}
            onPress={() => choose({ players })}
          />
        ))}
      </ChoiceGroup>
    </>
  )
}
