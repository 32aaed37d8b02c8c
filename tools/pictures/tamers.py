#!/usr/bin/env python3
"""Draws the tamers into assets/Icon/Tamer: tools/pictures/tamers.py

Each is drawn once, from the head to the waist; their four pictures are cuts of it."""
from drawing import GENERATED, ICON

LINE = "#5B2A3C"
# name: skin, shadow of it, hair, light of the hair, clothes, their light, scarf, ground behind
LOOK = [
    ("#FFE0C2", "#F5B99A", "#F08036", "#FFB35C", "#F0486A", "#FF8D9D", "#FFE27A", ("#FFB04A", "#F4672A")),
    ("#F7CFA6", "#E2A077", "#7A4A2E", "#A8704A", "#4DA848", "#8FD670", "#FFF1D8", ("#A4E36C", "#3EA047")),
    ("#FFE6D6", "#F5BBAE", "#2F3F8F", "#5C74D0", "#4A78E8", "#8FB8FF", "#E8F0FF", ("#8FBCFF", "#3F6BE0")),
    ("#FFE0CE", "#F0B0A0", "#7B3FC4", "#B07CF0", "#4A3560", "#7C62A0", "#F78CC8", ("#CF9CFA", "#8447D6")),
]

EYES = "".join(
    f"""<g transform="translate({x} 104)"><ellipse rx="10" ry="13.5" fill="url(#eye)"/>
    <ellipse cx="-3" cy="-6" rx="4" ry="5" fill="#fff"/><circle cx="4" cy="7" r="2.2" fill="#fff"/></g>"""
    for x in (76, 122)
)


def shape(d, fill, width=5):
    return (
        f'<path d="{d}" fill="{fill}" stroke="{LINE}" stroke-width="{width}" stroke-linejoin="round"'
        ' stroke-linecap="round"/>'
    )


def plain(d, fill, opacity=1):
    return f'<path d="{d}" fill="{fill}"' + (f' fill-opacity="{opacity}"' if opacity != 1 else "") + "/>"


def line(d, color=LINE, width=4.5):
    return (
        f'<path d="{d}" fill="none" stroke="{color}" stroke-width="{width}" stroke-linecap="round"'
        ' stroke-linejoin="round"/>'
    )


def figure(number):
    skin, shade, hair, light, cloth, bright, scarf, _ = LOOK[number]
    behind = [  # hair that falls behind the shoulders
        "M40 92C30 60 60 30 100 30S168 60 160 94C166 112 158 128 150 132H50C40 126 34 110 40 92Z",
        "M42 96C36 58 64 34 100 34S164 58 158 96C160 116 152 130 144 134H56C46 130 40 116 42 96Z",
        "M38 96C32 56 62 28 100 28S168 56 162 96C166 140 176 176 168 206H32C24 176 34 140 38 96Z",
        (
            "M34 84C20 82 26 62 40 62C32 44 52 38 60 44C62 24 88 24 94 34C104 20 130 24 130 40C148 34 160 50 152"
            " 62C172 62 174 84 160 90C172 104 160 124 148 130H52C38 126 26 104 34 84Z"
        ),
    ][number]
    body = shape("M28 270C28 200 50 168 100 168S172 200 172 270Z", cloth)
    body += plain("M38 266C40 206 60 180 88 174C70 194 60 220 60 266Z", bright, 0.8)
    extra = [
        f'<circle cx="100" cy="214" r="9" fill="#FFE27A"/>'
        + line(
            (
                "M100 196V199M100 229V232M82 214H85M115 214H118M87 201L89 203M111 225L113 227M87 227L89 225M111"
                " 203L113 201"
            ),
            "#FFE27A",
            5,
        ),
        line("M100 180V268", LINE, 4)
        + "".join(
            f'<circle cx="100" cy="{y}" r="5" fill="#FFF1D8" stroke="{LINE}" stroke-width="3"/>'
            for y in (198, 218, 236)
        ),
        plain("M100 196A16 16 0 1 0 116 220A14 14 0 0 1 100 196Z", "#FFE27A"),
        plain("M100 194Q103 211 120 214Q103 217 100 234Q97 217 80 214Q97 211 100 194Z", "#F78CC8"),
    ][number]
    body += line("M56 226V268M144 226V268")
    collar = shape(
        (
            "M58 172C70 160 84 160 100 166S130 160 142 172C146 184 138 190 126 188C110 194 90 194 74 188C62 190 54"
            " 184 58 172Z"
        ),
        scarf,
    )
    face = shape("M46 98C46 66 68 52 100 52S154 66 154 98C154 130 132 152 100 152S46 130 46 98Z", skin)
    face += (
        f'<ellipse cx="60" cy="122" rx="10" ry="6.5" fill="{shade}"/><ellipse cx="140" cy="122" rx="10" ry="6.5"'
        f' fill="{shade}"/>'
    )
    mouth = [
        shape("M87 127H113C112 140 106 143 100 143S88 140 87 127Z", "#A83A50", 4),
        line("M88 131Q100 140 112 131"),
        line("M93 132Q100 138 107 132"),
        line("M88 130Q98 139 113 127"),
    ][number]
    brows = [
        line("M64 84Q74 77 84 82M116 82Q126 77 136 84", hair),
        line("M64 82Q74 78 84 83M116 83Q126 78 136 82", hair),
        line("M66 85Q75 81 84 84M116 84Q125 81 134 85", hair),
        line("M64 80L84 85M116 82L136 77", hair),
    ][number]
    bangs = [
        shape(
            (
                "M44 98C38 62 62 36 102 36S162 62 156 98C148 90 144 80 142 72C130 84 104 86 92 68C84 82 62 84 52"
                " 78C50 86 48 92 44 98Z"
            ),
            hair,
        )
        + plain("M70 50C80 42 100 40 112 44C98 48 86 54 78 64C72 62 68 56 70 50Z", light),
        shape("M42 96C36 58 62 34 100 34S164 58 158 96C152 92 150 84 148 76H52C50 84 48 92 42 96Z", hair)
        + plain("M64 52C78 40 104 38 118 44C98 48 82 54 72 66Z", light),
        shape(
            (
                "M42 104C32 62 60 32 100 32S168 62 158 104C150 96 146 84 144 72C124 78 106 70 96 56C86 74 66 82 54"
                " 80C52 90 48 98 42 104Z"
            ),
            hair,
        )
        + plain("M108 42C126 44 140 54 146 66C134 64 120 58 108 42Z", light),
        shape("M42 98C34 62 58 38 100 38S166 62 158 98L146 76L136 92L122 70L104 90L90 68L74 90L62 72Z", hair)
        + plain("M66 60C76 48 94 44 108 46C94 52 84 58 78 70Z", light),
    ][number]
    hat = [
        shape("M58 56C58 24 78 12 100 12S142 24 142 56Z", "#FFE2A0")
        + plain("M59 44H141L142 57H58Z", cloth)
        + shape("M14 66C30 48 62 52 100 52S170 48 186 66C166 78 132 66 100 66S34 78 14 66Z", "#FFD06B")
        + line("M72 28C78 22 84 20 92 19", "#fff", 5),
        shape("M100 36C96 20 104 8 118 4C120 18 114 30 104 36Z", "#7CC95C")
        + shape("M98 38C88 34 74 34 66 22C80 14 96 22 102 36Z", "#4DA848"),
        plain("M136 48A15 15 0 1 0 150 70A13 13 0 0 1 136 48Z", "#FFE27A")
        + "".join(
            f'<circle cx="{x}" cy="105" r="19" fill="#fff" fill-opacity="0.18" stroke="{LINE}" stroke-width="3.5"/>'
            for x in (76, 122)
        )
        + line("M95 103Q99 100 103 103", LINE, 3.5),
        line("M42 92C38 46 64 24 100 24S162 46 158 92", "#F78CC8", 9)
        + "".join(shape(f"M{x} 84H{x + 18}V116H{x}Z", "#F78CC8") for x in (32, 150)),
    ][number]
    trunk = f'<g transform="translate(0 -20)">{body}{extra}{collar}</g>'  # the chin rests on the scarf
    return "\n  ".join([shape(behind, hair), trunk, face, EYES, mouth, brows, bangs, hat])


def save(name, view, size, back, front):
    defs = (
        '<defs><linearGradient id="eye" x2="0" y2="1"><stop stop-color="#3A1830"/><stop offset="0.55"'
        f' stop-color="#5B2747"/><stop offset="1" stop-color="#C4542F"/></linearGradient>{back[0]}</defs>'
    )
    (ICON / "Tamer").mkdir(parents=True, exist_ok=True)
    (ICON / f"Tamer/{name}.svg").write_text(
        GENERATED + f'<svg xmlns="http://www.w3.org/2000/svg" width="{size[0]}" height="{size[1]}" viewBox="{view}">\n  {defs}\n '
        f" {back[1]}\n  {front}\n</svg>\n"
    )


if __name__ == "__main__":
    for number, look in enumerate(LOOK):
        top, low = look[-1]
        shade = (
            f'<linearGradient id="back" x2="0" y2="1"><stop stop-color="{top}"/><stop offset="1"'
            f' stop-color="{low}"/></linearGradient>'
        )
        name, drawn = f"image_tamer0{number + 1}", figure(number)
        save(name + "_main", "0 0 200 244", (400, 488), ("", ""), drawn)
        save(name, "0 0 200 200", (128, 128), ("", ""), drawn)  # without a back, so that black makes a silhouette
        round_ = '<clipPath id="round"><circle cx="100" cy="96" r="86"/></clipPath>'
        save(
            name + "_icon",
            "10 6 180 180",
            (96, 96),
            (
                shade + round_,
                '<circle cx="100" cy="96" r="90" fill="#fff"/><circle cx="100" cy="96" r="82" fill="url(#back)"/>',
            ),
            f'<g clip-path="url(#round)">{drawn}</g>',
        )
        beams = "".join(
            f'<path d="M{x} -10L{x + 60} 170H{x + 30}L{x - 30} -10Z" fill="#fff" fill-opacity="0.16"/>'
            for x in range(-140, 420, 90)
        )
        save(
            name + "_pvp",
            "-120 24 440 150",
            (440, 150),
            (shade, f'<rect x="-120" y="24" width="440" height="150" fill="url(#back)"/>{beams}'),
            drawn,
        )
    nobody = '<circle cx="100" cy="96" r="90" fill="#fff"/><circle cx="100" cy="96" r="82" fill="#A795B8"/>'
    save(
        "img_default",
        "10 6 180 180",
        (96, 96),
        ('<clipPath id="round"><circle cx="100" cy="96" r="82"/></clipPath>', nobody),
        (
            '<g clip-path="url(#round)" fill="#E8DFF2"><circle cx="100" cy="84" r="34"/><path d="M36 190C36 146 62'
            ' 130 100 130S164 146 164 190Z"/></g>'
        ),
    )
