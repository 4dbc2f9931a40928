import { useState } from 'react'
import { Button } from '@/ui/Button'
import { Example } from '@/ui/Example'
import { dialog } from '@/ui/sheets/dialog'
import { Sheet } from '@/ui/sheets/Sheet'

/** What people see of a fault, and what goes on beside it. */
export function Gallery() {
  const [failing, setFailing] = useState<'page' | 'sheet' | null>(null)
  if (failing === 'page') return <Broken part="page" />
  return (
    <>
      <Example name="The page says so, with two ways on">
        <Button kind="quiet" label="Let this page fail" onPress={() => setFailing('page')} />
      </Example>
      <Example name="Whatever lies above pages goes away">
        <Button kind="quiet" label="Open a sheet that fails" onPress={() => setFailing('sheet')} />
        <Button
          kind="quiet"
          label="Show a notice that fails"
          onPress={() => void dialog.ask({ title: 'Never seen', art: <Broken part="notice" /> })}
        />
      </Example>
      <Sheet kind="bottom" title="Never seen" visible={failing === 'sheet'} onClose={() => setFailing(null)}>
        <Broken part="sheet" />
      </Sheet>
    </>
  )
}

function Broken({ part }: { part: string }): never {
  throw new Error(`An example of a fault: ${part}`)
}
