#!/usr/bin/env python3
"""Draws the small pictures of items, equipment, skills and the like into assets/Icon: tools/icons.py

Each is a few shapes in the colours below, all lit and footed in the same way. For a new one add a line to
the lists at the end and run this again. Pictures that are unlike all others are drawn by hand."""
import math
import pathlib
import re
import shutil

ICON = pathlib.Path(__file__).resolve().parent.parent / "assets/Icon"

# light, base and foot of a colour
COLOR = {
    "gold": ("#FFE97A", "#FFB321", "#B8620C"), "bronze": ("#FFC08A", "#D9803F", "#8A4316"),
    "silver": ("#FFFFFF", "#B9C8DE", "#6A7C9C"), "cream": ("#FFFFFF", "#FBE6C4", "#C08A58"),
    "wood": ("#E9B27A", "#BD7D47", "#74401F"), "ink": ("#7C62A0", "#4A3560", "#2A1A3C"),
    "red": ("#FF9AA8", "#F0486A", "#9C2046"), "pink": ("#FFC2E8", "#F468C4", "#A3238F"),
    "sky": ("#A5EEF8", "#3DB0DE", "#1C6CA0"), "green": ("#B9EE8A", "#4DBB4A", "#2B7A38"),
    "purple": ("#D9BCFF", "#9A66E8", "#57309C"),
    "sol": ("#FFB04A", "#F4672A", "#A83A10"), "lun": ("#8FBCFF", "#3F6BE0", "#22409C"),
    "ter": ("#A4E36C", "#3EA047", "#22692E"), "un": ("#CF9CFA", "#8447D6", "#502488"),
    "white": ("#FFFFFF", "#FFFFFF", "#00000000"),
}


class Picture:
    def __init__(self, width=64, height=64):
        self.size, self.view, self.defs, self.body = (width, height), "", {}, []

    def fill(self, color):
        """A colour's light from top to bottom."""
        if color.startswith("#") or color == "none":
            return color
        light, base, _ = COLOR[color]
        if light == base:
            return base
        self.defs[color] = (f'<linearGradient id="{color}" x2="0" y2="1"><stop offset="0" stop-color="{light}"/>'
                            f'<stop offset="1" stop-color="{base}"/></linearGradient>')
        return f"url(#{color})"

    def add(self, svg):
        self.body.append(svg)
        return self

    def solid(self, path, color, foot=4, round=3):
        """Something that stands out: its foot shows below it."""
        dark = COLOR[color][2]
        if foot:
            self.add(f'<path d="{path}" fill="{dark}" stroke="{dark}" stroke-width="{round + 1}" stroke-linejoin="round" '
                     f'transform="translate(0 {foot})"/>')
        fill = self.fill(color)
        return self.add(f'<path d="{path}" fill="{fill}" stroke="{COLOR[color][1]}" stroke-width="{round}" '
                        f'stroke-linejoin="round" paint-order="stroke"/>')

    def flat(self, path, color, opacity=1, round=0):
        more = f' fill-opacity="{opacity}"' if opacity != 1 else ""
        edge = f' stroke="{self.fill(color)}" stroke-width="{round}" stroke-linejoin="round"' if round else ""
        return self.add(f'<path d="{path}" fill="{self.fill(color)}"{more}{edge}/>')

    def line(self, path, color, width=4, opacity=1):
        more = f' stroke-opacity="{opacity}"' if opacity != 1 else ""
        color = color if color.startswith("#") else COLOR[color][1]
        return self.add(f'<path d="{path}" fill="none" stroke="{color}" stroke-width="{width}" '
                        f'stroke-linecap="round" stroke-linejoin="round"{more}/>')

    def gloss(self, path, width=4, opacity=0.85):
        return self.line(path, "#fff", width, opacity)

    def put(self, svg, at=(0, 0), scale=1, turn=0):
        move = f"translate({at[0]} {at[1]})" + (f" rotate({turn})" if turn else "") + (f" scale({scale})" if scale != 1 else "")
        return self.add(f'<g transform="{move}">{svg}</g>')

    def inner(self):
        """The drawing without its frame, to be put into another."""
        return "".join(self.body)

    def save(self, name):
        width, height = self.size
        defs = "\n  <defs>" + "".join(self.defs.values()) + "</defs>" if self.defs else ""
        file = ICON / f"{name}.svg"
        file.parent.mkdir(parents=True, exist_ok=True)
        body = "\n  ".join(re.sub(r"(\d\.\d)\d+", r"\1", part) for part in self.body)
        view = f' viewBox="{self.view}"' if self.view else ""
        file.write_text(f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"{view}>{defs}\n  {body}\n</svg>\n')


# Shapes

def circle(x, y, r):
    return f"M{x - r} {y}A{r} {r} 0 1 1 {x + r} {y}A{r} {r} 0 1 1 {x - r} {y}Z"


def box(x, y, w, h, r):
    return (f"M{x + r} {y}H{x + w - r}A{r} {r} 0 0 1 {x + w} {y + r}V{y + h - r}A{r} {r} 0 0 1 {x + w - r} {y + h}"
            f"H{x + r}A{r} {r} 0 0 1 {x} {y + h - r}V{y + r}A{r} {r} 0 0 1 {x + r} {y}Z")


def star(x, y, outer, inner, points=5, turn=-90):
    corners = []
    for i in range(points * 2):
        angle = math.radians(turn + 180 / points * i)
        radius = inner if i % 2 else outer
        corners.append(f"{x + radius * math.cos(angle):.1f} {y + radius * math.sin(angle):.1f}")
    return "M" + "L".join(corners) + "Z"


def twinkle(x, y, r):
    s = r * 0.16
    return f"M{x} {y - r}Q{x + s} {y - s} {x + r} {y}Q{x + s} {y + s} {x} {y + r}Q{x - s} {y + s} {x - r} {y}Q{x - s} {y - s} {x} {y - r}Z"


def heart(x, y, s):
    return (f"M{x} {y + s}C{x - .7 * s} {y + .5 * s} {x - s} {y + .1 * s} {x - s} {y - .3 * s}A{.52 * s} {.52 * s} 0 0 1 {x} {y - .5 * s}"
            f"A{.52 * s} {.52 * s} 0 0 1 {x + s} {y - .3 * s}C{x + s} {y + .1 * s} {x + .7 * s} {y + .5 * s} {x} {y + s}Z")


def drop(x, y, s):
    return f"M{x} {y - 1.25 * s}C{x + .35 * s} {y - .6 * s} {x + s} {y - .15 * s} {x + s} {y + .35 * s}A{s} {s} 0 0 1 {x - s} {y + .35 * s}C{x - s} {y - .15 * s} {x - .35 * s} {y - .6 * s} {x} {y - 1.25 * s}Z"


MOON = "M38 12A21 21 0 1 0 53 41A18 18 0 0 1 38 12Z"
LEAF = "M50 12C28 12 14 22 14 36C14 45 21 51 30 51C44 51 50 34 50 12Z"
SHIELD = "M32 8L54 15V31C54 45 45 52 32 57C19 52 10 45 10 31V15Z"


def sign(p, kind, x=32, y=32, s=1.0, color="#fff"):
    """The sign of an attribute."""
    t = lambda path: f'<g transform="translate({x - 32 * s} {y - 32 * s}) scale({s})">{path}</g>'
    if kind == "sol":
        rays = "".join(f"M{32 + 17 * math.cos(a):.1f} {32 + 17 * math.sin(a):.1f}L{32 + 23 * math.cos(a):.1f} {32 + 23 * math.sin(a):.1f}"
                       for a in (math.pi / 4 * i for i in range(8)))
        p.add(t(f'<circle cx="32" cy="32" r="10.5" fill="{color}"/><path d="{rays}" stroke="{color}" stroke-width="6" stroke-linecap="round"/>'))
    else:
        path = {"lun": "M37 13A21 21 0 1 0 51 40A17 17 0 0 1 37 13Z", "ter": LEAF, "un": twinkle(32, 32, 23)}[kind]
        p.add(t(f'<path d="{path}" fill="{color}" stroke="{color}" stroke-width="3" stroke-linejoin="round"/>'))
    return p


# Items

def coin(name, color, mark):
    p = Picture().solid(circle(32, 30, 26), color, 5, 2)
    p.add(f'<circle cx="32" cy="30" r="19" fill="{COLOR[color][2]}" fill-opacity="0.28"/>')
    mark(p)
    p.gloss("M9.5 26A23 23 0 0 1 20 10.5").save("Item/" + name)


def ticket(name, color, mark):
    p = Picture()
    path = "M8 18H56V25A6.5 6.5 0 0 0 56 38V46H8V38A6.5 6.5 0 0 0 8 25Z"
    p.add('<g transform="rotate(-12 32 32)">')
    p.solid(path, color, 5, 4).line("M43 20V44", "#fff", 2.5, 0.7)
    mark(p)
    p.gloss("M11 20H24", 3.5)
    p.add("</g>").save("Item/" + name)


def bottle(name, kind):
    p = Picture().solid("M26 8H38V20C47 23 53 31 53 40C53 50 45 57 32 57S11 50 11 40C11 31 17 23 26 20Z", kind, 3)
    p.flat("M15 37Q23 32 32 37T49 37C50 47 43 53 32 53S14 47 15 37Z", "#fff", 0.28)
    p.solid(box(24, 4, 16, 8, 3), "wood", 2, 1)
    sign(p, kind, 32, 41, 0.5).gloss("M18 38C18 32 21 28 25 26").save("Item/" + name)


def essence(name, kind):
    p = Picture().solid(drop(32, 34, 18), kind, 4)
    sign(p, kind, 32, 40, 0.52).gloss("M20 37C20 31 24 26 27 22").save("Item/" + name)


def piece(name, color):
    """A piece of a puzzle, which fits every friend."""
    path = ("M14 20H26C23 11 29 7 33 7S43 11 40 20H52V32C43 29 39 35 39 39S43 48 52 46V55H14V44C21 47 25 43 25 38.5S21 30 14 32Z")
    p = Picture().add('<g transform="rotate(8 32 32)">').solid(path, color, 4, 4)
    p.flat(twinkle(29, 41, 6), "#fff", 0.0).gloss("M17 23H25").add("</g>").save("Item/" + name)


def chest(name, wood, metal):
    p = Picture().solid("M8 30C8 18 14 12 22 12H42C50 12 56 18 56 30V52H8Z", wood, 4, 4)
    p.flat("M6 29H58V34H6Z", COLOR[wood][2], 0.75)
    p.flat("M14 14H21V54H14ZM43 14H50V54H43Z", metal)
    p.solid(box(25, 25, 14, 16, 4), metal, 2, 2).flat(circle(32, 32, 3), COLOR["ink"][1]).flat("M30.8 32H33.2L34.2 38H29.8Z", COLOR["ink"][1])
    p.gloss("M25 16.5H38", 3.5).save("Item/" + name)


# Equipment: what it is and what it is made of

MATERIAL = {"star": "gold", "pebble": "silver", "breeze": "sky", "clover": "green"}


def emblem(p, kind, x, y, s):
    if kind == "star":
        return p.flat(star(x, y, 9 * s, 4.2 * s), "#fff", 1, 2)
    if kind == "pebble":
        return p.flat(f"M{x - 9 * s} {y + 4 * s}C{x - 9 * s} {y - 5 * s} {x - 2 * s} {y - 8 * s} {x + 3 * s} {y - 7 * s}S{x + 10 * s} {y} {x + 8 * s} {y + 5 * s}S{x - 9 * s} {y + 10 * s} {x - 9 * s} {y + 4 * s}Z", "#fff")
    if kind == "breeze":
        return p.line(f"M{x - 8 * s} {y - 2 * s}H{x + 3 * s}A{4 * s} {4 * s} 0 1 0 {x} {y - 7 * s}M{x - 6 * s} {y + 4 * s}H{x + 7 * s}", "#fff", 3.4 * s)
    for dx, dy in ((-1, -1), (1, -1), (-1, 1), (1, 1)):
        p.flat(circle(x + 3.8 * s * dx, y + 3.8 * s * dy, 4.4 * s), "#fff")
    return p


def ribbon(color, mark=None):
    p = Picture()
    p.solid("M27 34L17 57L26 54L32 42L38 54L47 57L37 34Z", color, 2)
    p.solid("M32 30C26 17 8 12 6 20S8 44 14 44S28 38 32 32C36 38 44 44 50 44S60 28 58 20S38 17 32 30Z", color, 4)
    p.flat("M26 29C20 24 14 23 12 25C18 25 22 28 25 32ZM38 29C44 24 50 23 52 25C46 25 42 28 39 32Z", COLOR[color][2], 0.45)
    p.solid(circle(32, 31, 8.5), color, 3, 2)
    if mark:
        emblem(p, mark, 32, 31, 0.62)
    return p.gloss("M10 24C11 20 15 20 19 21", 3.5)


def cape(color, mark=None):
    p = Picture().solid("M20 10C24 16 40 16 44 10L53 47C54 53 50 56 46 53C42 58 36 58 32 54C28 58 22 58 18 53C14 56 10 53 11 47Z", color, 4)
    p.line("M24 24L21 47M40 24L43 47", COLOR[color][2], 2.5, 0.45)
    p.solid("M18 7C24 15 40 15 46 7L48 14C41 21 23 21 16 14Z", "cream", 2, 2)
    if mark:
        emblem(p, mark, 32, 36, 0.95)
    return p.gloss("M17 30L15 42", 3.5)


def bell(color, mark=None):
    p = Picture().line("M24 12A8 8 0 0 1 40 12", COLOR[color][2], 5)
    p.solid(circle(32, 54, 5), "ink", 0, 1)
    p.solid("M32 9C46 9 50 20 50 32C50 40 53 43 56 47H8C11 43 14 40 14 32C14 20 18 9 32 9Z", color, 4, 4)
    p.line("M13 40.5H51", COLOR[color][2], 3.5, 0.4)
    if mark:
        emblem(p, mark, 32, 27, 0.95)
    return p.gloss("M20 28C20 21 22 17 26 15")


def whistle(color):
    p = Picture().line("M44 14C56 8 60 22 50 26", "red", 4)
    p.solid("M10 20H54V32H44C45 46 36 54 26 54S8 46 8 36C8 28 10 24 10 20Z", color, 4, 4)
    p.flat(circle(26, 37, 9), COLOR[color][2], 0.55).flat(circle(27, 38, 5), "#fff", 0.9).flat("M34 18H40V28H34Z", COLOR[color][2], 0.5)
    return p.gloss("M13 34C13 29 15 25 18 23.5")


def bag(color):
    p = Picture().line("M22 18A10 10 0 0 1 42 18", "wood", 5)
    p.solid(box(9, 18, 46, 37, 13), color, 4, 4).solid("M9 26C9 20 14 17 20 17H44C50 17 55 20 55 26C55 36 42 39 32 39S9 36 9 26Z", color, 3, 2)
    p.solid(box(27, 33, 10, 13, 4), "gold", 2, 1)
    return p.gloss("M15 25C16 22 19 21 23 21")


# Skills: a sign on the colour of its attribute

STROKE = lambda d, w=6: f'<path d="{d}" fill="none" stroke="C" stroke-width="{w}" stroke-linecap="round" stroke-linejoin="round"/>'
FILL = lambda d, w=2: f'<path d="{d}" fill="C" stroke="C" stroke-width="{w}" stroke-linejoin="round"/>'
SIGN = {
    "paw": FILL("M32 32C40 32 46 40 46 46C46 52 38 51 32 51S18 52 18 46C18 40 24 32 32 32Z") + "".join(
        f'<ellipse cx="{x}" cy="{y}" rx="5" ry="6.5" fill="C" transform="rotate({a} {x} {y})"/>' for x, y, a in ((16, 31, -24), (25.5, 20.5, -8), (38.5, 20.5, 8), (48, 31, 24))),
    "strike": FILL("M49 13H53V17L31.5 38.5L25.5 32.5Z", 4) + STROKE("M18.5 31.5L32.5 45.5M24 40L15 49", 6.5),
    "line": STROKE("M11 24Q18 15 25 24T39 24T53 24M11 40Q18 31 25 40T39 40T53 40", 7),
    "row": STROKE("M32 50V20", 7) + FILL("M32 11L43 24H21Z", 4) + STROKE("M15 47V33M49 47V33", 6),
    "burst": FILL(star(32, 32, 22, 11, 9)),
    "heal": FILL(heart(32, 32, 19)) + '<path d="M32 23V39M24 31H40" stroke="F" stroke-width="6" stroke-linecap="round"/>',
    "shield": FILL("M32 12L48 17V30C48 41 41 47 32 51C23 47 16 41 16 30V17Z", 3) + '<path d="M32 19V43C38 40 41 36 41 30V22Z" fill="F" fill-opacity="0.35"/>',
    "cheer": FILL(star(32, 26, 15, 7), 3) + STROKE("M19 50L32 42L45 50", 6),
    "stun": STROKE("M32 32A4 4 0 0 1 40 32A8 8 0 0 1 24 32A12 12 0 0 1 48 32A16 16 0 0 1 16 34", 5.5),
    "slow": FILL("M19 13H45V17H19ZM19 47H45V51H19ZM22 19H42C42 26 38 29 35 32C38 35 42 38 42 45H22C22 38 26 35 29 32C26 29 22 26 22 19Z", 3),
    "weak": STROKE("M18 19L32 31L46 19M18 34L32 46L46 34", 7),
    "poison": FILL("M12 33C12 21 21 14 32 14S52 21 52 33Z", 3) + FILL("M26 36H38L40 50H24Z", 3) + '<circle cx="25" cy="25" r="4" fill="F"/><circle cx="37" cy="21" r="3" fill="F"/><circle cx="42" cy="29" r="2.6" fill="F"/>',
    "gulp": FILL(circle(32, 32, 19)) + '<path d="M21 33H43C43 41 38 45 32 45S21 41 21 33Z" fill="F"/><circle cx="25" cy="25" r="3" fill="F"/><circle cx="39" cy="25" r="3" fill="F"/>',
    "swap": STROKE("M16 24H44M36 15L45 24L36 33M48 42H20M28 33L19 42L28 51", 6),
    "grow": STROKE("M32 51V28", 6) + FILL("M32 32C22 33 14 27 14 17C25 16 32 22 32 32ZM32 27C32 18 39 12 50 13C50 22 43 28 32 27Z", 2),
    "tower": FILL("M18 14H24V19H29V14H35V19H40V14H46V27H42L44 51H20L22 27H18Z", 2) + '<path d="M28 51V42A4 4 0 0 1 36 42V51Z" fill="F"/>',
    "wind": STROKE("M12 26H38A7 7 0 1 0 31 19M12 36H47A7 7 0 1 1 40 43M12 46H28", 5.5),
    "again": STROKE("M48 33A16 16 0 1 1 41 19", 7) + FILL("M39 10L51 18L40 27Z", 3),
    "mana": FILL(drop(32, 35, 14.5), 3) + '<path d="M34 25L26 38H31L29 48L39 34H33Z" fill="F"/>',
    "feather": FILL("M50 12C30 12 18 24 18 42L30 40C42 38 50 28 50 12Z", 2) + STROKE("M14 51L32 31", 4.5),
    "eye": FILL("M10 32C18 20 46 20 54 32C46 44 18 44 10 32Z", 3) + '<circle cx="32" cy="32" r="8" fill="F"/><circle cx="29" cy="29" r="2.6" fill="C"/>',
    "target": STROKE(circle(32, 32, 16), 5.5) + '<circle cx="32" cy="32" r="6" fill="C"/>' + STROKE("M32 10V18M32 46V54M10 32H18M46 32H54", 4.5),
    "wing": FILL("M54 13C38 13 18 20 9 41C16 38 21 41 23 47C27 41 33 41 37 46C39 39 45 36 52 38C54 30 55 21 54 13Z", 3),
    "shell": FILL("M9 47C9 27 18 14 33 14S55 26 55 38C55 44 52 47 47 47Z", 3) + '<path d="M34 37A3.5 3.5 0 0 1 38 33A8 8 0 1 1 27 34A13 13 0 0 1 40 22" fill="none" stroke="F" stroke-width="4.5" stroke-linecap="round"/>',
    "horns": FILL("M20 24C12 22 9 16 12 9C16 16 22 16 28 18H36C42 16 48 16 52 9C55 16 52 22 44 24L42 40C40 49 36 53 32 53S24 49 22 40Z", 3) + '<circle cx="28" cy="31" r="2.6" fill="F"/><circle cx="36" cy="31" r="2.6" fill="F"/>',
    "fish": FILL("M10 32C16 19 36 17 46 31L56 22V43L46 33C36 47 16 45 10 32Z", 3) + '<circle cx="21" cy="30" r="3" fill="F"/>',
    "blob": FILL("M10 46C10 30 18 15 32 15S54 30 54 46C54 52 10 52 10 46Z", 3) + '<circle cx="26" cy="36" r="3" fill="F"/><circle cx="38" cy="36" r="3" fill="F"/>',
    "fluff": FILL("M32 12C37 7 44 11 43 16C50 15 54 22 50 27C56 31 54 39 48 40C49 47 42 51 37 48C34 54 27 53 26 48C20 51 14 46 16 40C10 38 9 30 15 27C11 21 16 14 22 16C22 10 28 8 32 12Z", 2) + '<circle cx="26" cy="30" r="2.8" fill="F"/><circle cx="39" cy="30" r="2.8" fill="F"/>',
    "boots": FILL("M22 13H37V33C44 34 51 37 51 46V49H22Z", 3) + STROKE("M9 22H16M7 31H16M10 40H16", 4),
}


def disc(name, face, glyph, rim=None):
    p = Picture().solid(circle(32, 30.5, 27), face, 4, 1)
    if rim:
        p.add(f'<circle cx="32" cy="30.5" r="26" fill="none" stroke="{COLOR[rim][1]}" stroke-width="4"/>')
    foot = COLOR[face][2]
    shape = SIGN[glyph]
    p.put(shape.replace('"C"', f'"{foot}"').replace('"F"', f'"{foot}"'), (4.2, 5.2), 0.87)
    p.put(shape.replace('"C"', '"#fff"').replace('"F"', f'"{COLOR[face][1]}"'), (4.2, 2.7), 0.87)
    p.gloss("M8.5 25A24 24 0 0 1 16.5 12.5", 3.5, 0.6).save(name)


def mark(name, color, glyph):
    """A plain sign, for a line of text."""
    light, base, foot = COLOR[color]
    p = Picture()
    p.put(SIGN[glyph].replace('"C"', f'"{foot}"').replace('"F"', f'"{foot}"'), (-3, 0.5), 1.1)
    p.put(SIGN[glyph].replace('"C"', f'"{base}"').replace('"F"', f'"{foot}"'), (-3, -3), 1.1)
    p.save(name)


def draw():
    coin("icon_gold_01", "gold", lambda p: p.flat(twinkle(32, 30, 15), "#FFF3B0", 1, 3))
    coin("guildpoint", "green", lambda p: p.flat("M23 19H41V40L32 35L23 40Z", "#fff", 1, 3))
    coin("pvpcoin", "red", lambda p: p.put(SIGN["strike"].replace('"C"', '"#fff"'), (8, 6), 0.75))
    coin("defcoin", "sky", lambda p: p.put(SIGN["tower"].replace('"C"', '"#fff"').replace('"F"', '"#3DB0DE"'), (8, 6), 0.75))
    coin("icon_mileage_01", "purple", lambda p: p.put(SIGN["paw"].replace('"C"', '"#fff"'), (8.5, 4.5), 0.73))

    Picture().solid(heart(32, 31, 26), "red", 5).gloss("M13 24C13 18 17 14 22 14").save("Item/icon_stamina_01")
    soul = Picture().solid("M32 6C40 16 52 22 52 37C52 49 44 56 32 56S12 49 12 37C12 29 17 26 20 19C24 24 27 21 32 6Z", "sky", 3)
    soul.flat("M32 27C36 33 42 36 42 43C42 49 38 52 32 52S22 49 22 43C22 37 29 34 32 27Z", "#fff", 0.85)
    soul.flat(circle(28, 43, 2.2), "#1C6CA0").flat(circle(36, 43, 2.2), "#1C6CA0").gloss("M17 38C17 33 19 30 21 27").save("Item/zibsoul")

    for number, color in enumerate(("silver", "sky", "purple", "gold"), 1):
        piece(f"piece_{number}", color)
    for kind in ("sol", "lun", "ter", "un"):
        essence("drop_" + kind, kind)
        bottle("bottle_" + kind, kind)
    ticket("ticket_zibbet", "purple", lambda p: p.put(SIGN["paw"].replace('"C"', '"#fff"'), (9, 14), 0.56))
    ticket("ticket_equip", "sky", lambda p: p.put(SIGN["shield"].replace('"C"', '"#fff"').replace('"F"', '"#1C6CA0"'), (9, 14), 0.56))
    ticket("ticket_event", "red", lambda p: p.flat(star(26, 32, 9, 4.4), "#fff", 1, 3))
    ticket("ticket_tamer", "green", lambda p: p.flat(heart(26, 32, 8.5), "#fff", 1, 2))
    ticket("ticket_clear", "gold", lambda p: p.line("M18 32L24 38L34 26", "#fff", 6))
    chest("box_1", "wood", "bronze")
    chest("box_2", "sky", "silver")
    chest("box_3", "red", "gold")

    corn = Picture().add('<g transform="rotate(32 32 32)">').solid("M32 5C43 5 45 20 45 32S41 55 32 55S19 44 19 32S21 5 32 5Z", "gold", 2)
    for x in (25, 32, 39):
        for y in range(14, 46, 8):
            corn.flat(box(x - 2.6, y - 2.6, 5.2, 5.2, 2), "#FFF3B0")
    corn.solid("M14 30C18 36 27 44 31 60C20 60 12 48 14 30ZM50 30C46 36 37 44 33 60C44 60 52 48 50 30Z", "green", 1, 2).add("</g>").save("Item/food_1")
    cakes = Picture().line("M7 59L58 8", "wood", 4.5)
    for at, color in (((44, 21), "pink"), ((32, 33), "cream"), ((20, 45), "green")):
        cakes.solid(circle(*at, 11), color, 3, 2).gloss(f"M{at[0] - 6} {at[1] - 1}A7 7 0 0 1 {at[0] - 1} {at[1] - 6}", 3)
    cakes.save("Item/food_2")
    cake = Picture().line("M32 18V10", "sky", 4.5).flat(drop(32, 8, 3.6), "gold")
    cake.solid("M8 34C8 25 18 20 32 20S56 25 56 34V50C56 55 46 58 32 58S8 55 8 50Z", "cream", 1, 3)
    cake.solid("M8 34C8 25 18 20 32 20S56 25 56 34C56 42 52 43 50 39C48 46 42 47 40 41C38 48 31 49 28 42C25 47 19 46 18 40C14 44 8 41 8 34Z", "pink", 2, 2)
    cake.flat(circle(21, 29, 3.4), "red").flat(circle(43, 29, 3.4), "red").flat(circle(32, 33, 3.4), "red").save("Item/food_3")

    powder = Picture().solid("M18 24H46C54 32 58 42 54 50C51 56 13 56 10 50C6 42 10 32 18 24Z", "purple", 3, 4)
    powder.solid("M19 15C24 9 40 9 45 15L42 25H22Z", "purple", 0, 3).line("M21 24H43", "gold", 5)
    powder.flat(twinkle(32, 41, 11), "#FFF3B0", 1, 2).flat(twinkle(52, 14, 7), "gold").gloss("M14 42C14 37 17 32 20 30").save("Item/powder")
    thread = Picture().solid(box(16, 18, 32, 28, 4), "red", 0, 2).line("M17 26H47M17 33H47M17 40H47", COLOR["red"][2], 2.5, 0.5)
    thread.solid(box(11, 7, 42, 11, 5), "wood", 3, 1).solid(box(11, 44, 42, 11, 5), "wood", 3, 1).line("M47 36C58 34 60 44 55 50", "red", 3.5).save("Item/thread")
    card = Picture().line("M32 6V18", "sky", 5).solid(box(8, 17, 48, 35, 8), "cream", 5, 3).flat(circle(22, 31, 6.5), "purple")
    card.flat("M12 46C12 40 16 38 22 38S32 40 32 46Z", "purple").line("M38 29H49M38 37H47", "#C08A58", 4.5).solid(box(26, 12, 12, 8, 3), "silver", 1, 1).save("Item/namecard")

    for kind, color in MATERIAL.items():
        ribbon(color, kind).save(f"Equip/{kind}_ribbon")
        cape(color, kind).save(f"Equip/{kind}_cape")
        bell(color, kind).save(f"Equip/{kind}_bell")
    for number, color in enumerate(("sol", "ter", "lun", "un"), 1):
        whistle(color).save(f"Equip/whistle_{number}")
        bag(color).save(f"Equip/bag_{number}")
    for name, path in (("ribbon", "M32 32C26 20 11 16 10 23S11 42 16 42S28 38 32 33C36 38 43 42 48 42S55 30 54 23S38 20 32 32ZM29 37L22 53M35 37L42 53"),
                       ("cape", "M20 12C24 18 40 18 44 12L51 50C44 54 20 54 13 50Z"),
                       ("bell", "M32 13C43 13 47 22 47 32C47 39 50 42 52 45H12C14 42 17 39 17 32C17 22 21 13 32 13ZM28 52H36")):
        Picture().line(path, "#A795B8", 5, 0.7).save("Equip/socket_" + name)

    skills = ("paw_sol paw_lun paw_ter paw_un strike_sol strike_lun strike_un line_lun row_sol row_lun row_ter row_un burst_sol heal_sol "
              "heal_lun heal_ter heal_un shield_sol shield_ter shield_un cheer_sol stun_ter slow_un weak_un poison_ter gulp_un swap_ter "
              "grow_un tower_sol wind_ter again_lun mana_un")
    for skill in skills.split():
        glyph, kind = skill.split("_")
        disc("Skill/" + skill, kind, glyph)
    for role, glyph in (("atk", "strike"), ("amor", "shield"), ("support", "feather"), ("balance", "eye")):
        disc("Skill/passive_" + role, "ink", glyph, "gold")

    # signs of values, roles, attributes and families; the game names these
    for name, color, glyph in (("Icon_atk", "red", "strike"), ("Icon_def", "sky", "shield"), ("Icon_hp", "green", "heal"), ("Icon_atkspd", "gold", "boots"),
                               ("Icon_cri", "sol", "target"), ("Icon_dodge", "purple", "feather"), ("Icon_ms", "sky", "wind")):
        mark("Etc/" + name, color, glyph)
    for name, color, glyph in (("Offensive", "red", "strike"), ("Defensive", "sky", "shield"), ("Support", "green", "heal"), ("Balance", "gold", "cheer")):
        disc("Etc/icon_type_" + name, color, glyph)
    for number, kind in ((2, "sol"), (3, "lun"), (4, "ter"), (1, "un")):
        p = Picture().add('<circle cx="32" cy="32" r="32" fill="#fff"/>').flat(circle(32, 32, 26.5), kind)
        sign(p, kind, 32, 32, 0.82).save(f"Etc/icon_attribute_0{number}")
    families = (("fluff", "sol"), ("wing", "lun"), ("shell", "red"), ("feather", "gold"), ("horns", "bronze"), ("fish", "sky"), ("grow", "green"), ("blob", "pink"))
    for number, (glyph, color) in enumerate(families, 11):
        disc(f"Etc/icon_filed_{number}", color, glyph)
    disc("Etc/Icon_All", "purple", "paw")
    Picture().solid(star(32, 31, 25, 12.5), "gold", 5, 5).gloss("M20 24L28 22.5L31.5 15").save("Etc/Icon_star")
    disc("Etc/Icon_level", "green", "cheer")

    for number, (color, glyph) in enumerate((("sol", "paw"), ("lun", "fish"), ("ter", "grow"), ("un", "blob")), 1):
        disc(f"Item/piece_Bristle_0{number}", color, glyph)
    Picture().line(box(6, 6, 52, 52, 14), "#A795B8", 4, 0.6).save("UI/UI_Common_AttendanceBox_01")

    buttons()
    island()
    ranks()
    # the same drawings under the names that items have
    for name, source in (("icon_cash_01", "jew"), ("icon_packagecoinbox_01", "medal")):
        shutil.copy(ICON.parent / f"Qo/UI/Icon/{source}.svg", ICON / f"Item/{name}.svg")


def gift(color, tie):
    p = Picture().solid(box(10, 28, 44, 27, 4), color, 4, 3).flat("M10 28H54V33H10Z", COLOR[color][2], 0.3)
    p.solid(box(6, 18, 52, 12, 4), color, 0, 3).flat("M27 17H37V56H27Z", tie)
    return p.line("M32 17C28 6 14 4 14 11S26 17 32 17C38 17 50 18 50 11S36 6 32 17Z", tie, 5.5).gloss("M11 20.5H21", 3)


def buttons():
    """What the lobby's buttons show."""
    p = Picture().line("M18 8V58", "wood", 6).solid("M21 10C32 5 42 15 55 10V36C42 41 32 31 21 36Z", "red", 4)
    p.put(SIGN["paw"].replace('"C"', '"#fff"'), (21, 7), 0.5).save("Etc/btn_adventure")
    p = Picture()
    for turn in (0, 1):
        at = '<g transform="translate(64 0) scale(-1 1)">' if turn else "<g>"
        p.add(at).solid("M9 7L18 9L47 42L41 48L10 17Z", "silver", 3).line("M33 52L52 35M46 47L55 56", "gold", 6.5).add("</g>")
    p.save("Etc/btn_duel")
    gift("red", "gold").save("Etc/btn_package")
    p = Picture().solid(box(11, 10, 42, 47, 7), "cream", 4).solid(box(21, 5, 22, 11, 5), "gold", 2, 1)
    for y in (24, 35, 46):
        p.line(f"M18 {y}L21 {y + 3}L26 {y - 3}", "green", 4).line(f"M32 {y}H45", "#C08A58", 4.5)
    p.save("Etc/btn_period mission")
    p = Picture()
    for x, color in ((20, "sky"), (44, "pink"), (32, "gold")):
        p.solid(f"M{x} 8C{x + 9} 8 {x + 13} 20 {x + 13} 27A13 13 0 0 1 {x - 13} 27C{x - 13} 20 {x - 9} 8 {x} 8Z", color, 0, 2).gloss(f"M{x - 7} 24C{x - 7} 19 {x - 5} 16 {x - 3} 14", 3)
    p.solid("M5 34C20 41 44 41 59 34C58 49 48 57 32 57S6 49 5 34Z", "wood", 3, 3).line("M12 44L26 40M22 51L40 41M38 52L53 43", COLOR["wood"][2], 3, 0.55).save("Etc/btn_royal")
    p = Picture().solid(box(11, 26, 42, 30, 4), "cream", 4).flat(box(18, 37, 11, 19, 2), "wood").flat(box(34, 36, 14, 11, 2), "sky")
    p.solid("M12 9H52L58 26C58 33 48 34 45 28C43 34 34 34 32 28C30 34 21 34 19 28C16 34 6 33 6 26Z", "red", 2, 3)
    p.flat("M22 8H28L26 29C24 32 21 31 19 28ZM36 8H42L45 28C43 31 40 32 38 29Z", "#fff", 0.85).save("Etc/btn_shop")
    p = Picture().solid("M32 6C44 6 53 24 53 36A21 21 0 0 1 11 36C11 24 20 6 32 6Z", "purple", 4).flat(star(32, 34, 12, 6), "#FFE97A", 1, 4)
    p.gloss("M17 33C17 26 20 19 24 15").save("Etc/btn_summons")
    disc("Etc/btn_zibbet", "sol", "paw")
    Picture().solid(circle(32, 30, 26), "cream", 4, 2).line("M21 42L43 18", "purple", 6).line(circle(22, 22, 5) + circle(42, 38, 5), "purple", 5).save("Etc/commom_btn_%")
    disc("Etc/icon_gr_c_1", "ink", "blob")
    disc("Etc/icon_tamer_red_1", "red", "cheer")
    disc("Etc/icon_tamer_blue_2", "sky", "shield")
    gift("purple", "gold").save("Shop/bundle_1")
    gift("green", "pink").save("Shop/bundle_2")
    for name, color, rows in (("month", "purple", 3), ("week", "sky", 2)):
        p = Picture().solid(box(7, 10, 50, 46, 7), "cream", 4).solid("M7 22V17A7 7 0 0 1 14 10H50A7 7 0 0 1 57 17V22Z", color, 0, 3).line("M19 6V13M45 6V13", "silver", 5)
        for row in range(rows):
            for column in range(3):
                x, y = 19 + 13 * column, (31 if rows == 3 else 33) + (9.5 if rows == 3 else 13) * row
                p.flat(circle(x, y, 3.8), color if row * 3 + column < rows * 2 else "#E8CFA8")
        p.save("Shop/stamp_" + name)


def island():
    p = Picture().solid("M24 58L28 26H36L40 58Z", "cream", 0, 3).solid("M22 28L32 18L42 28Z", "red", 0, 3)
    for turn in range(4):
        p.add(f'<g transform="rotate({turn * 90 + 20} 32 25)">').solid("M31 25V3H42V18H33Z", "sky", 0, 2).add("</g>")
    p.solid(circle(32, 25, 4), "gold", 1, 1).save("Island/drive_1")
    p = Picture().line(circle(32, 31, 20), "wood", 6).line("M32 11V51M12 31H52M18 17L46 45M46 17L18 45", "wood", 4)
    p.solid(circle(32, 31, 6), "gold", 2, 1).solid("M3 50Q10 44 17 50T32 50T47 50T61 50V58H3Z", "sky", 0, 2).save("Island/drive_2")
    p = Picture().line("M20 22C14 16 26 12 20 5M33 20C27 14 39 10 33 3M46 22C40 16 52 12 46 5", "#fff", 5, 0.95)
    p.solid("M5 38C5 28 17 25 32 25S59 28 59 38S47 56 32 56S5 48 5 38Z", "silver", 3).solid("M13 38C13 32 21 31 32 31S51 32 51 38S43 46 32 46S13 44 13 38Z", "sky", 0, 1).save("Island/drive_3")
    p = Picture().solid("M28 38H36L39 58H25Z", "wood", 0, 3).solid("M32 5C42 4 47 11 46 16C55 17 58 27 52 33C50 42 39 43 32 40C25 43 14 42 12 33C6 27 9 17 18 16C17 11 22 4 32 5Z", "purple", 3)
    for x, y, r in ((32, 17, 7), (20, 28, 5.5), (44, 28, 5.5), (32, 33, 4.5)):
        p.flat(twinkle(x, y, r), "#FFE97A", 1, 2)
    p.save("Island/drive_4")
    p = Picture().solid("M14 12C22 8 42 8 50 12C55 24 55 42 50 54C42 58 22 58 14 54C9 42 9 24 14 12Z", "wood", 3).line("M11 22C22 26 42 26 53 22M11 44C22 48 42 48 53 44", "silver", 4.5)
    p.flat("M32 22C36 29 41 32 41 38A9 9 0 0 1 23 38C23 32 28 29 32 22Z", "sky", 1, 2).save("Island/storage")
    Picture().line("M20 6V56", "wood", 6).solid("M23 8H54L46 19L54 30H23Z", "green", 3).solid("M8 52C16 45 32 45 40 52C48 48 54 50 57 57H6Z", "ter", 0, 2).save("Island/slot")
    Picture().solid(SHIELD, "sky", 4, 4).flat("M32 14V50C42 45 48 39 48 30V19Z", "#fff", 0.3).gloss("M15 27V19L22 16.5").save("Island/shield")


def ranks():
    crown = Picture().solid("M7 18L20 30L32 9L44 30L57 18L52 50H12Z", "gold", 4, 5).flat(circle(32, 38, 5), "red").flat(circle(20, 40, 3.4), "sky").flat(circle(44, 40, 3.4), "sky")
    crown.gloss("M14 27L16 38", 3.5).save("Rank/crown")
    for name, color in (("diamond", "sky"), ("ruby", "red")):
        p = Picture().solid("M18 12H46L58 27L32 56L6 27Z", color, 4, 5).flat("M18 12H46L42 27H22Z", "#fff", 0.5).flat("M22 27H42L32 56Z", "#fff", 0.22)
        p.gloss("M12.5 24L19 16").save("Rank/" + name)
    for color in ("gold", "silver", "bronze"):
        bell(color, "star").save("Rank/" + color)
    Picture().solid(LEAF, "green", 4, 5).line("M12 55L36 27", COLOR["green"][2], 4).gloss("M19 36C19 29 25 24 32 21").save("Rank/leaf")
    p = Picture().line("M32 40V24", "green", 6).solid("M32 30C20 31 11 23 11 12C24 11 32 18 32 30ZM32 25C32 14 40 7 53 8C53 19 44 26 32 25Z", "green", 2)
    p.solid("M15 40H49L45 57H19Z", "bronze", 2, 4).solid(box(11, 36, 42, 8, 3), "bronze", 1, 2).save("Rank/sprout")


if __name__ == "__main__":
    draw()
