/*
 * Adds the feedback of signed-in users, with their uid, to a list in `world`.
 */
import { Refusal, type Operations } from '../operations.ts'
import { signedIn } from '../users.ts'

export const createFeedback = () => ({
  feedback: [] as { uid: string; text: string; image: string }[],
})

export const feedback: Operations = {
  '/v2/User/feedback'(fields, world) {
    const { uid } = signedIn(fields, world)
    const { text = '', image = '' } = fields
    // Text made of spaces counts as none, but a picture without text is enough.
    if (!text.trim() && !image) throw new Refusal('请填写反馈内容')
    world.feedback.push({ uid, text, image })
    return { code: 200, msg: '提交成功，感谢您的反馈' }
  },
}
