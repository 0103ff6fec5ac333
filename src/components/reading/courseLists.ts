import { identity, rest } from '@/api/rest'
import { navigate } from '@/host/navigation'
import type { Value } from '@/utils/values'
import type { CourseRecord } from './records'

/** The recommended rows, or those that fit the words. `type` 3 asks for subject lessons. */
export const searchCourses = <Row = CourseRecord>(search: string, type?: 1 | 3) =>
  rest<Row[]>('/v2/Healthy/recomSeachCourseList', { ...identity(), search, type })

export const coursesOfColumn = (id: Value) =>
  rest<CourseRecord[]>('/v2/Healthy/typeCourseList', { ...identity(), id })

export const openCoursePage = ({ id, course_type }: CourseRecord) =>
  navigate('/pages/mines/course', { coursId: id, course_type })
