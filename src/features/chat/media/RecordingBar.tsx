type Props = { onCancel: () => void; onStop: () => void }

/** In place of the composer while somebody speaks. */
export function RecordingBar(_props: Props) {
  return null
}
