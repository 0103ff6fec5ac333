/**
 * Draws the pictures whose names are fixed: `node scripts/draw.js [part of a name]`.
 * art/images/baby.png.svg becomes public/static/images/baby.png, and so on; an animated source
 * becomes a GIF or a film, played once from its `data-seconds`.
 */
import { spawnSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join, resolve } from 'node:path'
import { fileURLToPath, pathToFileURL } from 'node:url'
import { chromium } from 'playwright'
import { globSync } from 'tinyglobby'
import { findBrowser } from './browser.js'

const art = fileURLToPath(new URL('../art', import.meta.url))
const target = fileURLToPath(new URL('../public/static', import.meta.url))

/**
 * An empty text is part of every name, so without an argument all the pictures are drawn.
 */
const wanted = process.argv[2] ?? ''
const sources = globSync('**/*.{png,jpg,gif,mp4}.svg', { cwd: art }).filter((source) =>
  source.includes(wanted),
)

const browser = await chromium.launch({ executablePath: findBrowser() })
const page = await browser.newPage()
for (const source of sources) {
  const file = resolve(target, source.replace(/\.svg$/, ''))
  mkdirSync(dirname(file), { recursive: true })
  await open(resolve(art, source))
  if (/\.(gif|mp4)$/.test(file)) await film(file)
  else await photograph(file)
  console.log(file)
}
await browser.close()

async function open(source) {
  await page.goto(pathToFileURL(source).href)
  // The source is opened as a document of its own, so its root is the `svg` element. The viewport
  // takes that element's size in pixels, so that a screenshot holds just the picture.
  const size = await page.evaluate(() => {
    const { width, height } = document.documentElement
    return { width: width.baseVal.value, height: height.baseVal.value }
  })
  await page.setViewportSize(size)
}

async function photograph(path) {
  // JPEG has no transparency. A PNG keeps its own, as long as the browser's white background is
  // left out.
  if (path.endsWith('.jpg')) await page.screenshot({ path, quality: 86 })
  else await page.screenshot({ path, omitBackground: true })
}

async function film(file) {
  const isGif = file.endsWith('.gif')
  const rate = isGif ? 10 : 15
  const seconds = await page.evaluate(() => Number(document.documentElement.dataset.seconds))
  const frames = mkdtempSync(join(tmpdir(), 'draw-'))
  // Two seconds of a GIF make 20 frames, at 0 to 1.9 s.
  for (let frame = 0; frame < seconds * rate; frame++) {
    // With the animations paused and the clock set by hand, each frame shows its exact moment,
    // however long a screenshot takes.
    await page.evaluate((time) => {
      document.documentElement.pauseAnimations()
      document.documentElement.setCurrentTime(time)
    }, frame / rate)
    // The padding must match the `%04d` by which ffmpeg finds the frames.
    await photograph(join(frames, `${String(frame).padStart(4, '0')}.png`))
  }
  // The GIF's frames are used twice: first to choose one palette of 16 colours for them all, then
  // to be drawn with it.
  const encoding = isGif
    ? ['-filter_complex', 'split[a][b];[a]palettegen=max_colors=16[p];[b][p]paletteuse=dither=none']
    : ['-c:v', 'libx264', '-profile:v', 'baseline', '-pix_fmt', 'yuv420p', '-crf', 24]
  const input = ['-framerate', rate, '-i', join(frames, '%04d.png')]
  const options = [
    '-y',
    '-loglevel',
    'error',
    ...input,
    ...encoding,
    '-movflags',
    '+faststart',
    file,
  ]
  const { status } = spawnSync('ffmpeg', options, { stdio: 'inherit' })
  // Comes before the check, so that the frames go even when ffmpeg reports a failure.
  rmSync(frames, { recursive: true })
  if (status) throw new Error(`ffmpeg could not write ${file}`)
}
