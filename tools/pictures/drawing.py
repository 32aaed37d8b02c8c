"""Colours, shapes and signs that the pictures of assets/Icon are made of."""
import math
import pathlib
import re

ICON = pathlib.Path(__file__).resolve().parents[2] / "assets/Icon"

# light, base and foot of a colour
COLOR = {
    "gold": ("#FFE97A", "#FFB321", "#B8620C"),
    "bronze": ("#FFC08A", "#D9803F", "#8A4316"),
    "silver": ("#FFFFFF", "#B9C8DE", "#6A7C9C"),
    "cream": ("#FFFFFF", "#FBE6C4", "#C08A58"),
    "wood": ("#E9B27A", "#BD7D47", "#74401F"),
    "ink": ("#7C62A0", "#4A3560", "#2A1A3C"),
    "red": ("#FF9AA8", "#F0486A", "#9C2046"),
    "pink": ("#FFC2E8", "#F468C4", "#A3238F"),
    "sky": ("#A5EEF8", "#3DB0DE", "#1C6CA0"),
    "green": ("#B9EE8A", "#4DBB4A", "#2B7A38"),
    "purple": ("#D9BCFF", "#9A66E8", "#57309C"),
    "sol": ("#FFB04A", "#F4672A", "#A83A10"),
    "lun": ("#8FBCFF", "#3F6BE0", "#22409C"),
    "ter": ("#A4E36C", "#3EA047", "#22692E"),
    "un": ("#CF9CFA", "#8447D6", "#502488"),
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
        self.defs[color] = (
            f'<linearGradient id="{color}" x2="0" y2="1"><stop offset="0" stop-color="{light}"/>'
            f'<stop offset="1" stop-color="{base}"/></linearGradient>'
        )
        return f"url(#{color})"

    def add(self, svg):
        self.body.append(svg)
        return self

    def solid(self, path, color, foot=4, round=3):
        """Something that stands out: its foot shows below it."""
        dark = COLOR[color][2]
        if foot:
            self.add(
                f'<path d="{path}" fill="{dark}" stroke="{dark}" stroke-width="{round + 1}" stroke-linejoin="round" '
                f'transform="translate(0 {foot})"/>'
            )
        fill = self.fill(color)
        return self.add(
            f'<path d="{path}" fill="{fill}" stroke="{COLOR[color][1]}" stroke-width="{round}" '
            'stroke-linejoin="round" paint-order="stroke"/>'
        )

    def flat(self, path, color, opacity=1, round=0):
        more = f' fill-opacity="{opacity}"' if opacity != 1 else ""
        edge = f' stroke="{self.fill(color)}" stroke-width="{round}" stroke-linejoin="round"' if round else ""
        return self.add(f'<path d="{path}" fill="{self.fill(color)}"{more}{edge}/>')

    def line(self, path, color, width=4, opacity=1):
        more = f' stroke-opacity="{opacity}"' if opacity != 1 else ""
        color = color if color.startswith("#") else COLOR[color][1]
        return self.add(
            f'<path d="{path}" fill="none" stroke="{color}" stroke-width="{width}" '
            f'stroke-linecap="round" stroke-linejoin="round"{more}/>'
        )

    def gloss(self, path, width=4, opacity=0.85):
        return self.line(path, "#fff", width, opacity)

    def put(self, svg, at=(0, 0), scale=1, turn=0):
        move = (
            f"translate({at[0]} {at[1]})"
            + (f" rotate({turn})" if turn else "")
            + (f" scale({scale})" if scale != 1 else "")
        )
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
        file.write_text(
            f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"{view}>{defs}\n '
            f" {body}\n</svg>\n"
        )


# Shapes


def circle(x, y, r):
    return f"M{x - r} {y}A{r} {r} 0 1 1 {x + r} {y}A{r} {r} 0 1 1 {x - r} {y}Z"


def box(x, y, w, h, r):
    return (
        f"M{x + r} {y}H{x + w - r}A{r} {r} 0 0 1 {x + w} {y + r}V{y + h - r}A{r} {r} 0 0 1 {x + w - r} {y + h}"
        f"H{x + r}A{r} {r} 0 0 1 {x} {y + h - r}V{y + r}A{r} {r} 0 0 1 {x + r} {y}Z"
    )


def star(x, y, outer, inner, points=5, turn=-90):
    corners = []
    for i in range(points * 2):
        angle = math.radians(turn + 180 / points * i)
        radius = inner if i % 2 else outer
        corners.append(f"{x + radius * math.cos(angle):.1f} {y + radius * math.sin(angle):.1f}")
    return "M" + "L".join(corners) + "Z"


def twinkle(x, y, r):
    s = r * 0.16
    return (
        f"M{x} {y - r}Q{x + s} {y - s} {x + r} {y}Q{x + s} {y + s} {x} {y + r}Q{x - s} {y + s} {x - r} {y}Q{x - s} {y - s} {x} {y - r}Z"
    )


def heart(x, y, s):
    return (
        f"M{x} {y + s}C{x - .7 * s} {y + .5 * s} {x - s} {y + .1 * s} {x - s} {y - .3 * s}A{.52 * s} {.52 * s} 0 0 1"
        f" {x} {y - .5 * s}A{.52 * s} {.52 * s} 0 0 1"
        f" {x + s} {y - .3 * s}C{x + s} {y + .1 * s} {x + .7 * s} {y + .5 * s} {x} {y + s}Z"
    )


def drop(x, y, s):
    return (
        f"M{x} {y - 1.25 * s}C{x + .35 * s} {y - .6 * s} {x + s} {y - .15 * s} {x + s} {y + .35 * s}A{s} {s} 0 0 1"
        f" {x - s} {y + .35 * s}C{x - s} {y - .15 * s} {x - .35 * s} {y - .6 * s} {x} {y - 1.25 * s}Z"
    )


LEAF = "M50 12C28 12 14 22 14 36C14 45 21 51 30 51C44 51 50 34 50 12Z"
SHIELD = "M32 8L54 15V31C54 45 45 52 32 57C19 52 10 45 10 31V15Z"


def sign(p, kind, x=32, y=32, s=1.0, color="#fff"):
    """The sign of an attribute."""
    t = lambda path: f'<g transform="translate({x - 32 * s} {y - 32 * s}) scale({s})">{path}</g>'
    if kind == "sol":
        rays = "".join(
            f"M{32 + 17 * math.cos(a):.1f} {32 + 17 * math.sin(a):.1f}L{32 + 23 * math.cos(a):.1f} {32 + 23 * math.sin(a):.1f}"
            for a in (math.pi / 4 * i for i in range(8))
        )
        p.add(
            t(
                f'<circle cx="32" cy="32" r="10.5" fill="{color}"/><path d="{rays}" stroke="{color}" stroke-width="6"'
                ' stroke-linecap="round"/>'
            )
        )
    else:
        path = {"lun": "M37 13A21 21 0 1 0 51 40A17 17 0 0 1 37 13Z", "ter": LEAF, "un": twinkle(32, 32, 23)}[kind]
        p.add(t(f'<path d="{path}" fill="{color}" stroke="{color}" stroke-width="3" stroke-linejoin="round"/>'))
    return p


# Signs of skills and values; C stands for their colour, F for that of the ground

STROKE = (
    lambda d, w=6: (
        f'<path d="{d}" fill="none" stroke="C" stroke-width="{w}" stroke-linecap="round" stroke-linejoin="round"/>'
    )
)
FILL = lambda d, w=2: f'<path d="{d}" fill="C" stroke="C" stroke-width="{w}" stroke-linejoin="round"/>'
SIGN = {
    "paw": FILL("M32 32C40 32 46 40 46 46C46 52 38 51 32 51S18 52 18 46C18 40 24 32 32 32Z") + "".join(
        f'<ellipse cx="{x}" cy="{y}" rx="5" ry="6.5" fill="C" transform="rotate({a} {x} {y})"/>'
        for x, y, a in ((16, 31, -24), (25.5, 20.5, -8), (38.5, 20.5, 8), (48, 31, 24))
    ),
    "strike": FILL("M49 13H53V17L31.5 38.5L25.5 32.5Z", 4) + STROKE("M18.5 31.5L32.5 45.5M24 40L15 49", 6.5),
    "line": STROKE("M11 24Q18 15 25 24T39 24T53 24M11 40Q18 31 25 40T39 40T53 40", 7),
    "row": STROKE("M32 50V20", 7) + FILL("M32 11L43 24H21Z", 4) + STROKE("M15 47V33M49 47V33", 6),
    "burst": FILL(star(32, 32, 22, 11, 9)),
    "heal": (
        FILL(heart(32, 32, 19)) + '<path d="M32 23V39M24 31H40" stroke="F" stroke-width="6" stroke-linecap="round"/>'
    ),
    "shield": (
        FILL("M32 12L48 17V30C48 41 41 47 32 51C23 47 16 41 16 30V17Z", 3)
        + '<path d="M32 19V43C38 40 41 36 41 30V22Z" fill="F" fill-opacity="0.35"/>'
    ),
    "cheer": FILL(star(32, 26, 15, 7), 3) + STROKE("M19 50L32 42L45 50", 6),
    "stun": STROKE("M32 32A4 4 0 0 1 40 32A8 8 0 0 1 24 32A12 12 0 0 1 48 32A16 16 0 0 1 16 34", 5.5),
    "slow": FILL(
        (
            "M19 13H45V17H19ZM19 47H45V51H19ZM22 19H42C42 26 38 29 35 32C38 35 42 38 42 45H22C22 38 26 35 29 32C26 29"
            " 22 26 22 19Z"
        ),
        3,
    ),
    "weak": STROKE("M18 19L32 31L46 19M18 34L32 46L46 34", 7),
    "poison": (
        FILL("M12 33C12 21 21 14 32 14S52 21 52 33Z", 3)
        + FILL("M26 36H38L40 50H24Z", 3)
        + '<circle cx="25" cy="25" r="4" fill="F"/><circle cx="37" cy="21" r="3" fill="F"/><circle cx="42" cy="29"'
        ' r="2.6" fill="F"/>'
    ),
    "gulp": (
        FILL(circle(32, 32, 19))
        + '<path d="M21 33H43C43 41 38 45 32 45S21 41 21 33Z" fill="F"/><circle cx="25" cy="25" r="3"'
        ' fill="F"/><circle cx="39" cy="25" r="3" fill="F"/>'
    ),
    "swap": STROKE("M16 24H44M36 15L45 24L36 33M48 42H20M28 33L19 42L28 51", 6),
    "grow": STROKE("M32 51V28", 6) + FILL(
        "M32 32C22 33 14 27 14 17C25 16 32 22 32 32ZM32 27C32 18 39 12 50 13C50 22 43 28 32 27Z", 2
    ),
    "tower": (
        FILL("M18 14H24V19H29V14H35V19H40V14H46V27H42L44 51H20L22 27H18Z", 2)
        + '<path d="M28 51V42A4 4 0 0 1 36 42V51Z" fill="F"/>'
    ),
    "wind": STROKE("M12 26H38A7 7 0 1 0 31 19M12 36H47A7 7 0 1 1 40 43M12 46H28", 5.5),
    "again": STROKE("M48 33A16 16 0 1 1 41 19", 7) + FILL("M39 10L51 18L40 27Z", 3),
    "mana": FILL(drop(32, 35, 14.5), 3) + '<path d="M34 25L26 38H31L29 48L39 34H33Z" fill="F"/>',
    "feather": FILL("M50 12C30 12 18 24 18 42L30 40C42 38 50 28 50 12Z", 2) + STROKE("M14 51L32 31", 4.5),
    "eye": (
        FILL("M10 32C18 20 46 20 54 32C46 44 18 44 10 32Z", 3)
        + '<circle cx="32" cy="32" r="8" fill="F"/><circle cx="29" cy="29" r="2.6" fill="C"/>'
    ),
    "target": (
        STROKE(circle(32, 32, 16), 5.5)
        + '<circle cx="32" cy="32" r="6" fill="C"/>'
        + STROKE("M32 10V18M32 46V54M10 32H18M46 32H54", 4.5)
    ),
    "wing": FILL(
        "M54 13C38 13 18 20 9 41C16 38 21 41 23 47C27 41 33 41 37 46C39 39 45 36 52 38C54 30 55 21 54 13Z", 3
    ),
    "shell": (
        FILL("M9 47C9 27 18 14 33 14S55 26 55 38C55 44 52 47 47 47Z", 3)
        + '<path d="M34 37A3.5 3.5 0 0 1 38 33A8 8 0 1 1 27 34A13 13 0 0 1 40 22" fill="none" stroke="F"'
        ' stroke-width="4.5" stroke-linecap="round"/>'
    ),
    "horns": (
        FILL(
            (
                "M20 24C12 22 9 16 12 9C16 16 22 16 28 18H36C42 16 48 16 52 9C55 16 52 22 44 24L42 40C40 49 36 53 32"
                " 53S24 49 22 40Z"
            ),
            3,
        )
        + '<circle cx="28" cy="31" r="2.6" fill="F"/><circle cx="36" cy="31" r="2.6" fill="F"/>'
    ),
    "fish": (
        FILL("M10 32C16 19 36 17 46 31L56 22V43L46 33C36 47 16 45 10 32Z", 3)
        + '<circle cx="21" cy="30" r="3" fill="F"/>'
    ),
    "blob": (
        FILL("M10 46C10 30 18 15 32 15S54 30 54 46C54 52 10 52 10 46Z", 3)
        + '<circle cx="26" cy="36" r="3" fill="F"/><circle cx="38" cy="36" r="3" fill="F"/>'
    ),
    "fluff": (
        FILL(
            (
                "M32 12C37 7 44 11 43 16C50 15 54 22 50 27C56 31 54 39 48 40C49 47 42 51 37 48C34 54 27 53 26 48C20"
                " 51 14 46 16 40C10 38 9 30 15 27C11 21 16 14 22 16C22 10 28 8 32 12Z"
            ),
            2,
        )
        + '<circle cx="26" cy="30" r="2.8" fill="F"/><circle cx="39" cy="30" r="2.8" fill="F"/>'
    ),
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
