#!/usr/bin/env python3
"""Draws the places of the game into assets/Icon: what stands behind the lobby, and the pictures of stages,
draws and boards, which show the same places: tools/pictures/scenes.py"""
import random

from drawing import COLOR, GENERATED, ICON, Picture, box, circle, disc, sign, twinkle

# sky above, sky at the horizon, far hills, near hills, ground at the horizon, ground in front
PLACE = {
    "meadow": ("#4FB9F2", "#D8F4FF", "#A9DDB4", "#7CC97B", "#A9E07C", "#5DB552"),
    "lake": ("#241C5C", "#6F5BC8", "#4B3FA0", "#3A3088", "#4E9A94", "#2A5A6C"),
    "grove": ("#2E8C74", "#BDEBA8", "#6CBF82", "#3D9468", "#9BCF6A", "#4E8F45"),
    "arena": ("#FF9A5C", "#FFE2A8", "#E8A06A", "#C97B55", "#F3D29A", "#D3A062"),
    "dusk": ("#FF8E4A", "#FFE9A8", "#E9B46A", "#B9A24E", "#D6C95A", "#8FA83E"),
    "dream": ("#7A3FC8", "#FFC2E8", "#C98CE8", "#A868D8", "#E8B0F0", "#A06AD0"),
    "tower": ("#2B1F66", "#9C7BE8", "#5D46B0", "#46348F", "#C9B4F2", "#7F65C4"),
    "coast": ("#35B5EE", "#E6FAFF", "#8FD8EA", "#59BEDD", "#FFE9B8", "#EBC27E"),
}

TREES = {
    "meadow": ("#4DA85A", "#8FD67A"),
    "grove": ("#2C7A58", "#5DB57A"),
    "dusk": ("#B8683A", "#F0A04E"),
    "dream": ("#B05AC8", "#F0A8E0"),
}
BUNTING = ("#F0486A", "#3DB0DE", "#9A66E8")


def cloud(x, y, s, opacity=0.9):
    return (
        f'<g transform="translate({x:.0f} {y:.0f}) scale({s:.2f})" fill="#fff" opacity="{opacity}"><circle'
        ' r="30"/><circle cx="38" cy="8" r="24"/><circle cx="-38" cy="10" r="21"/><rect x="-58" y="4" width="120"'
        ' height="28" rx="14"/></g>'
    )


def tree(x, y, s, dark, light):
    return (
        f'<g transform="translate({x:.0f} {y:.0f}) scale({s:.2f})"><path d="M-7 4V-40H7V4Z" fill="#8A5A3B"/><circle'
        f' cy="-66" r="40" fill="{dark}"/><circle cx="-28" cy="-46" r="24" fill="{dark}"/><circle cx="28" cy="-46"'
        f' r="24" fill="{dark}"/><circle cx="-10" cy="-78" r="20" fill="{light}" fill-opacity="0.8"/></g>'
    )


def hills(width, y, rise, steps, seed, color):
    """A ridge from the left to the right edge, closed below."""
    chance = random.Random(seed)
    path, step = f"M0 {y}", width / steps
    for i in range(steps):
        top = rise * chance.uniform(0.5, 1.2)
        path += f"Q{(i + 0.5) * step:.0f} {y - top * 2:.0f} {(i + 1) * step:.0f} {y - rise * 0.15:.0f}"
    return f'<path d="{path}V{y + 400}H0Z" fill="{color}"/>'


def lake(p, width, y, moon, chance):
    """Water up to the shore at `y`, with the moon's path on it."""
    p.add(f'<rect y="{y - 44:.0f}" width="{width}" height="90" fill="#4A64CC"/>')
    p.flat(f"M0 {y - 44:.0f}H{width}v10H0Z", "#2C3A96", 0.6)
    for _ in range(30):
        x, wy = chance.uniform(0, width), chance.uniform(y - 28, y + 10)
        p.line(f"M{x:.0f} {wy:.0f}h{chance.uniform(20, 90):.0f}", "#A9C4FF", 3, 0.4)
    for i in range(4):
        p.line(f"M{moon - 44 + i * 9:.0f} {y - 32 + i * 11:.0f}h{88 - i * 18}", "#FFF3C4", 5, 0.7)


def arcade(p, width, y):
    """The tower's arches, open to the sky, and the parapet between them."""
    step = width / 7
    for i in range(8):
        x = step * i
        p.flat(f"M{x:.0f} 0V{y - 120:.0f}Q{x:.0f} {y - 200:.0f} {x + step / 2:.0f} {y - 212:.0f}"
               f"Q{x + step:.0f} {y - 200:.0f} {x + step:.0f} {y - 120:.0f}V0Z", "#5D46B0", 1, 30)  # fmt: skip
        p.add(cloud(x + step * 0.4, y - 34, 1.3, 0.4))
    p.line("".join(f"M{x} {y - 24:.0f}v50" for x in range(12, width, 30)), "#7F65C4", 12)
    p.line(f"M0 {y - 28:.0f}H{width}", "#A58CE6", 14)
    for i in range(8):
        x = round(step * i)
        p.flat(box(x - 19, round(y) - 124, 38, 160, 2), "#7F65C4").flat(box(x - 19, round(y) - 124, 12, 160, 2), "#A58CE6")
        for top in (y - 136, y - 6):
            p.flat(box(x - 28, round(top), 56, 18, 6), "#B9A4F0")


def stands(p, width, y, chance):
    """The arena's tiers and its wall. The crowd is pale, so that it does not vie with those who fight."""

    def rise(x):
        return 30 * (1 - (x / width * 2 - 1) ** 2)

    def band(top, color):
        p.flat(f"M0 {y + 40:.0f}V{top:.0f}Q{width / 2:.0f} {top - 60:.0f} {width} {top:.0f}V{y + 40:.0f}Z", color)

    for i in range(9):
        x = width * (i + 0.5) / 9
        top = y - 150 - rise(x)
        p.line(f"M{x:.0f} {top:.0f}v60", "#A8674A", 4).flat(f"M{x:.0f} {top:.0f}l34 11l-34 11Z", BUNTING[i % 3], 0.8)
    band(y - 104, "#C98560")
    for tier, color in enumerate(("#D6966C", "#DFA478")):
        seat = y - 68 + tier * 34
        for i in range(int(width / 44) + 1):
            x = (i + tier / 2) * 44 + chance.uniform(-6, 6)
            fur = chance.choice(("#F2C288", "#EBA79A", "#B9B4BE", "#C4C088", "#D4AEC0"))
            ears = chance.choice(("M-13 -20l1 -17l11 9ZM13 -20l-1 -17l-11 9Z", circle(-10, -28, 6) + circle(10, -28, 6), ""))
            p.put(
                f'<path d="{ears}" fill="{fur}"/><path d="M-16 6V-12A16 17 0 0 1 16 -12V6Z" fill="{fur}"/>'
                '<path d="M-6 -16v3M6 -16v3" stroke="#8A5A4B" stroke-width="3.5" stroke-linecap="round"/>',
                (round(x), round(seat - rise(x))),
            )
        band(seat, color)
    band(y - 24, "#FFF1D8")
    band(y - 12, "#F3DDB8")
    for i in range(17):
        x = width * (i + 0.5) / 17
        top = y - 14 - rise(x)
        if i % 2:
            p.flat(f"M{x - 16:.0f} {top:.0f}h32v30l-16 -9l-16 9Z", BUNTING[i % 3], 0.6)
        else:
            p.flat(f"M{x - 20:.0f} {y + 40:.0f}V{top + 30:.0f}a20 20 0 0 1 40 0V{y + 40:.0f}Z", "#C99A70")


def place(kind, width=1680, height=720, horizon=0.43, lighthouse=True, sun=(0.72, 0.42)):
    """A place, seen from where the friends stand: open ground below the horizon. `sun` is where in the sky it is."""
    top, low, far, near, back, front = PLACE[kind]
    chance = random.Random(kind)
    y = height * horizon
    p = Picture(width, height)
    p.defs["heaven"] = (
        f'<linearGradient id="heaven" x2="0" y2="1"><stop offset="0" stop-color="{top}"/><stop offset="1"'
        f' stop-color="{low}"/></linearGradient>'
    )
    p.defs["soil"] = (
        f'<linearGradient id="soil" x2="0" y2="1"><stop offset="0" stop-color="{back}"/><stop offset="1"'
        f' stop-color="{front}"/></linearGradient>'
    )
    p.add(f'<rect width="{width}" height="{y + 60:.0f}" fill="url(#heaven)"/>')
    night = kind in ("lake", "tower")
    sun = (width * sun[0], y * sun[1])
    glow = "#FFF3C4"
    for r, opacity in ((150, 0.16), (105, 0.22)):
        p.add(f'<circle cx="{sun[0]:.0f}" cy="{sun[1]:.0f}" r="{r}" fill="{glow}" fill-opacity="{opacity}"/>')
    p.add(f'<circle cx="{sun[0]:.0f}" cy="{sun[1]:.0f}" r="62" fill="{glow}"/>')
    if night:
        for cx, cy, r in ((-20, -12, 12), (18, 16, 16), (22, -24, 7)):
            p.add(
                f'<circle cx="{sun[0] + cx:.0f}" cy="{sun[1] + cy:.0f}" r="{r}" fill="#E8D79A" fill-opacity="0.6"/>'
            )
        for _ in range(46):
            p.flat(
                twinkle(
                    round(chance.uniform(0, width)),
                    round(chance.uniform(0, y * 0.85)),
                    round(chance.choice((5, 7, 7, 11))),
                ),
                "#FFF7D8",
                0.8,
            )
    else:
        for x, cy, s in ((0.1, 0.3, 1.2), (0.33, 0.18, 0.8), (0.52, 0.42, 1), (0.9, 0.24, 0.9)):
            p.add(cloud(width * x, y * cy, s))
    if kind == "coast":
        p.add(
            f'<rect y="{y - 66:.0f}" width="{width}" height="140" fill="#3DB0DE"/><rect y="{y - 66:.0f}"'
            f' width="{width}" height="14" fill="#A5EEF8" fill-opacity="0.7"/>'
        )
        for _ in range(26):
            x, wy = chance.uniform(0, width), chance.uniform(y - 46, y - 6)
            p.line(f"M{x:.0f} {wy:.0f}q14 -7 28 0t28 0", "#BDF2FA", 4, 0.7)
    if kind == "coast" and lighthouse:
        p.add(
            f'<g transform="translate({width * 0.2:.0f} {y - 52:.0f})"><path d="M-60 10Q0 -26 70 10Z"'
            ' fill="#7CC97B"/><path d="M-17 0L-11 -96H11L17 0Z" fill="#fff"/><path d="M-15 -30L-13.5 -54H13.5L15'
            ' -30ZM-12 -78L-11 -96H11L12 -78Z" fill="#F0486A"/><path d="M-15 -96H15V-102H-15Z" fill="#4A3560"/><rect'
            ' x="-9" y="-118" width="18" height="16" fill="#FFE97A"/><path d="M-13 -118L0 -134L13 -118Z"'
            ' fill="#F0486A"/></g>'
        )
    elif kind == "tower":
        arcade(p, width, y)
    elif kind == "lake":
        p.add(hills(width, y - 44, 44, 4, "lakefar", far)).add(hills(width, y - 38, 22, 6, "lakenear", near))
        lake(p, width, y, sun[0], chance)
    elif kind == "arena":
        stands(p, width, y, chance)
    elif kind != "coast":
        p.add(hills(width, y + 10, 70, 4, kind + "far", far)).add(hills(width, y + 24, 34, 6, kind + "near", near))
    if kind in TREES:
        dark, light = TREES[kind]
        count = 15 if kind == "grove" else 9
        for i in range(count):
            x = width * (i + chance.uniform(0.1, 0.9)) / count
            p.add(tree(x, y + 22 + chance.uniform(-6, 10), chance.uniform(0.6, 1.15) * count / 10, dark, light))
    # the ground, with patches that grow towards us
    p.add(
        '<path d="M0'
        f' {y + 24:.0f}Q{width * 0.25:.0f} {y + 4:.0f} {width * 0.5:.0f} {y + 18:.0f}T{width} {y + 20:.0f}V{height}H0Z"'
        ' fill="url(#soil)"/>'
    )
    for i, depth in enumerate((0.12, 0.3, 0.55, 0.86)):  # the ground rises and falls a little
        by, wave = y + 40 + (height - y - 40) * depth, 8 + 16 * depth
        shift = width * (0.13 + 0.21 * i)
        p.add(
            '<path d="M0'
            f" {by:.0f}Q{shift * 0.5:.0f} {by - wave:.0f} {shift:.0f} {by:.0f}T{shift + width * 0.4:.0f} {by:.0f}T{shift + width * 0.8:.0f} {by:.0f}T{width * 1.6:.0f} {by:.0f}V{by + 26 + 60 * depth:.0f}Q{width * 0.62:.0f} {by + 6:.0f} 0"
            f' {by + 30 + 50 * depth:.0f}Z" fill="{back}" fill-opacity="{0.34 - 0.05 * i:.2f}"/>'
        )
    for _ in range(60):
        depth = chance.uniform(0.12, 1)
        x, py, s = chance.uniform(0, width), y + 46 + (height - y - 40) * depth**1.2, 0.5 + depth
        if kind in TREES or kind == "lake":
            p.line(
                (
                    f"M{x:.0f} {py:.0f}l{-5 * s:.0f} {-10 * s:.0f}M{x:.0f} {py:.0f}v{-13 * s:.0f}M{x:.0f} {py:.0f}l{5 * s:.0f} {-10 * s:.0f}"
                ),
                near if kind != "lake" else "#7FC4B4",
                3.5 * s,
                0.8,
            )
            if chance.random() < 0.3:
                p.add(
                    f'<circle cx="{x:.0f}" cy="{py - 15 * s:.0f}" r="{4.5 * s:.0f}"'
                    f' fill="{chance.choice(("#fff", "#FFE97A", "#FFC2E8"))}" fill-opacity="{0.65 if night else 1}"/>'
                )
        elif kind == "tower":
            p.flat(twinkle(round(x), round(py), round(7 * s)), "#fff", 0.3)
        else:
            p.add(
                f'<ellipse cx="{x:.0f}" cy="{py:.0f}" rx="{9 * s:.0f}" ry="{4 * s:.0f}" fill="{COLOR["wood"][0]}"'
                ' fill-opacity="0.55"/>'
            )
    if kind in TREES or kind == "lake":
        dark, light = TREES.get(kind, ("#1E4450", "#34707A"))
        for x, s in ((-20, 1.1), (90, 0.75), (190, 0.5), (width + 20, 1.1), (width - 96, 0.8), (width - 200, 0.5)):
            p.add(
                f'<g transform="translate({x} {height + 14}) scale({s})"><circle cx="-40" r="52"'
                f' fill="{dark}"/><circle cx="42" r="58" fill="{dark}"/><circle cy="-34" r="54"'
                f' fill="{dark}"/><circle cx="-14" cy="-54" r="24" fill="{light}" fill-opacity="0.55"/></g>'
            )
    return p


def small(name, at, size, turn=0):
    """One of the icons, as part of a picture."""
    text = (ICON / f"{name}.svg").read_text().removeprefix(GENERATED)
    inner = text[text.index("\n") + 1 : text.rindex("</svg>")]
    # names of colours are the same everywhere, those of single drawings are not
    for own in ("face", "edge", "well"):
        inner = inner.replace(f'id="{own}"', f'id="{own}{len(inner)}"').replace(
            f"url(#{own})", f"url(#{own}{len(inner)})"
        )
    scale = size / 64
    return (
        f'<g transform="translate({at[0]} {at[1]}) rotate({turn}) scale({scale:.2f}) translate(-32'
        f' -32)">{inner.strip()}</g>'
    )


def card(name, where, icon):
    """A stage in a list: its place, with what one finds there."""
    p = place(where, 720, 450, 0.5)
    p.size = (240, 150)
    p.view = "0 0 720 450"
    p.add('<ellipse cx="360" cy="352" rx="150" ry="26" fill="#2A1A3C" fill-opacity="0.25"/>')
    p.add(small(icon, (360, 236), 250)).save("Stage/" + name)


def rays(p, x, y, length):
    for i in range(12):
        turn = i * 30
        p.add(
            f'<path d="M0 0L{-length * 0.13:.0f} {-length}H{length * 0.13:.0f}Z" fill="#fff" fill-opacity="0.13"'
            f' transform="translate({x} {y}) rotate({turn})"/>'
        )


def poster(name, color, icons, width, height, center=0.5, level=0.5, scale=1, middle=1, clear=(0, 0), save=True):
    """A bright picture around one thing, with two more beside it.

    The things stand at `level` of its height. `scale` sizes all of them, and `middle` the first once more.
    `clear` is the part of its width and height, from the upper left, that stays free of stars for words.
    """
    light, base, dark = COLOR[color]
    p = Picture(width, height)
    p.defs["heaven"] = (
        f'<linearGradient id="heaven" x2="0" y2="1"><stop stop-color="{base}"/><stop offset="1"'
        f' stop-color="{light}"/></linearGradient>'
    )
    p.defs["glow"] = (
        '<radialGradient id="glow"><stop stop-color="#FFF7C8" stop-opacity="0.95"/><stop offset="1"'
        ' stop-color="#FFF7C8" stop-opacity="0"/></radialGradient>'
    )
    x, y, s = round(width * center), round(height * 0.5), height * 0.56
    p.add(f'<rect width="{width}" height="{height}" fill="url(#heaven)"/>')
    rays(p, x, y, width)
    p.add(f'<ellipse cx="{x}" cy="{y}" rx="{s * 1.1:.0f}" ry="{s * 0.85:.0f}" fill="url(#glow)"/>')
    p.add(
        '<path d="M0'
        f' {height}V{height * 0.86:.0f}Q{width * 0.25:.0f} {height * 0.72:.0f} {width * 0.5:.0f} {height * 0.8:.0f}T{width} {height * 0.8:.0f}V{height}Z"'
        f' fill="{dark}"/>'
    )
    chance = random.Random(name)
    for _ in range(14):
        across, down, size = chance.uniform(0.03, 0.97), chance.uniform(0.05, 0.6), chance.uniform(4, 9)
        if across > clear[0] or down > clear[1]:
            p.flat(twinkle(round(across * width), round(down * height), round(size * height / 160)), "#fff", 0.9)
    y, s = round(height * level), s * scale
    for icon, side in zip(icons[1:], (-1, 1)):
        p.add(small(icon, (round(x + side * s * 0.95), round(y + s * 0.2)), s * 0.62, side * 11))
    if middle:
        p.add(small(icons[0], (x, y), s * middle))
    if save:
        p.save(name)
    return p


ROUND = "NanumSquareRound, NanumGothic, sans-serif"
FONT = {
    "english": f'font-family="{ROUND}" font-weight="800"',
    "korea": f'font-family="{ROUND}" font-weight="800"',
    # Without a bold face of its own this font would run into blots: the white edge makes it bold enough.
    "hr": 'font-family="Noto Sans CJK TC, WenQuanYi Micro Hei, sans-serif" font-weight="400"',
}


def lettered(text):
    """Pairs each file ending with its text of (English, Korean, Chinese)."""
    return zip(FONT, text)


def outlined(p, language, said, x, y, size, dark):
    """White letters with a dark edge, centred on x."""
    style = f'{FONT[language]} font-size="{size}" text-anchor="middle" stroke-linejoin="round"'
    p.add(
        f'<text x="{x:.0f}" y="{y + size / 24:.0f}" {style} fill="{dark}" stroke="{dark}"'
        f' stroke-width="{3 + size * 0.14:.0f}">{said}</text>'
    )
    return p.add(
        f'<text x="{x:.0f}" y="{y:.0f}" {style} fill="#fff" stroke="#fff" stroke-width="{size / 40}">{said}</text>'
    )


def banner(name, color, icons, text):
    """A banner of the lobby: two lines of words, divided by a slash, beside what they promise."""
    for language, said in lettered(text):
        p = poster(name, color, icons, 480, 160, 0.76, level=0.44, scale=0.9, clear=(0.56, 1), save=False)
        for line, y in zip(said.split("/"), (66, 118)):
            outlined(p, language, line, 132, y, 42, COLOR[color][2])
        p.save(f"{name}_{language}")


def guide(name, color, icons, text):
    """A page of a picture guide, with its sentence in each language."""
    for language, said in lettered(text):
        poster(name, color, icons, 800, 400, save=False).add(
            f'<text x="400" y="374" {FONT[language]} font-size="30" text-anchor="middle" fill="#fff">{said}</text>'
        ).save(f"{name}_{language}")


def words(name, text, color, width, height, size, icon=None):
    """Lettering, in each language."""
    dark = COLOR[color][2]
    for language, said in lettered(text):
        p = Picture(width, height)
        x = width / 2
        y = height / 2 + size * 0.34
        if icon:  # beside the words, or above them where there is room
            p.solid(box(2, 2, width - 4, height - 8, min(26, height / 2 - 6)), color, 4, 1)
            beside = height < 100
            p.add(small(icon, (30, height / 2 - 2) if beside else (x, height * 0.37), 42 if beside else height * 0.6))
            x, y = (x + 22, y - 2) if beside else (x, height - 22)
        outlined(p, language, said, x, y, size, dark).save(f"{name}_{language}")


def draw():
    for number, (home, kind) in enumerate((("dusk", "sol"), ("lake", "lun"), ("grove", "ter"), ("dream", "un"))):
        place(home, horizon=0.62).save(f"icon_lobby_back_{number:02}")
        light, base, _ = COLOR[kind]
        p = Picture(512, 512)
        p.defs["heaven"] = (
            f'<radialGradient id="heaven"><stop stop-color="{light}"/><stop offset="1"'
            f' stop-color="{base}"/></radialGradient>'
        )
        p.add('<rect width="512" height="512" fill="url(#heaven)"/>')
        rays(p, 256, 256, 420)
        p.add('<g opacity="0.3">')
        sign(p, kind, 256, 256, 7).add("</g>").save(f"Image_character_back_{number:02}")
    for name, where, icon in (
        ("image_stage_01", "meadow", "Etc/btn_adventure"),
        ("image_stage_02", "lake", "Etc/btn_adventure"),
        ("day_sol", "dusk", "Item/bottle_sol"),
        ("day_lun", "lake", "Item/bottle_lun"),
        ("day_ter", "grove", "Item/bottle_ter"),
        ("day_un", "dream", "Item/bottle_un"),
        ("day_fri", "meadow", "Item/icon_gold_01"),
        ("day_week", "meadow", "Item/food_3"),
        ("event_piece", "meadow", "Item/piece_4"),
        ("event_food", "dusk", "Item/food_2"),
        ("event_evo", "grove", "Rank/sprout"),
        ("raid", "dusk", "Etc/btn_duel"),
        ("pvp", "arena", "Etc/btn_duel"),
        ("pvp_event", "arena", "Rank/crown"),
        ("guild_raid", "arena", "Island/shield"),
        ("tower", "tower", "Etc/tower"),
        ("defence", "coast", "Island/shield"),
        ("island", "coast", "Island/drive_1"),
        ("nest", "grove", "Etc/btn_royal"),
    ):
        card(name, where, icon)
    for name, color, icons, text in (
        ("pickup", "pink", ("Etc/btn_summons", "Rank/crown", "Item/icon_stamina_01"), ("Gummel Rate Up!", "구멜 확률 업!", "咕咕凍機率UP！")),
        ("zibbet", "purple", ("Etc/btn_summons", "Item/ticket_zibbet", "Item/piece_4"), ("Zibbet Draw", "지벳 뽑기", "召喚吉貝")),
        ("piece", "sky", ("Item/piece_4", "Item/piece_3", "Item/piece_2"), ("Piece Draw", "조각 뽑기", "抽取碎片")),
        ("essence", "ter", ("Item/bottle_sol", "Item/drop_lun", "Item/drop_un"), ("Evolution", "진화 재료 뽑기", "抽取進化材料")),
        ("equip", "green", ("Equip/star_ribbon", "Equip/breeze_cape", "Equip/clover_bell"), ("Gear Draw", "장비 뽑기", "抽取裝備")),
        ("tamer", "gold", ("Equip/whistle_1", "Equip/bag_3", "Equip/bag_4"), ("Tamer Gear", "테이머 장비", "馴養師裝備")),
        ("event", "lun", ("Item/ticket_event",), ("Mist Festival", "안개 축제", "迷霧慶典")),
        ("infinity", "red", ("Etc/btn_summons", "Skill/again_lun", "Item/ticket_zibbet"), ("Endless Draw", "무한 뽑기", "無限召喚")),
    ):
        middle = {"pickup": 0, "event": 0, "zibbet": 0.55, "infinity": 0.55}.get(name, 1)  # a creature stands there
        poster("Gacha/" + name, color, icons, 720, 400, level=0.54, scale=0.76, middle=middle, clear=(1, 0.34))
        words(f"Gacha/{name}_text", text, color, 480, 96, 54)
        words(f"Gacha/{name}_tab", text, color, 200, 138 if name == "pickup" else 56, 21, icons[0])
    for name, color, text, icon in (
        ("01_1", "pink", ("Diamonds", "다이아", "鑽石"), "Item/icon_cash_01"),
        ("01_2", "sky", ("Medals", "메달", "獎牌"), "Item/icon_packagecoinbox_01"),
        ("02_1", "purple", ("Zibbet Draw", "지벳 뽑기", "召喚吉貝"), "Etc/btn_summons"),
        ("02_2", "green", ("Gear Draw", "장비 뽑기", "抽取裝備"), "Equip/star_ribbon"),
    ):
        words(f"Gacha/gatcha_Basic/gatcha_button_{name}", text, color, 200, 56, 22, icon)
    for name, color, icons, text in (
        ("Draw", "purple", ("Etc/btn_summons", "Item/ticket_zibbet", "Item/piece_4"), ("Meet new/friends!", "새 친구를/만나요!", "認識/新朋友！")),
        ("Festival", "lun", ("Item/ticket_event", "Rank/gold", "Etc/btn_package"), ("Mist/Festival", "안개 축제가/열렸어요!", "迷霧慶典/開跑！")),
        ("Gifts", "pink", ("Etc/btn_package", "Item/icon_gold_01", "Item/icon_cash_01"), ("A gift/every day", "날마다/출석 선물", "每日/簽到禮")),
        ("Adventure", "green", ("Etc/btn_adventure", "Item/box_1", "Etc/Icon_star"), ("Adventure/awaits!", "모험을/떠나요!", "出發/去冒險！")),
        ("Events", "sky", ("Item/food_2", "Item/drop_sol", "Item/piece_2"), ("Event/stages", "이벤트/스테이지", "活動/關卡")),
    ):
        banner("Banner/" + name, color, icons, text)
    for name, color, icons in (
        ("normal", "purple", ("Etc/btn_package",)),
        ("newbie", "green", ("Rank/sprout",)),
        ("back", "gold", ("Item/icon_stamina_01",)),
        ("event", "lun", ("Item/ticket_event",)),
    ):
        poster("Attend/" + name, color, icons, 800, 480, 0.88, level=0.7, scale=0.48, clear=(1, 0.3))
    for name, color, icons, text in (
        (
            "island_0",
            "sky",
            ("Etc/btn_duel", "Island/slot", "Island/drive_1"),
            ("Win a battle to take a piece of land.", "전투에서 이기면 땅을 차지해요.", "贏得戰鬥就能取得領地。"),
        ),
        (
            "island_1",
            "sky",
            ("Item/zibsoul", "Island/drive_4", "Island/storage"),
            ("Your land gathers souls. Come and collect them.", "내 땅에 소울이 모여요. 잊지 말고 거두세요.", "領地會累積靈魂，記得來收取。"),
        ),
        (
            "island_2",
            "sky",
            ("Island/shield", "Island/slot", "Island/drive_2"),
            ("A shield keeps attackers away for a while.", "방패가 한동안 공격을 막아 줘요.", "護盾能暫時擋下攻擊。"),
        ),
        (
            "gacha_0",
            "purple",
            ("Item/ticket_zibbet", "Item/icon_cash_01", "Item/ticket_equip"),
            ("Each draw takes one ticket.", "한 번 뽑을 때마다 티켓이 한 장 들어요.", "每次召喚需要一張票券。"),
        ),
        (
            "gacha_1",
            "purple",
            ("Item/piece_1", "Item/piece_3", "Item/piece_4"),
            ("A Zibbet you already have turns into pieces.", "이미 있는 지벳은 조각으로 바뀌어요.", "已擁有的吉貝會變成碎片。"),
        ),
        (
            "gacha_2",
            "purple",
            ("Item/ticket_event", "Item/giftbox", "Item/ticket_tamer"),
            ("Events bring draws of their own.", "이벤트 때는 특별한 뽑기가 열려요.", "活動期間會開放特別召喚。"),
        ),
    ):
        guide("Help/" + name, color, icons, text)
    for name, color, mark in (("win", "gold", "cheer"), ("lose", "lun", "weak")):
        disc("Etc/" + name, color, mark)


if __name__ == "__main__":
    draw()
