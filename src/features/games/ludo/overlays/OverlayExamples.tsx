import type { Ludo106ResultItem } from '@protocol/ludo'
import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { IMG, IMG_FILL } from '../ludoAssets'
import type { LudoPlayer } from '../ludoState'
import { SeatCircle } from '../match/SeatCircle'
import { face } from '../table/sampleBoard'
import { EmojiPanel } from './EmojiPanel'
import { FinishOverlay } from './FinishOverlay'
import { ResultOverlay } from './ResultOverlay'
import { RulesOverlay } from './RulesOverlay'
import { SettingsOverlay } from './SettingsOverlay'

const seat = { rolls: [], payDiceLeft: 5 }
const players: readonly LudoPlayer[] = [
  { ...seat, uid: 'can', seat: 0, color: 1, name: 'Can', avatar: face('can') },
  { ...seat, uid: 'ayse', seat: 1, color: 2, name: 'Ayşe Nur Karahanoğulları', avatar: face('ayse') },
  { ...seat, uid: 'robot', seat: 2, color: 3, name: 'Robot 12', isBot: true },
]
const result = (ayse: Partial<Ludo106ResultItem> = {}): Ludo106ResultItem[] => [
  { uid: 'ayse', rank: 2, reward: 11_400, kickNum: 3, kickedNum: 12, ...ayse },
  { uid: 'can', rank: 1, reward: 26_600, kickNum: 14, kickedNum: 2 },
  { uid: 'robot', rank: 3, isBot: true },
  { uid: 'gone', rank: 4 },
]

const cards: Record<string, (close: () => void) => ReactNode> = {
  Won: (close) => <ResultOverlay items={result()} players={players} myUid="ayse" onAgain={close} onExit={close} />,
  Lost: (close) => (
    <ResultOverlay items={result({ reward: 0 })} players={players} myUid="ayse" onAgain={close} onExit={close} />
  ),
  Finished: (close) => <FinishOverlay rank={2} reward={114} onStay={close} onExit={close} />,
  'Without a prize': (close) => <FinishOverlay rank={3} reward={0} onStay={close} onExit={close} />,
  Settings: (close) => (
    <SettingsOverlay
      muted={false}
      canSurrender
      onToggleSound={close}
      onRules={close}
      onEmoji={close}
      onHide={close}
      onSurrender={close}
      onClose={close}
    />
  ),
  Rules: (close) => <RulesOverlay mode={3} onClose={close} />,
  Emojis: (close) => <EmojiPanel onPick={close} onClose={close} />,
}

/** Cards over a table, and the seats of one that fills. */
export function OverlayExamples() {
  const [shown, setShown] = useState('Won')
  return (
    <>
      <Example name="Cards" row>
        {Object.keys(cards).map((name) => (
          <Button key={name} kind="quiet" label={name} onPress={() => setShown(name)} />
        ))}
      </Example>
      <View style={{ height: 580, marginHorizontal: -12, marginBottom: 24 }}>
        <FrescoImage source={IMG.gameBg} style={IMG_FILL} />
        {cards[shown]?.(() => setShown(''))}
      </View>
      <Example name="Seats that fill" row>
        <SeatCircle size={100} botLabel="Robot" seat={null} />
        <SeatCircle
          size={100}
          botLabel="Robot"
          seat={{ name: 'Ayşe Nur Karahanoğulları', avatar: players[1]?.avatar }}
        />
        <SeatCircle size={100} botLabel="Robot" seat={{ name: 'Robot 12', isBot: true }} />
      </Example>
    </>
  )
}
