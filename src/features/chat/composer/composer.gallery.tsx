import { useState } from 'react'
import { Example } from '@/ui/Example'
import { Icon } from '@/ui/Icon'
import { colors } from '@/ui/theme'
import { ComposerBar, type ComposerBarProps } from './ComposerBar'

const long = 'Herkese iyi akşamlar! Bu akşam saat dokuzda büyük bir yarışmamız var, hepinizi bekliyoruz. '

export function Gallery() {
  return (
    <>
      <Example name="Empty">
        <Typed text="" />
      </Example>
      <Example name="Grows up to 90, then scrolls">
        <Typed text={long} />
        <Typed text={long.repeat(3)} />
      </Example>
      <Example name="Changes a text, and waits">
        <Typed text={long} action="save" />
        <Typed text={long} busy />
      </Example>
    </>
  )
}

function Typed({ text, ...look }: { text: string } & Pick<ComposerBarProps, 'action' | 'busy'>) {
  const [value, setValue] = useState(text)
  return (
    <ComposerBar
      value={value}
      placeholder="Type a message..."
      maxLength={500}
      maxHeight={90}
      left={<Icon name="image-outline" color={colors.primary} />}
      onChangeText={setValue}
      onSend={() => setValue('')}
      {...look}
    />
  )
}
