/** Whatever apps send arrives here as text, never as markup. */
export function element(tag, properties = {}, ...children) {
  const made = Object.assign(document.createElement(tag), properties)
  made.append(...children.filter((child) => child !== undefined))
  return made
}

export const timeText = (ms) => new Date(ms).toTimeString().slice(0, 8)

/** "lateByMs" reads "late by ms". */
export const spaced = (name) => name.replace(/[A-Z]/g, (letter) => ` ${letter.toLowerCase()}`)

/** Whether a text holds what somebody has typed into a filter. */
export const holds = (text, filter) => text.toLowerCase().includes(filter.value.trim().toLowerCase())
