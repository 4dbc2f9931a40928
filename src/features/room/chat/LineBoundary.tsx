import { Component, type ReactNode } from 'react'
import { logger } from '@/core/logger'

/** A line that can't be drawn is missing, and the room stays. */
export class LineBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false }

  static getDerivedStateFromError() {
    return { hasFailed: true }
  }

  override componentDidCatch(error: unknown) {
    logger.error(error, { scope: 'chat line' })
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children
  }
}
