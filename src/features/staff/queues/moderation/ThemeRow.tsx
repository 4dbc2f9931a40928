import type { PendingTheme } from '@protocol/staffQueues'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { nameOf } from '../../staffText'
import { CardLines } from '../CardLines'
import { fixMediaUrl } from '../queuesApi'
import { ThemeMedia } from '../ThemeMedia'
import { UnseenMedia } from '../UnseenMedia'

/** A background that somebody wants for their room. */
export function ThemeRow({ theme }: { theme: PendingTheme }) {
  const { username, user, vipLevel, imageUrl, imageKey, createdAt } = theme
  const [isBroken, setBroken] = useState(false)
  const url = fixMediaUrl(imageUrl)
  const format = imageKey?.slice(imageKey.lastIndexOf('.') + 1).toUpperCase()
  return (
    <>
      <CardLines
        picture={<ThemeMedia url={url} onError={() => setBroken(true)} style={styles.preview} />}
        title={username || nameOf(user)}
        time={createdAt}
        text={[`VIP${vipLevel ?? '?'}`, format].filter(Boolean).join(' · ')}
      />
      {isBroken && <UnseenMedia url={url} />}
    </>
  )
}

const styles = StyleSheet.create({ preview: { width: 72, height: 96 } })
