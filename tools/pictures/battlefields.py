#!/usr/bin/env python3
"""Draws what stands behind the two kinds of battle into assets/Icon/Stage: tools/pictures/battlefields.py"""
import random

from drawing import COLOR, box, circle, star
from maps import PALM, ROCK, SHELL, WINDMILL, at, bush, house, mushroom, pine
from scenes import place

HORIZON = 0.31  # leaves room for three rows of creatures
SUN = (0.5, 0.7)  # between the order of turns at the left and the stage's name at the right
MIDDLE, FLOOR = 840, 452  # of the ground on which the teams stand

REEDS = (
    '<path d="M-12 0Q-14 -30 -22 -48M0 0V-62M12 0Q14 -26 22 -42" fill="none" stroke="#2F6F70" stroke-width="5"'
    ' stroke-linecap="round"/><path d="M0 -52V-72M-21 -45L-26 -58" stroke="#6B4A58" stroke-width="10"'
    ' stroke-linecap="round"/>'
)
STARFISH = (
    f'<path d="{star(0, 0, 20, 9)}" fill="#FF9A6A" stroke="#FF9A6A" stroke-width="6" stroke-linejoin="round"'
    ' transform="scale(1 0.6)"/>'
)
LOG = (
    f'<path d="{box(-56, -30, 112, 32, 16)}" fill="#8A5A3B"/><path d="{circle(42, -14, 15)}" fill="#E9B27A"/>'
    f'<path d="{circle(42, -14, 6)}" fill="#BD7D47"/><path d="M-44 -28Q-20 -40 10 -28Q-16 -18 -44 -28Z" fill="#7CC95C"/>'
)
FENCE = (
    '<path d="M-70 -12H70M-70 -26H70M-60 0V-36M-20 0V-36M20 0V-36M60 0V-36" stroke="#FFF1D8" stroke-width="7"'
    ' stroke-linecap="round"/>'
)
FIREFLY = '<circle r="13" fill="#E8FF9A" fill-opacity="0.2"/><circle r="4" fill="#F4FFC4"/>'
GREEN, NIGHT = ("#3E9E52", "#8FD67A"), ("#1E4A5C", "#34707A")

# The colour of the trodden ground, and what stands around it: x, y, scale, thing.
FIELDS = {
    "meadow": ("#E8F0A0", [
        (750, 250, 0.6, WINDMILL), (920, 254, 0.5, house("#F4672A")), (836, 256, 0.6, FENCE), (250, 290, 0.9, bush(*GREEN)),
        (1430, 300, 0.8, ROCK), (1530, 420, 1.2, bush(*GREEN)), (130, 470, 1.1, ROCK), (1180, 680, 0.9, mushroom("#F0486A")),
    ]),
    "lake": ("#8FD0BC", [
        (130, 290, 1.4, pine(*NIGHT)), (250, 270, 1, pine(*NIGHT)), (1560, 300, 1.5, pine(*NIGHT)), (1440, 268, 1, pine(*NIGHT)),
        (720, 256, 0.8, REEDS), (760, 260, 0.6, REEDS), (1010, 258, 0.7, REEDS), (290, 330, 0.8, mushroom("#7FE0F0")),
        (1400, 350, 0.7, mushroom("#F468C4")), (1180, 680, 0.9, mushroom("#7FE0F0")),
        *((x, y, 1, FIREFLY) for x, y in ((330, 240), (640, 280), (800, 310), (960, 290), (1370, 290), (1500, 470), (180, 430))),
    ]),
    "grove": ("#DCE896", [
        (830, 276, 0.8, LOG), (910, 280, 0.6, mushroom("#F0486A")), (260, 310, 1, mushroom("#F4672A")), (1420, 310, 1, bush(*GREEN)),
        (130, 480, 1.3, LOG), (1540, 470, 1.2, ROCK), (1180, 680, 0.9, mushroom("#F0486A")),
    ]),
    "coast": ("#FFF6DE", [
        (140, 380, 1.9, PALM), (1430, 300, 1.3, PALM), (1560, 400, 1.9, PALM), (270, 290, 0.8, ROCK), (800, 280, 0.8, STARFISH),
        (900, 296, 0.8, SHELL), (1180, 670, 1.1, STARFISH), (540, 676, 1.1, SHELL),
    ]),
    "arena": ("#FFF1D8", []),
    "tower": ("#E8DCFF", []),
}  # fmt: skip


def field(kind, trodden, things):
    """A place with the ground of the turn battle. Where nothing grows, a ring with a star is drawn on it."""
    p = place(kind, horizon=HORIZON, sun=SUN)
    for rx, ry in ((640, 178), (590, 152)):
        p.add(f'<ellipse cx="{MIDDLE}" cy="{FLOOR}" rx="{rx}" ry="{ry}" fill="{trodden}" fill-opacity="0.1"/>')
    if not things:
        p.add(f'<g transform="translate({MIDDLE} {FLOOR}) scale(1 0.3)">')
        p.line(circle(0, 0, 600), trodden, 14, 0.5).line(circle(0, 0, 170), trodden, 12, 0.5)
        p.flat(star(0, 0, 140, 62), trodden, 0.4).add("</g>")
    for x, y, scale, thing in sorted(things, key=lambda standing: standing[1]):
        p.add(at(x, y, scale, thing))
    p.save("Stage/back_" + kind)


def lane(kind, road, edge, horizon):
    """A place with the road of the lane battle, behind a fence with lanterns. The scene shows it at twice the
    size of a figure, so the three rows of creatures walk between y 505 and 555."""
    width, top, bottom = 1728, 482, 580
    p = place(kind, width, 760, horizon, lighthouse=False, sun=(0.62, 0.7))  # the player's own stands on the road
    chance = random.Random(kind + "lane")
    wood = COLOR["wood"]
    p.line(f"M0 {top - 30}H{width}M0 {top - 16}H{width}", wood[1], 5)
    for i in range(25):
        x, is_lamp = 72 * i, i % 4 == 2
        height = 96 if is_lamp else 44
        p.flat(box(x - 5, top - height, 10, height, 4), wood[2]).flat(box(x - 5, top - height, 5, height, 2), wood[1])
        if is_lamp:
            p.flat(circle(x, top - height - 10, 26), "#FFF3C4", 0.3)
            p.solid(box(x - 9, top - height - 22, 18, 22, 6), "gold", 2, 1)
    for color, grow in ((edge, 7), (road, 0)):
        far = "".join(f"q36 {(-5, 5)[i % 2]} 72 0" for i in range(24))
        near = "".join(f"q-54 {(8, -8)[i % 2]} -108 0" for i in range(16))
        p.flat(f"M0 {top - grow // 2}{far}V{bottom + grow}{near}Z", color)
    for _ in range(70):
        x, y, r = chance.uniform(0, width), chance.uniform(top + 12, bottom - 10), chance.uniform(5, 15)
        p.add(f'<ellipse cx="{x:.0f}" cy="{y:.0f}" rx="{r:.0f}" ry="{r * 0.36:.0f}" fill="{edge}" fill-opacity="0.4"/>')
    p.save("Stage/lane_" + kind)


def draw():
    for kind, (trodden, things) in FIELDS.items():
        field(kind, trodden, things)
    lane("coast", "#FFF6DE", "#D9A866", 0.5)
    lane("dusk", "#F6DFA8", "#B98A48", 0.5)
    lane("lake", "#8F9BD0", "#4F5A9C", 0.5)


if __name__ == "__main__":
    draw()
