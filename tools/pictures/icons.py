#!/usr/bin/env python3
"""Draws the small pictures of items, equipment, skills and the like into assets/Icon: tools/pictures/icons.py

For a new one add a line to the lists below and run this again. Pictures unlike all others are drawn by hand."""
from drawing import (
    COLOR,
    GENERATED,
    ICON,
    LEAF,
    SHIELD,
    SIGN,
    Picture,
    box,
    circle,
    disc,
    drop,
    heart,
    mark,
    sign,
    star,
    twinkle,
)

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
    path = (
        "M14 20H26C23 11 29 7 33 7S43 11 40 20H52V32C43 29 39 35 39 39S43 48 52 46V55H14V44C21 47 25 43 25 38.5S21 30"
        " 14 32Z"
    )
    p = Picture().add('<g transform="rotate(8 32 32)">').solid(path, color, 4, 4)
    p.flat(twinkle(29, 41, 6), "#fff", 0.0).gloss("M17 23H25").add("</g>").save("Item/" + name)


def chest(name, wood, metal):
    p = Picture().solid("M8 30C8 18 14 12 22 12H42C50 12 56 18 56 30V52H8Z", wood, 4, 4)
    p.flat("M6 29H58V34H6Z", COLOR[wood][2], 0.75)
    p.flat("M14 14H21V54H14ZM43 14H50V54H43Z", metal)
    p.solid(box(25, 25, 14, 16, 4), metal, 2, 2).flat(circle(32, 32, 3), COLOR["ink"][1]).flat(
        "M30.8 32H33.2L34.2 38H29.8Z", COLOR["ink"][1]
    )
    p.gloss("M25 16.5H38", 3.5).save("Item/" + name)


# Equipment: what it is and what it is made of

MATERIAL = {"star": "gold", "pebble": "silver", "breeze": "sky", "clover": "green"}


def emblem(p, kind, x, y, s):
    if kind == "star":
        return p.flat(star(x, y, 9 * s, 4.2 * s), "#fff", 1, 2)
    if kind == "pebble":
        return p.flat(
            (
                f"M{x - 9 * s} {y + 4 * s}C{x - 9 * s} {y - 5 * s} {x - 2 * s} {y - 8 * s} {x + 3 * s} {y - 7 * s}S{x + 10 * s} {y} {x + 8 * s} {y + 5 * s}S{x - 9 * s} {y + 10 * s} {x - 9 * s} {y + 4 * s}Z"
            ),
            "#fff",
        )
    if kind == "breeze":
        return p.line(
            (
                f"M{x - 8 * s} {y - 2 * s}H{x + 3 * s}A{4 * s} {4 * s} 0 1 0"
                f" {x} {y - 7 * s}M{x - 6 * s} {y + 4 * s}H{x + 7 * s}"
            ),
            "#fff",
            3.4 * s,
        )
    for dx, dy in ((-1, -1), (1, -1), (-1, 1), (1, 1)):
        p.flat(circle(x + 3.8 * s * dx, y + 3.8 * s * dy, 4.4 * s), "#fff")
    return p


def ribbon(color, mark=None):
    p = Picture()
    p.solid("M27 34L17 57L26 54L32 42L38 54L47 57L37 34Z", color, 2)
    p.solid("M32 30C26 17 8 12 6 20S8 44 14 44S28 38 32 32C36 38 44 44 50 44S60 28 58 20S38 17 32 30Z", color, 4)
    p.flat(
        "M26 29C20 24 14 23 12 25C18 25 22 28 25 32ZM38 29C44 24 50 23 52 25C46 25 42 28 39 32Z",
        COLOR[color][2],
        0.45,
    )
    p.solid(circle(32, 31, 8.5), color, 3, 2)
    if mark:
        emblem(p, mark, 32, 31, 0.62)
    return p.gloss("M10 24C11 20 15 20 19 21", 3.5)


def cape(color, mark=None):
    p = Picture().solid(
        "M20 10C24 16 40 16 44 10L53 47C54 53 50 56 46 53C42 58 36 58 32 54C28 58 22 58 18 53C14 56 10 53 11 47Z",
        color,
        4,
    )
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
    p.flat(circle(26, 37, 9), COLOR[color][2], 0.55).flat(circle(27, 38, 5), "#fff", 0.9).flat(
        "M34 18H40V28H34Z", COLOR[color][2], 0.5
    )
    return p.gloss("M13 34C13 29 15 25 18 23.5")


def bag(color):
    p = Picture().line("M22 18A10 10 0 0 1 42 18", "wood", 5)
    p.solid(box(9, 18, 46, 37, 13), color, 4, 4).solid(
        "M9 26C9 20 14 17 20 17H44C50 17 55 20 55 26C55 36 42 39 32 39S9 36 9 26Z", color, 3, 2
    )
    p.solid(box(27, 33, 10, 13, 4), "gold", 2, 1)
    return p.gloss("M15 25C16 22 19 21 23 21")


def draw():
    coin("icon_gold_01", "gold", lambda p: p.flat(twinkle(32, 30, 15), "#FFF3B0", 1, 3))
    coin("guildpoint", "green", lambda p: p.flat("M23 19H41V40L32 35L23 40Z", "#fff", 1, 3))
    coin("pvpcoin", "red", lambda p: p.put(SIGN["strike"].replace('"C"', '"#fff"'), (8, 6), 0.75))
    coin(
        "defcoin",
        "sky",
        lambda p: p.put(SIGN["tower"].replace('"C"', '"#fff"').replace('"F"', '"#3DB0DE"'), (8, 6), 0.75),
    )
    coin("icon_mileage_01", "purple", lambda p: p.put(SIGN["paw"].replace('"C"', '"#fff"'), (8.5, 4.5), 0.73))

    Picture().solid(heart(32, 31, 26), "red", 5).gloss("M13 24C13 18 17 14 22 14").save("Item/icon_stamina_01")
    soul = Picture().solid(
        "M32 6C40 16 52 22 52 37C52 49 44 56 32 56S12 49 12 37C12 29 17 26 20 19C24 24 27 21 32 6Z", "sky", 3
    )
    soul.flat("M32 27C36 33 42 36 42 43C42 49 38 52 32 52S22 49 22 43C22 37 29 34 32 27Z", "#fff", 0.85)
    soul.flat(circle(28, 43, 2.2), "#1C6CA0").flat(circle(36, 43, 2.2), "#1C6CA0").gloss(
        "M17 38C17 33 19 30 21 27"
    ).save("Item/zibsoul")

    for number, color in enumerate(("silver", "sky", "purple", "gold"), 1):
        piece(f"piece_{number}", color)
    for kind in ("sol", "lun", "ter", "un"):
        essence("drop_" + kind, kind)
        bottle("bottle_" + kind, kind)
    ticket("ticket_zibbet", "purple", lambda p: p.put(SIGN["paw"].replace('"C"', '"#fff"'), (9, 14), 0.56))
    ticket(
        "ticket_equip",
        "sky",
        lambda p: p.put(SIGN["shield"].replace('"C"', '"#fff"').replace('"F"', '"#1C6CA0"'), (9, 14), 0.56),
    )
    ticket("ticket_event", "red", lambda p: p.flat(star(26, 32, 9, 4.4), "#fff", 1, 3))
    ticket("ticket_tamer", "green", lambda p: p.flat(heart(26, 32, 8.5), "#fff", 1, 2))
    ticket("ticket_clear", "gold", lambda p: p.line("M18 32L24 38L34 26", "#fff", 6))
    chest("box_1", "wood", "bronze")
    chest("box_2", "sky", "silver")
    chest("box_3", "red", "gold")

    corn = (
        Picture()
        .add('<g transform="rotate(32 32 32)">')
        .solid("M32 5C43 5 45 20 45 32S41 55 32 55S19 44 19 32S21 5 32 5Z", "gold", 2)
    )
    for x in (25, 32, 39):
        for y in range(14, 46, 8):
            corn.flat(box(x - 2.6, y - 2.6, 5.2, 5.2, 2), "#FFF3B0")
    corn.solid(
        "M14 30C18 36 27 44 31 60C20 60 12 48 14 30ZM50 30C46 36 37 44 33 60C44 60 52 48 50 30Z", "green", 1, 2
    ).add("</g>").save("Item/food_1")
    cakes = Picture().line("M7 59L58 8", "wood", 4.5)
    for at, color in (((44, 21), "pink"), ((32, 33), "cream"), ((20, 45), "green")):
        cakes.solid(circle(*at, 11), color, 3, 2).gloss(
            f"M{at[0] - 6} {at[1] - 1}A7 7 0 0 1 {at[0] - 1} {at[1] - 6}", 3
        )
    cakes.save("Item/food_2")
    cake = Picture().line("M32 18V10", "sky", 4.5).flat(drop(32, 8, 3.6), "gold")
    cake.solid("M8 34C8 25 18 20 32 20S56 25 56 34V50C56 55 46 58 32 58S8 55 8 50Z", "cream", 1, 3)
    cake.solid(
        (
            "M8 34C8 25 18 20 32 20S56 25 56 34C56 42 52 43 50 39C48 46 42 47 40 41C38 48 31 49 28 42C25 47 19 46 18"
            " 40C14 44 8 41 8 34Z"
        ),
        "pink",
        2,
        2,
    )
    cake.flat(circle(21, 29, 3.4), "red").flat(circle(43, 29, 3.4), "red").flat(circle(32, 33, 3.4), "red").save(
        "Item/food_3"
    )

    powder = Picture().solid("M18 24H46C54 32 58 42 54 50C51 56 13 56 10 50C6 42 10 32 18 24Z", "purple", 3, 4)
    powder.solid("M19 15C24 9 40 9 45 15L42 25H22Z", "purple", 0, 3).line("M21 24H43", "gold", 5)
    powder.flat(twinkle(32, 41, 11), "#FFF3B0", 1, 2).flat(twinkle(52, 14, 7), "gold").gloss(
        "M14 42C14 37 17 32 20 30"
    ).save("Item/powder")
    thread = (
        Picture()
        .solid(box(16, 18, 32, 28, 4), "gold", 0, 2)
        .line("M17 26H47M17 33H47M17 40H47", COLOR["gold"][2], 2.5, 0.5)
    )
    thread.solid(box(11, 7, 42, 11, 5), "wood", 3, 1).solid(box(11, 44, 42, 11, 5), "wood", 3, 1).line(
        "M47 36C58 34 60 44 55 50", "gold", 3.5
    ).save("Item/thread")
    card = (
        Picture()
        .line("M32 6V18", "sky", 5)
        .solid(box(8, 17, 48, 35, 8), "cream", 5, 3)
        .flat(circle(22, 31, 6.5), "purple")
    )
    card.flat("M12 46C12 40 16 38 22 38S32 40 32 46Z", "purple").line("M38 29H49M38 37H47", "#C08A58", 4.5).solid(
        box(26, 12, 12, 8, 3), "silver", 1, 1
    ).save("Item/namecard")

    for kind, color in MATERIAL.items():
        ribbon(color, kind).save(f"Equip/{kind}_ribbon")
        cape(color, kind).save(f"Equip/{kind}_cape")
        bell(color, kind).save(f"Equip/{kind}_bell")
    for number, color in enumerate(("sol", "ter", "lun", "un"), 1):
        whistle(color).save(f"Equip/whistle_{number}")
        bag(color).save(f"Equip/bag_{number}")
    for name, path in (
        (
            "ribbon",
            (
                "M32 32C26 20 11 16 10 23S11 42 16 42S28 38 32 33C36 38 43 42 48 42S55 30 54 23S38 20 32 32ZM29 37L22"
                " 53M35 37L42 53"
            ),
        ),
        ("cape", "M20 12C24 18 40 18 44 12L51 50C44 54 20 54 13 50Z"),
        ("bell", "M32 13C43 13 47 22 47 32C47 39 50 42 52 45H12C14 42 17 39 17 32C17 22 21 13 32 13ZM28 52H36"),
    ):
        Picture().line(path, "#A795B8", 5, 0.7).save("Equip/socket_" + name)

    skills = (
        "paw_sol paw_lun paw_ter paw_un strike_sol strike_lun strike_un line_lun row_sol row_lun row_ter row_un"
        " burst_sol heal_sol heal_lun heal_ter heal_un shield_sol shield_ter shield_un cheer_sol stun_ter slow_un"
        " weak_un poison_ter gulp_un swap_ter grow_un tower_sol wind_ter again_lun mana_un"
    )
    for skill in skills.split():
        glyph, kind = skill.split("_")
        disc("Skill/" + skill, kind, glyph)
    for role, glyph in (("atk", "strike"), ("amor", "shield"), ("support", "feather"), ("balance", "eye")):
        disc("Skill/passive_" + role, "ink", glyph, "gold")

    # signs of values, roles, attributes and families; the game names these
    for name, color, glyph in (
        ("Icon_atk", "red", "strike"),
        ("Icon_def", "sky", "shield"),
        ("Icon_hp", "green", "heal"),
        ("Icon_atkspd", "gold", "boots"),
        ("Icon_cri", "sol", "target"),
        ("Icon_dodge", "purple", "feather"),
        ("Icon_ms", "sky", "wind"),
    ):
        mark("Etc/" + name, color, glyph)
    for name, color, glyph in (
        ("Offensive", "red", "strike"),
        ("Defensive", "sky", "shield"),
        ("Support", "green", "heal"),
        ("Balance", "gold", "cheer"),
    ):
        disc("Etc/icon_type_" + name, color, glyph)
    for number, kind in ((2, "sol"), (3, "lun"), (4, "ter"), (1, "un")):
        p = Picture().add('<circle cx="32" cy="32" r="32" fill="#fff"/>').flat(circle(32, 32, 26.5), kind)
        sign(p, kind, 32, 32, 0.82).save(f"Etc/icon_attribute_0{number}")
    families = (
        ("fluff", "sol"),
        ("wing", "lun"),
        ("shell", "red"),
        ("feather", "gold"),
        ("horns", "bronze"),
        ("fish", "sky"),
        ("grow", "green"),
        ("blob", "pink"),
    )
    for number, (glyph, color) in enumerate(families, 11):
        disc(f"Etc/icon_filed_{number}", color, glyph)
    disc("Etc/Icon_All", "purple", "paw")
    Picture().solid(star(32, 31, 25, 12.5), "gold", 5, 5).gloss("M20 24L28 22.5L31.5 15").save("Etc/Icon_star")
    disc("Etc/Icon_level", "green", "cheer")

    for number, (color, glyph) in enumerate((("sol", "paw"), ("lun", "fish"), ("ter", "grow"), ("un", "blob"), ("gold", "paw")), 1):
        disc(f"Item/piece_Bristle_0{number}", color, glyph)
    Picture().line(box(6, 6, 52, 52, 14), "#A795B8", 4, 0.6).save("UI/UI_Common_AttendanceBox_01")

    buttons()
    menu()
    tower()
    island()
    ranks()
    # the same drawings under the names that items have
    for name, source in (("icon_cash_01", "jew"), ("icon_packagecoinbox_01", "medal")):
        (ICON / f"Item/{name}.svg").write_text(GENERATED + (ICON.parent / f"Qo/UI/Icon/{source}.svg").read_text())


def gift(color, tie):
    p = Picture().solid(box(10, 28, 44, 27, 4), color, 4, 3).flat("M10 28H54V33H10Z", COLOR[color][2], 0.3)
    p.solid(box(6, 18, 52, 12, 4), color, 0, 3).flat("M27 17H37V56H27Z", tie)
    return p.line("M32 17C28 6 14 4 14 11S26 17 32 17C38 17 50 18 50 11S36 6 32 17Z", tie, 5.5).gloss(
        "M11 20.5H21", 3
    )


def menu():
    """The tabs of the lobby's bar, and the home page's buttons that no table names."""
    p = Picture().solid(box(14, 27, 36, 29, 4), "cream", 4).solid("M6 31L32 7L58 31Z", "red", 3, 5)
    p.flat(box(26, 39, 12, 18, 5), "wood").gloss("M15 24L28 12").save("Menu/home")
    p = Picture().solid("M18 9H46A12 12 0 0 1 58 21V34A12 12 0 0 1 46 46H31L18 56V46A12 12 0 0 1 6 34V21A12 12 0 0 1 18 9Z", "sky", 4)
    p.line("M25 22C25 14 39 14 39 22C39 27 32 27 32 32", "#fff", 5).flat(circle(32, 40, 3), "#fff")
    p.gloss("M10.5 23A10 10 0 0 1 17 14").save("Menu/contact")
    p = Picture().solid(box(6, 14, 52, 37, 6), "cream", 4).line("M10 19L32 37L54 19", "#C08A58", 3.5)
    p.solid(heart(32, 36, 9), "red", 2, 1).save("Menu/post")
    p = Picture().solid(box(13, 10, 38, 43, 3), "cream", 4)
    for y in (5, 48):
        p.solid(box(8, y, 48, 8, 4), "wood", 2, 2)
    p.solid(star(32, 31, 13, 6.5), "gold", 2, 2).save("Menu/quest")
    p = Picture().solid("M32 5L55 13V30C55 43 45 52 32 57C19 52 9 43 9 30V13Z", "green", 4)
    p.put(SIGN["paw"].replace('"C"', '"#fff"'), (10, 8), 0.69).gloss("M14 27V17L24 13").save("Menu/guild")
    p = Picture().solid(box(17, 36, 9, 19, 4), "wood", 3, 2).solid("M20 23L49 9V51L20 39Z", "gold", 4)
    p.solid(box(6, 22, 17, 18, 6), "red", 3, 2).solid(box(47, 7, 8, 46, 4), "red", 3, 2)
    p.gloss("M28 24L41 18").save("Menu/notice")


def buttons():
    """What the lobby's buttons show."""
    p = Picture().line("M18 8V58", "wood", 6).solid("M21 10C32 5 42 15 55 10V36C42 41 32 31 21 36Z", "red", 4)
    p.put(SIGN["paw"].replace('"C"', '"#fff"'), (21, 7), 0.5).save("Etc/btn_adventure")
    p = Picture()
    for turn in (0, 1):
        at = '<g transform="translate(64 0) scale(-1 1)">' if turn else "<g>"
        p.add(at).solid("M9 7L18 9L47 42L41 48L10 17Z", "silver", 3).line(
            "M33 52L52 35M46 47L55 56", "gold", 6.5
        ).add("</g>")
    p.save("Etc/btn_duel")
    gift("red", "gold").save("Etc/btn_package")
    p = Picture().solid(box(11, 10, 42, 47, 7), "cream", 4).solid(box(21, 5, 22, 11, 5), "gold", 2, 1)
    for y in (24, 35, 46):
        p.line(f"M18 {y}L21 {y + 3}L26 {y - 3}", "green", 4).line(f"M32 {y}H45", "#C08A58", 4.5)
    p.save("Etc/btn_period mission")
    p = Picture()
    for x, color in ((20, "sky"), (44, "pink"), (32, "gold")):
        p.solid(
            f"M{x} 8C{x + 9} 8 {x + 13} 20 {x + 13} 27A13 13 0 0 1 {x - 13} 27C{x - 13} 20 {x - 9} 8 {x} 8Z",
            color,
            0,
            2,
        ).gloss(f"M{x - 7} 24C{x - 7} 19 {x - 5} 16 {x - 3} 14", 3)
    p.solid("M5 34C20 41 44 41 59 34C58 49 48 57 32 57S6 49 5 34Z", "wood", 3, 3).line(
        "M12 44L26 40M22 51L40 41M38 52L53 43", COLOR["wood"][2], 3, 0.55
    ).save("Etc/btn_royal")
    p = (
        Picture()
        .solid(box(11, 26, 42, 30, 4), "cream", 4)
        .flat(box(18, 37, 11, 19, 2), "wood")
        .flat(box(34, 36, 14, 11, 2), "sky")
    )
    p.solid("M12 9H52L58 26C58 33 48 34 45 28C43 34 34 34 32 28C30 34 21 34 19 28C16 34 6 33 6 26Z", "red", 2, 3)
    p.flat("M22 8H28L26 29C24 32 21 31 19 28ZM36 8H42L45 28C43 31 40 32 38 29Z", "#fff", 0.85).save("Etc/btn_shop")
    p = (
        Picture()
        .solid("M32 6C44 6 53 24 53 36A21 21 0 0 1 11 36C11 24 20 6 32 6Z", "purple", 4)
        .flat(star(32, 34, 12, 6), "#FFE97A", 1, 4)
    )
    p.gloss("M17 33C17 26 20 19 24 15").save("Etc/btn_summons")
    disc("Etc/btn_zibbet", "sol", "paw")
    Picture().solid(circle(32, 30, 26), "cream", 4, 2).line("M21 42L43 18", "purple", 6).line(
        circle(22, 22, 5) + circle(42, 38, 5), "purple", 5
    ).save("Etc/commom_btn_%")
    disc("Etc/icon_gr_c_1", "ink", "blob")
    disc("Etc/icon_tamer_red_1", "red", "cheer")
    disc("Etc/icon_tamer_blue_2", "sky", "shield")
    gift("purple", "gold").save("Shop/bundle_1")
    gift("green", "pink").save("Shop/bundle_2")
    gift("pink", "cream").save("Shop/bundle_3")
    gift("gold", "red").save("Shop/bundle_4")
    gift("sky", "gold").save("Item/giftbox")
    for name, color, rows in (("month", "purple", 3), ("week", "sky", 2)):
        p = (
            Picture()
            .solid(box(7, 10, 50, 46, 7), "cream", 4)
            .solid("M7 22V17A7 7 0 0 1 14 10H50A7 7 0 0 1 57 17V22Z", color, 0, 3)
            .line("M19 6V13M45 6V13", "silver", 5)
        )
        for row in range(rows):
            for column in range(3):
                x, y = 19 + 13 * column, (31 if rows == 3 else 33) + (9.5 if rows == 3 else 13) * row
                p.flat(circle(x, y, 3.8), color if row * 3 + column < rows * 2 else "#E8CFA8")
        p.save("Shop/stamp_" + name)


def tower():
    p = Picture().solid("M20 58L23 30H41L44 58Z", "cream", 2, 2).line("M23 40H41", "purple", 3)
    p.flat("M28 59V52A4 4 0 0 1 36 52V59Z", COLOR["purple"][2]).solid("M17 29L32 13L47 29Z", "purple", 2, 3)
    p.solid(star(32, 10, 9, 4.4), "gold", 1, 2).save("Etc/tower")


def island():
    p = Picture().solid("M24 58L28 26H36L40 58Z", "cream", 0, 3).solid("M22 28L32 18L42 28Z", "red", 0, 3)
    for turn in range(4):
        p.add(f'<g transform="rotate({turn * 90 + 20} 32 25)">').solid("M31 25V3H42V18H33Z", "sky", 0, 2).add("</g>")
    p.solid(circle(32, 25, 4), "gold", 1, 1).save("Island/drive_1")
    p = Picture().line(circle(32, 31, 20), "wood", 6).line("M32 11V51M12 31H52M18 17L46 45M46 17L18 45", "wood", 4)
    p.solid(circle(32, 31, 6), "gold", 2, 1).solid("M3 50Q10 44 17 50T32 50T47 50T61 50V58H3Z", "sky", 0, 2).save(
        "Island/drive_2"
    )
    p = Picture().line("M20 22C14 16 26 12 20 5M33 20C27 14 39 10 33 3M46 22C40 16 52 12 46 5", "#fff", 5, 0.95)
    p.solid("M5 38C5 28 17 25 32 25S59 28 59 38S47 56 32 56S5 48 5 38Z", "silver", 3).solid(
        "M13 38C13 32 21 31 32 31S51 32 51 38S43 46 32 46S13 44 13 38Z", "sky", 0, 1
    ).save("Island/drive_3")
    p = (
        Picture()
        .solid("M28 38H36L39 58H25Z", "wood", 0, 3)
        .solid(
            (
                "M32 5C42 4 47 11 46 16C55 17 58 27 52 33C50 42 39 43 32 40C25 43 14 42 12 33C6 27 9 17 18 16C17 11"
                " 22 4 32 5Z"
            ),
            "purple",
            3,
        )
    )
    for x, y, r in ((32, 17, 7), (20, 28, 5.5), (44, 28, 5.5), (32, 33, 4.5)):
        p.flat(twinkle(x, y, r), "#FFE97A", 1, 2)
    p.save("Island/drive_4")
    p = (
        Picture()
        .solid("M14 12C22 8 42 8 50 12C55 24 55 42 50 54C42 58 22 58 14 54C9 42 9 24 14 12Z", "wood", 3)
        .line("M11 22C22 26 42 26 53 22M11 44C22 48 42 48 53 44", "silver", 4.5)
    )
    p.flat("M32 22C36 29 41 32 41 38A9 9 0 0 1 23 38C23 32 28 29 32 22Z", "sky", 1, 2).save("Island/storage")
    Picture().line("M20 6V56", "wood", 6).solid("M23 8H54L46 19L54 30H23Z", "green", 3).solid(
        "M8 52C16 45 32 45 40 52C48 48 54 50 57 57H6Z", "ter", 0, 2
    ).save("Island/slot")
    Picture().solid(SHIELD, "sky", 4, 4).flat("M32 14V50C42 45 48 39 48 30V19Z", "#fff", 0.3).gloss(
        "M15 27V19L22 16.5"
    ).save("Island/shield")


def ranks():
    crown = (
        Picture()
        .solid("M7 18L20 30L32 9L44 30L57 18L52 50H12Z", "gold", 4, 5)
        .flat(circle(32, 38, 5), "red")
        .flat(circle(20, 40, 3.4), "sky")
        .flat(circle(44, 40, 3.4), "sky")
    )
    crown.gloss("M14 27L16 38", 3.5).save("Rank/crown")
    for name, color in (("diamond", "sky"), ("ruby", "red")):
        p = (
            Picture()
            .solid("M18 12H46L58 27L32 56L6 27Z", color, 4, 5)
            .flat("M18 12H46L42 27H22Z", "#fff", 0.5)
            .flat("M22 27H42L32 56Z", "#fff", 0.22)
        )
        p.gloss("M12.5 24L19 16").save("Rank/" + name)
    for color in ("gold", "silver", "bronze"):
        bell(color, "star").save("Rank/" + color)
    Picture().solid(LEAF, "green", 4, 5).line("M12 55L36 27", COLOR["green"][2], 4).gloss(
        "M19 36C19 29 25 24 32 21"
    ).save("Rank/leaf")
    p = (
        Picture()
        .line("M32 40V24", "green", 6)
        .solid("M32 30C20 31 11 23 11 12C24 11 32 18 32 30ZM32 25C32 14 40 7 53 8C53 19 44 26 32 25Z", "green", 2)
    )
    p.solid("M15 40H49L45 57H19Z", "bronze", 2, 4).solid(box(11, 36, 42, 8, 3), "bronze", 1, 2).save("Rank/sprout")


if __name__ == "__main__":
    draw()
