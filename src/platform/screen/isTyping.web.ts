export const isTyping = (): boolean =>
  document.activeElement?.matches('input, textarea, [contenteditable=true]') ?? false

export const onTypingEnd = (run: () => void): void => document.addEventListener('focusout', run)
