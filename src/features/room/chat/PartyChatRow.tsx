import { Pressable, StyleSheet, Text } from 'react-native'
import { fmtDateTime } from '@/features/parties/partyTexts'
import { SubscribeButton } from '@/features/parties/SubscribeButton'
import type { PartyLine } from '@/features/visit/chat/chatTypes'
import { leaveRoomFor } from '@/features/visit/leaveRoomFor'
import { useText } from '@/i18n/useText'
import { palette } from '@/ui/theme'
import { NoticeCapsule, noticeStyles as words } from './NoticeCapsule'

/** The party that goes on in the room, or comes next. Leads to its page. */
export function PartyChatRow({ info }: { info: PartyLine['partyInfo'] }) {
  const t = useText('liveRoom')
  const { partyId, status, startAt, topic } = info
  return (
    <NoticeCapsule tint={palette.magenta.deep} icon="balloon">
      <Pressable role="button" onPress={() => leaveRoomFor('PartyDetail', { partyId })} style={styles.words}>
        <Text numberOfLines={3} style={words.text}>
          {status === 'live'
            ? t('partySquare.chatLine')
            : t('partySquare.chatLineNext', { time: fmtDateTime(startAt) })}
          <Text style={words.strong}>{topic}</Text>
        </Text>
      </Pressable>
      <SubscribeButton size="sm" party={{ ...info, id: partyId }} />
    </NoticeCapsule>
  )
}

const styles = StyleSheet.create({
  // Lies over the icon too: presses there count.
  words: { flexShrink: 1, marginLeft: -30, paddingLeft: 30, paddingVertical: 5 },
})
