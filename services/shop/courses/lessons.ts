import type { Course, Member, Shop } from '../world.ts'

export const findCourse = (id: string | number | undefined, { courses }: Shop) =>
  courses.find((course) => String(course.id) === String(id))

export function findLesson(id: string | number | undefined, { courses }: Shop) {
  for (const course of courses) {
    const position = course.lessons.findIndex((lesson) => String(lesson.id) === String(id))
    if (position >= 0) return { course, position, lesson: course.lessons[position]! }
  }
}

/** The first lesson of a course is everybody's to try, if the course is sold: a trial ends with its price. */
export const mayOpen = (course: Course, position: number, member?: Member) =>
  (position === 0 && !course.points) || Boolean(member?.courses.has(course.id))
