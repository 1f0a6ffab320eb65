"""Battle sounds: what the game itself asks for, and a stock of weapons, skills and blows for the heroes' sound settings."""
from kit import *

FIGHT = 60  # C D E G A: its runs fit both battle pieces


@effect('SE_Portal', 'a hero steps through a portal', 1.5, 'hall', 0.35)
def _():
    r = rng('portal')
    return (Mix(2.4)(0, level(nature.whoosh(1.1, 170, 1500, 0.45, 0.7, r, top=5000), 0.5), -2)
            (0.05, glide(57, 93, 0.55, 0.36, 0.9, FIGHT), -6)
            (0.42, bell(81, 'bowl', 4), -9).out)


@effect('SE_StageClear', 'the stage is clear: an upbeat of a second and a half, which WIN resolves', 2.6, 'hall', 0.0, loud=5.0)
def _():
    band = fanfare('SE_StageClear', 160, 1, 'A', "5_ 5= 6= 2'_ 2'= 3'= 5' 2''", ('dizi', 'violins'), 0, gong_level=0, cut=2.6,
                   end_bell=False)
    grows = 0.35 + 0.65 * smooth(times(len(band)) / 1.4)
    m = Mix(2.8)(0, level(band * grows[:, None], 0.5), 0)(0.9, glide(57, 93, 0.55, 0.5, 0.4), -7)
    for k in range(16):
        m(1.45 * k / 16, skin('barrel', 2 + k // 3, k), -19 + k)
    return m.out


@effect('SE_Skill_F_03', 'a hero\'s burst begins', 1.5, 'hall', 0.28, loud=3.0)
def _():
    r = rng('burst')
    return (Mix(2.4)(0, level(nature.whoosh(0.42, 200, 1900, 0.9, 0.6, r, top=5500), 0.5), -3)
            (0.36, skin('great', 8), 0)(0.36, thump(58, 0.8, r), -2)
            (0.36, metal('cymbal', 6), -11)(0.37, glide(50, 86, 0.25, 0.6, 1.2, FIGHT), -5).out)


# steps, falls, blows

def step(key, pitch, soft):
    r = rng('step', key)
    return (Mix(0.3)(0, thump(pitch, 0.09, r, 0.3, 0.25), -3)
            (0.004, level(nature.rustle(0.07, r, 700, 3600, 150, ((0, 0.3), (0.15, 1), (1, 0))), 0.4), soft).out)


@effect('SE_Step1', 'left foot on earth', 0.25, 'room', 0.08, loud=-10.0)
def _():
    return step(1, 105, -5)


@effect('SE_Step2', 'right foot on earth', 0.25, 'room', 0.08, loud=-10.0)
def _():
    return step(2, 118, -6)


@effect('SE_Roll', 'a roll over the ground', 0.7, 'room', 0.12, loud=-2.0)
def _():
    r = rng('roll')
    cloth = nature.rustle(0.42, r, 500, 3600, 110, ((0, 0), (0.2, 1), (0.5, 0.5), (0.7, 0.9), (1, 0)))
    return (Mix(0.8)(0, level(nature.whoosh(0.4, 180, 800, 0.4, 0.7, r, top=3000), 0.4), -3)
            (0.0, level(cloth, 0.4), -5)(0.13, thump(92, 0.12, r), -7)(0.29, thump(84, 0.14, r), -6).out)


@effect('SE_Hit1', 'a light blow lands', 0.35, 'room', 0.12, loud=-6.0)
def _():
    r = rng('hit', 1)
    return Mix(0.4)(0, thump(165, 0.12, r, 0.5, 0.8), 0)(0, wood('clap', 62, 4), -12).out


@effect('SE_Hit2', 'a blow lands', 0.4, 'room', 0.14, loud=-5.0)
def _():
    r = rng('hit', 2)
    return (Mix(0.5)(0, thump(120, 0.18, r, 0.6, 0.7), 0)(0, skin('hand', 6), -7)
            (0.005, level(nature.rustle(0.08, r, 700, 3400, 200, ((0, 1), (1, 0))), 0.4), -11).out)


@effect('SE_Hit3', 'a heavy blow lands', 0.6, 'court', 0.18, loud=-4.0)
def _():
    r = rng('hit', 3)
    return (Mix(0.8)(0, thump(84, 0.30, r, 0.7, 0.6), 0)(0, skin('barrel', 7), -5)
            (0.008, level(nature.stones(0.2, r, 4, 250, 800), 0.4), -11).out)


@effect('SE_Critical', 'a critical blow: the drum and a bright string', 0.9, 'court', 0.25)
def _():
    r = rng('critical')
    return (Mix(1.3)(0, thump(76, 0.34, r, 0.8, 0.8), 0)(0, skin('great', 8), -3)
            (0, blade(1400, 0.6, r, 0.45, 0.2), -14, 0.2)
            (0.012, string(86, 0.8, 0.6, 'pipa'), -8).out)


@effect('SE_Dead', 'a fighter falls', 1.2, 'court', 0.25, loud=-3.0)
def _():
    r = rng('fall')
    return (Mix(1.6)(0, level(nature.rustle(0.3, r, 500, 3000, 90), 0.35), -7)(0.20, thump(72, 0.32, r), 0)
            (0.34, thump(84, 0.2, r), -7)
            (0.04, string(54, 0.5, 1.0, 'qin', ((0, 0), (0.1, 0), (0.6, -2.0), (3, -2.0))), -8).out)


@effect('SE_Power1', 'inner force gathers', 1.5, 'hall', 0.28)
def _():
    r = rng('gather')
    m = Mix(2.0)(0, level(nature.whoosh(1.3, 130, 1200, 0.92, 0.7, r, top=4000), 0.5), -1)
    for k in range(10):
        m(1.3 * (k / 10.0) ** 0.7, skin('barrel', 2 + k // 3, k), -14 + 0.7 * k)
    return m.out


@effect('SE_Power2', 'inner force breaks out', 1.5, 'hall', 0.28)
def _():
    r = rng('release')
    return (Mix(2.4)(0, skin('great', 8), 0)(0, thump(54, 0.9, r, 0.9), -1)
            (0, level(nature.whoosh(0.9, 200, 2200, 0.08, 0.7, r, top=5500), 0.45), -5)
            (0.02, level(nature.stones(0.7, r, 12), 0.4), -9).out)


# weapons and skills; each twice, for the two sounds that an attack may have

def swing(low, high, length, r, peak=0.6, width=0.5, top=7500):
    return level(nature.whoosh(length, low, high, peak, width, r, top=top), 0.5)


def sword(v):
    r = rng('sword', v)
    return (Mix(1.0)(0, swing(520, 3000 + 300 * v, 0.24, r, 0.6, 0.42), 0)
            (0.12, blade(1850 + 140 * v, 0.6, r, 0.45, 0.18), -15, 0.1).out)


def spear(v):
    r = rng('spear', v)
    return (Mix(0.8)(0, swing(260, 1700 + 200 * v, 0.20, r, 0.75, 0.45), 0)(0.13, wood('bamboo', 62 + 2 * v, 5), -8)
            (0.13, thump(170, 0.08, r), -10).out)


def fan(v):
    r = rng('war fan', v)
    m = Mix(0.9)(0, swing(600, 2300 + 200 * v, 0.28, r, 0.5, 0.7), 0)
    for k in range(7):
        m(0.02 + 0.012 * k, wood('bamboo', 86 + k + v, 3), -17 + k)
    return m(0.05, level(nature.rustle(0.2, r, 1600, 5500, 160), 0.3), -11).out


def fist(v):
    r = rng('fist', v)
    return (Mix(0.6)(0, swing(190, 1100 + 150 * v, 0.15, r, 0.8, 0.6, 4000), -2)
            (0.10, thump(130 + 15 * v, 0.14, r, 0.6, 0.8), -1).out)


def bow(v):
    r = rng('bow', v)
    arrow = level(nature.whoosh(0.30, 800, 2600 + 250 * v, 0.25, 0.35, r, top=6500), 0.45)
    return Mix(0.9)(0, string(45 + 2 * v, 0.9, 0.16, 'ruan'), -2)(0, wood('bamboo', 57, 4), -9)(0.02, arrow, -4).out


def heavy(v):
    r = rng('heavy', v)
    return (Mix(1.2)(0, swing(110, 800, 0.34, r, 0.85, 0.7, 3000), -2)(0.27, thump(64 + 5 * v, 0.5, r, 0.9), 0)
            (0.27, skin('great', 7), -4)
            (0.28, level(nature.stones(0.35, r, 7), 0.4), -9).out)


def wind(v):
    r = rng('skill wind', v)
    m = Mix(1.6)
    for k in range(3):
        m(0.17 * k, swing(260, 1500 + 250 * ((k + v) % 3), 0.55, r, 0.5, 0.6, 5000), -2 - k,
          (-0.6, 0.6, 0.0)[(k + v) % 3])
    return m(0.08, glide(69, 88 + 2 * v, 0.4, 0.3, 0.6, FIGHT), -11).out


def fire(v):
    r = rng('skill fire', v)
    return (Mix(1.6)(0, swing(150, 1100, 0.35, r, 0.7, 0.8, 4000), -4)
            (0.08, level(nature.fire(1.05, r, ((0, 0), (0.14, 1), (0.4, 0.7), (1, 0))), 0.5), 0)
            (0.15, thump(70, 0.4, r), -7).out)


def water(v):
    r = rng('skill water', v)
    splash = level(nature.rustle(0.6, r, 450, 4200, 60, ((0, 0), (0.08, 1), (0.35, 0.45), (1, 0))), 0.4)
    return (Mix(1.6)(0, splash, -1)(0, level(nature.drops(0.95, 150, r, 330, 1700), 0.5), -4)
            (0.02, thump(95, 0.2, r), -8)(0.12, string(74 + 2 * v, 0.4, 0.8), -12).out)


def earth(v):
    r = rng('skill earth', v)
    return (Mix(1.6)(0, thump(52 + 4 * v, 0.8, r, 0.8), 0)(0, skin('great', 8), -3)
            (0.02, level(nature.stones(0.8, r, 30), 0.5), -5).out)


def thunder(v):
    r = rng('skill thunder', v)
    return Mix(2.0)(0, level(nature.thunder(1.45, r, 0.9), 0.6), 0)(0.0, skin('great', 7), -5).out


def heal(v):
    r = rng('skill heal', v)
    m = Mix(2.4)(0, bell(74 + 7 * v, 'bowl', 4), -3)(0.06, level(nature.drops(0.6, 7, r, 900, 2000), 0.35), -12)
    for k, n in enumerate((74, 79, 81, 86)):
        m(0.10 + 0.11 * k, string(n + (5 * v if n == 86 else 0), 0.42, 1.0), -7, -0.3 + 0.2 * k)
    return m.out


STOCK = {  # the last number is the loudness, a ladder from what sounds all the time to what is rare
    'Sword': (sword, 'a sword cuts', 0.7, 'room', 0.14, -6.0), 'Spear': (spear, 'a spear thrusts', 0.5, 'room', 0.14, -6.0),
    'Fan': (fan, 'a fan sweeps', 0.6, 'room', 0.14, -6.0), 'Fist': (fist, 'a fist', 0.4, 'room', 0.12, -6.0),
    'Bow': (bow, 'an arrow flies', 0.6, 'room', 0.14, -6.0),
    'Heavy': (heavy, 'hammer, staff or great blade', 1.0, 'court', 0.20, -5.0),
    'Wind': (wind, 'wind skill', 1.4, 'court', 0.28, -3.0),
    'Fire': (fire, 'fire skill', 1.4, 'court', 0.20, -3.0), 'Water': (water, 'water skill', 1.4, 'court', 0.22, -3.0),
    'Earth': (earth, 'earth skill', 1.4, 'court', 0.22, -2.0), 'Thunder': (thunder, 'thunder skill', 1.5, 'hall', 0.20, -3.0),
    'Heal': (heal, 'a wound closes', 1.5, 'hall', 0.35, -5.0),
}
for _name, (_make, _purpose, _longest, _room, _amount, _loud) in STOCK.items():
    for _v in (1, 2):
        effect(f'SE_{_name}{_v}', _purpose, _longest, _room, _amount, _loud)(lambda make=_make, v=_v: make(v - 1))
