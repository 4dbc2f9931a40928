import type { LuckyPouch } from '@protocol/pouches'
import { type StyleProp, Text, type TextStyle } from 'react-native'
import { clock } from '@/core/times'
import { useNow } from '@/core/useNow'

type PouchCountdownProps = Pick<LuckyPouch, 'activeAt'> & {
  style: StyleProp<TextStyle>
  /** Nothing stands there at the end. Otherwise "0:00" does until the server opens the pouch. */
  vanishes?: boolean
}

/** The time until a pouch opens: a second redraws nothing but its digits. */
export function PouchCountdown({ activeAt, style, vanishes = false }: PouchCountdownProps) {
  const seconds = Math.ceil((new Date(activeAt).getTime() - useNow()) / 1000)
  if (vanishes && !(seconds > 0)) return null
  return (
    <Text role="timer" allowFontScaling={false} style={style}>
      {clock(seconds, 'm:ss')}
    </Text>
  )
}
