import createPurifier from 'dompurify'

const purifier = createPurifier(window)

purifier.addHook('afterSanitizeAttributes', (element) => {
  if (element.nodeName === 'IMG') element.setAttribute('loading', 'lazy')
})

/** Leaves text, pictures and links of a service's HTML; nothing in it can run or restyle the app. */
export function cleanHtml(html: string) {
  return purifier.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea'],
    FORBID_ATTR: ['class', 'id'],
  })
}
