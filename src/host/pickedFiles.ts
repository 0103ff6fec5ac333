import { readBlob } from './files'

// A reload ends the local addresses of the files that the user has picked, but not these copies.
const shelf = 'picked-files'
const nameOf = (address: string) => `${shelf}/${address.split('/').pop()}`

/** Keeps copies of picked files, in place of the last ones. Without HTTPS a browser keeps none. */
export async function keepFiles(addresses: string[]) {
  try {
    await caches.delete(shelf)
    const copies = await caches.open(shelf)
    for (const address of addresses)
      await copies.put(nameOf(address), new Response(await readBlob(address)))
  } catch {}
}

export const dropFiles = () => keepFiles([])

/** The address itself while it can be read, or else that of its copy. */
export async function readableAddress(address: string) {
  try {
    await fetch(address)
    return address
  } catch {
    return copyOf(address).catch(() => address)
  }
}

async function copyOf(address: string) {
  const copy = await caches.match(nameOf(address))
  return copy ? URL.createObjectURL(await copy.blob()) : address
}
