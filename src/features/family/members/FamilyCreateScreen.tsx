import { StackActions, useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { unlessDone } from '@/core/calls/unlessDone'
import { useText } from '@/i18n/useText'
import { KeyboardScroll } from '@/platform/screen/KeyboardScroll'
import { Button } from '@/ui/Button'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { Screen } from '@/ui/Screen'
import { dialog } from '@/ui/sheets/dialog'
import { colors, paragraph, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { FamilyFields } from '../FamilyFields'
import { createFamily, getMyFamily } from '../familyApi'
import { FAMILY_ART, familyGold } from '../familyArt'
import { failFamily } from '../familyTexts'
import { renewMyFamily } from '../useMyFamily'
import { EmblemPicker } from './EmblemPicker'
import { useNewEmblem } from './useNewEmblem'

const SHORTEST_NAME = 2

/** The form for a family of one's own. Whoever sends it leads the new family, and stands on its page. */
export function FamilyCreateScreen() {
  const t = useText('screens')
  const [text, setText] = useState({ name: '', announcement: '' })
  const { emblem, isUploading, choose } = useNewEmblem()
  const { run, busy } = useFounding()

  const [name, announcement] = [text.name.trim(), text.announcement.trim()]
  const hint = t(emblem?.address ? 'family.create.emblemAdded' : 'family.create.emblemHint')

  return (
    <Screen title={t('family.create.title')}>
      <KeyboardScroll contentContainerStyle={styles.form}>
        <View style={styles.emblem}>
          <EmblemPicker uri={emblem?.picture} size={120} label={hint} isUploading={isUploading} onPress={choose} />
          <Text style={styles.hint}>{hint}</Text>
        </View>
        <FamilyFields {...text} disabled={busy} onChange={(change) => setText({ ...text, ...change })} />
        <View style={styles.tips}>
          <FrescoImage source={FAMILY_ART.createTips} resizeMode="contain" style={styles.picture} />
          <Text style={styles.tip}>{t('family.create.tips')}</Text>
        </View>
        <Button
          colors={familyGold}
          label={t('family.create.submit')}
          busy={busy}
          disabled={name.length < SHORTEST_NAME || isUploading}
          onPress={() => run({ name, announcement, emblem: emblem?.address })}
        />
      </KeyboardScroll>
    </Screen>
  )
}

function useFounding() {
  const t = useText('screens')
  const navigation = useNavigation()
  return useAction({
    send: (wish: Parameters<typeof createFamily>[0]) =>
      createFamily(wish).catch((error) => unlessDone(error, findFounded)),
    refresh: renewMyFamily,
    async done({ family }) {
      const [title, message] = [t('common:status.success'), t('family.create.success')]
      await dialog.tell({ title, message, tone: 'success' })
      if (navigation.isFocused()) navigation.dispatch(StackActions.replace('FamilyProfile', { familyId: family._id }))
    },
    failed: failFamily,
  })
}

/** Only founders lead a family. */
async function findFounded() {
  const { family, membership } = await getMyFamily()
  return family && membership?.role === 'patriarch' ? { family } : null
}

const styles = StyleSheet.create({
  form: {
    width: '100%',
    maxWidth: 600,
    alignSelf: 'center',
    gap: spacing.lg,
    padding: spacing.lg,
    paddingTop: spacing.xs,
  },
  emblem: { alignItems: 'center', gap: spacing.sm },
  hint: { ...typography.bodySm, color: colors.textSecondary },
  tips: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  picture: { width: 56, height: 56 },
  tip: { ...typography.bodySm, ...paragraph, flex: 1, color: colors.textSecondary },
})
