import { page, userEvent } from 'vitest/browser'
import { globalData } from '@/app-global'
import { stopAudio } from '@/utils/ksvjs/audio'
import { createServices } from '../services/index.ts'
import { mother, openApp } from './app'
import { silence } from './files'

const media = URL.createObjectURL(silence(100))

/** Opens the app with a silent player. Every lesson plays 100 seconds, and has these fields. */
export async function openLessons(
  target: string,
  { lesson = {}, stored = mother, replies = {} } = {},
) {
  stopAudio()
  globalData.curInfoMusicid = ''
  // A browser plays nothing before the user has touched the page.
  await userEvent.click(page.elementLocator(document.documentElement))

  const services = createServices()
  async function applet_knowpay_knowledge_detail(fields: Record<string, string>) {
    const address = `${location.origin}/local/shop/applet.php?${new URLSearchParams(fields)}`
    const reply = await (await services.fetch(new Request(address))).json()
    return { ...reply, data: reply.data && { ...reply.data, url: media, ...lesson } }
  }
  const app = openApp(target, {
    stored,
    services,
    replies: { applet_knowpay_knowledge_detail, ...replies },
  })
  const reports = () =>
    app.sent('applet_knowpay_record_time').map(({ kid, time, end }) => [kid, end ? 'end' : time])
  return { ...app, reports }
}
