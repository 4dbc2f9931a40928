import { useState } from 'react'
import { FormField } from '@/ui/forms/FormField'
import { RowButton } from '@/ui/lists/RequestRow'

type SearchBarProps = {
  placeholder: string
  onSearch: (text: string) => void
  /** For what else searches for it. */
  onType?: (text: string) => void
}

/** Searches when told to: typing alone sends nothing. An emptied field wants everything again. */
export function SearchBar({ placeholder, onSearch, onType }: SearchBarProps) {
  const [text, setText] = useState('')
  const search = () => onSearch(text.trim())
  const type = (next: string) => {
    setText(next)
    onType?.(next.trim())
    if (!next) onSearch('')
  }
  return (
    <FormField
      kind="search"
      placeholder={placeholder}
      value={text}
      onChange={type}
      onSubmit={search}
      right={<RowButton label="Ara" onPress={search} />}
    />
  )
}
