/** A text as it may stand in HTML or SVG, between tags or in a quoted attribute. */
export const escaped = (text = '') => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`)

export const htmlType = 'text/html; charset=utf-8'

const sharedStyle = `
  body { color: #2b3440; font: 14px/1.6 system-ui, 'PingFang SC', 'Noto Sans CJK SC', sans-serif }
  small, .note { color: #646e7a }`

/** One of the small web pages that the services show themselves. `body` is HTML. */
export function htmlPage(title: string, style: string, body: string) {
  return `<!doctype html>
    <html lang="zh-CN">
      <meta name="viewport" content="width=device-width, initial-scale=1">
      <title>${escaped(title)}</title>
      <style>${sharedStyle}${style}</style>
      <body>${body}</body>
    </html>`
}
