import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { useText } from '@/i18n/useText'
import { KeyboardScroll } from '@/platform/screen/KeyboardScroll'
import { keepAwake } from '@/platform/screen/keepAwake'
import { Button } from '@/ui/Button'
import { FormField } from '@/ui/forms/FormField'
import { FormSection } from '@/ui/forms/FormSection'
import { RadioTiles } from '@/ui/forms/RadioTiles'
import { Screen } from '@/ui/Screen'
import { spacing } from '@/ui/theme'
import { audiences } from '../Audience'
import { AddMedia } from './AddMedia'
import {
  changeNewPost,
  dropNewPost,
  isEmpty,
  isOnItsWay,
  isTooLong,
  leaveNewPost,
  MAX_LENGTH,
  sendNewPost,
  useNewPost,
} from './newPost'
import { PickedPhotos } from './PickedPhotos'
import { PickedVideo } from './PickedVideo'

/** Where people write a post: words, photos or a video, and who may see it. */
export function CreatePostScreen() {
  const t = useText('screens')
  useEffect(() => leaveNewPost, [])
  return (
    <Screen title={t('createPost.title')} right={<SendButton />}>
      <KeyboardScroll contentContainerStyle={styles.form}>
        <Words />
        <PickedPhotos />
        <PickedVideo />
        <Privacy />
        <AddMedia />
      </KeyboardScroll>
    </Screen>
  )
}

function SendButton() {
  const t = useText('screens')
  const canSend = useNewPost((post) => !isEmpty(post) && !isTooLong(post))
  const isBusy = useNewPost(({ state }) => state !== 'written')
  const isLeaving = useNewPost(isOnItsWay)
  const navigation = useNavigation()
  // Whoever waits for it touches nothing, and an iPhone would end the upload with the screen.
  useEffect(() => {
    if (!isLeaving) return
    keepAwake('upload', true)
    return () => keepAwake('upload', false)
  }, [isLeaving])
  const send = async () => {
    if (!(await sendNewPost())) return
    if (navigation.isFocused()) navigation.goBack()
    else dropNewPost()
  }
  return (
    <Button
      label={t(isLeaving ? 'createPost.posting' : 'createPost.post')}
      busy={isBusy}
      disabled={!canSend}
      onPress={send}
    />
  )
}

function Words() {
  const t = useText('screens')
  const text = useNewPost((post) => post.text)
  return (
    <FormField
      kind="lines"
      placeholder={t('createPost.placeholder')}
      value={text}
      max={MAX_LENGTH}
      onChange={(words) => changeNewPost({ text: words })}
    />
  )
}

function Privacy() {
  const t = useText('screens')
  const privacy = useNewPost((post) => post.privacy)
  // It goes out to those who were chosen before: another choice would only seem to hold.
  const isLeaving = useNewPost(isOnItsWay)
  return (
    <FormSection title={t('createPost.privacyTitle')}>
      <RadioTiles
        label={t('createPost.privacyTitle')}
        items={(['public', 'friends', 'private'] as const).map((value) => {
          const { text, icon } = audiences[value]
          return { value, label: t(text), icon }
        })}
        value={privacy}
        disabled={isLeaving}
        onChange={(chosen) => changeNewPost({ privacy: chosen })}
      />
    </FormSection>
  )
}

const styles = StyleSheet.create({
  form: {
    width: '100%',
    maxWidth: 600,
    alignSelf: 'center',
    gap: spacing.xxl,
    padding: spacing.lg,
    paddingTop: spacing.xs,
  },
})
