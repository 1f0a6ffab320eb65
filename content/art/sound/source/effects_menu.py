"""Menu sounds. All tuned ones use the five tones of the lobby's theme (D E F# A B), so they fit the music under them."""
from kit import *

@effect('CLICK_PAGE', 'tap on a tab, a page or a closing button: a bamboo slip', amount=0.12, room='room')
def _():
    r = rng('click')
    return Mix(0.25)(0, wood('bamboo', 83, 4), -2)(0.004, nature.rustle(0.05, r, 2000, 6000), -22).out


@effect('OPEN', 'a screen opens: bamboo and two strings', amount=0.22)
def _():
    r = rng('open')
    return (Mix(1.2)(0, wood('bamboo', 76, 5), -3)(0.0, nature.rustle(0.16, r, 1500, 5500), -20)
            (0.018, string(69, 0.42, 0.5), -7, -0.2)(0.070, string(74, 0.46, 0.7), -5, 0.2).out)


@effect('SELECT1', 'a purchase is confirmed: temple block and a string', amount=0.22)
def _():
    return (Mix(1.2)(0, wood('block', 74, 5), -3)(0.03, string(74, 0.5, 0.7), -5)
            (0.10, string(81, 0.42, 0.6), -8, 0.2).out)


@effect('SELECT2', 'something is chosen: a light bamboo tap and one string', amount=0.20)
def _():
    return Mix(1.0)(0, wood('bamboo', 81, 5), -3)(0.012, string(81, 0.42, 0.5), -7).out


@effect('NO', 'refuse or close: two low blocks', amount=0.15, room='room')
def _():
    return Mix(0.6)(0, wood('block', 69, 4), -2)(0.085, wood('block', 64, 4), -1).out


@effect('UI_Accept', 'agree to a fight or a piece: a block and two rising strings', amount=0.22)
def _():
    return (Mix(1.2)(0, wood('block', 74, 4), -5)(0.0, string(69, 0.5, 0.5), -6, -0.2)
            (0.085, string(74, 0.55, 0.8), -4, 0.15).out)


@effect('UI_OPEN', 'a window of wood slides open', amount=0.25)
def _():
    r = rng('ui open')
    slide = nature.rustle(0.22, r, 500, 2600, 160, ((0, 0), (0.15, 0.7), (0.8, 1), (1, 0)))
    return (Mix(1.3)(0, level(slide, 0.3), -8)(0.17, wood('clap', 69, 4), -7)(0.19, string(62, 0.4, 0.7), -7, -0.2)
            (0.215, string(69, 0.42, 0.7), -7)(0.24, string(78, 0.42, 0.8), -7, 0.2).out)


@effect('UI_Page', 'a page of an old book turns', amount=0.12, room='room')
def _():
    r = rng('page')
    turn = nature.rustle(0.34, r, 700, 3800, 300,
                         ((0, 0), (0.12, 0.55), (0.35, 0.3), (0.62, 1.0), (0.78, 0.35), (1, 0)))
    return Mix(0.5)(0, level(turn, 0.5))(0.24, thump(190, 0.08, r, 0.3, 0.2), -18).out


@effect('Menu_OnOff', 'the small menu folds in or out: a fan', amount=0.12, room='room')
def _():
    r = rng('fan ribs')
    m = Mix(0.6)
    for k in range(9):
        u = k / 8.0
        m(0.016 + 0.15 * u ** 0.8, wood('bamboo', 84 + k, 2 + k // 3), -13 + 6 * u, -0.3 + 0.6 * u)
    return m(0, level(nature.rustle(0.22, r, 1500, 5500, 120), 0.3), -13).out


@effect('TEAM', 'a hero joins the team: name plates on a table, a soft drum', amount=0.22)
def _():
    return (Mix(1.2)(0, wood('clap', 66, 5), -4, -0.2)(0.07, wood('clap', 69, 4), -7, 0.2)(0.01, skin('barrel', 4), -6)
            (0.09, string(69, 0.45, 0.8), -7).out)


@effect('STAGE', 'a stage\'s card is laid on the table, one of many: wood and paper', 0.25, 'room', 0.1, loud=-10.0)
def _():
    paper = nature.rustle(0.12, rng('stage card'), 1200, 5000, 200, ((0, 1), (1, 0)))
    return Mix(0.25)(0, wood('clap', 62, 3), -3)(0, level(paper, 0.4), -8).out


@effect('MAP_CLOUD', 'clouds part over the map', 1.5, 'hall', 0.35)
def _():
    r = rng('cloud')
    return (Mix(2.2)(0, level(nature.whoosh(1.3, 260, 1500, 0.4, 0.7, r, top=5000), 0.4), 0)
            (0.15, glide(57, 86, 0.75, 0.30, 0.9), -7).out)


@effect('UI_adventure_mode', 'over to the adventure map: a quick run upwards and a flute', 1.4, 'court', 0.3)
def _():
    flute = blow('dizi', [(0.0, 0.11, 78, 0.6, ''), (0.11, 0.11, 81, 0.65, 's'), (0.22, 0.42, 86, 0.7, 's')], 0.9)
    return Mix(1.8)(0, wood('bamboo', 78, 5), -6)(0, glide(62, 81, 0.2, 0.5, 0.8), -5, -0.2)(0.10, flute, -8, 0.15).out


@effect('UI_Challenge_mode', 'over to the challenge map: drum, steel, a low string', 1.4, 'court', 0.3)
def _():
    r = rng('challenge')
    return (Mix(1.8)(0, skin('great', 6), 0)(0.11, skin('barrel', 5), -4)(0.02, blade(1480, 0.8, r, 0.6, 0.2), -17, 0.3)
            (0.0, string(47, 0.75, 1.2, 'qin'), -3).out)


@effect('UI_COUNTER', 'a bar fills: one tick of many', 0.2, 'room', 0.06, loud=-4.0)
def _():
    return Mix(0.2)(0, wood('bamboo', 86, 3), 0).out


@effect('UI_COUNTER2', 'a light moves round the slots', 0.25, 'room', 0.08, loud=-3.0)
def _():
    return Mix(0.3)(0, wood('block', 81, 4), 0)(0, wood('bamboo', 93, 2), -10).out


@effect('UI_UB_change_1', 'the light jumps to the next cart', 0.25, 'room', 0.08, loud=-3.0)
def _():
    return Mix(0.3)(0, wood('bamboo', 74, 4), 0)(0.0, string(74, 0.3, 0.15), -12).out


@effect('UI_UB_change_2', 'the light stays on a cart', 1.2)
def _():
    return (Mix(1.6)(0, wood('block', 74, 5), -4)(0, string(62, 0.5, 1.0), -6)(0.05, string(69, 0.5, 1.0), -6)
            (0.10, string(78, 0.55, 1.0), -5)(0.1, bell(86), -15).out)


# ---------------------------------------------------------------- money and treasure

def coins(count, length, r, first=0.0):
    """Bronze coins with a square hole."""
    m = Mix(length + 0.6)
    for k in range(count):
        f = r.choice([2100, 2380, 2650, 2950, 3300]) * (1 + 0.02 * r.standard_normal())
        x = players.ring([(f, 1.0, 0.20), (f * 1.006, 0.7, 0.17), (f * 1.72, 0.30, 0.10), (f * 0.52, 0.25, 0.06)], 0.3,
                         r, 0.0007)
        m(first + (0 if k == 0 else length * r.random() ** 1.2), level(x, 0.5), -r.uniform(0, 9), r.uniform(-0.5, 0.5))
    return m.out


@effect('COINS', 'coins pour out', 1.2, 'room', 0.2, loud=-6.0)
def _():
    return coins(16, 0.6, rng('coins'))


@effect('UI_Money', 'money is picked up', 0.7, 'room', 0.2, loud=-6.0)
def _():
    return Mix(0.9)(0, coins(4, 0.12, rng('money'))).out


@effect('TREASURE', 'a chest opens and gleams', 1.5, 'court', 0.35)
def _():
    r = rng('treasure')
    lid = level(nature.rustle(0.20, r, 300, 1500, 120), 0.35)
    m = Mix(2.2)(0, wood('clap', 57, 5), -4)(0.03, lid, -6)(0.16, skin('barrel', 3), -8)(0.20,
                                                                                         glide(69, 93, 0.4, 0.42, 1.0),
                                                                                         -4)
    for k, n in enumerate((86, 90, 93)):
        m(0.34 + 0.09 * k, bell(n), -13, -0.3 + 0.3 * k)
    return m.out


@effect('UI_Treasure2', 'an item is picked up', 0.8, 'room', 0.25)
def _():
    return (Mix(1.2)(0, wood('bamboo', 76, 4), -5)(0.01, string(74, 0.5, 0.4), -6)(0.07, string(81, 0.55, 0.6), -5)
            (0.07, bell(93), -17).out)


@effect('UI_Treasure3_1', 'cards turn to light and shuffle', 1.5, 'court', 0.35)
def _():
    r = rng('three')
    m = Mix(2.2)(0, glide(62, 93, 0.7, 0.4, 0.9), -4)
    for k in range(6):
        m(0.08 + 0.15 * k, level(nature.rustle(0.13, r, 1600, 5500, 200), 0.3), -9, -0.6 + 0.24 * k)
    return m(0.75, bell(86), -13, -0.2)(0.9, bell(93), -13, 0.2).out


@effect('UI_Treasure3_2', 'the cards land in their boxes', 1.3, 'court', 0.25)
def _():
    m = Mix(1.8)
    for k, (at, n) in enumerate(((0, 62), (0.13, 66), (0.26, 69))):
        m(at, wood('clap', n - 5, 5), -4, -0.5 + 0.5 * k)(at + 0.01, string(n, 0.5, 0.9), -6, -0.5 + 0.5 * k)
    return m(0.28, skin('barrel', 4), -5).out


@effect('Card_get3', 'a reward window opens', 1.5, 'court', 0.35)
def _():
    m = Mix(2.4)(0, wood('block', 74, 4), -8)
    for k, n in enumerate((62, 69, 74, 78)):
        m(0.055 * k, string(n, 0.55, 1.3), -5, -0.3 + 0.2 * k)
    return m(0.20, string(86, 0.5, 1.3), -6)(0.20, bell(86), -12, 0.2)(0.28, bell(93), -15, -0.2).out


# ---------------------------------------------------------------- summons

@effect('CARD_INTRO', 'the summons begin: a gust, a far drum, strings', 3.0, 'hall', 0.35)
def _():
    r = rng('intro card')
    return (Mix(3.6)(0, skin('great', 6), 0)(0, level(nature.whoosh(2.2, 180, 1300, 0.55, 0.7, r, top=4500), 0.4), -4)
            (0.35, glide(50, 86, 1.0, 0.42, 1.4), -5)(1.4, skin('great', 5), -3)(1.42, bell(81, 'bowl'), -10).out)


@effect('CARD_FOLEY', 'a sleeve sweeps', 0.7, 'court', 0.2)
def _():
    r = rng('sleeve')
    return (Mix(0.9)(0, level(nature.whoosh(0.42, 300, 1700, 0.5, 0.6, r, top=6000), 0.45))
            (0.05, level(nature.rustle(0.3, r, 1200, 4200, 90), 0.3), -10).out)


@effect('CARD_FOLEY2', 'the big chest is unlocked and lifted; the first thing jumps out after 1.4 s', 1.5, 'court', 0.3)
def _():
    r = rng('chest')
    m = Mix(2.2)(0, wood('clap', 59, 6), -3, -0.1)(0.12, wood('clap', 54, 6), -2, 0.1)(0.12, skin('barrel', 5), -5)
    for k in range(7):
        # the hinge
        m(0.32 + 0.055 * k, wood('bamboo', 57 + k, 2), -16 + k, 0.1)
    return m(0.35, level(nature.rustle(0.5, r, 260, 1400, 90), 0.3), -8)(0.72, glide(62, 93, 0.6, 0.36, 0.9), -5).out


@effect('CARD_FOLEY3', 'light out of the empty chest', 1.5, 'hall', 0.45)
def _():
    m = Mix(2.6)(0, glide(69, 98, 0.5, 0.35, 1.2), -6)
    for k, n in enumerate((86, 93, 90, 98)):
        m(0.05 + 0.16 * k, bell(n), -8 - k, -0.4 + 0.27 * k)
    return m.out


@effect('CARD_PUSH', 'a palm strikes out', 0.9, 'court', 0.28)
def _():
    r = rng('palm')
    return (Mix(1.2)(0, level(nature.whoosh(0.26, 220, 1500, 0.7, 0.6, r, top=5000), 0.5), -3)
            (0.17, thump(82, 0.4, r), 0)(0.17, skin('great', 6), -3).out)


@effect('CARD_GET', 'a drawn hero appears', 1.5, 'hall', 0.35)
def _():
    m = Mix(2.6)(0, skin('great', 7), -1)(0, metal('cymbal', 5), -12, -0.2)(0.01, glide(57, 81, 0.16, 0.6, 1.4), -4)
    for k, n in enumerate((62, 69, 74, 78, 81)):
        m(0.17 + 0.012 * k, string(n, 0.65, 1.6), -6, -0.4 + 0.2 * k)
    return m(0.18, bell(86), -11).out


@effect('CARD_GET0', 'a thing jumps out of the chest', 0.6, 'court', 0.2)
def _():
    r = rng('pop')
    return (Mix(0.9)(0, level(nature.bubble(620, r), 0.5), -4)(0, wood('bamboo', 74, 5), -5)
            (0.05, string(81, 0.45, 0.5), -6)(0.05, bell(93), -19).out)


@effect('CARD_GET1', 'a hero of rank 3 is shown', 1.3, 'hall', 0.25)
def _():
    return (Mix(2.0)(0, skin('barrel', 5), -2)(0.0, string(62, 0.55, 1.1), -5, -0.2)(0.07, string(69, 0.55, 1.1), -5)
            (0.14, string(74, 0.6, 1.2), -4, 0.2).out)


@effect('CARD_GET4', 'a hero of rank 4 is shown: the light gathers for a second', 1.5, 'hall', 0.32)
def _():
    r = rng('rank 4')
    return (Mix(2.6)(0, level(nature.whoosh(0.9, 240, 1900, 0.8, 0.6, r, top=5500), 0.35), -5)
            (0.1, glide(57, 86, 0.75, 0.42, 1.0), -4)
            (0.86, skin('great', 6), -2)(0.86, string(74, 0.65, 1.2), -5)(0.88, string(81, 0.65, 1.2), -5)
            (0.87, bell(86), -12).out)


@effect('CARD_GET2', 'a hero of rank 5 or 6 is shown: the light gathers for a second and a half, then a band plays the five tones',
        9.8, 'hall', 0.36, loud=5.0)
def _():
    r = rng('rank 5')
    m = Mix(10.5)(0, skin('great', 5), -4)(0, level(nature.whoosh(1.45, 200, 2200, 0.88, 0.6, r, top=6000), 0.4), -4)
    for k in range(9):
        m(1.4 - 0.9 * (1 - k / 9.0) ** 1.2, skin('barrel', 2 + k // 2, k), -13 + k)
    m(0.25, glide(50, 93, 1.2, 0.45, 1.0), -5)(1.46, skin('great', 8), 0)(1.46, metal('cymbal', 6), -10)
    for k, n in enumerate((62, 69, 74, 78, 81, 86)):
        m(1.46 + 0.012 * k, string(n, 0.7, 1.8), -6, -0.4 + 0.16 * k)
    for k, n in enumerate((86, 90, 93, 98)):
        m(1.55 + 0.13 * k, bell(n), -11 - k, -0.3 + 0.2 * k)
    band = fanfare('CARD_GET2', 100, 3, 'D | G A | D', "5_ ~6_ 1'_ ~3'_ 2' - | ~3'_ ~5'_ 6' ~5'_ ~3'_ 2' | 5' - - -", ('dizi', 'violins'),
                   0, gong_level=0, cut=8.3)
    return m(1.46, level(band, 0.5), -2).out


@effect('CARD_STAR', 'a star lights up (up to five in a row)', 0.8, 'court', 0.3)
def _():
    return Mix(1.6)(0, bell(86, 'hand', 5), -4)(0, string(86, 0.55, 0.6), -6)(0, wood('block', 86, 3), -14).out


# ---------------------------------------------------------------- growth

def rise(names, at=0.075, ring=1.2, velocity=0.58):
    m = Mix(len(names) * at + ring + 0.4)
    for k, n in enumerate(names):
        m(k * at, string(n, velocity + 0.03 * k, ring), -5, -0.3 + 0.6 * k / max(1, len(names) - 1))
    return m


@effect('UI_LEVEL_UP', 'a value goes up', 0.9, 'court', 0.25)
def _():
    return rise((69, 74, 81), 0.065, 0.6)(0.13, bell(93), -16).out


@effect('CHAR_LEVEL_UP', 'a hero gains a level: the five tones of the theme', 1.5, 'court', 0.32)
def _():
    return (rise((69, 71, 74, 78, 76), 0.085, 1.0)(0, skin('barrel', 4), -8)(0.34, bell(88), -13)
            (0.34, string(64, 0.5, 1.0), -7).out)


@effect('UI_book_level_up', 'a skill book or a rune gains a level', 1.4, 'court', 0.32)
def _():
    r = rng('book')
    return (rise((62, 69, 74, 78), 0.07, 0.9)(0, level(nature.rustle(0.25, r, 1100, 5200, 300), 0.35), -7)
            (0.21, bell(90), -13).out)


@effect('UI_BREAKTHROUGH2', 'enough pieces: a hero can be strengthened', 1.2, 'court', 0.3)
def _():
    return rise((74, 78, 81, 86), 0.055, 0.8, 0.5)(0.16, bell(98), -16).out


@effect('UI_BREAKTHROUGH', 'a hero breaks through; the light lasts two seconds', 2.6, 'hall', 0.36)
def _():
    r = rng('break')
    m = Mix(3.4)(0, level(nature.whoosh(0.8, 200, 1700, 0.85, 0.6, r, top=5500), 0.4), -4)(0.1,
                                                                                           glide(50, 86, 0.65, 0.5,
                                                                                                 1.0), -5)
    m(0.78, skin('great', 8), 0)(0.78, metal('cymbal', 6), -11)
    for k, n in enumerate((62, 66, 69, 74, 78)):
        m(0.78 + 0.01 * k, string(n, 0.68, 1.8), -6, -0.4 + 0.2 * k)
    for k, n in enumerate((81, 83, 86, 90, 88)):
        m(0.95 + 0.12 * k, string(n, 0.5, 1.2), -9, 0.3 - 0.15 * k)
    return m(1.43, bell(88), -11).out


@effect('UI_power', 'a light flies into a hero', 0.8, 'court', 0.35, loud=-9.0)
def _():
    r = rng('orb')
    return (Mix(1.6)(0, level(nature.whoosh(0.22, 400, 2200, 0.7, 0.5, r, top=6000), 0.35), -6)
            (0.12, bell(81, 'bowl', 4), -3)(0.12, string(74, 0.45, 0.6), -7).out)


@effect('UI_REBIRTH', 'heroes go into the fire and one comes out; 1.5 s', 1.5, 'hall', 0.3)
def _():
    r = rng('rebirth')
    return (Mix(2.4)(0, level(nature.fire(1.15, r, ((0, 0), (0.12, 1), (0.7, 0.8), (1, 0))), 0.45), -3)
            (0.25, glide(50, 81, 0.75, 0.42, 0.9), -5)
            (1.02, bell(86), -8)(1.02, string(74, 0.6, 0.8), -5).out)


@effect('UI_BLACKSMITH1', 'a blow of the smith\'s hammer, then a gleam; 1.3 s', 1.4, 'court', 0.28)
def _():
    r = rng('smith')
    m = Mix(2.0)
    for k, at in enumerate((0.0, 0.34, 0.68)):
        m(at, blade(1175 + 20 * k, 0.5, r, 0.30, 0.18), -7)(at, thump(140, 0.16, r), -5)
    return m(1.0, string(81, 0.5, 0.5), -6)(1.0, bell(93), -14).out


@effect('UI_BLACKSMITH2', 'many blows in a row: strengthened to the limit; 1.3 s', 1.5, 'court', 0.28)
def _():
    r = rng('smith 2')
    m = Mix(2.2)
    for k, at in enumerate((0.0, 0.17, 0.34, 0.51, 0.70)):
        m(at, blade(1175 + 30 * k, 0.5, r, 0.26, 0.18), -9 + 0.6 * k)(at, thump(140, 0.14, r), -7 + 0.6 * k)
    return (m(0.7, level(nature.fire(0.5, r), 0.3), -9)(1.0, string(74, 0.55, 0.8), -6)
            (1.03, string(81, 0.55, 0.8), -6)(1.0, bell(86), -11)(1.08, bell(93), -13).out)


@effect('UI_DB_synthesize', 'the pieces of an artifact come together', 1.5, 'hall', 0.35)
def _():
    r = rng('fusion')
    m = Mix(2.4)(0, level(nature.whoosh(1.2, 220, 1500, 0.75, 0.6, r, top=5000), 0.4), -6)
    for k, n in enumerate((62, 69, 66, 74, 71, 78, 76, 81)):
        m(0.08 + 1.0 * (k / 8.0) ** 0.75, players.chime('stone', n * 10, 4), -6 + 0.4 * k,
          0.6 * (-1) ** k * (1 - k / 8.0))
    return m.out


@effect('UI_cheer', 'the troop takes heart: drum roll, flutes', 1.5, 'court', 0.3)
def _():
    m = Mix(2.2)
    for k in range(8):
        m(0.055 * k, skin('barrel', 3 + k // 2, k), -9 + k * 0.9)
    flute = blow('dizi', [(0.0, 0.10, 81, 0.7, ''), (0.10, 0.10, 83, 0.7, 's'), (0.20, 0.62, 86, 0.8, 's')], 1.1)
    return m(0.46, skin('great', 7), 0)(0.46, metal('opera', 5), -12)(0.40, flute, -7).out


# ---------------------------------------------------------------- fights announced, decided

@effect('UI_fight', 'to the front: drums call', 1.5, 'court', 0.3)
def _():
    m = Mix(2.2)
    for k, (at, h) in enumerate(((0, 6), (0.16, 5), (0.32, 6), (0.42, 5), (0.52, 7))):
        m(at, skin('great' if k in (0, 4) else 'barrel', h, k), -2 if k in (0, 4) else -5)
    return m(0.52, metal('opera', 6), -9, 0.15).out


@effect('UI_DB_fight', 'two leaders face each other', 1.5, 'hall', 0.28)
def _():
    r = rng('versus')
    return (Mix(2.4)(0, level(nature.whoosh(0.34, 240, 1700, 0.8, 0.6, r, top=5500), 0.45), -4, -0.5)
            (0.10, level(nature.whoosh(0.30, 260, 1900, 0.8, 0.6, r, top=5500), 0.45), -4, 0.5)
            (0.36, skin('great', 8), 0)(0.36, blade(1250, 1.0, r, 0.9, 0.22), -11)(0.36, metal('cymbal', 5), -13)
            (0.37, string(38, 0.8, 1.4, 'qin'), -4).out)


@effect('UI_GB_Ready', 'a duel begins: great drum and small gong', 1.5, 'court', 0.3)
def _():
    return (Mix(2.2)(0, skin('barrel', 5), -5)(0.13, skin('barrel', 6), -4)(0.28, skin('great', 8), 0)
            (0.28, metal('opera', 6), -8).out)


@effect('UI_GB_win', 'a seal is pressed: won', 1.2, 'court', 0.28)
def _():
    r = rng('seal')
    return (Mix(1.8)(0, thump(118, 0.22, r), -1)(0, wood('clap', 57, 6), -5)(0.05, string(69, 0.55, 0.9), -6)
            (0.08, string(74, 0.6, 0.9), -5)(0.11, string(78, 0.6, 0.9), -5)(0.1, bell(86), -13).out)


@effect('UI_GB_lose', 'a seal is pressed: lost', 1.2, 'court', 0.28)
def _():
    r = rng('seal')
    return (Mix(1.8)(0, thump(96, 0.26, r), -1)(0, wood('clap', 52, 5), -6)(0.06, string(59, 0.55, 0.9, 'qin'), -4)
            (0.16, string(54, 0.5, 1.0, 'qin'), -4).out)


@effect('UI_UB_event', 'something happens on the road: a letter unfolds', 1.0, 'court', 0.25)
def _():
    r = rng('letter')
    return (Mix(1.6)(0, level(nature.rustle(0.24, r, 1200, 5400, 330,
                                            ((0, 0), (0.2, 1), (0.5, 0.4), (0.75, 0.9), (1, 0))), 0.4), -4)
            (0.17, string(69, 0.5, 0.7), -6)(0.26, string(76, 0.5, 0.8), -6).out)


@effect('UI_UB_pray', 'fortune sticks are shaken in their bamboo cup', 1.1, 'room', 0.22)
def _():
    r = rng('sticks')
    m = Mix(1.5)
    for k in range(22):
        at = 0.86 * (k + 0.5 * r.random()) / 22.0
        swing = 0.5 + 0.5 * np.sin(2 * np.pi * at * 5.2 - 1.2)
        m(at, wood('bamboo', 74 + int(r.integers(0, 14)), 2 + int(3 * swing)), -12 + 8 * swing, r.uniform(-0.35, 0.35))
    return m(0.93, wood('bamboo', 81, 5), -2).out


@effect('UI_UB_pray_good', 'a good fortune', 1.5, 'court', 0.35)
def _():
    return rise((69, 74, 78, 81), 0.09, 1.0, 0.5)(0.27, bell(86), -9)(0.42, bell(90), -12).out


@effect('UI_UB_pray_bad', 'a bad fortune', 1.5, 'court', 0.3)
def _():
    return (Mix(2.2)(0, wood('block', 62, 4), -5)(0.02, string(66, 0.5, 0.9, 'qin'), -4)
            (0.17, string(64, 0.5, 0.9, 'qin'), -4)
            (0.36, string(59, 0.55, 1.3, 'qin', ((0, 0), (0.25, 0), (0.7, -1.0), (3, -1.0))), -3)
            (0.36, skin('great', 3), -9).out)


@effect('UI_UB_rob', 'robbers: alarm drum and drawn steel', 1.5, 'court', 0.28)
def _():
    r = rng('rob')
    m = Mix(2.2)
    for k, at in enumerate((0, 0.11, 0.22, 0.33)):
        m(at, skin('barrel', 6, k), -5)
    draw = level(nature.whoosh(0.34, 900, 3600, 0.8, 0.35, r, top=7000), 0.3)
    return m(0.30, draw, -10, 0.3)(0.46, blade(1660, 0.9, r, 0.8, 0.2), -11, 0.3)(0.46, skin('great', 7), -1).out


@effect('UI_UB_rob_Defense_success', 'the cart is safe', 1.5, 'court', 0.3)
def _():
    return (rise((62, 69, 74, 78), 0.08, 1.1, 0.6)(0, skin('barrel', 5), -5)(0.24, skin('great', 6), -3)
            (0.24, bell(86), -12).out)


@effect('UI_UB_rob_Defense_fall', 'the cart is robbed', 1.5, 'court', 0.3)
def _():
    r = rng('robbed')
    return (Mix(2.2)(0, level(nature.stones(0.5, r, 9, 200, 700), 0.5), -4)(0.03, string(62, 0.6, 0.8, 'qin'), -4)
            (0.18, string(59, 0.6, 0.8, 'qin'), -4)
            (0.36, string(54, 0.65, 1.4, 'qin'), -3)(0.36, skin('great', 4), -6).out)


@effect('UI_UB_start', 'the cart sets out: hooves and harness bells', 1.5, 'court', 0.25)
def _():
    r = rng('cart')
    m = Mix(2.0)
    for step in range(3):
        for k, at in enumerate((0.0, 0.09, 0.21)):
            t = step * 0.40 + at
            m(t, wood('block', 57 + 2 * k, 4), -4 + r.uniform(-1, 1), -0.3 + 0.25 * step)
            m(t, thump(120, 0.07, r), -12, -0.3 + 0.25 * step)
        m(step * 0.40, bell(93, 'hand', 3), -15, 0.1)(step * 0.40 + 0.21, bell(98, 'hand', 3), -18, -0.1)
    return m.out


@effect('POWER_EXPLOSION_POWER', 'burst of a hero of strength: fire and a great drum', 1.5, 'hall', 0.28, loud=3.0)
def _():
    r = rng('burst power')
    return (Mix(2.4)(0, level(nature.whoosh(0.3, 180, 1200, 0.85, 0.7, r, top=4500), 0.45), -4)
            (0.24, skin('great', 8), 0)(0.24, thump(62, 0.7, r), -2)
            (0.24, level(nature.fire(1.1, r), 0.5), -5)(0.25, string(38, 0.9, 1.4, 'qin'), -4).out)


@effect('POWER_EXPLOSION_SPEED', 'burst of a swift hero: wind and quick strings', 1.5, 'hall', 0.28, loud=3.0)
def _():
    r = rng('burst speed')
    m = Mix(2.2)
    for k in range(3):
        m(0.10 * k, level(nature.whoosh(0.26, 420, 2600 + 300 * k, 0.55, 0.5, r, top=7000), 0.45), -4,
          (-0.7, 0.7, 0.0)[k])
    return m(0.05, glide(62, 93, 0.3, 0.6, 0.9, 60), -4)(0.36, skin('great', 6), -2)(0.36, string(86, 0.6, 0.9), -6).out


@effect('POWER_EXPLOSION_SKILL', 'burst of a learned hero: a bell and water', 1.5, 'hall', 0.32, loud=3.0)
def _():
    r = rng('burst skill')
    return (Mix(2.6)(0, skin('great', 6), -3)(0, bell(74, 'temple', 6), -2)(0.02, glide(57, 86, 0.35, 0.45, 1.2, 60), -5)
            (0.10, level(nature.drops(0.9, 16, r, 700, 2200), 0.4), -8)(0.36, bell(86), -10).out)


# ---------------------------------------------------------------- the board of dice

@effect('RICH_dice1', 'dice are shaken in a cup', 0.9, 'room', 0.2)
def _():
    r = rng('dice')
    m = Mix(1.2)
    for k in range(13):
        at = 0.70 * (k + 0.4 * r.random()) / 13.0
        m(at, wood('clap', 78 + int(r.integers(0, 9)), 3 + k % 3), -9 + 5 * np.sin(at * 33.0), r.uniform(-0.3, 0.3))
    return m.out


@effect('RICH_dice2', 'the dice come to rest', 0.8, 'room', 0.2)
def _():
    r = rng('dice rest')
    m = Mix(1.0)
    for k, at in enumerate((0, 0.10, 0.17, 0.215, 0.245, 0.262)):
        m(at, wood('clap', 81 - (k % 3) * 2, 5 - k // 2), -2 - 2.2 * k, r.uniform(-0.3, 0.3))
    return m.out


@effect('RICH_dice3', 'the token goes one step', 0.3, 'room', 0.10, loud=-2.0)
def _():
    return Mix(0.4)(0, wood('block', 76, 4), 0)(0, wood('bamboo', 69, 3), -7).out


@effect('RICH_goal', 'round the board', 1.5, 'court', 0.32)
def _():
    return (rise((67, 69, 74, 79, 83), 0.08, 1.0, 0.6)(0, skin('barrel', 4), -7)(0.32, bell(91), -10)
            (0.32, metal('opera', 3), -16).out)


@effect('RICH_good', 'a lucky square', 1.0, 'court', 0.28)
def _():
    return rise((74, 79, 83), 0.075, 0.8, 0.55)(0.15, bell(91), -13).out


@effect('RICH_bad', 'an unlucky square', 1.1, 'court', 0.25)
def _():
    return (Mix(1.6)(0, wood('block', 67, 5), -4)(0.12, wood('block', 62, 5), -4)
            (0.02, string(62, 0.5, 0.5, 'ruan'), -5)
            (0.14, string(57, 0.55, 0.8, 'ruan', ((0, 0), (0.15, 0), (0.45, -1.0), (3, -1.0))), -4).out)


# ---------------------------------------------------------------- fanfares

@effect('LOGIN_ANI', 'the game opens: a drum, the five tones, a bell', 4.0, 'hall', 0.0)
def _():
    return fanfare('LOGIN_ANI', 100, 1, 'D:2.5 Bm/G:1.5', "5_ ~6_ 1'_ ~3'_ 2' -", ('zither', 'xiao'), 6, gong_level=4,
                   soft=True)


@effect('INTRO', 'the prologue\'s title', 4.0, 'hall', 0.0)
def _():
    return fanfare('INTRO', 84, 1, 'Bm:2 Bm/G:2', "3_ ~5_ 6_ ~2'_ 1' -", ('xiao', 'qin'), 7, low=47, gong_level=4,
                   soft=True)


@effect('PVP_WIN', 'won against a player', 4.0, 'hall', 0.0)
def _():
    return fanfare('PVP_WIN', 132, 2, 'Bm/G A | D', "5_ 6_ 1'_ 3'_ 5'_ 3'_ 2' | 1'' - - -", ('dizi', 'violins'), 7,
                   gong_level=6)


@effect('LEVEL_UP', 'the team gains a level; the banner takes 1.4 s', 4.0, 'hall', 0.0)
def _():
    return fanfare('LEVEL_UP', 126, 2, 'D A | D', "1'= 2'= 3'= 5'= 6' 5'_ 6'_ 2'' | 1'' - - -", ('dizi', 'violins'), 7,
                   gong_level=5)


@effect('UI_GB_Success', 'a contest is won', 4.0, 'hall', 0.0)
def _():
    return fanfare('UI_GB_Success', 120, 2, 'Bm7 A | D', "6_ 1'_ 2'_ 3'_ 5' ~6'_ ~5'_ | 3' - - -", ('dizi', 'violins'),
                   7, gong_level=6)


@effect('UI_GB_fall', 'a contest is lost', 4.0, 'hall', 0.0)
def _():
    return fanfare('UI_GB_fall', 88, 1, 'Em7:2 Bm:2', "3'_ ~2'_ 1'_ ~6_ 6 -", ('xiao', 'qin'), 5, low=47, gong_level=0,
                   soft=True, end_bell=False)


@effect('DAILY_BOSS_END', 'the boss of the day: time is up', 4.0, 'hall', 0.0)
def _():
    return fanfare('DAILY_BOSS_END', 112, 2, 'Bm A | Bm', "6= 6= 6_ 1'_ 2'_ 3' 2' | 6' - - -", ('dizi', 'violins'), 8,
                   low=47, gong_level=7, end_bell=False)


@effect('UI_DB_win', 'a quick match is won', 3.0, 'hall', 0.0)
def _():
    return fanfare('UI_DB_win', 138, 1, 'A:1.5 D:2.5', "5'= 6'= 1''_ 6'_ 1'' - 0_", ('dizi', 'zither'), 6,
                   gong_level=5, cut=3.0)


@effect('UI_DB_lose', 'a quick match is lost', 3.0, 'hall', 0.0)
def _():
    return fanfare('UI_DB_lose', 96, 1, 'Em7:1.5 Bm:2.5', "2'_ ~1'_ 6_ 3 - 0_", ('xiao', 'qin'), 4, low=47,
                   gong_level=0, soft=True, cut=3.0, end_bell=False)


@effect('UI_STAR_LEVEL_UP', 'a hero gains a star: two lights melt into one', 4.0, 'hall', 0.30)
def _():
    r = rng('star up')
    m = Mix(5.0)(0, level(nature.whoosh(1.5, 200, 1900, 0.9, 0.6, r, top=5500), 0.4), -5)(0.0, skin('great', 5), -5)
    for k in range(12):
        m(1.45 * (k / 12.0) ** 0.8, players.chime('stone', [620, 690, 740, 780, 810, 860][k % 6], 3), -10 + 0.3 * k,
          0.7 * (-1) ** k * (1 - k / 12.0))
    m(0.7, glide(50, 93, 0.8, 0.5, 1.0), -5)(1.5, skin('great', 8), 0)(1.5, metal('cymbal', 6), -11)
    for k, n in enumerate((50, 57, 62, 66, 69, 74)):
        m(1.5 + 0.014 * k, string(n, 0.68, 2.4), -7, -0.4 + 0.16 * k)
    for k, n in enumerate((81, 83, 86, 90, 88)):
        m(1.72 + 0.15 * k, string(n, 0.55, 1.8), -7, 0.3 - 0.15 * k)(1.72 + 0.15 * k, bell(n), -15)
    return m.out


@effect('UI_STAR_LEVEL_UP2', 'an artifact is made', 2.5, 'hall', 0.32)
def _():
    m = Mix(3.4)(0, skin('great', 7), -1)(0, metal('cymbal', 5), -13)
    for k, n in enumerate((50, 57, 62, 66, 69, 74, 78)):
        m(0.014 * k, string(n, 0.65, 2.0), -7, -0.4 + 0.13 * k)
    for k, n in enumerate((81, 86, 90, 93)):
        m(0.22 + 0.13 * k, bell(n), -9 - k, -0.3 + 0.2 * k)
    return m.out


@effect('teaching_voice_041', 'stands in for a spoken greeting until there is one: a bell and two strings', 1.5,
        'court', 0.35)
def _():
    return Mix(2.2)(0, bell(81), -6)(0.10, string(74, 0.45, 0.9), -6)(0.24, string(81, 0.45, 1.0), -7).out
