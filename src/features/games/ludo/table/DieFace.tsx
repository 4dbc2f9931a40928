import { useState } from 'react'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { DICE, IMG } from '../ludoAssets'

/** Without dots for what no die shows. */
export const DieFace = ({ value, size }: { value: number; size: number }) => (
  <FrescoImage source={DICE[value] ?? DICE[0]} resizeMode="contain" style={{ width: size, height: size }} />
)

/** The last face stays until the moving picture is there: no frame is empty. */
export function TumblingDie({ value, scale }: { value: number; scale: number }) {
  const [isThere, setIsThere] = useState(false)
  const side = 80 * scale
  return (
    <>
      {!isThere && <DieFace value={value} size={42 * scale} />}
      <FrescoImage
        source={IMG.rollingDice}
        onLoad={() => setIsThere(true)}
        style={{ position: 'absolute', width: side, height: side }}
      />
    </>
  )
}
