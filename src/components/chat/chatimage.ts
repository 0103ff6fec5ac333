import { uploadFile } from '@/api/upload'
import { showToast, withLoading } from '@/host/feedback'
import { chooseMedium } from '@/host/pictures'
import { storage } from '@/host/storage'
import { publishChatEvent, type ChatMedium } from './chatEventBus'

/** Lets the user pick a picture or a video, uploads it and hands it to the chat. */
export async function sendImage() {
  const medium = await chooseMedium()
  if (!medium) return
  const stored = await withLoading(uploadFile(medium.address), '发送中')
  if (!stored) return showToast('没有发送成功，请重试')
  storage.set('imgList', [{ type: medium.type, url: stored.url }] satisfies ChatMedium[])
  publishChatEvent('clickRequest')
}
