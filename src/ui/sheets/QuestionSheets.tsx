import { useEffect, useState } from 'react'
import { frontPage } from '@/core/pages/navigation'
import { useIsBelow } from '@/core/pages/useIsBelow'
import { LineBoundary } from '../lists/LineBoundary'
import { ChoiceSheet } from './ChoiceSheet'
import { AreLayersAway } from './OverlayHost'
import { PromptSheet } from './PromptSheet'
import { dropQuestions, forgetQuestion, type OpenQuestion, useQuestionStore } from './questionStore'

/**
 * Where `dialog.choose`, `dialog.prompt` and the pickers appear. `cover`: the number of the room visit that covers all
 * pages, or 0.
 */
export function QuestionSheets({ cover }: { cover: number }) {
  const questions = useQuestionStore((state) => state.questions)
  // Behind a maintenance page nobody can answer any more.
  useEffect(() => dropQuestions, [])
  return questions.map((open) => (
    <LineBoundary key={open.id} onFail={() => giveUp(open)}>
      <OnItsPage open={open} cover={cover} />
    </LineBoundary>
  ))
}

function giveUp({ id, answer }: OpenQuestion): void {
  answer(null)
  forgetQuestion(id)
}

/** Whoever goes on to another page, or into a room, finds it as they left it, once they are back. */
function OnItsPage({ open, cover }: { open: OpenQuestion; cover: number }) {
  const [page] = useState(frontPage)
  const isBelow = useIsBelow(page)
  const room = open.question.kind === 'sheet' ? open.question.cover : undefined
  const [own] = useState(room ?? cover)
  return (
    <AreLayersAway value={cover ? own !== cover : isBelow || room !== undefined}>
      <QuestionSheet open={open} />
    </AreLayersAway>
  )
}

function QuestionSheet({ open: { id, question, answer } }: { open: OpenQuestion }) {
  const [visible, setVisible] = useState(false)
  // Only a sheet that was hidden before slides in.
  useEffect(() => setVisible(true), [])

  const sheet = {
    visible,
    answer: (given: unknown) => {
      setVisible(false)
      answer(given)
    },
    onClosed: () => forgetQuestion(id),
  }
  if (question.kind === 'sheet') return question.draw(sheet)
  return question.kind === 'choose' ? (
    <ChoiceSheet choice={question} {...sheet} />
  ) : (
    <PromptSheet prompt={question} {...sheet} />
  )
}
