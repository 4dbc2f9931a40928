import { useEffect, useState } from 'react'
import { ChoiceSheet } from './ChoiceSheet'
import { PromptSheet } from './PromptSheet'
import { dropQuestions, forgetQuestion, type OpenQuestion, useQuestionStore } from './questionStore'

/** Where the questions of `dialog.choose` and `dialog.prompt` appear. */
export function QuestionSheets() {
  const questions = useQuestionStore((state) => state.questions)
  // Behind a maintenance page nobody can answer any more.
  useEffect(() => dropQuestions, [])
  return questions.map((open) => <QuestionSheet key={open.id} open={open} />)
}

function QuestionSheet({ open: { id, question, answer } }: { open: OpenQuestion }) {
  const [visible, setVisible] = useState(false)
  // Only a sheet that was hidden before slides in.
  useEffect(() => setVisible(true), [])

  const sheet = {
    visible,
    answer: (text: string | null) => {
      setVisible(false)
      answer(text)
    },
    onClosed: () => forgetQuestion(id),
  }
  return question.kind === 'choose' ? (
    <ChoiceSheet choice={question} {...sheet} />
  ) : (
    <PromptSheet prompt={question} {...sheet} />
  )
}
