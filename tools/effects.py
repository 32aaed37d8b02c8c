#!/usr/bin/env python3
"""Writes the effects of hits, shots, skills and statuses in assets/Fx. Most come once for each attribute.

Particles are measured in units of the world, rigs in hundredths of one. Effects of hits stand on the ground under
their creature and are not turned with it; those of a skill's user look to the left, as figures do.
"""
import json, math, pathlib
from collections import namedtuple

FX = pathlib.Path(__file__).resolve().parents[1] / "assets/Fx"

# An attribute's colours from the brightest to the deepest, and the picture of what flies off its hits.
Look = namedtuple("Look", "light main deep bit")
LOOKS = {
    "Sol": Look("#FFF6C8", "#FFC02E", "#FF5A1F", "Flame"),
    "Lun": Look("#EAFBFF", "#6FD3FF", "#3A6BF0", "Drop"),
    "Ter": Look("#F4FFD2", "#9BE04A", "#2F9E44", "Leaf"),
    "Un": Look("#FFE8FB", "#FF8AD8", "#9A45E8", "Star"),
}
FAMILIES = {"ka": "#FFB02E", "lor": "#B48CFF", "ti": "#FF6A5A", "pe": "#FFE14A",
            "ru": "#D9A066", "sil": "#5AC8FF", "fo": "#7BE05A", "gu": "#FF8AD8"}
CHEST = 1.0  # how high a creature is hit
CLEAR = "00"


def compact(value):
    def rounded(v):
        if isinstance(v, dict):
            return {key: rounded(item) for key, item in v.items()}
        if isinstance(v, (list, tuple)):
            return [rounded(item) for item in v]
        return round(v, 2) if isinstance(v, float) else v
    return json.dumps(rounded(value))


def save(path, text):
    (FX / path).parent.mkdir(exist_ok=True)
    (FX / path).write_text(text)


# --- Effects of particles.

def template(path, layers, **root):
    children = ",\n".join("    " + compact({"name": f"layer{i}", **layer}) for i, layer in enumerate(layers))
    head = compact(root)[1:-1] + ",\n  " if root else ""
    save(f"{path}.json", f'{{ {head}"children": [\n{children} ] }}\n')


def throw(sprite, color, y=CHEST, x=0, z=-1, scale=None, **settings):
    """A layer of particles; without other settings it is one picture that stands still."""
    particles = {"sprite": f"Fx/Part/{sprite}", "color": color, "burst": 1, "duration": 0.05, "speed": 0, **settings}
    return {"position": [x, y, z], **({"scale": scale} if scale else {}), "particles": particles}


def ground_ring(color, size, grow, life=0.45, **settings):
    return throw("Ring", color, y=0.05, scale=[1, 0.32, 1], size=size, grow=grow, life=life, fadeOut=0.8, **settings)


def bits(look, count, power=1.0, **settings):
    """What flies off a hit: flames rise, drops and leaves fall, stars whirl."""
    way = {
        "Flame": dict(angle=[-30, 210], pull=[0, 7], turn=[-20, 20], grow=0.2),
        "Drop": dict(angle=[15, 165], pull=[0, -16], along=True, turn=90, grow=0.6),
        "Leaf": dict(pull=[0, -4], turn=[0, 360], spin=[-400, 400], grow=0.8),
        "Star": dict(spin=[-360, 360], grow=0.3),
    }[look.bit]
    common = dict(burst=count, speed=[4 * power, 8 * power], drag=3.5, life=[0.45, 0.75], size=[0.32, 0.6],
                  colorEnd=look.deep, fadeOut=0.3)
    return throw(look.bit, look.main, **{**common, **way, **settings})


def impact(look, power=1.0):
    flash = dict(life=0.2, grow=1.5, fadeOut=0.4)
    return [
        throw("Glow", look.deep, add=True, size=3.4 * power, life=0.28, fadeOut=1),
        throw("Ring", look.light, size=0.9 * power, grow=3.2, life=0.3, fadeOut=0.7),
        throw("Streak", look.light, colorEnd=look.main, burst=10, speed=[6 * power, 11 * power], drag=6,
              life=[0.2, 0.34], size=[0.6, 1.1], grow=0.35, along=True, fadeOut=0.25),
        throw("Burst", look.deep, size=1.6 * power, **flash),
        throw("Burst", "#FFFFFF", colorEnd=look.light, size=1.15 * power, **flash),
        bits(look, round(7 * power), power),
    ]


def slashes(look):
    return [throw("Cut", color, size=size, turn=turn, grow=1.5, life=0.32, fadeOut=0.6)
            for color, size in ((look.deep, 3.0), (look.light, 2.5)) for turn in (-40, 220)]


def eruption(name, look):
    """What rises around the targets of a great skill."""
    def column(sprite, color, end, size, **settings):
        return throw(sprite, color, y=0.3, colorEnd=end, size=size, **{
            **dict(burst=4, rate=45, duration=0.4, area=[1.5, 0.3], angle=[82, 98], speed=[4, 8], life=[0.35, 0.55],
                   grow=0.3, fadeOut=0.3), **settings})

    def spikes(color):
        return [throw("Shard", color, x=x, y=-0.1, size=size, turn=-x * 24, angle=90 - x * 24, speed=size * 9, drag=9,
                      life=0.75, grow=1.15, fadeIn=0.06, fadeOut=0.25)
                for x, size in ((-0.9, 0.55), (0.9, 0.6), (-0.45, 0.8), (0.4, 0.7))]

    return {
        "Sol": [column("Flame", look.deep, "#D8281F", [1.0, 1.5]), column("Flame", look.light, look.main, [0.5, 0.9])],
        "Lun": spikes("#A8E6FF") + [column("Moon", look.light, look.main, [0.3, 0.55], rate=14, spin=[-120, 120])],
        "Ter": [throw("Puff", "#E6CFA0", y=0.2, burst=7, area=[2, 0.2], angle=[0, 180], speed=[1, 3], drag=3,
                      size=[0.7, 1.1], grow=1.5, life=[0.5, 0.7])] + spikes("#C89A62")
               + [column("Rock", "#C89A62", "#A87A48", [0.3, 0.6], burst=8, rate=0, angle=[55, 125], speed=[7, 11],
                         pull=[0, -26], life=[0.6, 0.8], spin=[-300, 300], grow=1)],
        "Un": [column("Puff", look.deep + "C0", look.main + "80", [0.8, 1.2], speed=[2, 5], grow=1.3, rate=25),
               throw("Rune", look.light, size=1.6, grow=2, spin=200, life=0.65, fadeIn=0.1),
               column("Star", look.light, look.main, [0.35, 0.65], rate=22, spin=[-300, 300])],
    }[name]


def shot(look, size):
    """It flies along the ground, from feet to feet, and is drawn at the height of a chest."""
    steady = dict(loop=True, duration=0.1, life=0.2, fadeOut=0.3)
    trail = dict(loop=True, stay=True, burst=0, duration=1)
    return [
        throw("Orb", look.main, colorEnd=look.deep, rate=110, size=0.6 * size, grow=0.1, life=0.2, **trail),
        throw(look.bit, look.main, rate=40, size=[0.25, 0.45], speed=[0.5, 2], spin=[-200, 200], life=0.3, **trail),
        throw("Glow", look.deep, add=True, size=2.2 * size, **steady),
        throw("Orb", look.main, size=0.72 * size, **steady),
        throw("Orb", look.light, size=0.48 * size, **steady),
    ]


def gather(look):
    """Power that flows into a creature before it strikes."""
    return [
        throw("Glow", look.main + "A0", add=True, size=4.2, life=0.55, fadeIn=0.4),
        throw("Ring", look.light, size=4.2, grow=0.15, life=0.3, rate=8, duration=0.2, fadeIn=0.5, fadeOut=0.2),
        ground_ring(look.main, 1.2, 2.6),
        throw("Twinkle", look.light, y=0.6, burst=4, rate=24, duration=0.35, area=[2.4, 0.8], angle=90, speed=[2, 4],
              size=[0.3, 0.55], grow=0.3, life=0.5),
    ]


def blessing(color, sprite):
    return [
        ground_ring(color, 1.2, 2.2, life=0.7, rate=3, duration=0.5),
        throw("Glow", color + "70", add=True, size=4, life=0.9, fadeIn=0.25),
        throw(sprite, color, y=0.4, burst=3, rate=10, duration=0.55, area=[2.1, 0.7], angle=90, speed=[2, 3.2],
              drag=1.2, size=[0.35, 0.55], life=[0.6, 0.85], fadeIn=0.12, fadeOut=0.3),
    ]


def boss_aura():
    endless = dict(loop=True, duration=1.2)
    return [
        throw("Rune", "#FF3A5AC0", y=0, z=0, scale=[1, 0.3, 1], size=3.2, spin=40, life=2.4, fadeIn=0.4, **endless),
        throw("Glow", "#C8184890", y=1.3, z=0, size=5, life=2.4, fadeIn=0.5, **endless),
        throw("Flame", "#FF3A5AA0", y=0.3, z=0, colorEnd="#6A1FB080", burst=0, rate=24, area=[3.2, 0.3], angle=90,
              speed=[1.6, 3.2], size=[0.6, 1.0], grow=0.4, life=[0.8, 1.3], fadeIn=0.2, **endless),
    ]


# --- Effects of the lane battle.

def blow(look, power):
    """It stands at the attacker's feet and is drawn on the creature in front of it. Crowds need it small."""
    layers = impact(look, power)[2:]
    for layer in layers:
        layer["position"] = [-1.7, 0.8, 0]
    return layers


def beam(light, main, width, time):
    """A column of light in which a creature comes down."""
    return [
        throw("Glow", main, y=3, add=True, scale=[1, 4, 1], size=width * 1.3, grow=0.4, life=time + 0.3, fadeIn=0.1),
        throw("Rune", light, y=0, z=0.6, scale=[1, 0.3, 1], size=width, grow=1.3, spin=160, life=time + 0.5, fadeIn=0.1),
        throw("Streak", light, y=7, colorEnd=main, burst=6, rate=50, duration=time, area=[width * 0.7, 3], angle=270,
              speed=[16, 24], size=[0.9, 1.6], along=True, life=0.3),
    ]


def dust(size, count):
    puffs = dict(y=0.2, burst=count, area=[1, 0.2], speed=[3 * size, 8 * size], drag=4, size=[0.6 * size, size],
                 grow=1.5, life=[0.45, 0.7])
    return [ground_ring("#FFFFFF", 1.4 * size, 4.5)] + [
        throw("Puff", "#FFF1D8E0", angle=angle, **puffs) for angle in ([0, 18], [162, 180])]


def collapse():
    """Rocks and smoke around a falling tower, from half its height."""
    return [
        throw("Rock", "#C89A62", y=0.5, colorEnd="#A87A48", burst=6, rate=18, duration=1, area=[1.6, 2.5],
              angle=[30, 150], speed=[4, 9], pull=[0, -20], size=[0.3, 0.7], spin=[-300, 300], life=[0.6, 0.8]),
        throw("Puff", "#E6DCF0D0", y=-1.3, burst=4, rate=20, duration=1.4, area=[2.6, 0.4], angle=[10, 170],
              speed=[1, 4], drag=2, size=[0.8, 1.4], grow=1.6, life=[0.7, 1.1]),
    ]


def fireworks():
    return [throw("Star", look.light, x=x, y=y, colorEnd=look.main, burst=12, rate=14, duration=1.8, speed=[3, 7],
                  drag=2.5, pull=[0, -3], size=[0.3, 0.6], spin=[-300, 300], life=[0.7, 1.1], fadeOut=0.3)
            for look, (x, y) in zip(LOOKS.values(), ((-3.6, 3.2), (3.4, 3.8), (-1.2, 5), (1.4, 2.2)))]


def drizzle():
    return [throw("Drop", "#8FBCFFC0", y=7.5, burst=4, rate=40, duration=2.2, area=[12, 1], angle=265, speed=[10, 13],
                  size=[0.2, 0.34], life=0.75, fadeOut=0.1)]


def dizziness():
    """It hangs over the head of a stunned creature."""
    endless = dict(y=-0.5, loop=True, duration=0.6)
    return [throw("Ring", "#FFE14A", scale=[1, 0.3, 1], size=0.9, grow=2, life=0.6, **endless),
            throw("Twinkle", "#FFF6C8", burst=0, rate=8, area=[1.4, 0.3], size=[0.3, 0.5], spin=200, life=0.5, **endless)]


# --- Effects of rigs. Every piece has a bone of its own, and is clear unless a clip colours it.

def rig(path, pieces, clips, flat=()):
    """pieces: name to picture; a name in `flat` lies on the ground. Also writes the effect's template."""
    bones = {name: {"in": "ground"} if name in flat else {} for name in pieces}
    if flat:
        bones["ground"] = {}
    drawn = {name: {"color": "#FFFFFF" + CLEAR, "pictures": {"": f"Fx/Part/{picture}"},
                    **({"add": True} if picture == "Glow" else {})} for name, picture in pieces.items()}

    def members(values, indent):
        return ",\n".join(f'{indent}"{key}": {compact(value)}' for key, value in values.items())

    def clip_text(name, clip):
        moves = {piece: {k: v for k, v in keys.items() if k != "color"} for piece, keys in clip["tracks"].items()}
        if flat:
            moves["ground"] = {"size": [[0, 1, 0.32]]}
        colors = {piece: {"color": keys["color"]} for piece, keys in clip["tracks"].items()}
        head = compact({key: value for key, value in clip.items() if key != "tracks"})[1:-1]
        return (f'    "{name}": {{ {head},\n      "bones": {{\n{members(moves, " " * 8)} }},\n'
                f'      "pieces": {{\n{members(colors, " " * 8)} }} }}')

    clip_texts = ",\n".join(clip_text(name, clip) for name, clip in clips.items())
    save(f"{path}.rig", f'{{ "bones": {compact(bones)},\n  "pieces": {{\n{members(drawn, " " * 4)} }},\n'
                        f'  "clips": {{\n{clip_texts} }} }}\n')
    save(f"{path}.json", f'{{ "skeleton": {{ "figure": "Fx/{path}", "play": "{next(iter(clips))}", "loop": false }} }}\n')


def shown(color, start, end, fade=0.12):
    keys = [[start, color[:7] + CLEAR], [start + fade, color], [end - fade, color], [end, color[:7] + CLEAR]]
    return [key + ["linear"] for key in keys]


def sampled(time, function, steps=12):
    return [[time * i / steps, *function(i / steps), "linear"] for i in range(steps + 1)]


def show(name, look):
    """A great skill: a rune opens under its user, a ball grows over it and breaks into waves that hit."""
    release, hit, end = 0.75, 1.0, 1.7
    pieces = {"rune": "Rune", "halo": "Glow", "ball": "Orb", "core": "Orb"}
    ball = [[0, -40, 300], [0.62, -10, 350], [release, -150, 130, "in"]]
    tracks = {
        "rune": {"size": [[0, 0.3], [0.3, 1.6, "back"]], "turn": [[0, 0], [end, 150, "linear"]],
                 "color": shown(look.main, 0, 1.3, 0.2)},
    }
    for piece, color, size in (("halo", look.deep, 7), ("ball", look.main, 1.4), ("core", look.light, 1.05)):
        tracks[piece] = {"move": ball, "size": [[0, 0], [0.6, size, "out"], [release, size * 0.8], [0.9, size * 2]],
                         "color": shown(color, 0, 0.88)}
    for i in range(6):
        angle, start = i * math.pi / 3 + 0.4, i * 0.05
        pieces[f"bit{i}"] = look.bit
        tracks[f"bit{i}"] = {
            "move": [[start, -30 + 240 * math.cos(angle), 300 + 200 * math.sin(angle)], [start + 0.4, -15, 335, "in"]],
            "turn": [[0, 0], [0.7, 120]], "size": [[0, 0.45 if look.bit == "Flame" else 0.8]],
            "color": shown(look.main, start, start + 0.42, 0.08)}
    for i, (color, size) in enumerate(((look.deep, 2.6), (look.main, 2.3), (look.light, 1.9))):
        start = release + 0.04 * (2 - i)
        pieces[f"wave{i}"] = "Slash"
        tracks[f"wave{i}"] = {"move": [[start, -150, 110], [start + 0.55, -1250, 110, "linear"]],
                              "size": [[start, 0.6], [start + 0.3, size, "out"]],
                              "color": shown(color + "E0", start, start + 0.55, 0.1)}
    events = [[0, "sound", "charge"], [release, "sound", "release"], [hit, "attack"], [hit, "shake_x", 0.5]]
    rig(f"Show/{name}", pieces, {"skill": {"time": end, "events": events, "tracks": tracks}}, flat=["rune"])


def statuses():
    """They hang on a creature's middle; only the flames stand on the ground."""
    pieces, clips = {}, {}

    def clip(name, time, sprite, count, track):
        names = [f"{name}{i}" for i in range(count)]
        pieces.update({piece: sprite for piece in names})
        clips[name] = {"time": time, "loop": True, "tracks": {piece: track(i) for i, piece in enumerate(names)}}

    def drifting(color, size, places, rise):
        def track(i):
            x, y = places[i]
            start = 0.17 * i
            return {"move": [[start, x, y], [start + 0.8, x, y + rise, "in"]],
                    "size": [[start, size * 0.5], [start + 0.3, size]], "color": shown(color, start, start + 0.8)}
        return track

    def star(i):
        def place(t):
            angle = 2 * math.pi * (t + i / 3)
            return 78 * math.cos(angle), 128 + 20 * math.sin(angle)
        return {"move": sampled(1.2, place), "turn": [[0, 0], [1.2, 144, "linear"]], "size": [[0, 0.7]],
                "color": [[0, "#FFE14A"]]}

    def flame(i):
        size, beat = (0.62, 0.8, 0.55, 0.36, 0.46, 0.3)[i], (i % 3) / 3
        def flicker(t):
            sway = math.sin(2 * math.pi * (t + beat))
            return size * (1 - 0.1 * sway), size * (1 + 0.16 * sway)
        return {"move": [[0, (-66, 4, 70)[i % 3], size * 56 - 6]], "size": sampled(0.5, flicker, 6),
                "color": [[0, "#FF5A1FE8" if i < 3 else "#FFE14A"]]}

    clip("stun", 1.2, "Star", 3, star)
    clip("burn", 0.5, "Flame", 6, flame)
    clip("poison", 1.5, "Puff", 5, drifting("#A238F0D8", 0.5, [(-90, -40), (80, 10), (-20, 100), (60, -60), (-100, 50)], 90))
    clip("bloody", 1.3, "Drop", 4, drifting("#FF2E4E", 0.62, [(-95, 10), (85, 0), (-60, -15), (110, 25)], -70))
    clip("sqr_target", 1.2, "Sight", 1, lambda i: {
        "move": [[0, 0, 20]], "size": [[0, 1.15], [0.6, 0.95], [1.2, 1.15]], "turn": [[0, 0], [1.2, 90, "inOut"]],
        "color": [[0, "#FF3A4ED0"]]})
    clip("invincible2", 1.4, "Bubble", 1, lambda i: {
        "move": [[0, 0, 35]], "size": [[0, 1.55, 1.62], [0.7, 1.62, 1.55], [1.4, 1.55, 1.62]],
        "color": [[0, "#FFE98AC0"], [0.7, "#FFFFFFE0"], [1.4, "#FFE98AC0"]]})
    rig("Etc/BuffEffect", pieces, clips)


def field_effects():
    """Rings in a family's colour rise around each of its members."""
    pieces = {"halo": "Glow", **{f"ring{i}": "Ring" for i in range(3)}, **{f"star{i}": "Twinkle" for i in range(4)}}

    def clip(color):
        tracks = {"halo": {"size": [[0, 6]], "color": shown(color + "A0", 0, 1.2, 0.4)}}
        for i in range(3):
            start = 0.2 * i
            tracks[f"ring{i}"] = {"move": [[start, 0, -90], [start + 0.8, 0, 150, "out"]], "size": [[0, 2.6, 0.8]],
                                  "color": shown(color, start, start + 0.8, 0.2)}
        for i, x in enumerate((-90, 70, -30, 100)):
            start = 0.1 + 0.14 * i
            tracks[f"star{i}"] = {"move": [[start, x, -20], [start + 0.6, x, 160]], "size": [[0, 0.8]],
                                  "color": shown("#FFFFFF", start, start + 0.6)}
        return {"time": 1.2, "tracks": tracks}

    rig("Etc/FieldEffect", pieces, {f"fieldeff_{family}": clip(color) for family, color in FAMILIES.items()})


for name, look in LOOKS.items():
    template(f"Hit/{name}", impact(look))
    template(f"Hit/{name}Strong", slashes(look) + impact(look, 1.3))
    template(f"Hit/{name}Great", [ground_ring(look.light, 1.2, 3.2)] + eruption(name, look) + impact(look, 1.3))
    template(f"Shot/{name}", shot(look, 1), type="collider", radius=0.4)
    template(f"Shot/{name}Big", shot(look, 1.45), type="collider", radius=0.4)
    template(f"Cast/{name}", gather(look))
    template(f"Blow/{name}", blow(look, 0.55))
    template(f"Blow/{name}Strong", blow(look, 1))
    show(name, look)
for name, look in (("blue", "Lun"), ("green", "Ter"), ("violet", "Un")):
    template(f"Etc/summon_{name}", beam(LOOKS[look].light, LOOKS[look].main, 3, 0.25))
template("Etc/boss_init_blue", [{**layer, "position": [0, layer["position"][1] + 0.7, layer["position"][2]]}
                                for layer in beam("#EAFBFF", "#3A6BF0", 4.6, 0.7)])  # it is played below the road
template("Etc/summon_dust", dust(1, 5))
template("Etc/summon_dust2", dust(1.4, 8))
template("Etc/eff_def_win", collapse() + fireworks())
template("Etc/eff_def_lose", collapse() + drizzle())
template("Stun", dizziness())
template("Cast/Boon", blessing("#FFD95A", "Arrow"))
template("Cast/Heal", blessing("#9CFF7A", "Plus"))
template("Etc/BossEffect", boss_aura())
statuses()
field_effects()
