#!/usr/bin/env python3
"""Draws the chapter maps, their nodes, the island and the cards of the battle and duel pages into assets/Icon:
tools/pictures/maps.py. Roads follow the markers of the templates that show them."""
import json
import math
import random

from drawing import COLOR, ICON, Picture, box, circle, twinkle
from scenes import PLACE, cloud, hills, place, small, tree

WIDTH, HEIGHT, HORIZON = 1680, 720, 190


# Things that stand in a landscape. Each is drawn about its foot.


def at(x, y, scale, svg):
    return f'<g transform="translate({x:.0f} {y:.0f}) scale({scale:.2f})">{svg}</g>'


def shadow(width):
    return f'<ellipse cy="3" rx="{width}" ry="{width * 0.28:.0f}" fill="#2A1A3C" fill-opacity="0.16"/>'


def leafy(dark, light):
    return shadow(40) + tree(0, 0, 1, dark, light)


def pine(dark, light):
    return (
        f'{shadow(34)}<path d="M-6 4V-20H6V4Z" fill="#6B4630"/><path d="M0 -112L28 -62H16L40 -16H-40L-16 -62H-28Z"'
        f' fill="{dark}" stroke="{dark}" stroke-width="8" stroke-linejoin="round"/><path d="M0 -108L-22 -66H-4Z"'
        f' fill="{light}"/>'
    )


def bush(dark, light):
    return (
        f'{shadow(34)}<path d="{circle(-18, -12, 16)}{circle(18, -13, 17)}{circle(0, -22, 20)}" fill="{dark}"/>'
        f'<circle cx="-6" cy="-29" r="8" fill="{light}"/>'
    )


def mushroom(cap):
    return (
        f'{shadow(22)}<path d="M-8 2L-6 -22H6L8 2Z" fill="#FFF1D8"/><path d="M-26 -18C-26 -52 26 -52 26 -18Z"'
        f' fill="{cap}"/><path d="{circle(-10, -29, 5)}{circle(9, -33, 4)}" fill="#fff"/>'
    )


def house(roof):
    return (
        f'{shadow(66)}<path d="M-48 2V-58H48V2Z" fill="#FFF1D8"/><path d="M-60 -54L-34 -100H34L60 -54Z" fill="{roof}"'
        f' stroke="{roof}" stroke-width="8" stroke-linejoin="round"/><path d="M-30 2V-26A12 12 0 0 1 -6 -26V2Z"'
        f' fill="#8A5A3B"/><path d="{box(10, -40, 24, 22, 5)}" fill="#FFD95A"/>'
    )


ROCK = (
    shadow(32) + '<path d="M-28 2L-22 -20L-4 -32L18 -26L30 2Z" fill="#A9A4C4" stroke="#A9A4C4" stroke-width="6"'
    ' stroke-linejoin="round"/><path d="M-19 -19L-4 -28L12 -24L-6 -15Z" fill="#DDD9EE"/>'
)
PALM = (
    shadow(30) + '<path d="M0 0Q-2 -50 14 -88" fill="none" stroke="#A9713F" stroke-width="11" stroke-linecap="round"/>'
    + "".join(
        f'<path d="M0 0Q26 -26 56 4Q26 -4 0 0Z" fill="{color}" stroke="{color}" stroke-width="5"'
        f' stroke-linejoin="round" transform="translate(14 -88) scale({side} 1) rotate({turn})"/>'
        for side in (1, -1)
        for turn, color in ((24, "#2F9A55"), (-28, "#58C266"))
    )
)
SHELL = '<path d="M0 2L-15 -12C-12 -28 12 -28 15 -12Z" fill="#FFB3C8" stroke="#F58A9C" stroke-width="3"/>'
WINDMILL = (
    shadow(50) + '<path d="M-36 2L-22 -110H22L36 2Z" fill="#FFF1D8"/><path d="M-28 -108L0 -142L28 -108Z" fill="#F0486A"/>'
    '<path d="M-11 2V-22A11 11 0 0 1 11 -22V2Z" fill="#8A5A3B"/>'
    + "".join(
        f'<path d="M0 0V-76H20V-22H0" fill="#fff" stroke="#BD7D47" stroke-width="5" stroke-linejoin="round"'
        f' transform="translate(0 -104) rotate({turn})"/>'
        for turn in (35, 125, 215, 305)
    )
)
LIGHTHOUSE = (
    shadow(52) + '<path d="M0 -168L-190 -206V-134Z" fill="#FFF7C8" fill-opacity="0.45"/><path d="M-36 2L-22 -146H22L36 2Z"'
    ' fill="#fff"/><path d="M-32 -36L-29 -72H29L32 -36ZM-26 -108L-22 -146H22L26 -108Z" fill="#F0486A"/><path'
    ' d="M-30 -144V-154H30V-144Z" fill="#4A3560"/><path d="M-16 -154V-182H16V-154Z" fill="#FFE97A"/><path'
    ' d="M-24 -182L0 -206L24 -182Z" fill="#F0486A"/><path d="M-9 2V-16A9 9 0 0 1 9 -16V2Z" fill="#4A3560"/>'
)

# The place's colours, its road (edge, face), its water (shore, face), what grows there, its landmarks and ponds.
CHAPTERS = {
    "Adventure1": dict(
        place="meadow", road=("#D9A866", "#F8E0A8"), water=("#D8F4FF", "#58C4F0"),
        things=[leafy("#4DA85A", "#8FD67A")] * 4 + [leafy("#F29AC0", "#FFD0E4"), bush("#3E9E52", "#8FD67A"), ROCK, mushroom("#F0486A")],
        landmarks=[(1400, 420, 1.15, WINDMILL), (330, 350, 0.85, house("#F4672A")), (190, 400, 1, house("#3F6BE0"))],
        ponds=[(1480, 600, 170, 62)],
    ),
    "Adventure2": dict(
        place="lake", road=("#5C58A8", "#9C96D8"), water=("#7FA6E8", "#3F58C0"),
        things=[pine("#1E4A5C", "#34707A")] * 4 + [bush("#1E4450", "#34707A"), mushroom("#7FE0F0"), mushroom("#F468C4"), ROCK],
        landmarks=[(1380, 370, 1.05, house("#8447D6"))],
        ponds=[(230, 540, 250, 100), (1490, 500, 200, 70)],
    ),
    "Defence1": dict(
        place="coast", road=("#C9945A", "#FFF6DC"), water=("#FFFFFF", "#58C4F0"),
        things=[PALM] * 3 + [SHELL, SHELL, ROCK, bush("#58B060", "#A4E36C")],
        landmarks=[(1270, 400, 1, LIGHTHOUSE), (250, 400, 0.95, house("#35B5EE"))],
        ponds=[(1600, 690, 330, 130)],
    ),
}  # fmt: skip


def markers(name):
    """Where the chapter's stages stand in its picture."""
    template = json.loads((ICON.parent / f"UI/Stage/{name}.json").read_text())
    nodes = named(template, "markers")["children"]
    return [(WIDTH / 2 + node["pos"][0], HEIGHT / 2 - node["pos"][1]) for node in nodes]


def along(points, step=20):
    """Points close to each other on the line through these."""
    for (ax, ay), (bx, by) in zip(points, points[1:]):
        count = max(1, int(math.hypot(bx - ax, by - ay) / step))
        yield from ((ax + (bx - ax) * i / count, ay + (by - ay) * i / count) for i in range(count + 1))


def gradient(p, name, top, bottom):
    p.defs[name] = (
        f'<linearGradient id="{name}" x2="0" y2="1"><stop stop-color="{top}"/><stop offset="1"'
        f' stop-color="{bottom}"/></linearGradient>'
    )
    return f"url(#{name})"


def ripples(p, chance, x, y, rx, ry, count):
    for _ in range(count):
        angle, far = chance.uniform(0, math.tau), 0.72 * math.sqrt(chance.random())
        p.line(f"M{x + rx * far * math.cos(angle) - 18:.0f} {y + ry * far * math.sin(angle):.0f}q9 -6 18 0t18 0", "#fff", 3, 0.5)


def sky_and_ground(p, kind, chance):
    top, low, far, near, back, front = PLACE[kind]
    p.add(f'<rect width="{WIDTH}" height="{HORIZON + 60}" fill="{gradient(p, "heaven", top, low)}"/>')
    if kind == "lake":
        for _ in range(50):
            p.flat(twinkle(chance.randrange(WIDTH), chance.randrange(HORIZON), chance.choice((4, 6, 9))), "#FFF7D8", 0.8)
    else:
        for x, y, s in ((150, 110, 0.9), (560, 60, 0.6), (1120, 110, 0.7), (1540, 90, 1)):
            p.add(cloud(x, y, s, 0.8))
    if kind == "coast":
        p.add(f'<rect y="{HORIZON - 50}" width="{WIDTH}" height="140" fill="#3DB0DE"/>')
        ripples(p, chance, WIDTH / 2, HORIZON - 10, WIDTH * 0.7, 40, 36)
    else:
        p.add(hills(WIDTH, HORIZON + 6, 56, 5, kind + "far", far)).add(hills(WIDTH, HORIZON + 30, 28, 8, kind + "near", near))
    edge = f"M0 {HORIZON + 44}Q300 {HORIZON + 4} 620 {HORIZON + 26}T1240 {HORIZON + 22}T{WIDTH} {HORIZON + 40}"
    if kind == "coast":
        p.line(edge, "#fff", 18, 0.8)
    p.add(f'<path d="{edge}V{HEIGHT}H0Z" fill="{gradient(p, "soil", back, front)}"/>')
    for _ in range(26):
        x, y, r = chance.randrange(WIDTH), chance.randrange(HORIZON + 90, HEIGHT), chance.randrange(50, 130)
        p.add(f'<ellipse cx="{x}" cy="{y}" rx="{r}" ry="{r // 4}" fill="{chance.choice((back, front))}" fill-opacity="0.4"/>')
    for _ in range(130):
        x, y = chance.randrange(WIDTH), chance.randrange(HORIZON + 60, HEIGHT)
        if kind == "coast":
            p.flat(circle(x, y, 3), "#D9A866", 0.6)
            continue
        p.line(f"M{x} {y}l-4 -8M{x} {y}v-11M{x} {y}l4 -8", "#2A1A3C", 3, 0.16)
        if chance.random() < 0.4:
            p.flat(circle(x, y - 13, 4), chance.choice(("#fff", "#FFE97A", "#FFC2E8")), 0.9)


def chapter(name, place, road, water, things, landmarks, ponds):
    p, chance = Picture(WIDTH, HEIGHT), random.Random(name)
    sky_and_ground(p, place, chance)
    for x, y, rx, ry in ponds:
        p.add(f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry}" fill="{water[1]}" stroke="{water[0]}" stroke-width="10"/>')
        ripples(p, chance, x, y, rx, ry, 10)

    stages = markers(name)
    (x0, y0), (x1, y1) = stages[0], stages[-1]
    way = [(-40, y0 + 30), (x0 - 330, y0 + 34), (x0 - 150, y0 - 6), *stages]
    path = "M" + "L".join(f"{x:.0f} {y:.0f}" for x, y in way)
    p.line(path, road[0], 58).line(path, road[1], 46)
    for x, y in stages:
        p.add(f'<ellipse cx="{x:.0f}" cy="{y + 12:.0f}" rx="66" ry="44" fill="{road[1]}"/>')

    standing = list(landmarks)
    taken = [(x, y, 52) for x, y in along(way)] + [(x, y, 92) for x, y in stages] + [(x1, y1, 120)]
    taken += [(x, y - 40, 110) for x, y, *_ in landmarks]
    for _ in range(420):
        x, y = chance.randrange(WIDTH), chance.randrange(HORIZON + 50, HEIGHT + 40)
        thing, scale = chance.choice(things), 0.5 + 0.45 * (y - HORIZON) / (HEIGHT - HORIZON)
        in_water = any(math.hypot((x - px) / (rx + 30), (y - py) / (ry + 24)) < 1 for px, py, rx, ry in ponds)
        crowds = any(math.hypot(x - tx, y - up * scale - ty) < room for tx, ty, room in taken for up in (0, 64))
        if not in_water and not crowds:
            standing.append((x, y, scale, thing))
            taken.append((x, y - 30, 62))
    for x, y, scale, thing in sorted(standing, key=lambda one: one[1]):
        p.add(at(x, y, scale, thing))
    p.save("Map/" + name)


def named(template, name):
    """The node of that name in a template."""
    if template.get("name") == name:
        return template
    return next(filter(None, (named(child, name) for child in template.get("children", []))), None)


def coast(x, y, rx, ry):
    """The island's outline about a middle, with its bays."""
    points = []
    for i in range(120):
        angle = math.tau * i / 120
        reach = 1 + 0.045 * math.sin(5 * angle + 1) + 0.03 * math.sin(9 * angle) - 0.07 * math.cos(4 * angle)
        points.append(f"{x + rx * reach * math.cos(angle):.0f} {y + ry * reach * math.sin(angle):.0f}")
    return "M" + "L".join(points) + "Z"


def island():
    """The sea is left out: the view's own colour shows through, however far the map is dragged."""
    template = json.loads((ICON.parent / "UI/Dlg/UICragmereMainDlg.json").read_text())
    land = named(template, "land")
    p, chance = Picture(1680, 1080), random.Random("island")
    x, y, unit = 840, 540, 1680 / land["size"][0]
    plots = [
        (x + (marker["pos"][0] - land["pos"][0]) * unit, y - (marker["pos"][1] - land["pos"][1]) * unit + 26)
        for marker in named(template, "attach")["children"]
    ]
    ripples(p, chance, x, y, 1120, 720, 170)
    p.flat(coast(x, y + 20, 620, 450), "#4DBBE8").flat(coast(x, y + 20, 572, 412), "#86DAF0")
    p.line(coast(x, y + 20, 534, 382), "#fff", 16, 0.85).flat(coast(x, y + 20, 532, 380), "#FFE9B8")
    p.flat(coast(x, y + 26, 486, 340), "#A9713F").add(f'<path d="{coast(x, y + 8, 486, 340)}" fill="{gradient(p, "soil", "#A9E07C", "#6CC25C")}"/>')
    p.flat(coast(x, y + 34, 270, 124), "#4E9F4A").flat(coast(x, y + 18, 270, 124), "#B9EA8C")

    # Each territory's road leads to the nearest one that lies further inland.
    inland = sorted(plots, key=lambda plot: math.dist(plot, (x, y)))
    roads = [(plot, min(inland[:i], key=lambda other: math.dist(plot, other))) for i, plot in enumerate(inland) if i]
    path = "".join(f"M{ax:.0f} {ay:.0f}L{bx:.0f} {by:.0f}" for (ax, ay), (bx, by) in roads)
    p.line(path, "#D9A866", 28).line(path, "#F8E0A8", 20)

    things = [leafy("#3E9E52", "#8FD67A"), pine("#2C7A58", "#5DB57A"), bush("#3E9E52", "#8FD67A")] * 2
    things += [leafy("#F29AC0", "#FFD0E4"), ROCK, mushroom("#F0486A")]
    taken = [(px, py - 24, 92) for px, py in plots] + [(px, py, 26) for road in roads for px, py in along(road)]
    standing = []
    for _ in range(700):
        angle, far = chance.uniform(0, math.tau), math.sqrt(chance.random())
        tx, ty = x + 476 * far * math.cos(angle), y + 16 + 330 * far * math.sin(angle)
        if not any(math.hypot(tx - ox, ty - up - oy) < room for ox, oy, room in taken for up in (0, 30)):
            standing.append((ty, tx, PALM if far > 0.92 else chance.choice(things)))
            taken.append((tx, ty - 14, 38))
    for ty, tx, thing in sorted(standing):
        p.add(at(tx, ty, 0.46, thing))
    p.add(at(x + 500, y + 110, 0.6, LIGHTHOUSE))
    for cx, cy, scale in ((150, 200, 1.2), (1500, 150, 1), (1540, 900, 1.3), (130, 880, 0.9)):
        p.add(cloud(cx, cy, scale, 0.85))
    p.save("Map/Island")

    plot = Picture(220, 120).add('<ellipse cx="110" cy="72" rx="108" ry="46" fill="#2A1A3C" fill-opacity="0.2"/>')
    plot.solid("M10 54A100 44 0 1 1 210 54A100 44 0 1 1 10 54Z", "cream", 12)
    plot.add('<ellipse cx="110" cy="54" rx="84" ry="33" fill="#F0D49C"/>').save("Map/Plot")


def node(name, color, is_boss):
    size = 132 if is_boss else 96
    p, middle = Picture(size, size), size / 2
    y, r = (middle + 2, 46) if is_boss else (middle - 7, 37)
    p.add(f'<ellipse cx="{middle}" cy="{y + r}" rx="{r + 4}" ry="13" fill="#2A1A3C" fill-opacity="0.22"/>')
    if is_boss:
        for side in (-1, 1):
            p.solid(f"M{middle + side * 14} 30Q{middle + side * 40} 26 {middle + side * 46} 6Q{middle + side * 58} 36 {middle + side * 38} 52Z", "cream", 3)
    p.solid(circle(middle, y, r), "cream", 7).solid(circle(middle, y, r - 7), color, 0, 1)
    p.gloss(f"M{middle - r * 0.62:.0f} {y - r * 0.2:.0f}Q{middle - r * 0.55:.0f} {y - r * 0.52:.0f} {middle - r * 0.24:.0f} {y - r * 0.62:.0f}", 4, 0.6)
    p.save("Map/" + name)


def hub_card(name, where, icons):
    p = place(where, 1200, 550, 0.52)
    p.size, p.view = (480, 220), "0 0 1200 550"
    p.add('<ellipse cx="600" cy="450" rx="250" ry="34" fill="#2A1A3C" fill-opacity="0.22"/>')
    for icon, side in zip(icons[1:], (-1, 1)):
        p.add(small(icon, (600 + side * 190, 366), 190, side * 12))
    p.add(small(icons[0], (600, 310), 300)).save("Map/Hub" + name)


def duel_card(number, where, things):
    """A mode of the duel page. Its name is written at the left, so its things stand about x 1050."""
    p = place(where, 1500, 800, 0.72, lighthouse=False, sun=(0.56, 0.8))
    p.size, p.view = (480, 160), "0 300 1500 500"  # below the clouds, which would run into the card's white rim
    ground = '<ellipse cx="1070" cy="400" rx="190" ry="26" fill="#2A1A3C" fill-opacity="0.2"/>'
    p.put(ground + "".join(things), (0, 300)).save(f"Etc/pvp_banner_{number:02}")


def hub_adventure():
    p = place("meadow", 1020, 714, 0.45)
    p.size, p.view = (680, 476), "0 0 1020 714"
    p.add(at(660, 372, 0.95, WINDMILL)).add(at(340, 386, 0.7, house("#F4672A")))
    p.flat("M520 336C430 400 640 440 500 500S300 620 330 714H700C600 640 760 540 690 470S500 400 548 336Z", "#F8E0A8", 1, 8)
    p.add('<ellipse cx="510" cy="660" rx="130" ry="22" fill="#2A1A3C" fill-opacity="0.22"/>')
    p.add(small("Etc/btn_adventure", (510, 540), 260)).save("Map/HubAdventure")


def draw():
    for name, look in CHAPTERS.items():
        chapter(name, **look)
    for name, color in (("", "sky"), ("Locked", "silver")):
        node("Node" + name, color, False)
    for name, color in (("", "red"), ("Locked", "ink")):
        node("NodeBoss" + name, color, True)
    Picture(180, 20).line("".join(f"M{x} 10h9" for x in range(8, 180, 22)), "#BD7D47", 7, 0.8).save("Map/Trail")
    Picture(52, 52).solid("M17 5H35V20H46L26 42L6 20H17Z", "gold", 4, 5).save("Map/Pointer")
    tails = "M8 22H60V72H8L24 47ZM332 22H280V72H332L316 47Z"
    Picture(340, 80).flat(tails, COLOR["purple"][2], 1, 6).solid(box(40, 4, 260, 56, 14), "purple", 6).save("Map/Banner")
    island()
    hub_adventure()
    hub_card("Daily", "grove", ("Item/bottle_sol", "Item/bottle_lun", "Item/bottle_ter"))
    hub_card("Event", "dream", ("Item/giftbox", "Item/food_2", "Item/piece_4"))
    hub_card("Defence", "coast", ("Island/shield", "Item/defcoin", "Item/defcoin"))
    hub_card("Raid", "dusk", ("Etc/btn_duel", "Item/box_3", "Item/icon_cash_01"))
    duel_card(1, "arena", [small("Etc/btn_duel", (1070, 262), 300)])
    duel_card(2, "dream", [small("Item/ticket_event", (900, 330), 170, -12), small("Rank/crown", (1090, 270), 280)])
    duel_card(3, "lake", [small("Etc/tower", (1070, 250), 320)])
    duel_card(4, "coast", [at(1090, 400, 1.5, LIGHTHOUSE), small("Island/shield", (950, 330), 150, -12)])
    duel_card(5, "coast", [at(1200, 396, 2, PALM), small("Island/drive_4", (1060, 266), 290), small("Item/zibsoul", (900, 340), 130, -12)])


if __name__ == "__main__":
    draw()
