import { Component, type ReactNode } from 'react'
import { logger } from '@/core/faults/logger'

type Props = {
  /** What is drawn. Another one is tried, also after this one has failed. */
  of?: unknown
  /** Ends what would be left of it: a layer without content, a question that nobody can answer. */
  onFail?: () => void
  children: ReactNode
}

type State = { of: unknown; hasFailed: boolean }

/**
 * What can't be drawn is missing, and the page around it stays: for lines, rows and effects that others send, and for
 * what stands beside pages.
 */
export class LineBoundary extends Component<Props, State> {
  override state: State = { of: this.props.of, hasFailed: false }

  static getDerivedStateFromError() {
    return { hasFailed: true }
  }

  static getDerivedStateFromProps({ of }: Props, state: State): State | null {
    return Object.is(of, state.of) ? null : { of, hasFailed: false }
  }

  override componentDidCatch(error: unknown, { componentStack }: { componentStack?: string | null }) {
    logger.error(error, { scope: 'LineBoundary', componentStack })
    this.props.onFail?.()
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children
  }
}
