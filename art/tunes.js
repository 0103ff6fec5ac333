/**
 * The app's own little tunes: `node art/tunes.js` plays them into public/static/media/, and the
 * quiz's sounds into public/static/questionMusic/.
 * A note is "name octave / beats": "c5/2" lasts two beats, "c5" one. Every bar has its chord.
 */
import { spawnSync } from 'node:child_process'
import { fileURLToPath } from 'node:url'

/**
 * `strike` writes at this rate and `save` names it to ffmpeg. The delays in `withRoom` are counted
 * in samples, so they would change length with it.
 */
const sampleRate = 44100

// A voice is a list of partials: pitch ratio, loudness, seconds until it has faded to a third.
const musicBox = [
  [1, 1, 1.1],
  [2, 0.12, 0.7],
  [3, 0.16, 0.35],
  [5.4, 0.05, 0.12],
]
const harp = [
  [1, 1, 0.8],
  [2, 0.35, 0.5],
  [3, 0.16, 0.3],
  [4, 0.07, 0.2],
  [5, 0.03, 0.15],
]
const marimba = [
  [1, 1, 0.45],
  [3.93, 0.16, 0.09],
  [9.2, 0.04, 0.03],
]
const accompaniment = [
  [1, 1, 1.2],
  [2, 0.2, 0.6],
]

/**
 * `beat` is in seconds. Chords and melody keep time separately, so a melody's beats must add up to
 * its bars times `beatsInBar`: the lullaby has 16 bars of 3, so 48 beats.
 */
const tunes = {
  lullaby: {
    voice: musicBox,
    beat: 0.62,
    beatsInBar: 3,
    chords: 'F Dm Bb C  F Dm Gm C  F Dm Bb F  Bb F C F',
    melody: `c5/2 a4  d5 c5 a4  bb4/2 g4  g4/3    a4/2 f4  f4 g4 a4  bb4/2 a4  g4/3
             c5/2 a4  d5 c5 a4  d5/2 bb4  c5/3    d5 c5 bb4  a4/2 f4  g4 a4 g4  f4/3`,
  },
  story: {
    voice: harp,
    beat: 0.52,
    beatsInBar: 4,
    chords: 'G Em C D  G Em C D  G C D G',
    melody: `d5 b4 g4 b4  g4/2 b4/2  e5 c5 g4 c5  d5/4    b4 d5 g5 d5  e5/2 b4/2  c5 e5 d5 c5  a4/4
             b4 d5 b4 g4  c5/2 e5/2  d5 c5 b4 a4  g4/4`,
  },
  lesson: {
    voice: marimba,
    beat: 0.44,
    beatsInBar: 4,
    chords: 'C Am F G  C Am F G  C F G C',
    melody: `e5 g5 e5 c5  a4/2 c5/2  a4 c5 f5 c5  d5/4
             e5/0.5 f5/0.5 g5 e5/2  c5/0.5 d5/0.5 e5 c5/2  f5 e5 d5 c5  b4/2 d5/2
             e5 g5 e5 c5  f5/2 a5/2  g5 f5 e5 d5  c5/4`,
  },
}

// The pitches of each, struck one after the other, and its length in seconds. The tick loops.
const quizSounds = {
  '59.226djs.mp3': { pitches: [86], fade: 0.015, seconds: 1 },
  '1djs_end.mp3': { pitches: [88, 88, 93], fade: 0.08, seconds: 0.9 },
  'right.mp3': { pitches: [79, 84], fade: 0.08, seconds: 0.6 },
  'error.wav': { pitches: [63, 58], fade: 0.08, seconds: 0.6 },
}

const semitones = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 }

// The work starts here, so the constants that the functions use must stand above this line.
for (const [name, tune] of Object.entries(tunes)) save(`media/${name}.mp3`, withRoom(play(tune)))
// A baby may be asleep next to the phone.
for (const [name, sound] of Object.entries(quizSounds))
  save(`questionMusic/${name}`, chime(sound), 0.2)
save('media/lottery.mp3', runningLight(), 0.2)

/** A note for each step of the lottery's light, on its longest way. The result cuts it off. */
function runningLight() {
  const pitches = [72, 76, 79, 84, 79, 81, 79, 76]
  const sound = new Float32Array(9 * sampleRate)
  let time = 0
  for (let step = 1; step <= 41; step++) {
    // The gap is 0.1 s up to step 26, then grows by 0.03 s a step, to 0.55 s at step 41. That last
    // note falls at 7.7 s, inside the 9 s of sound.
    time += 0.1 + 0.03 * Math.max(0, step - 26)
    strike(sound, marimba, pitches[step % pitches.length], time, 1)
  }
  return sound
}

function chime({ pitches, fade, seconds }) {
  const sound = new Float32Array(seconds * sampleRate)
  const voice = [
    [1, 1, fade],
    [2, 0.3, fade / 2],
  ]
  pitches.forEach((pitch, position) => strike(sound, voice, pitch, position * 0.14, 1))
  return sound
}

function play({ voice, beat, beatsInBar, chords, melody }) {
  const bars = chords.split(/\s+/)
  // The extra 3 seconds let the last notes ring out.
  const sound = new Float32Array((bars.length * beatsInBar * beat + 3) * sampleRate)
  bars.forEach((chord, bar) => {
    const [root, third, fifth] = triad(chord)
    // One note a beat. A G chord in four is 55, 62, 71, 62, its third raised an octave.
    const pattern = beatsInBar === 3 ? [root, third, fifth] : [root, fifth, third + 12, fifth]
    pattern.forEach((pitch, position) =>
      strike(sound, accompaniment, pitch, (bar * beatsInBar + position) * beat, 0.22),
    )
  })
  let time = 0
  for (const note of melody.trim().split(/\s+/)) {
    // `bb4/2` gives b, a flat, 4 and 2; `b4` has no flat and lasts one beat. A note in another
    // form matches nothing, and taking the result apart throws.
    const [, letter, flat, octave, beats = 1] = note.match(/^([a-g])(b?)(\d)(?:\/([\d.]+))?$/)
    // Multiplying turns the octave's text into a number. `bb4` is 12 + 48 + 11 - 1 = 70, and `a4`
    // is 69, which `strike` tunes to 440 Hz.
    const pitch = 12 + 12 * octave + semitones[letter] - flat.length
    strike(sound, voice, pitch, time, 0.5)
    time += beats * beat
  }
  return sound
}

function triad(chord) {
  const [, letter, flat, minor] = chord.match(/^([A-G])(b?)(m?)$/)
  // `Dm` becomes 50, 53, 57 and `Bb` becomes 58, 62, 65.
  const root = 48 + semitones[letter.toLowerCase()] - flat.length
  return [root, root + (minor ? 3 : 4), root + 7]
}

function strike(sound, voice, pitch, time, loudness) {
  const frequency = 440 * 2 ** ((pitch - 69) / 12)
  const start = Math.round(time * sampleRate)
  for (const [ratio, gain, fade] of voice) {
    // After seven fades a partial is down to about a thousandth, so it can stop there. The end of
    // the buffer may cut it off sooner.
    const end = Math.min(sound.length, start + Math.round(fade * 7 * sampleRate))
    for (let i = start; i < end; i++) {
      const seconds = (i - start) / sampleRate
      // Rises from silence over 4 ms, since a sudden start would click.
      const attack = Math.min(1, seconds / 0.004)
      sound[i] +=
        loudness *
        gain *
        attack *
        Math.exp(-seconds / fade) *
        Math.sin(2 * Math.PI * frequency * ratio * seconds)
    }
  }
}

/** Adds the soft echo of a nursery. */
function withRoom(dry) {
  const wet = new Float32Array(dry.length)
  // Four echoes side by side, 32 to 37 ms long. Their lengths differ so that the repeats don't
  // pile up at the same moments.
  for (const delay of [1557, 1617, 1491, 1422]) {
    const comb = new Float32Array(dry.length)
    for (let i = delay; i < dry.length; i++) {
      // The two weights add up to 1, so each repeat returns at 0.78 of the last at most and the
      // echo dies away. Averaging neighbouring samples dulls the high tones a little more each
      // time round.
      comb[i] = dry[i - delay] + 0.78 * (0.6 * comb[i - delay] + 0.4 * comb[i - delay + 1])
      wet[i] += comb[i] / 4
    }
  }
  return dry.map((value, i) => value + 0.16 * wet[i])
}

function save(name, sound, loudness = 0.7) {
  const peak = sound.reduce((highest, value) => Math.max(highest, Math.abs(value)), 0)
  // Scales the highest peak to `loudness`, so what is given to `strike` only sets the notes
  // against each other.
  const level = sound.map((value) => (loudness * value) / peak)
  const file = fileURLToPath(new URL(`../public/static/${name}`, import.meta.url))
  // Raw samples have no header, so ffmpeg must be told their format, rate and single channel.
  const input = ['-f', 'f32le', '-ar', sampleRate, '-ac', 1, '-i', '-']
  const output = ['-b:a', '64k', '-map_metadata', -1, file]
  const { status } = spawnSync('ffmpeg', ['-y', '-loglevel', 'error', ...input, ...output], {
    input: new Uint8Array(level.buffer),
    stdio: ['pipe', 'inherit', 'inherit'],
  })
  // The status is null if ffmpeg could not even be started, which counts as a failure too.
  if (status !== 0) throw new Error(`ffmpeg could not write ${file}`)
}
