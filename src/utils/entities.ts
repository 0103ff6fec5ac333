/** A plain text with its "&amp;" and "&nbsp;" read. What looks like a tag stays as it is written. */
export function decodeEntities(text?: string | null) {
  return String(text ?? '').replace(
    /&#?\w+;/g,
    (entity) => new DOMParser().parseFromString(`<p>${entity}`, 'text/html').body.textContent!,
  )
}
