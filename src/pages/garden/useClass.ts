import { usePage } from '@/host/hooks'

/** The class and the child that a page of the class albums was opened for, to be passed on. */
export function useClass() {
  const { class_id, order_id } = usePage().query
  return { class_id, order_id }
}
