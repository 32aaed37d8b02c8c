#!/usr/bin/env python3
"""Makes every sound of the game: `tools/sounds.py` for all, or with the names of some.

Each is a list of notes, written as data below. Needs oggenc (package vorbis-tools).
"""
import array, functools, math, pathlib, random, subprocess, sys, wave

RATE = 32000
SEMITONES = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}


def hertz(note):  # "C#5"
    semitone = SEMITONES[note[0]] + note.count("#") - note.count("b") + 12 * int(note[-1])
    return 440 * 2 ** ((semitone - 57) / 12)


# --- Instruments: each gives the samples of one note.

def partials(note, seconds, parts, attack):
    """Sines (multiple, loudness, seconds until they have faded), all struck at once."""
    out = [0.0] * int(seconds * RATE)
    for multiple, loudness, fade in parts:
        step = 2 * math.pi * hertz(note) * multiple / RATE
        decay = math.exp(-5 / (fade * RATE))
        for i in range(min(len(out), int(fade * RATE * 1.4))):
            out[i] += loudness * math.sin(step * i)
            loudness *= decay
    return shape(out, attack, 0.03)


def shape(out, attack, release):
    rise, fall = max(1, int(attack * RATE)), max(1, int(release * RATE))
    for i in range(min(rise, len(out))):
        out[i] *= 0.5 - 0.5 * math.cos(math.pi * i / rise)
    for i in range(min(fall, len(out))):
        out[-1 - i] *= 0.5 - 0.5 * math.cos(math.pi * i / fall)
    return out


@functools.cache
def bell(note, seconds):
    return partials(note, max(seconds, 1.6), [(1, 0.8, 1.6), (2, 0.16, 0.9), (3, 0.07, 0.5), (5.4, 0.05, 0.12)], 0.004)


@functools.cache
def tap(note, seconds):  # a soft wooden knock
    return partials(note, max(seconds, 0.2), [(1, 0.9, 0.13), (2.8, 0.15, 0.05)], 0.002)


@functools.cache
def bass(note, seconds):
    return partials(note, seconds, [(1, 0.9, 2.2), (2, 0.3, 1.1), (3, 0.08, 0.4)], 0.012)


@functools.cache
def pad(note, seconds):
    seconds += 0.7  # it reaches into the next chord
    slow = [(m, v, 60) for m, v in [(1, 0.3), (1.0035, 0.3), (0.9968, 0.2), (2.001, 0.1), (3, 0.03)]]
    return shape(partials(note, seconds, slow, 0.01), 0.7, 0.7)


@functools.cache
def pluck(note, seconds):  # a soft string
    chance, size = random.Random(note), math.ceil(RATE / hertz(note))
    ring = [chance.uniform(-1, 1) for _ in range(size)]
    for _ in range(4):
        ring = [(ring[i] + ring[i - 1]) / 2 for i in range(size)]
    ring = [sample - sum(ring) / size for sample in ring]
    string = []
    for i in range(int(max(seconds, 1.2) * RATE)):
        at = i % size
        string.append(ring[at] * 1.6)
        ring[at] = 0.996 * (ring[at] + ring[(at + 1) % size]) / 2
    step = (size - 0.5) * hertz(note) / RATE  # a string of whole samples is out of tune
    out = []
    for i in range(int((len(string) - 1) / max(step, 1))):
        at, rest = divmod(i * step, 1)
        out.append(string[int(at)] * (1 - rest) + string[int(at) + 1] * rest)
    return shape(out, 0.002, 0.2)


@functools.cache
def kick(_, seconds):
    out, phase = [], 0.0
    for i in range(int(0.22 * RATE)):
        phase += 2 * math.pi * (46 + 70 * math.exp(-i / (0.02 * RATE))) / RATE
        out.append(math.sin(phase) * math.exp(-i / (0.07 * RATE)))
    return shape(out, 0.002, 0.03)


@functools.cache
def air(note, seconds):  # a breath of noise around a pitch; it rises and falls
    chance, low, band, out = random.Random(7), 0.0, 0.0, []
    size = int(seconds * RATE)
    for i in range(size):
        cut = 2 * math.sin(math.pi * min(hertz(note) * (0.6 + i / size), RATE / 7) / RATE)
        low += cut * band
        band += cut * (chance.uniform(-1, 1) - low - 0.7 * band)
        out.append(band * 0.5 * math.sin(math.pi * i / size) ** 2)
    return out


def glide(notes, seconds):  # "C5>G5": a round tone that slides
    start, end = map(hertz, notes.split(">"))
    out, phase, size = [], 0.0, int(seconds * RATE)
    for i in range(size):
        phase += 2 * math.pi * start * (end / start) ** (i / size) / RATE
        out.append((math.sin(phase) + 0.12 * math.sin(2 * phase)) * 0.7 * math.exp(-2.5 * i / size))
    return shape(out, 0.008, seconds / 3)


# --- Mixing.

def mix(notes, seconds, loops):
    """notes: (instrument, start, note, seconds, loudness, side from -1 to 1). What rings past the end of a loop
    goes on at its beginning."""
    size = int(seconds * RATE)
    sides = [array.array("d", bytes(8 * size)) for _ in range(2)]
    for instrument, start, note, length, loudness, side in notes:
        sound, at = instrument(note, length), int(start * RATE)
        for out, gain in zip(sides, (loudness * (1 - side) / 2, loudness * (1 + side) / 2)):
            for i, sample in enumerate(sound, at):
                if i < size:
                    out[i] += gain * sample
                elif loops:
                    out[i % size] += gain * sample
                else:
                    break
    return [room(side, loops, delays) for side, delays in zip(sides, [(1423, 1687, 1931), (1483, 1613, 1999)])]


def room(dry, loops, delays):  # a little reverberation
    wet = array.array("d", dry)
    for delay in delays:
        ring, low, at = [0.0] * delay, 0.0, 0
        for turn in range(2 if loops else 1):  # the first round fills the room
            for i, sample in enumerate(dry):
                low += 0.45 * (ring[at] - low)
                ring[at] = sample + 0.72 * low
                if turn == loops:
                    wet[i] += 0.11 * low
                at = (at + 1) % delay
    return wet


def save(path, sides, peak, quality):
    loudest = max(max(map(abs, side)) for side in sides)
    scale = 32767 * peak / loudest
    frames = array.array("h", (int(side[i] * scale) for i in range(len(sides[0])) for side in sides))
    file = pathlib.Path(__file__).resolve().parents[1] / "assets/Sound" / f"{path}.wav"
    file.parent.mkdir(exist_ok=True)
    with wave.open(str(file), "wb") as out:
        out.setparams((len(sides), 2, RATE, 0, "NONE", ""))
        out.writeframes(frames.tobytes())
    subprocess.run(["oggenc", "-Q", "--serial", "1", "-q", str(quality),
                    "-c", "COMMENT=Generated by tools/sounds.py", str(file)], check=True)
    file.unlink()


# --- Music: chords by bar, and a melody of eight steps a bar ("." rests).

CHORDS = {"C": "C3 E4 G4 C4", "Am": "A2 E4 A4 C4", "F": "F2 C4 F4 A4", "G": "G2 D4 G4 B4", "Em": "E2 B3 E4 G4",
          "Dm": "D3 D4 F4 A4", "Bb": "Bb2 D4 F4 Bb3", "Gm": "G2 D4 G4 Bb3", "E": "E2 B3 E4 G#4"}

LOBBY = """
C  E5 . G5 . A5 . G5 E5 | Am C5 . E5 . D5 . C5 .  | F  A4 . C5 . F5 . E5 .  | G  D5 . . . B4 . D5 .
C  E5 . G5 . A5 . C6 .  | Em B5 . G5 . E5 . G5 .  | F  A5 . F5 . C5 . F5 .  | G  G5 . . . D5 . . .
F  A5 . C6 . A5 . F5 .  | G  B5 . D6 . B5 . G5 .  | Em G5 . B5 . G5 . E5 .  | Am A5 . . . E5 . . .
F  F5 . A5 . C6 . A5 .  | G  G5 . B5 . D6 . B5 .  | C  C6 . . . G5 . E5 .   | G  D5 . . . . . B4 ."""
INTRO = """
F  . . C5 . F5 . A5 .   | Am G5 . . . E5 . . .    | Dm . . D5 . F5 . A5 .   | C  G5 . . . . . . .
Bb . . D5 . F5 . Bb5 .  | F  A5 . . . F5 . . .    | Gm . . Bb4 . D5 . G5 .  | C  E5 . . . . . . ."""
BATTLE = """
Am A4 . C5 E5 . E5 D5 C5 | F  C5 . A4 . F4 . A4 .  | C  G4 . C5 E5 . G5 E5 C5 | G  D5 . B4 . G4 . B4 .
Am A4 . C5 E5 . A5 G5 E5 | F  F5 . E5 . C5 . A4 .  | G  B4 . D5 G5 . F5 D5 B4 | Am C5 . . . A4 . . .
F  A5 . . F5 . . C5 .    | G  B5 . . G5 . . D5 .   | C  C6 . B5 G5 . E5 . G5  | Am A5 . . . E5 . . .
F  F5 . . A5 . . F5 .    | G  G5 . . B5 . . G5 .   | E  G#5 . B5 . G#5 . E5 . | E  E5 . . . . . B4 ."""
DUEL = """
Dm D5 . D5 F5 . D5 A5 .  | Bb Bb5 . A5 F5 . D5 . F5 | C  G5 . G5 E5 . C5 G5 .  | Am A5 . E5 . C5 . E5 .
Dm D5 . D5 F5 . A5 D6 .  | Bb D6 . C6 Bb5 . F5 . D5 | Gm G5 . Bb5 . D6 . Bb5 G5 | Am A5 . . E5 . . A4 .
Bb F5 . . D5 F5 . Bb5 .  | C  G5 . . E5 G5 . C6 .   | Dm D6 . A5 F5 . D5 F5 A5 | F  C6 . . A5 . . F5 .
Gm Bb5 . A5 G5 . D5 . G5 | Bb F5 . Bb5 . D6 . Bb5 . | C  C6 . G5 E5 . G5 E5 C5 | Am E5 . . . A4 . C5 ."""
RESULT = """
F  . . A5 . G5 . F5 .   | C  E5 . . . G5 . . .    | Dm . . F5 . E5 . D5 .   | G  D5 . . . B4 . . .
F  . . A5 . C6 . A5 .   | C  G5 . . . E5 . . .    | G  . . D5 . F5 . D5 .   | C  C5 . . . . . . ."""


def song(text, beats, lead, busy):
    eighth = 30 / beats
    bars = [bar.split() for bar in text.strip().replace("\n", "|").split("|")]
    notes = []
    for number, (name, *melody) in enumerate(bars):
        start = number * 8 * eighth
        low, *upper = CHORDS[name].split()
        for i, note in enumerate(upper):
            notes.append((pad, start, note, 8 * eighth, 0.13, i * 0.5 - 0.5))
        for step, note in enumerate(melody):
            at = start + step * eighth
            if note != ".":
                notes.append((lead, at, note, 4 * eighth, 0.30 if step % 4 == 0 else 0.25, 0.15))
            if busy:
                notes.append((air, at, "C8", 0.06, 0.05 if step % 2 else 0.025, -0.3))
            if busy and step % 4 == 0:
                notes.append((kick, at, "", 0, 0.34, 0))
            if step in ((0, 3, 4, 6) if busy else (0, 4)):
                notes.append((bass, at, low, 2 * eighth if busy else 4 * eighth, 0.3, 0))
            if busy or step % 2 == 1:
                notes.append((pluck, at, upper[(0, 2, 1, 2)[step // 2]], 3 * eighth, 0.13, -0.45))
    return notes, len(bars) * 8 * eighth


MUSIC = {"intro": (INTRO, 74, bell, False), "lobby": (LOBBY, 96, bell, False), "battle": (BATTLE, 124, pluck, True),
         "duel": (DUEL, 138, pluck, True), "battle_result_bgm": (RESULT, 84, bell, False)}


# --- Effects: an instrument, the notes (with the seconds between them) and their loudness.

def run(instrument, notes, gap, loudness=0.5, start=0.0, length=0.3):
    return [(instrument, start + i * gap, note, length, loudness, 0) for i, note in enumerate(notes.split())]


# Small loudspeakers play little below 200 Hz, so a blow is heard by what lies above its kick.
THUD = run(kick, "C2", 0, 0.3) + run(glide, "C5>E3", 0, 0.6, length=0.12) + run(tap, "G4", 0, 0.5)
BOOM = run(kick, "C2 C2", 0.08, 0.3) + run(glide, "E5>C3 C5>G2", 0.08, 0.5, length=0.35) + run(air, "C5", 0, 1, length=0.5)

EFFECTS = {
    "button": run(tap, "E5", 0) + run(tap, "B5", 0, 0.25, 0.02),
    "pop_up": run(glide, "E4>B4", 0, length=0.13) + run(bell, "E5", 0, 0.2, 0.07),
    "pop_up2": run(glide, "G4>D5", 0, length=0.12) + run(bell, "G5 B5", 0.06, 0.2, 0.06),
    "pop_up_slide": run(air, "E6", 0, 0.5, length=0.28) + run(glide, "C4>G4", 0, 0.3, 0.03, 0.2),
    "title_change": run(air, "A5", 0, 0.4, length=0.22) + run(tap, "G4 C5", 0.07, 0.4, 0.05),
    "warning": run(bass, "A3 E3 A3 E3", 0.24, 0.6, length=0.3),
    "crest_equip": run(tap, "G4", 0) + run(bell, "C5 G5", 0.07, 0.4, 0.05),
    "crest_disarm": run(bell, "G5 C5", 0.07, 0.35) + run(tap, "G4", 0, 0.4, 0.15),
    "crest_upgrade": run(tap, "C4 C4", 0.16, 0.8) + run(bell, "E5 G5 C6", 0.08, 0.4, 0.34),
    "upgrade": run(tap, "E4 E4", 0.13, 0.8) + run(bell, "G5 C6 E6", 0.08, 0.4, 0.28),
    "level_up_zibbet": run(bell, "C5 E5 G5 C6", 0.09) + run(bell, "E6", 0, 0.3, 0.4),
    "skill": run(glide, "A4>E5", 0, 0.3, length=0.25) + run(bell, "A5 C6 E6 A6", 0.05, 0.3, 0.08),
    "attack_light": run(glide, "E5>A4", 0, 0.4, length=0.14) + run(bell, "A5 E6", 0.05, 0.2, 0.05),
    "hit_sol": THUD + run(air, "C6", 0, 0.9, length=0.22) + run(tap, "A5 E6", 0.04, 0.25, 0.03),
    "hit_lun": THUD + run(glide, "C5>C6 E5>E6", 0.06, 0.35, length=0.09) + run(air, "G7", 0, 0.3, length=0.2),
    "hit_ter": THUD + run(tap, "G4 D4 A3", 0.035, 0.7) + run(air, "C5", 0, 0.5, length=0.14),
    "hit_un": THUD + run(glide, "A5>D4", 0, 0.4, length=0.16) + run(tap, "Eb6 A6", 0.05, 0.25, 0.04),
    "blast_sol": BOOM + run(air, "G5 C6", 0.15, 0.9, length=0.55),
    "blast_lun": BOOM + run(bell, "E7 B6 G7 D7 A6", 0.045, 0.22) + run(air, "C8", 0, 0.4, length=0.4),
    "blast_ter": BOOM + run(tap, "E4 C4 G4 D4 A3 F4 C4", 0.06, 0.6, 0.05),
    "blast_un": BOOM + run(glide, "E6>E4 Bb5>Bb3", 0.08, 0.35, length=0.45) + run(bell, "Bb5 E6", 0.1, 0.2, 0.1),
    "shot": run(glide, "G4>G5", 0, 0.4, length=0.11) + run(air, "E6", 0, 0.4, length=0.16),
    "charge": run(glide, "C4>C6", 0, 0.3, length=0.75) + run(air, "A5", 0, 0.5, length=0.75)
        + run(bell, "C5 E5 G5 C6 E6", 0.12, 0.18, 0.1),
    "release": run(air, "D6", 0, 1, length=0.35) + run(glide, "C6>C4", 0, 0.3, length=0.3),
    "heal": run(bell, "G5 B5 D6 G6", 0.07, 0.35) + run(air, "G7", 0, 0.15, length=0.5),
    "boon": run(glide, "C4>G4 E4>C5", 0.1, 0.35, length=0.18) + run(bell, "C6 G6", 0.08, 0.3, 0.2),
    "Evolution": run(pad, "C4 G4 E5", 0.5, 0.5, length=1.6) + run(bell, "C5 D5 E5 G5 A5 C6 D6 E6 G6", 0.16, 0.3, 0.3),
    "evolution_inbattle": run(glide, "C4>C5", 0, 0.35, length=0.5) + run(bell, "E5 G5 C6 E6", 0.08, 0.4, 0.4),
    "final_evolution": run(pad, "F3 C4 A4 F4 C5", 0.3, 0.5, length=2) + run(bell, "F5 A5 C6 F6 A6 C7", 0.2, 0.35, 0.5)
        + run(bell, "F5 A5 C6 F6", 0.015, 0.4, 1.9),
    "gacha1": run(tap, "C4 D4 E4 F4 G4 A4 B4 C5 D5 E5", 0.09, 0.6) + run(air, "C6", 0, 0.5, 0.2, 0.9),
    "gacha3": run(air, "C7", 0, 0.5, length=0.4) + run(bell, "C6 G5 E6 C6 G6", 0.06, 0.35, 0.1),
    "gacha_result1": run(bell, "C5 E5 G5", 0.08),
    "gacha_result2": run(bell, "C5 E5 G5 C6", 0.08) + run(bell, "E5 G5", 0.01, 0.35, 0.4),
    "gacha_result3": run(bell, "C5 E5 G5 C6 E6 G6", 0.08) + run(bell, "C5 E5 G5 C6", 0.012, 0.45, 0.6)
        + run(pad, "C4 G4", 0, 0.4, 0.4, 1),
    "game_start": run(pluck, "C4 G4 C5", 0.1, 0.6) + run(bell, "E5 G5 C6", 0.1, 0.4, 0.3),
    "stage_clear": run(bell, "G4 C5 E5 G5", 0.12) + run(bell, "E5 G5 C6", 0.012, 0.5, 0.6)
        + run(pad, "C4 E4 G4", 0, 0.4, 0.5, 1.2),
    "game_over": run(bell, "E5 D5 C5 A4", 0.28, 0.45) + run(pad, "A3 E4", 0, 0.4, 0.5, 1.4),
}

for name, (text, beats, lead, busy) in MUSIC.items():
    if len(sys.argv) == 1 or name in sys.argv:
        save(f"bgm/{name}", mix(*song(text, beats, lead, busy), True), 0.35, 0)
for name, notes in EFFECTS.items():
    if len(sys.argv) == 1 or name in sys.argv:
        end = max(start + len(instrument(note, length)) / RATE for instrument, start, note, length, _, _ in notes)
        side = mix(notes, end + 0.1, False)[0]
        save(f"fx/{name}", [shape(side, 0, 0.1)], 0.4, 1)  # the room rings on: it fades, or the end would tick
