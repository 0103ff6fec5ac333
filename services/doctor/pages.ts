/*
 * Renders the web pages of a consultation and takes the questions asked there. The number in the
 * address finds the consultation; talk then draws the doctor, the messages so far and a foot,
 * which is the question form, a note that the service has ended, or the ratings. Messages come
 * from the same store as the chat's, so what is said in one shows in the other. Each page goes out
 * through page, which adds the script that submits the form.
 */
import type { Call, Fields } from '../call.ts'
import { timeText } from '../dates.ts'
import { newToken } from '../ids.ts'
import { escaped, htmlPage, htmlType } from '../markup.ts'
import type { Operations } from '../rest/operations.ts'
import { userById } from '../rest/users.ts'
import type { World } from '../world.ts'
import { holds, type Consultation, type Message } from './care.ts'
import { messagesOf, say } from './conversation.ts'
import { hospital, photoOf } from './doctors.ts'

/** The web pages that the app shows in frames. */
export const pages: Operations = {
  '/room'(fields, world, call) {
    const consultation = consultationOf(fields, world)
    if (!consultation) return notFound()
    // This comes before the look at the method, so a question posted after the last day gets the
    // note and isn't kept. The last day itself still counts.
    if (!holds(userById(consultation.uid, world), consultation.doctor, world))
      return talk(consultation, '<p class="note">服务已到期，续费后可以继续咨询</p>', world, call)
    if (call.method !== 'POST') return talk(consultation, questionForm, world, call)
    const content = fields.text?.trim()
    if (content) say(consultation, { type: 'text', content }, world)
    // Blank questions end here too, without being kept. The script reloads the page after posting,
    // so the doctor's answer arrives with that GET and this reply needs no body.
    return new Response(null, { status: 204 })
  },
  '/record'(fields, world, call) {
    const consultation = consultationOf(fields, world)
    if (!consultation) return notFound()
    const { ratings = [], time } = consultation
    const notes = [
      `问诊时间 ${timeText(time)}`,
      ...ratings.map(
        ({ quality, attitude, text }) =>
          `我的评价：质量 ${quality} 星，态度 ${attitude} 星。${text}`,
      ),
    ]
    // Ratings hold the parent's own words, and talk puts its foot into the page as HTML, so they
    // have to be escaped here.
    const foot = notes.map((note) => `<p class="note">${escaped(note)}</p>`).join('')
    return talk(consultation, foot, world, call)
  },
  '/support': () =>
    notice('Pomelune 在线客服', '客服暂时不在线。有问题可以在「我的」里通过意见反馈告诉我们。'),
}

export function pageAddress(name: 'room' | 'record', { base }: Call, { number }: Consultation) {
  return `${base}/doctor/index.php/${name}?number=${number}`
}

function consultationOf({ number }: Fields, { care }: World) {
  return care.consultations.find((consultation) => consultation.number === number)
}

/**
 * The script tells the button and the alert line apart by their order in the document, so the
 * button has to come first. On pages without this form it binds to nothing.
 */
const questionForm = `
  <form>
    <input name="text" aria-label="想问医生什么" placeholder="想问医生什么" maxlength="200"
      autocomplete="off" enterkeyhint="send" required>
    <button>发送</button>
  </form>
  <p class="note" role="alert"></p>`

/** A form that sent itself would cost one more press of the phone's back key for each question. */
const script = `
  document.forms[0]?.addEventListener('submit', async (event) => {
    event.preventDefault()
    const [button, note] = document.querySelectorAll('button, [role=alert]')
    const body = new URLSearchParams(new FormData(event.target))
    button.disabled = true
    try {
      await fetch(location.href, { method: 'POST', mode: 'no-cors', body })
      location.reload()
    } catch {
      note.textContent = '没有发送成功，请重试'
      button.disabled = false
    }
  })`

/**
 * Messages are looked up by user and doctor, not by number, so two consultations with the same
 * doctor show the same talk.
 */
function talk(consultation: Consultation, foot: string, world: World, call: Call) {
  const { doctor } = consultation
  const greeting = `您好，我是${doctor.name}。有什么想问的，慢慢说。`
  return page(`
    <header>
      <img src="${escaped(photoOf(doctor, call))}" alt="">
      <div><h1>${doctor.name} ${doctor.position}</h1><small>${hospital} · 模拟问诊，回复不是医疗建议</small></div>
    </header>
    <main><ul><li>${greeting}</li>${messagesOf(consultation, world).map(bubble).join('')}</ul></main>
    <footer>${foot}</footer>`)
}

function bubble({ fromParent, type, content, cover = '' }: Message) {
  // The content of an image is its address. Other types that aren't text show their cover instead.
  const source = type === 'image' ? content : cover
  const shown = type === 'text' ? escaped(content) : `<img src="${escaped(source)}" alt="图片">`
  return `<li${fromParent ? ' class="own"' : ''}>${shown}</li>`
}

const notFound = () => notice('没有找到这次问诊', '请返回后重新打开。')

/**
 * Heading and text go in as HTML without escaping, so they have to be fixed texts, as the callers
 * here pass.
 */
function notice(heading: string, text: string) {
  return page(`<section><h1>${heading}</h1><p class="note">${text}</p></section>`)
}

/**
 * The reversed column in main makes a long talk open at its newest message, while the list's
 * automatic bottom margin keeps a short one at the top.
 */
const style = `
  * { box-sizing: border-box; margin: 0 }
  body { display: flex; flex-direction: column; height: 100vh; background: #f8f8f8;
    overflow-wrap: anywhere }
  header, footer { padding: 10px 12px; background: #fff }
  header, form { display: flex; gap: 10px; align-items: center }
  header img { width: 44px; height: 44px; border-radius: 50% }
  h1 { font-size: 16px }
  section { display: grid; gap: 8px; margin: 30vh 40px 0; text-align: center }
  main { display: flex; flex: 1; flex-direction: column-reverse; overflow: auto }
  ul { display: grid; gap: 12px; margin-bottom: auto; padding: 16px 12px; list-style: none }
  li { justify-self: start; max-width: 80%; padding: 10px 12px; background: #fff; border-radius: 12px }
  li img { display: block; height: 120px; max-width: 100%; object-fit: contain }
  .own { justify-self: end; color: #fff; background: #0a7d59 }
  input, button { height: 44px; padding: 0 18px; font: inherit; border: 0; border-radius: 22px }
  input { flex: 1; min-width: 0; font-size: 16px; background: #f8f8f8; outline-color: #0a7d59 }
  button { color: #fff; background: #0a7d59 }`

function page(body: string) {
  // The header and the script tag must carry the same nonce, or the browser refuses to run the
  // script. It is made anew for each response.
  const nonce = newToken()
  const html = htmlPage(hospital, style, `${body}<script nonce="${nonce}">${script}</script>`)
  return new Response(html, {
    headers: {
      'content-type': htmlType,
      'content-security-policy': `script-src 'nonce-${nonce}'`,
    },
  })
}
