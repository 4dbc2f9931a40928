import { Component, type ReactNode } from 'react'
import { logger } from '@/core/faults/logger'

/** What can't be drawn is missing, and the page around it stays: for lines, rows and effects that others send. */
export class LineBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false }

  static getDerivedStateFromError() {
    return { hasFailed: true }
  }

  override componentDidCatch(error: unknown) {
    logger.error(error, { scope: 'LineBoundary' })
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children
  }
}
