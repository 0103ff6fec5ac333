/** A child as the kindergartens know it. It is not the baby record, though it may be made of one. */
export interface CampusChild {
  id: string
  family: string
  name: string
  /** An uploaded picture; without one a portrait is drawn. */
  avatar: string
  isCurrent: boolean
  kindergarten?: string
  /** The baby record from which it was imported. */
  baby?: string
}

export function createCampus() {
  const campusChildren: CampusChild[] = [
    { id: '1', family: '1001', name: '橙橙', avatar: '', isCurrent: true, kindergarten: '1' },
  ]
  return { campusChildren, enrolments: [] as Record<string, string>[] }
}
