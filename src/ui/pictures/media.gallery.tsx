import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { pickMedia } from '@/platform/pictures/pickMedia'
import { Button } from '../Button'
import { art, Example } from '../Example'
import { PhotoPicks } from '../forms/PhotoPicks'
import type { Photos } from '../forms/useAddPhotos'
import { dialog } from '../sheets/dialog'
import { colors, palette, typography } from '../theme'
import { type CropOptions, cropMedia } from './cropMedia'
import { Media, type MediaProps } from './Media'

const moving = art('cover/moving-music-0.webp')

const media: Record<string, MediaProps> = {
  'a picture': { uri: art('cover/party-0.webp') },
  moving: { uri: moving },
  'at rest': { uri: moving, play: false },
  'a part of it': { uri: moving, crop: { x: 0.5, y: 0.5, w: 0.5, h: 0.5 } },
}

const frames: Record<string, CropOptions> = {
  'A square': { aspect: 1 },
  'A round picture': { aspect: 1, round: true, width: 512 },
  'A tall background': { aspect: 9 / 16 },
}

export function Gallery() {
  return (
    <>
      <Example name="Media" row>
        {Object.entries(media).map(([name, one]) => (
          <View key={name}>
            <Media {...one} style={styles.box} />
            <Text style={styles.text}>{name}</Text>
          </View>
        ))}
      </Example>
      <Example name="cropMedia: pictures, GIFs and videos of your own">
        {Object.entries(frames).map(([name, options]) => (
          <Cropped key={name} name={name} options={options} />
        ))}
      </Example>
      <Example name="PhotoPicks: up to three photos">
        <Picks />
      </Example>
    </>
  )
}

function Picks() {
  const [files, setFiles] = useState<Photos>([])
  const [isPicking, setPicking] = useState(false)
  return (
    <>
      <PhotoPicks files={files} max={3} onChange={setFiles} onPicking={setPicking} failed={dialog.fail} />
      <Text style={styles.text}>{isPicking ? 'Wait for them' : 'Ready'}</Text>
    </>
  )
}

function Cropped({ name, options }: { name: string; options: CropOptions }) {
  const [chosen, setChosen] = useState<Awaited<ReturnType<typeof cropMedia>>>(null)
  const [length, setLength] = useState<number>()

  async function choose() {
    const [file] = await pickMedia({ kinds: ['image', 'video'], maxSide: null })
    if (file) setChosen(await cropMedia(file, options))
  }

  return (
    <>
      <Button kind="quiet" label={name} onPress={() => choose().catch(dialog.fail)} />
      {chosen && (
        <View style={styles.result}>
          <Media
            uri={chosen.file.uri}
            type={chosen.file.type}
            crop={chosen.crop}
            muted
            loop
            onDuration={setLength}
            style={[styles.box, { aspectRatio: options.aspect }]}
          />
          <Text style={[styles.text, styles.facts]}>
            {JSON.stringify({ ...chosen.file, uri: undefined, crop: chosen.crop, length }, null, 1)}
          </Text>
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  box: { width: 150, aspectRatio: 1, backgroundColor: palette.glass.base },
  text: { ...typography.xs, color: colors.textSecondary },
  result: { flexDirection: 'row', gap: 12 },
  facts: { flex: 1 },
})
