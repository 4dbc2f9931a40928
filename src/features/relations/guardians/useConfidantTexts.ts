import { useText } from '@/i18n/useText'

/** What a confidant is, in the words of the rules and of the question before it. */
export function useConfidantTexts() {
  const t = useText('screens')
  return {
    word: t('couple.type.confidant'),
    mark: t('guardian.markConfidant'),
    rules: [
      t('guardian.confidantRule1'),
      t('guardian.confidantRule2'),
      t('guardian.confidantRule3'),
      t('guardian.confidantRule4'),
    ],
  }
}
