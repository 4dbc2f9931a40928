export const isTyping = (): boolean =>
  document.activeElement?.matches('input, textarea, [contenteditable=true]') ?? false
