export type ComboLettersProps = { text: string; size: number; fill: string; stroke: string }
