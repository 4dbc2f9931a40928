import { useState } from 'react'
import { useText } from '@/i18n/useText'
import { audioFiles } from '@/platform/music/audioFiles'
import { dialog } from '@/ui/sheets/dialog'
import { useAction } from '@/ui/useAction'
import { type LocalAudioItem, scanLocalMusic } from './scanMusic'

const none: readonly LocalAudioItem[] = []

/** The songs of the device, and how people bring more. */
export function useDeviceSongs() {
  const t = useText('liveRoom')
  const [songs, setSongs] = useState(none)
  const failed = (fallback: string) => (error: unknown) =>
    dialog.fail(error, { title: t('music.errorTitle'), fallback, withCode: false, icon: 'alert-circle-outline' })

  const scan = useAction({
    send: scanLocalMusic,
    done: (found) => (found ? setSongs(found) : tellNoAccess()),
    failed: failed(t('music.scanFailed')),
  })
  const tellNoAccess = () =>
    dialog.tell({
      title: t('music.permissionTitle'),
      message: t('music.permissionMsg'),
      tone: 'warning',
      icon: 'lock-closed-outline',
    })

  const bring = useAction({
    send: async () => {
      const { length: count } = await audioFiles.pickAudioFiles()
      if (count > 0) await scan.run()
      return count
    },
    done: (count) => {
      if (count === 0) return
      const message = t('music.importedCount', { count })
      dialog.tell({ title: t('music.title'), message, tone: 'success', icon: 'musical-notes-outline' })
    },
    failed: failed(t('music.addFailed')),
  })

  return { songs, isScanning: scan.busy, scan: scan.run, isImporting: bring.busy, importFromFiles: bring.run }
}

export type DeviceSongs = ReturnType<typeof useDeviceSongs>
