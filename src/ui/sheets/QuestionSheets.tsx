import { useEffect, useState } from 'react'
import { frontPage } from '@/core/pages/navigation'
import { useIsBelow } from '@/core/pages/useIsBelow'
import { LineBoundary } from '../lists/LineBoundary'
import { ChoiceSheet } from './ChoiceSheet'
import { AreLayersAway } from './OverlayHost'
import { PromptSheet } from './PromptSheet'
import { dropQuestions, forgetQuestion, type OpenQuestion, useQuestionStore } from './questionStore'

/** Where `dialog.choose`, `dialog.prompt` and the pickers appear. */
export function QuestionSheets() {
  const questions = useQuestionStore((state) => state.questions)
  // Behind a maintenance page nobody can answer any more.
  useEffect(() => dropQuestions, [])
  return questions.map((open) => (
    <LineBoundary key={open.id} onFail={() => giveUp(open)}>
      <OnItsPage open={open} />
    </LineBoundary>
  ))
}

function giveUp({ id, answer }: OpenQuestion): void {
  answer(null)
  forgetQuestion(id)
}

/** Whoever goes on to another page finds it as they left it, once they are back on this one. */
function OnItsPage({ open }: { open: OpenQuestion }) {
  const [page] = useState(frontPage)
  return (
    <AreLayersAway value={useIsBelow(page)}>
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
