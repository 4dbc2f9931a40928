import { useText } from '@/i18n/useText'
import { confidantWord } from '../guardianNames'

/** What a confidant is, in the words of the rules and of the question before it. */
export function useConfidantTexts() {
  const t = useText('screens')
  const word = confidantWord()
  return {
    word,
    mark: t('guardian.markConfidant', '{{word}}ım olarak işaretle', { word }),
    rules: [
      t(
        'guardian.confidantRule1',
        '{{word}}: Tüm korumalar arasında en yakın ilişki. {{word}}lar en üstte gösterilecektir. Tüm kullanıcılar {{word}} etiketini görebilir.',
        { word },
      ),
      t('guardian.confidantRule2', '1. Profil kartında en üstte gösterilir.'),
      t('guardian.confidantRule3', '2. Profil kartında benzersiz bir etiket gösterilir.'),
      t('guardian.confidantRule4', '3. Aynı odada mikteyken, kademe Altın ve üstüyse koltuğunuzda efekt oynar.'),
    ],
  }
}
