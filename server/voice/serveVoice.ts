import type { FastifyInstance } from 'fastify'
import { VOICE_PATH, type VoiceServer } from './voiceServer'

/** Lets apps connect to the stand-in, and ask why they were refused. */
export function serveVoice(app: FastifyInstance, voice: VoiceServer): void {
  voice.attach(app.server)
  // Never 404: the client would try an older way of talking.
  app.get(`${VOICE_PATH}/validate`, (request, reply) => {
    const refusal = voice.refusalOf(request.raw)
    reply.header('access-control-allow-origin', '*')
    return reply.status(refusal ?? 200).send(refusal ? 'refused' : 'success')
  })
}
