import { Fragment, type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { spacing } from '@/ui/theme'
import { EffectLayer } from './EffectLayer'

type Props = { height?: number; children: (onDone: () => void) => ReactNode }

/** For the gallery: a show that comes back whenever it has gone. */
export function Again({ height = 130, children }: Props) {
  const [round, setRound] = useState(0)
  return (
    <View style={[styles.stage, { height }]}>
      <EffectLayer>
        <Fragment key={round}>{children(() => setRound(round + 1))}</Fragment>
      </EffectLayer>
    </View>
  )
}

const styles = StyleSheet.create({ stage: { marginHorizontal: -spacing.lg } })
