import { exitRoom } from '../roomVisit'

type Question = () => Promise<boolean>

const questions: Question[] = []

/** For what people would lose by leaving their room. False: they stay. */
export const askBeforeExit = (question: Question): void => void questions.push(question)

/** Leaves by their own wish. */
export async function exitAfterAsking(): Promise<void> {
  for (const isFine of questions) if (!(await isFine())) return
  await exitRoom()
}
