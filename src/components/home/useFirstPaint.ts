import { onMounted, ref } from 'vue'

/** Turns true once the page has been painted: what lies below its first screenful can wait for that. */
export function useFirstPaint() {
  const isPainted = ref(false)
  onMounted(() => requestAnimationFrame(() => setTimeout(() => (isPainted.value = true))))
  return isPainted
}
