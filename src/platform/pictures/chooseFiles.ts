type Choice = { accept: string; multiple?: boolean; capture?: string }

/** The browser's own window for files. Empty when people changed their mind. */
export function chooseFiles({ accept, multiple = false, capture }: Choice): Promise<File[]> {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = accept
  input.multiple = multiple
  if (capture) input.capture = capture
  input.hidden = true
  // Safari forgets an input that is on no page, and with it the answer.
  document.body.append(input)
  return new Promise<File[]>((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])])
    input.oncancel = () => resolve([])
    input.click()
  }).finally(() => input.remove())
}
