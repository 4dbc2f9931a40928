import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { ComboWord } from './ComboWord'
import { type ComboLook, comboLook, earnsPraise, praiseFor } from './comboLooks'
import { useMoment } from './useMoment'

const FIREWORK_MS = 1500

/** Chance doesn't give the same word twice in a row, in the next combo neither. */
let lastByChance = ''

/** Pops up at each tap: the count, and every fifth time a word of praise. */
export function ComboWords({ count, lite }: { count: number; lite: boolean }) {
  const look = comboLook(count)
  const praise = usePraise(count)
  return (
    <>
      {praise && !lite && praise.look.hasFirework && (
        <FrescoImage
          key={`firework ${praise.count}`}
          fromStart
          source={bundledAssetUri(`assets/combo/lv${praise.look.level}_firework.webp`)}
          resizeMode="contain"
          style={styles.firework}
        />
      )}
      <View style={styles.count}>
        <ComboWord key={count} text={`x${count}`} size={26} fill={look.fill} stroke={look.stroke} />
      </View>
      {praise && (
        <View style={styles.praise}>
          <ComboWord key={praise.count} text={praise.word} size={30} fill={look.fill} stroke={look.stroke} />
        </View>
      )}
    </>
  )
}

type Praise = { word: string; count: number; look: ComboLook }

function usePraise(count: number): Praise | null {
  const [praise, setPraise] = useMoment<Praise>(FIREWORK_MS)
  const before = useRef(0)

  useEffect(() => {
    const isEarned = earnsPraise(before.current, count)
    before.current = count
    if (!isEarned) return
    const { word, isByChance } = praiseFor(count, lastByChance)
    if (isByChance) lastByChance = word
    setPraise({ word, count, look: comboLook(count) })
  }, [count, setPraise])

  return praise
}

const styles = StyleSheet.create({
  count: { position: 'absolute', right: 68, bottom: 86, transform: [{ rotate: '-20deg' }] },
  praise: { position: 'absolute', right: 84, bottom: 128, transform: [{ rotate: '-20deg' }] },
  firework: { position: 'absolute', right: 0, bottom: 30, width: 240, height: 240 },
})
