import { Pressable, Text } from 'react-native'
import { dateText } from '@/core/times'
import { useText } from '@/i18n/useText'
import { palette } from '@/ui/theme'
import { leaveRoomFor } from '../session/leaveRoomFor'
import type { PartyLine } from './chatTypes'
import { NoticeCapsule, noticeStyles as words } from './NoticeCapsule'

/** The party that goes on in the room, or comes next. Leads to its page. */
export function PartyChatRow({ info: { partyId, status, startAt, topic } }: { info: PartyLine['partyInfo'] }) {
  const t = useText('liveRoom')
  return (
    <Pressable role="button" onPress={() => leaveRoomFor('PartyDetail', { partyId })}>
      <NoticeCapsule tint={palette.magenta.deep} icon="balloon">
        <Text style={words.text}>
          {status === 'live' ? t('partySquare.chatLine') : t('partySquare.chatLineNext', { time: startTime(startAt) })}
          <Text style={words.strong}>{topic}</Text>
        </Text>
      </NoticeCapsule>
    </Pressable>
  )
}

function startTime(startAt: string | undefined): string {
  const isThisYear = dateText(startAt, 'yyyy') === dateText(Date.now(), 'yyyy')
  return dateText(startAt, isThisYear ? 'dd.MM HH:mm' : 'dd.MM.yyyy HH:mm')
}
