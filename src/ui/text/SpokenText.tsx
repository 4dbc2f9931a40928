import { useEffect } from 'react'
import { Text, type TextProps } from 'react-native'
import { announce } from '@/platform/screen/announce'

type SpokenTextProps = Pick<TextProps, 'numberOfLines' | 'style'> & { text: string | null | undefined }

/** What comes while people are busy elsewhere, such as why a form was refused. Whoever doesn't see it hears it at once. */
export function SpokenText({ text, ...look }: SpokenTextProps) {
  useEffect(() => {
    if (text) announce(text)
  }, [text])
  return (
    <Text role="alert" {...look}>
      {text}
    </Text>
  )
}
