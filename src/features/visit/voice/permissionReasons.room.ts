import { i18n } from '@/i18n/i18n'
import { audioDevice } from '@/platform/voice/audioDevice'

const t = i18n.bind('liveRoom')

// Android tells them to whoever has refused before.
audioDevice.explainQuestions((question) => {
  if (question === 'bluetooth') {
    return { title: 'Bluetooth', message: t('voice.bluetoothReason'), buttonPositive: t('common:buttons.ok') }
  }
  return {
    title: t('components:chatDetail.microphonePermission'),
    message: t('voice.microphoneReason'),
    buttonNeutral: t('screens:editProfile.askMeLater'),
    buttonNegative: t('common:buttons.cancel'),
    buttonPositive: t('common:buttons.ok'),
  }
})
