import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Ludo106Controller } from '../controller/Ludo106Controller'
import { useLudo } from '../controller/useLudo'
import { FxView } from '../effects/FxView'
import type { Ludo106PrankFlight } from '../ludoState'
import type { AvatarPlaces, Place } from './avatarPlaces'
import { flightFx, hitFx, type Point, tenFx } from './prankFx'

type PrankLayerProps = {
  controller: Ludo106Controller
  avatars: AvatarPlaces
  /** From where things fly that nobody at the table throws. */
  origin: Point
  scale: number
}

/** What players throw at each other, above the whole table. */
export function PrankLayer({ controller, ...table }: PrankLayerProps) {
  const pranks = useLudo(controller, (state) => state.pranks)
  return (
    <View aria-hidden style={styles.layer}>
      {pranks.map((prank) => (
        <Throw key={prank.id} prank={prank} {...table} />
      ))}
    </View>
  )
}

type ThrowProps = Omit<PrankLayerProps, 'controller'> & { prank: Ludo106PrankFlight }

/** It flies once both people's pictures are found, and not at all at somebody who has none. */
function Throw({ prank: { fromUid, toUid, itemId, label }, avatars, origin, scale }: ThrowProps) {
  const [way, setWay] = useState<{ from: Point; to: Point } | null>(null)
  const aim = useEffectEvent(async () => {
    const [from, to] = await Promise.all([fromUid === null ? null : avatars.find(fromUid), avatars.find(toUid)])
    if (to) setWay({ from: from ? middleOf(from) : origin, to: middleOf(to) })
  })
  useEffect(() => {
    void aim()
  }, [])

  if (!way) return null
  const { from, to } = way
  return (
    <>
      <FxView shows={[flightFx(itemId, { x: to.x - from.x, y: to.y - from.y }, scale)]} at={from} unit={scale} />
      <FxView shows={label ? [hitFx(itemId), tenFx] : [hitFx(itemId)]} at={to} unit={scale} />
    </>
  )
}

const middleOf = ({ x, y, w, h }: Place): Point => ({ x: x + w / 2, y: y + h / 2 })

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } })
