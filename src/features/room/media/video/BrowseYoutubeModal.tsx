import { type RefObject, useEffect, useRef, useState } from 'react'
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { recoverIosRoomAudioAfterInAppMedia } from '@/platform/voice/interruptions'
import { WebPage } from '@/platform/WebPage'
import type { WebPageHandle } from '@/platform/WebPage.types'
import { Button } from '@/ui/Button'
import { IconButton } from '@/ui/IconButton'
import { Sheet } from '@/ui/sheets/Sheet'
import { linkTarget } from '@/ui/text/linkParts'
import { colors, palette, spacing, typography } from '@/ui/theme'
import { resumeSoon } from './videoPlayer'
import { type PickMode, pickVideo } from './videoSheets'
import { videoSite } from './videoSite'
import { extractYoutubeId } from './youtubeId'

type BrowseYoutubeModalProps = { visible: boolean; params?: { mode: PickMode }; close: () => void }

/** The site itself. On the page of a video, a button takes it along. */
export function BrowseYoutubeModal({ visible, params, close }: BrowseYoutubeModalProps) {
  const t = useText('common')
  const page = useRef<WebPageHandle>(null)
  const back = <IconButton icon="arrow-back" label={t('buttons.back')} onPress={() => page.current?.goBack()} />
  return (
    <Sheet visible={visible} onClose={close} kind="bottom" title="YouTube" right={back} height="68%" scrolls={false}>
      <Site page={page} mode={params?.mode ?? 'recommend'} close={close} />
    </Sheet>
  )
}

type SiteProps = { page: RefObject<WebPageHandle | null>; mode: PickMode; close: () => void }

/** Begins anew with each opening, without the button of the last time. */
function Site({ page, mode, close }: SiteProps) {
  const t = useText('liveRoom')
  const [place, setPlace] = useState('')
  const pickedId = place.includes('/watch') ? extractYoutubeId(place) : null
  const [isLoading, setLoading] = useState(true)
  // What was tried out here has taken the sound from the room's video, on iPhones from its voices too.
  useEffect(() => leave, [])
  const pick = () => {
    if (pickedId && pickVideo(pickedId, mode)) close()
  }

  return (
    <>
      {/* Links lead to other sites, too. */}
      <Text style={styles.site}>{place && linkTarget(place).host}</Text>
      <WebPage
        ref={page}
        url={videoSite.startPage}
        label="YouTube"
        isQuiet
        // Its links into other apps stay where they are.
        allows={(address) => /^https?:/.test(address)}
        onNavigate={setPlace}
        onLoading={setLoading}
        style={styles.page}
      />
      {isLoading && (
        <View style={styles.veil}>
          <ActivityIndicator color={palette.magenta.base} />
        </View>
      )}
      {pickedId && (
        <View style={styles.pick}>
          {mode === 'recommend' ? (
            <Button icon="add-circle" label={t('video.recommend')} onPress={pick} />
          ) : (
            <Button icon="play" label={t('video.playThis')} onPress={pick} />
          )}
        </View>
      )}
    </>
  )
}

function leave(): void {
  recoverIosRoomAudioAfterInAppMedia()
  resumeSoon()
}

const styles = StyleSheet.create({
  site: {
    ...typography.caption,
    paddingHorizontal: spacing.lg,
    paddingBottom: spacing.xs,
    color: colors.textSecondary,
  },
  page: { flex: 1 },
  veil: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.15)',
    pointerEvents: 'none',
  },
  pick: { position: 'absolute', bottom: 28, alignSelf: 'center', paddingHorizontal: spacing.lg },
})
