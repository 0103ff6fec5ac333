import { reactive } from 'vue'

interface FooterItem {
  name: string
  name_code: string
  size: 'small' | 'big'
}

const footer_nav: FooterItem[] = [
  { name: '首页', name_code: 'home', size: 'small' },
  { name: '健康', name_code: 'health', size: 'big' },
  { name: '发布', name_code: 'publish', size: 'big' },
  { name: '消息', name_code: 'message', size: 'small' },
  { name: '我的', name_code: 'my', size: 'small' },
]

export const store = reactive({
  /** "1" lays the loading overlay over the app, "0" takes it away. */
  loading: '0',
  footer_store: { footer_nav, now_page_index: 0 },
})

export function switch_loading(value: string) {
  if (value === 'change') store.loading = store.loading === '0' ? '1' : '0'
  else store.loading = value
}

export function change_page(index: number) {
  store.footer_store.now_page_index = index
}

/** Switches the loading overlay on ("1") or off ("0"), or without a value to the other state. */
export function $loading(value = '') {
  if (!value) switch_loading('change')
  else if (value === '1' || value === '0') switch_loading(value)
  else console.debug('输入的参数 有误，应为 0/1')
}
