import { onBeforeUnmount } from 'vue'

/** An uploaded picture or video. It waits under `imgList` in the storage until the chat has sent it. */
export interface ChatMedium {
  type: string
  url: string
}

type ChatEvent = 'clickRequest'

const chatEventBus = new EventTarget()

export function publishChatEvent(name: ChatEvent, text?: string) {
  chatEventBus.dispatchEvent(new CustomEvent(name, { detail: text }))
}

/** Listens as long as the component lives. */
export function onChatEvent(name: ChatEvent, listener: (text?: string) => unknown) {
  const hear = (event: Event) => listener((event as CustomEvent).detail ?? undefined)
  chatEventBus.addEventListener(name, hear)
  onBeforeUnmount(() => chatEventBus.removeEventListener(name, hear))
}
