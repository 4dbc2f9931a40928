import { StyleSheet, Text, View } from 'react-native'
import { grouped } from '@/core/numbers'
import { openGame } from '@/features/games/inRoom/openGame'
import { readAddress } from '@/features/games/web/readAddress'
import { maskHero } from '@/features/visit/people/maskHeroes'
import { useRoom } from '@/features/visit/useRoom'
import { isFromTheRight } from '@/i18n/isolate'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { fonts } from '@/ui/theme'
import { BannerFace } from './BannerFace'
import { useEffectSpace } from './EffectLayer'
import type { GameWin } from './gameWins'
import { SlidingLine } from './SlidingLine'
import { BANNER_TEXT_HALO, TopBanner } from './TopBanner'

export const WIN_HOLD_MS = 3000

type Props = { win: GameWin; onDone: () => void }

/** Somebody has won coins in a game. A press opens it, unless it is one for whole rooms. */
export function WinBanner({ win, onDone }: Props) {
  const t = useText('liveRoom')
  const { scale } = useEffectSpace()
  const { gameIcon, gameName, coins, art, game } = win
  const hidden = useRoom((room) => room.hidden)
  const winner = maskHero({ name: win.winnerName, avatar: win.winnerAvatar }, hidden)
  const { kind, isRoomGame } = readAddress(game.url)
  const canPlay = kind === 'web' && !isRoomGame
  const strong = (key: string, text: string) => (
    <Text key={key} style={styles.strong}>
      {text}
    </Text>
  )

  return (
    <TopBanner
      art={art ?? bundledAssetUri('assets/room-fx/game/bg.webp')}
      holdMs={WIN_HOLD_MS}
      onDone={onDone}
      onPress={canPlay ? () => openGame({ ...game, kind: game.category }) : undefined}
      label={t('gameWin.try')}
    >
      <BannerFace uri={winner.avatar} name={winner.name} size={40 * scale} left={49 * scale} top={40 * scale} />
      <View style={[styles.words, { left: 93 * scale, width: 158 * scale }]}>
        <Text
          numberOfLines={1}
          allowFontScaling={false}
          style={[styles.winner, { fontSize: 12 * scale, lineHeight: 20 * scale }]}
        >
          {winner.name}
        </Text>
        <SlidingLine width={158 * scale} isFromRight={isFromTheRight(t('gameWin.won'))}>
          <Text numberOfLines={1} allowFontScaling={false} style={[styles.sentence, { fontSize: 12 * scale }]}>
            {t.parts('gameWin.won', {
              coins: strong('coins', grouped(coins)),
              game: strong('game', gameName),
            })}
            {canPlay && <Text style={styles.invitation}> {t('gameWin.try')}</Text>}
          </Text>
        </SlidingLine>
      </View>
      <View style={[styles.game, { left: 255 * scale, top: 30 * scale, width: 60 * scale, height: 60 * scale }]}>
        {gameIcon ? (
          <FrescoImage source={gameIcon} style={StyleSheet.absoluteFill} />
        ) : (
          <Text style={[styles.sign, { fontSize: 34 * scale, lineHeight: 42 * scale }]}>🎮</Text>
        )}
      </View>
    </TopBanner>
  )
}

const styles = StyleSheet.create({
  words: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
  winner: { ...BANNER_TEXT_HALO, fontFamily: fonts.sans, fontWeight: '700', color: '#FFFB0D' },
  sentence: { ...BANNER_TEXT_HALO, fontFamily: fonts.sans, fontWeight: '500', color: '#FFF09B' },
  strong: { fontWeight: '800' },
  invitation: { fontWeight: '700', color: '#00D5FF' },
  sign: { fontFamily: fonts.sans },
  game: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 12,
  },
})
