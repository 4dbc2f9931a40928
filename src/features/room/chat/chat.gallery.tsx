import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { hiddenLabel, hiddenLabelShort, MASK_AVATAR } from '@/features/people/hiddenNames'
import type { GiftLine, RoomChatMessage, UserLine } from '@/features/visit/chat/chatTypes'
import { messagesStore } from '@/features/visit/chat/roomChat'
import { useRoom } from '@/features/visit/useRoom'
import { Button } from '@/ui/Button'
import { art, Example } from '@/ui/Example'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { ChatMessage } from './ChatMessage'
import { GameChatArea } from './GameChatArea'
import { SwipeToReply } from './SwipeToReply'

let lastId = 0
const nextId = () => {
  lastId += 1
  return lastId
}

function said(username: string, text: string, more: Partial<UserLine> = {}): UserLine {
  const id = nextId()
  return {
    id,
    messageId: `${id}`,
    type: 'message',
    text,
    username,
    senderId: `gallery-${username}`,
    avatar: art(`avatar/${username.replace(/[^\w]/g, '') || 'omar'}.webp`),
    isInvisible: false,
    isHost: false,
    replyTo: null,
    bubble: null,
    image: null,
    vipLevel: 0,
    equippedFrameUrl: null,
    age: 24,
    gender: 'female',
    wealthLevel: 12,
    charmingLevel: 7,
    appRole: null,
    businessRoles: [],
    ...more,
  }
}

const gift = (giftInfo: GiftLine['giftInfo']): GiftLine => ({ id: nextId(), type: 'gift', text: '', giftInfo })

const long =
  'What a night! We sang until two, then Deniz told the story of the ferry that forgot its captain. See you all tomorrow, same place, same time.'
const masked = { avatar: MASK_AVATAR, isInvisible: true, age: null, gender: null, wealthLevel: 0, charmingLevel: 0 }
const dressed = { vipLevel: 6, wealthLevel: 210, charmingLevel: 164, equippedFrameUrl: art('frames/ring.webp') }
const dice = (face: number): RoomChatMessage => ({
  id: nextId(),
  type: 'dice',
  text: '',
  senderId: 'gallery-Can',
  diceInfo: { name: face ? 'Can' : hiddenLabelShort(48213), face },
})

const lines: [name: string, lines: RoomChatMessage[]][] = [
  [
    'Said: plain, by the host, by somebody with everything, hidden, bare',
    [
      said('Can', 'merhaba!', { gender: 'male' }),
      said('Ayse', 'Welcome everybody 🎉', { isHost: true, ...dressed, vipLevel: 3 }),
      said('Zeynep', long, {
        ...dressed,
        equippedNickEffect: 'legendary',
        equippedFrameUrl: art('frames/comet.webp?fs=2'),
        appRole: 'admin',
        businessRoles: ['agency', 'broadcaster'],
        badges: [art('emoji/1f451.webp'), art('emoji/1f525.webp')],
      }),
      said(hiddenLabel(48213), 'Nobody knows who I am', masked),
      said('', '', { ...masked, isInvisible: false, avatar: '', senderId: '', messageId: undefined }),
    ],
  ],
  [
    'Arabic, a link, one long word, an answer',
    [
      said('عبدالرحمن الفارسي', 'مساء الخير يا أصدقاء، كيف حالكم اليوم؟', { gender: 'male', vipLevel: 2 }),
      said('Deniz', 'The words are on www.example.com/songs?id=7, have a look.'),
      said('Bartholomäus-Maximilian von Hohenstein zu Altenburg', 'H'.repeat(90), { gender: 'male' }),
      said('Selin', 'Me too!', { replyTo: { name: 'Zeynep', text: long } }),
    ],
  ],
  [
    'Bubbles: short, long',
    [
      said('Emre', 'Hi', { gender: 'male', bubble: { imageUrl: art('bubbles/neon.webp') } }),
      said('Zeynep', 'Who sings the next one?', { bubble: { imageUrl: art('bubbles/gold.webp') } }),
      said('Emre', long, { gender: 'male', bubble: { imageUrl: art('bubbles/neon.webp') } }),
      said('Zeynep', long, { bubble: { imageUrl: art('bubbles/gold.webp') } }),
    ],
  ],
  [
    'Pictures: wide, of unknown size',
    [
      said('Can', '', { gender: 'male', image: { url: art('cover/music-1.webp'), width: 1920, height: 1080 } }),
      said('Ece', '', { image: { url: art('cover/chat-2.webp'), width: 0, height: 0 } }),
    ],
  ],
  [
    'Gifts: one, several, without names',
    [
      gift({
        senderName: 'Can',
        recipientName: 'Ayse',
        giftName: 'Rose',
        quantity: 1,
        imageUrl: art('emoji/1f339.webp'),
      }),
      gift({
        senderName: 'Bartholomäus-Maximilian',
        recipientName: hiddenLabel(48213),
        giftName: 'Golden Crown',
        quantity: 99,
        imageUrl: art('emoji/1f451.webp'),
      }),
      gift({}),
    ],
  ],
  [
    'What happened: about somebody, the whole room, a dice, a rocket, parties',
    [
      {
        id: nextId(),
        type: 'system',
        words: [{ name: 'Deniz' }, ' joined the room'],
        username: 'Deniz',
        senderId: 'gallery-Deniz',
      },
      { id: nextId(), type: 'system', words: [{ name: 'عبدالرحمن' }, ' is now a room admin'] },
      { id: nextId(), type: 'system', words: ['Please keep it friendly. Rooms are watched around the clock.'] },
      dice(5),
      dice(0),
      {
        id: nextId(),
        type: 'rocket',
        text: '',
        rocketInfo: { roomId: 'gallery', level: 3, launcherName: 'Kerem', hostName: 'Ayse' },
      },
      {
        id: nextId(),
        type: 'party',
        text: '',
        partyInfo: { partyId: 'gallery', topic: 'Summer Songs', status: 'live' },
      },
      {
        id: nextId(),
        type: 'party',
        text: '',
        partyInfo: { partyId: 'gallery', topic: 'New Year', status: 'upcoming', startAt: '2030-12-31T20:30:00Z' },
      },
    ],
  ],
]

const backgrounds = { Plain: 'none', Picture: art('themes/night.webp'), Bright: 'white' }

/** The lines of a room's chat, on the backgrounds that rooms have. */
export function Gallery() {
  const [background, setBackground] = useState<string>(backgrounds.Plain)
  const [news, setNews] = useState('Tap, hold or swipe a line')
  return (
    <>
      <View style={styles.buttons}>
        {Object.entries(backgrounds).map(([name, uri]) => (
          <Button key={name} kind="quiet" label={name} onPress={() => setBackground(uri)} />
        ))}
      </View>
      <Example name={news}>{null}</Example>
      {lines.map(([name, examples]) => (
        <Example key={name} name={name}>
          <SwipeToReply onReply={({ username }) => setNews(`Answer to ${username}`)}>
            <View style={[styles.room, background === 'white' && styles.bright]}>
              {background.endsWith('.webp') && <FrescoImage source={background} style={StyleSheet.absoluteFill} />}
              {examples.map((line) => (
                <ChatMessage
                  key={line.id}
                  message={line}
                  onAvatarPress={(userId) => setNews(`Card of ${userId}`)}
                  onRocketPress={(roomId) => setNews(`Room ${roomId}`)}
                  onImagePress={() => setNews('Picture opened')}
                  onImageLongPress={() => setNews('Picture held')}
                />
              ))}
            </View>
          </SwipeToReply>
        </Example>
      ))}
      <Example name="While a game is on">
        <GameLayout />
      </Example>
    </>
  )
}

/** Takes the place of the chat of the room somebody may be in. */
function GameLayout() {
  const stage = useRoom((room) => room.gameStage)
  return (
    <>
      <Button kind="quiet" label="Fill" onPress={() => messagesStore.set(lines.flatMap(([, examples]) => examples))} />
      <View style={styles.game}>
        <GameChatArea />
      </View>
      <Text style={styles.words}>{stage && `Stage from ${stage.top} to ${stage.bottom}`}</Text>
    </>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: spacing.sm },
  // As wide as in a room.
  room: { gap: spacing.sm, marginHorizontal: -spacing.lg, padding: spacing.md, borderRadius: radius.lg },
  bright: { backgroundColor: colors.white },
  game: { height: 200, backgroundColor: colors.surface },
  words: { ...typography.sm, color: colors.textSecondary },
})
