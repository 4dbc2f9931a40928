import { useState } from 'react'
import { FormField } from '@/ui/FormField'
import { RowButton } from '@/ui/RequestRow'

type SearchBarProps = { placeholder: string; onSearch: (text: string) => void }

/** Searches when told to: typing alone sends nothing. Blanks around the words don't count. */
export function SearchBar({ placeholder, onSearch }: SearchBarProps) {
  const [text, setText] = useState('')
  const search = () => onSearch(text.trim())
  return (
    <FormField
      kind="search"
      placeholder={placeholder}
      value={text}
      onChange={setText}
      onSubmit={search}
      right={<RowButton label="Ara" onPress={search} />}
    />
  )
}
