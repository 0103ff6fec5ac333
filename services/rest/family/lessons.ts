/*
 * Answers the course list call with fixed titles; each id is the title's position plus one, so
 * reordering the names changes the ids.
 */
import { picture } from '../../call.ts'
import type { Operations } from '../operations.ts'

const names = [
  '儿歌里的语言启蒙',
  '找一找家里的形状',
  '手指画：我的春天',
  '会唱歌的玻璃杯',
  '跟着节奏动起来',
  '影子从哪里来',
]

export const lessons: Operations = {
  '/v2/Homes/getCurriculumTypeList'(_fields, _world, call) {
    const educationList = names.map((g_name, position) => ({
      id: position + 1,
      g_name,
      g_cover: picture(call, 'course', g_name),
    }))
    return { code: 200, data: { educationList } }
  },
}
