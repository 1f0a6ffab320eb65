"""Small things that stand beside the ways: ../props/<Name>.glb. One function each: metres, y up, standing on y = 0, their good
side towards +z. `with p.glow():` is paper that shines by itself. python3 props.py [Name ...]; props.py look OUT.jpg [Name ...]"""
import os
import sys
import numpy as np
import bake
from paper import ring, disc, shade, euler
from places import face, blocks, awning, parasol, ship, bell, goat, pine, lantern, pigeon, cat, tin, stroke, ink, crane
from rig import Glb
from stages import Place, A, WOOD, INK, SIGN, write

OUT = os.path.join(os.path.dirname(os.path.dirname(os.path.abspath(__file__))), 'props')
RED, GOLD, CREAM, TEAL, GREEN, GREY, DARK = '#B23A2E', '#E0A93A', '#F4E8D0', '#2F5D73', '#7FA35B', '#8D99A6', '#3A3F46'
MANY = ['#9C3B2E', '#4F7A6B', '#E0B040', '#2B5FA5', '#F3EFE6', '#6B4A7A', '#C98A4B', '#7CCBA2', '#D98C7A']
PROPS, TAU = {}, 2 * np.pi


def prop(f):
    PROPS[f.__name__] = f
    return f


def facets(c, k=.09):
    """Neighbours differ, so that folds are seen."""
    return lambda b, s: shade(c, k if s % 2 else -k)


def pot(p, r, h, c, top=None, n=9, neck=.8):
    p.loft([ring(n, r * .72), ring(n, r, y=h * .5), ring(n, r * neck, y=h)], facets(c), top=top or shade(c, -.3))


def page(p, w, h, c=CREAM, lines=5, col=INK, y=0, z=0):
    """A written sheet that hangs or stands."""
    p.poly([(-w / 2, y, z), (w / 2, y, z), (w / 2, y + h, z), (-w / 2, y + h, z)], c, back=shade(c, -.08))
    for i in range(lines):
        v, q = y + h * (.86 - .72 * i / max(1, lines)), w * (.38 if i % 3 else .24)
        p.poly([(-w * .38, v, z + .012), (q, v, z + .012), (q, v + h * .035, z + .012), (-w * .38, v + h * .035, z + .012)], col, plain=True)


def steam(p, x, y, z, s=1.0, c='#FFF8EA'):
    with p.glow():
        for j in range(4):
            p.stick((x + s * (.12, -.14)[j % 2], y + s * .5 * j, z), (x + s * (-.14, .12)[j % 2], y + s * .5 * (j + 1), z), s * (.07 + .035 * j), c, n=5, r2=s * (.1 + .035 * j) if j < 3 else .01)


# ------------------------------------------------------------------ houses, trees, light
@prop
def House(p): p.house(0, 0, 0, 5.6, 4.2, 3.1, roof='#6E3A2E', lean=2)


@prop
def HouseSlate(p): p.house(0, 0, 0, 5.2, 4.0, 3.4, roof='#4F4A52', wall='#E0CBA0', lean=-2, onions=False)


@prop
def HouseNoDoor(p):
    """Waits for its door: a hole, and light behind it."""
    p.house(0, 0, 0, 8, 5, 4.4, roof='#8C4A2F', lean=0, door=False, lit=3, onions=False)
    with p.glow():
        p.poly([(-1.3, .05, 2.62), (1.3, .05, 2.62), (1.3, 3.3, 2.62), (-1.3, 3.3, 2.62)], ['#FFD98C', '#FFD98C', '#FFB65C', '#FFB65C'])
    for x in (-1.4, 1.4):
        p.box(.22, 3.5, .3, '#5A3426', x=x, z=2.6)
    p.box(3.2, .25, .34, '#5A3426', y=3.4, z=2.6)


@prop
def Willow(p): p.willow(0, 0, 1.2, 0, '#A3A04A', 1)


@prop
def Tree(p): p.tree(0, 0, 1.5, 0, GREEN, 'round', 1)


@prop
def Bamboo(p): p.bamboo(0, 0, 5, 0, 1.0, 3)


@prop
def Pine(p): pine(p, 0, 0, 1.15, seed=1)


@prop
def StoneLamp(p): lantern(p, 0, 0, s=1.25)


@prop
def LampPost(p):
    p.stick((0, 0, 0), (0, 3.1, 0), .08, facets('#6E4630'), n=6)
    p.stick((0, 2.95, 0), (.75, 3.05, 0), .05, '#6E4630', n=4)
    p.lamp(.7, 2.55, 0, .3, string=.12)


@prop
def Garland(p):
    """Lamps on a string across eight metres."""
    for x in (-4, 4):
        p.stick((x, 0, 0), (x, 4.3, 0), .09, facets('#6E4630'), n=5)
    Y = lambda x: 4.1 - .8 * (1 - (x / 4) ** 2)
    p.path([(x, Y(x), 0) for x in np.linspace(-4, 4, 9)], .02, INK, n=3)
    for i, x in enumerate(np.linspace(-3.2, 3.2, 6)):
        p.lamp(x, Y(x) - .3, 0, .24, ('#FFC862', '#FF9A5A')[i % 2])


# ------------------------------------------------------------------ the shop
@prop
def Shelf(p):
    """Other people's treasures, higher than a man."""
    r = np.random.default_rng(3)
    wood = '#6E4030'
    for x in (-2.1, 0, 2.1):
        p.box(.16, 4.4, .9, wood, x=x)
    p.box(4.5, .2, 1.0, shade(wood, .12), y=4.35)
    p.box(4.2, 4.3, .06, shade(wood, -.3), z=-.42)
    for i in range(5):
        y = .12 + .86 * i
        p.box(4.3, .08, .9, shade(wood, .14), y=y)
        for j in range(7):
            c, k, w = MANY[r.integers(9)], r.integers(6), r.uniform(.34, .5)
            with p.at(-1.8 + .6 * j, y + .08, .08, r=euler(y=r.uniform(-25, 25))):
                if k == 0:
                    p.ball(w * .5, facets(c), y=w * .45, n=6, bands=2, squash=.85)
                elif k == 1:
                    p.box(w, w * .8, w, c)
                elif k == 2:
                    pot(p, w * .42, w * 1.2, c, INK, 6, .4)
                elif k == 3:
                    for q in range(3):
                        p.box(.1, .5 + .07 * (q % 2), .34, MANY[(q * 3 + i) % 9], x=-.12 + .12 * q)
                elif k == 4:
                    p.box(.18, .42, .2, c)
                    p.box(.18, .15, .42, c, z=.11)
                else:
                    p.prism([(-.26, 0), (.26, 0), (.2, .5), (-.2, .5)], .1, c)


@prop
def Counter(p):
    """Higher than most customers, with an iron grille."""
    dark = '#5E3426'
    p.box(9, 1.7, 1.1, '#7A4632', cols=['#7A4632', dark, dark, dark, '#A8704C', dark])
    for i in range(9):
        p.box(.84, 1.1, .06, '#93583E', x=(i - 4), y=.3, z=.57)
    for i in range(19):
        p.stick((-4.4 + i * .49, 1.7, 0), (-4.4 + i * .49, 3.6, 0), .03, DARK, n=4, caps=False)
    for y in (1.8, 2.7, 3.6):
        p.stick((-4.5, y, 0), (4.5, y, 0), .045, DARK, n=4)
    for x in (-2.9, 0, 2.9):
        p.lamp(x, 3.1, .5, .26, string=.5)


@prop
def Ladder(p):
    for x in (-.32, .32):
        p.stick((x, 0, .9), (x, 4.4, 0), .055, '#A87850', n=4)
    for i in range(9):
        p.stick((-.32, .45 + .45 * i, .81 - .092 * i), (.32, .45 + .45 * i, .81 - .092 * i), .035, '#C99A6E', n=4, caps=False)


@prop
def Teapot(p):
    """As one sees it from below, when one is as small as a road."""
    c, n = '#4F7A6B', 14
    f = lambda b, s: shade(c, (.12, -.1, .02)[(s + b) % 3])
    p.loft([ring(n, 4.2), ring(n, 6.2, y=2.2), ring(n, 6.6, y=4.6), ring(n, 5.0, y=7.2), ring(n, 3.2, y=8.4)], f)
    p.loft([ring(n, 3.5, y=8.3), ring(n, 3.3, y=8.8), ring(n, 1.3, y=9.9)], lambda b, s: shade('#5F8F7E', .1 if s % 2 else -.06), top='#5F8F7E')
    p.ball(.85, facets(GOLD), y=10.5, n=7, bands=2)
    p.path([(5.6, 2.6, 0), (8.6, 3.8, 0), (10.2, 6.4, 0), (11.6, 7.6, 0)], 1.5, f, n=9, r2=.8)
    p.path([(-5.0, 7.0, 0), (-8.4, 7.6, 0), (-9.4, 4.6, 0), (-6.0, 2.4, 0)], .62, f, n=7)
    for i in range(14):                    # a painted band: five creases, again and again
        a, b = i * TAU / 14, (i + 1) * TAU / 14
        y0, y1 = (3.1, 3.9) if i % 2 else (3.9, 3.1)
        P = lambda t, y: (np.sin(t) * 6.62, y, np.cos(t) * 6.62)
        p.poly([P(a, y0), P(b, y1), P(b, y1 + .34), P(a, y0 + .34)], CREAM, plain=True)


@prop
def Cup(p):
    p.loft([ring(10, 1.0), ring(10, 1.1, y=.25), ring(10, 1.9, y=1.4), ring(10, 2.1, y=2.3)], lambda b, s: ('#F7F4EC', '#2B5FA5' if b == 1 else '#E9E2D2')[s % 2])
    p.poly(ring(10, 2.0, y=2.1), '#A8B45A')
    p.path([(2.0, 1.9, 0), (3.0, 1.7, 0), (2.7, .8, 0), (1.7, .8, 0)], .2, CREAM, n=5)
    steam(p, 0, 2.3, 0, 1.3)


@prop
def Crumb(p): p.loft([ring(6, .9, .7, pleat=.2), ring(6, .7, .6, y=.6, turn=20, pleat=.2)], facets('#D9A45E'), top='#E9BE80')


@prop
def Door(p):
    """Shi's: he carried it for twenty years. Three times as tall as anybody."""
    f, c = '#5A3426', RED
    for x in (-2.0, 2.0):
        p.box(.42, 6.2, .5, f, x=x)
    p.box(4.9, .45, .6, f, y=6.1)
    p.box(4.4, .2, .7, shade(f, .2))
    with p.at(-1.78, .2, 0, r=euler(y=-24)):
        p.box(3.5, 5.85, .2, c, x=1.75, cols=[c, shade(c, -.2), shade(c, -.1), shade(c, -.2), c, c])
        for i in range(2):
            for j in range(4):
                p.box(1.2, 1.05, .08, shade(c, .13 if (i + j) % 2 else -.1), x=.92 + 1.66 * i, y=.35 + 1.38 * j, z=.11)
        for y in (1.6, 4.4):
            p.box(.3, .16, .3, GOLD, x=.1, y=y)
        p.loft([disc(8, .3, .12, x=3.05, y=2.9), disc(8, .3, .2, x=3.05, y=2.9)], GOLD, top=shade(GOLD, .2))
        p.path([(2.85, 2.75, .24), (3.05, 2.4, .26), (3.25, 2.75, .24)], .045, GOLD, n=4)
    with p.glow():
        p.poly([(-1.8, .2, -.1), (1.8, .2, -.1), (1.8, 6.1, -.1), (-1.8, 6.1, -.1)], ['#FFE3A0', '#FFE3A0', '#FFC06A', '#FFC06A'])


@prop
def Onions(p):
    """A window sill with what keeps watch on it."""
    p.box(3.4, .9, .5, '#D9C09A')
    p.box(3.7, .14, .9, WOOD, y=.9, z=.1)
    for j in range(5):
        c = ('#C98A4B', '#E0B070', '#B8603A')[j % 3]
        p.loft([ring(7, .12, x=-1.3 + .65 * j, y=1.04, z=.15), ring(7, .34, x=-1.3 + .65 * j, y=1.3, z=.15), ring(7, .06, x=-1.3 + .65 * j, y=1.7, z=.15)], facets(c, .12))
        for s in (-1, 0, 1):
            p.stick((-1.3 + .65 * j, 1.66, .15), (-1.3 + .65 * j + .16 * s, 2.15, .15), .05, '#8FB063', n=3, r2=0)


@prop
def Ledgers(p):
    """Three account books, each as big as a bed."""
    for i, (c, t, w) in enumerate((('#7A2E28', 8, 2.6), ('#34507F', -14, 2.3), ('#4F6B3A', 5, 2.1))):
        with p.at(0, .62 * i, 0, r=euler(y=t)):
            p.box(w, .08, 1.8, c)
            p.box(w * .95, .44, 1.66, '#F0E4C8', y=.08, cols=['#F4E8D0', '#E6D8B8', '#E6D8B8', '#E6D8B8', CREAM, CREAM])
            p.box(w, .08, 1.8, c, y=.52)
            for q in range(3):
                p.box(w * .94, .02, .02, '#B59A70', y=.17 + .1 * q, z=.83)
            p.box(.3, .5, .05, GOLD, x=-w * .3, y=.08, z=.86)
    p.stick((.3, 1.9, .2), (1.0, 3.3, -.3), .04, CREAM, n=3, r2=.15)


@prop
def Abacus(p):
    """Bigger than its owner. Some beads are still moving."""
    for x in (-2.4, 2.4):
        p.box(.24, 3.5, .36, '#5E3426', x=x)
    for y in (0, 2.3, 3.4):
        p.box(5.0, .2, .36, '#5E3426', y=y)
    for i in range(8):
        x = -1.95 + .56 * i
        p.stick((x, .1, 0), (x, 3.5, 0), .025, '#C9A56A', n=3, caps=False)
        for j, y in enumerate([2.65 + .35 * (i % 2)] + [.4 + .36 * k + .4 * (k >= (i * 3) % 5) for k in range(4)]):
            p.loft([ring(6, .08, x=x, y=y - .12), ring(6, .25, x=x, y=y), ring(6, .08, x=x, y=y + .12)], facets((RED, GOLD)[j == 0]))


# ------------------------------------------------------------------ tables, bowls, money
@prop
def SupperTable(p):
    """Long, red, laid; with benches on both sides."""
    p.box(4.2, .12, 1.3, RED, y=.8, cols=[shade(RED, -.15)] * 4 + [RED, RED])
    for x in (-1.7, 1.7):
        p.box(.16, .8, 1.0, shade(RED, -.3), x=x)
        for z in (-1.15, 1.15):
            p.box(.14, .42, .3, shade(WOOD, -.2), x=x, z=z)
    for z in (-1.15, 1.15):
        p.box(4.0, .1, .4, WOOD, y=.42, z=z)
    for i in range(6):
        x, z = -1.6 + .64 * i, (.3, -.3)[i % 2]
        p.loft([ring(6, .1, x=x, y=.92, z=z), ring(6, .22, x=x, y=1.1, z=z)], ('#F7F4EC', '#2B5FA5')[i % 2])
        p.poly(ring(6, .2, x=x, y=1.07, z=z), ('#E9B84A', '#C9502E', '#8FA35B')[i % 3])
    p.loft([ring(8, .26, y=.92), ring(8, .42, y=1.3)], facets('#55565C'), top='#E3C07A')
    steam(p, 0, 1.35, 0, .55)


@prop
def NoodleBowl(p):
    """One of the five. You could swim in it."""
    p.loft([ring(12, 1.3), ring(12, 1.3, y=.35), ring(12, 2.6, y=1.6), ring(12, 3.0, y=2.5)], lambda b, s: ('#2B5FA5' if b == 1 and s % 3 == 0 else '#F7F4EC', '#E9E2D2')[s % 2])
    p.poly(ring(12, 2.9, y=2.3), '#D9893A')
    for i in range(9):                     # noodles
        a = i * .7
        p.path([(np.sin(a) * 2.3, 2.33, np.cos(a) * 2.3), (np.sin(a + 1) * 1.2, 2.6, np.cos(a + 1) * 1.2), (np.sin(a + 2.2) * 2.2, 2.33, np.cos(a + 2.2) * 2.2)], .11, ('#F4DC9A', '#E9C978')[i % 2], n=4)
    for x, z, c in ((.9, .9, '#F7F4EC'), (-.9, .5, '#7FA35B'), (.1, -1.0, '#C9502E')):
        p.loft([ring(8, .6, x=x, y=2.4, z=z), ring(8, .5, x=x, y=2.75, z=z)], facets(c), top='#E9A23B' if c == '#F7F4EC' else shade(c, .2))
    for x in (1.0, 1.5):                   # chopsticks
        p.stick((x, 2.4, -.6), (x + 2.2, 5.2, -1.6), .1, '#8C2F24', n=4)
    steam(p, -.3, 2.7, 0, 1.5)


@prop
def Coins(p):
    """A tower of coppers, each with its square hole on top."""
    for i in range(7):
        x, z = .07 * np.sin(i * 2), .07 * np.cos(i * 3)
        p.loft([ring(9, .62, x=x, y=.24 * i, z=z), ring(9, .62, x=x, y=.24 * i + .21, z=z)], lambda b, s: shade(('#C9822E', '#D9A03A')[i % 2], .1 if s % 2 else -.08), top='#E9B84A')
    p.box(.34, .02, .34, INK, y=1.66)


@prop
def CoinHeap(p):
    e, m = ring(10, 2.3, 1.9, pleat=.1), ring(10, 1.3, 1.1, y=1.0, turn=12, pleat=.1)
    p.loft([e, m], lambda b, s: shade(GOLD, (.16, -.1, .04)[s % 3]), top=((0, 1.7, 0), lambda s: shade(GOLD, (.28, 0, .12)[s % 3])))
    r = np.random.default_rng(2)
    for i in range(16):
        a, q = r.uniform(0, 6.28), r.uniform(.4, 1.2)
        with p.at(np.sin(a) * 2.2 * q, max(.05, 1.65 * (1 - q)), np.cos(a) * 1.8 * q, r=euler(y=i * 50, x=30)):
            p.poly(disc(6, .24, 0), '#FFDC7A', back='#C98A2A')


@prop
def ReceiptRoll(p):
    """Where the long receipt comes from."""
    with p.at(0, 2.6, 0, r=euler(y=90)):
        p.loft([disc(12, 2.6, -3.2), disc(12, 2.6, 3.2)], lambda b, s: ('#FFFDF6', '#E6DFCE')[s % 2], top='#F4EEDF', bottom='#F4EEDF')
        for k in (-1, 1):
            p.poly(disc(9, .7, 3.25)[::1] if k > 0 else disc(9, .7, -3.25)[::-1], '#8A6A4A')
    q = [(2.55, 2.6), (2.75, 1.2), (3.4, .3), (5.0, .06)]
    for (a, y0), (b, y1) in zip(q, q[1:]):
        p.poly([(-3.2, y1, b), (3.2, y1, b), (3.2, y0, a), (-3.2, y0, a)], '#FFFDF6', back='#E6DFCE')


@prop
def Till(p):
    """Adds up. Its drawer is open, and empty."""
    c = '#7A2E28'
    p.box(3.2, 1.0, 2.4, c)
    p.box(2.6, .5, 1.4, shade(c, -.3), y=.25, z=1.3)
    p.box(3.0, 1.5, 1.2, shade(c, .06), y=1.0, z=-.5, taper=.85)
    p.box(2.4, .8, .6, '#F4E8D0', y=2.4, z=-.5)
    for i in range(4):
        for j in range(3):
            p.loft([disc(6, .17, .1, x=-.9 + .6 * i, y=1.3 + .38 * j), disc(6, .17, .25, x=-.9 + .6 * i, y=1.3 + .38 * j)], GOLD, top=CREAM)
    p.stick((1.7, 1.4, 0), (2.3, 2.6, .5), .08, GOLD, n=5)
    p.ball(.2, RED, x=2.3, y=2.7, z=.5, n=6, bands=2)


@prop
def BillRail(p):
    """A rope with unpaid bills pegged to it, five metres of it."""
    for x in (-2.5, 2.5):
        p.stick((x, -.3, 0), (x, 1.7, 0), .1, facets('#7A5A3E'), n=5)
    Y = lambda x: 1.55 - .3 * (1 - (x / 2.5) ** 2)
    p.path([(x, Y(x), 0) for x in np.linspace(-2.5, 2.5, 7)], .03, '#D9CBA8', n=3)
    for i, x in enumerate(np.linspace(-2.05, 2.05, 6)):
        with p.at(x, Y(x) - .92, 0, r=euler(z=(6, -5, 3)[i % 3])):
            page(p, .58, .9, ('#F7F0E0', '#F2C0B0', '#F4E38A')[i % 3], 4, RED if i % 3 == 1 else INK)


@prop
def IouTower(p):
    """Bundles of twenty years, tied and stacked."""
    r = np.random.default_rng(4)
    for i in range(9):
        with p.at(r.uniform(-.12, .12), .74 * i, r.uniform(-.1, .1), r=euler(y=r.uniform(-14, 14))):
            c = ('#F4E8D0', '#E9DCC0', '#EFE0C6')[i % 3]
            p.box(2.2, .7, 1.6, c, cols=[c, shade(c, -.07), shade(c, -.07), shade(c, -.07), c, c])
            p.box(.16, .72, 1.64, RED)
            p.box(2.24, .72, .14, RED)


@prop
def Calendar(p):
    """Torn off day by day; the number is always the same."""
    for x in (-1.0, 1.0):
        p.stick((x, 0, -.5), (x, 3.0, 0), .07, '#7A5A3E', n=4)
    p.box(2.5, .35, .2, RED, y=3.2)
    for i in range(3):
        page(p, 2.4, 2.6, ('#E9DCC0', '#F0E4C8', '#FFFDF6')[i], 0, y=.62 + .04 * i, z=.05 + .05 * i)
    with p.at(0, 0, .17):
        write(p, SIGN['wu'], -.75, 1.1, 1.5, .2, RED)


# ------------------------------------------------------------------ boats, fish, the sea
@prop
def Boat(p): p.boat(0, 0, 0, .15, 3.6)


def lost(f):
    """What floats up the river: lies in the water."""
    return prop(f)


@lost
def LostShoe(p):
    c = '#9C3B2E'
    p.loft([ring(8, .42, .95), ring(8, .46, 1.0, y=.2)], shade(c, -.3))
    p.loft([ring(8, .4, .5, y=.2, z=-.4), ring(8, .34, .38, y=1.2, z=-.45)], facets(c), top='#5A2018')
    p.loft([ring(8, .4, .56, y=.2, z=.32), ring(8, .24, .36, y=.62, z=.3)], facets(c), top=c)


@lost
def LostChair(p):
    with p.at(0, .1, 0, r=euler(x=-20, z=14)):
        p.box(1.1, .12, 1.1, '#C98A4B', y=.7)
        for x in (-.45, .45):
            for z in (-.45, .45):
                p.stick((x, 0, z), (x, .7 if z > 0 else 2.0, z), .07, '#A8703F', n=4)
        for y in (1.2, 1.7):
            p.box(1.0, .22, .07, '#C98A4B', y=y, z=-.45)


@lost
def LostHat(p):
    p.loft([ring(9, 1.0), ring(9, .5, y=.08)], facets('#34507F'))
    p.loft([ring(9, .52, y=.05), ring(9, .46, y=.75)], facets('#34507F'), top='#3F5F95')
    p.loft([ring(9, .54, y=.1), ring(9, .53, y=.25)], GOLD)


@lost
def LostUmbrella(p):
    with p.at(0, .2, 0, r=euler(x=180)):
        e = ring(9, 1.5, y=0, pleat=.12)
        for k in range(9):
            c = (RED, CREAM)[k % 2]
            p.poly([e[k], e[(k + 1) % 9], (0, .7, 0)], c, back=shade(c, -.15))
    p.stick((0, -.4, 0), (0, 1.5, 0), .05, '#5A3426', n=4)
    p.path([(0, 1.5, 0), (.12, 1.75, 0), (.32, 1.6, 0)], .06, '#5A3426', n=4)


@lost
def LostPiano(p):
    """Somebody misses it."""
    c = '#2E2A33'
    p.box(2.6, 1.6, .9, c, z=-.3)
    p.box(2.6, .16, .6, c, y=.75, z=.4)
    p.box(2.3, .06, .42, '#F7F4EC', y=.91, z=.42)
    for i in range(9):
        if i % 4 != 3:
            p.box(.1, .05, .24, INK, x=-1.0 + .25 * i, y=.97, z=.32)


def uphill(x, z):
    """The water of RiverUp, on its own ground: it leans towards +x, so that one sees it from there."""
    return .1 + 11 * (max(0, 8 - z) / 58) ** 1.35 * (.62 - .07 * x)


@prop
def RiverUp(p):
    """Ten metres wide, and it runs up: 50 m ahead it is as high as a house."""
    r = np.random.default_rng(1)
    zs, xs = np.linspace(8, -50, 19), np.linspace(-5, 5, 6)
    for i in range(18):
        z0, z1 = zs[i], zs[i + 1]
        for j in range(5):                 # long strips, as water runs
            q = [(xs[j], z0), (xs[j + 1], z0), (xs[j + 1], z1), (xs[j], z1)]
            p.poly([(x, uphill(x, z) + .16 * (round(x / 2 + 2.5) % 2), z) for x, z in q], shade(('#3F8FA8', '#54A6BC', '#3A88A0', '#62B2C6', '#3F8FA8')[j], r.uniform(-.05, .05)), jitter=.02)
        with p.glow():
            for j in range(2):             # foam points the way
                x, m = r.uniform(-3.8, 3.8), (z0 + z1) / 2
                for k in (-1, 1):
                    p.poly([(a, uphill(a, b) + .2, b) for a, b in ((x + k * .9, m + 1.1), (x + k * .5, m + 1.1), (x, m - .66), (x, m - 1.1))][::-k], '#E3F4F8', plain=True)
        for k in (-1, 1):                  # a bank, and the slope beside it
            c, y0, y1 = ('#9CAA5E', '#A3A04A')[i % 2], uphill(k * 5, z0), uphill(k * 5, z1)
            p.poly([(k * 5, y0 + .3, z0), (k * 5.8, y0 + .35, z0), (k * 5.8, y1 + .35, z1), (k * 5, y1 + .3, z1)][::k], shade(c, .1))
            p.poly([(k * 5.8, y0 + .35, z0), (k * (6 + .5 * y0), -.2, z0), (k * (6 + .5 * y1), -.2, z1), (k * 5.8, y1 + .35, z1)][::k], shade(c, -.06))


@prop
def FishRack(p):
    """A net full, hung up to dry."""
    for x in (-2.2, 2.2):
        p.stick((x, 0, .5), (x, 3.3, 0), .09, facets('#7A5A3E'), n=5)
        p.stick((x, 0, -.5), (x, 3.3, 0), .09, '#7A5A3E', n=5)
    for y in (3.2, 2.0):
        p.stick((-2.5, y, 0), (2.5, y, 0), .06, '#7A5A3E', n=4)
        for i in range(6):
            x, c = -1.9 + .76 * i, ('#7FA8BC', '#D98C7A', '#E0B070')[(i + int(y)) % 3]
            p.poly([(x, y - .1, .05), (x + .24, y - .5, .08), (x, y - .95, .05), (x - .24, y - .5, .08)], c, back=shade(c, -.1))
            p.poly([(x, y - .9, .05), (x + .2, y - 1.18, .05), (x - .2, y - 1.18, .05)], shade(c, -.15), back=c)
            p.box(.05, .05, .02, INK, x=x + .05, y=y - .3, z=.1)


@prop
def FishBarrel(p):
    p.loft([ring(9, .8), ring(9, 1.0, y=.7), ring(9, .85, y=1.4)], facets('#A8703F'), top='#4F8AA0')
    for y in (.25, 1.1):
        p.loft([ring(9, .96, y=y), ring(9, .98, y=y + .13)], DARK)
    for i in range(5):
        a, c = i * 1.26, ('#7FA8BC', '#D98C7A', '#E9C25A')[i % 3]
        with p.at(np.sin(a) * .45, 1.35, np.cos(a) * .45, r=euler(y=i * 70, z=20)):
            p.poly([(0, 0, 0), (.22, .4, .05), (0, .85, 0), (-.22, .4, -.05)], c, back=shade(c, -.1))
            p.poly([(0, .8, 0), (.25, 1.15, 0), (-.25, 1.15, 0)], shade(c, -.15), back=c)


@prop
def Fish(p):
    """As long as a cart. It pays for itself."""
    c = '#7FA8BC'
    p.loft([disc(8, .1, -2.2, y=1.0), disc(8, .85, -1.0, y=1.0), disc(8, 1.0, .5, y=1.0), disc(8, .6, 1.8, y=1.0), disc(8, .12, 2.3, y=1.0)], lambda b, s: shade((c, '#A9CBD6')[s in (3, 4, 5)], .1 if (s + b) % 2 else -.06))
    for k in (-1, 1):
        p.poly([(0, 1.0, -2.1), (.1 * k, 2.1, -3.2), (0, 1.0, -2.8)], '#5A8AA0', back='#5A8AA0')
        p.poly([(0, 1.0, -2.1), (.1 * k, .1, -3.1), (0, 1.0, -2.8)], '#5A8AA0', back='#5A8AA0')
        p.poly([(k * .62, 1.35, 1.6), (k * .58, 1.55, 1.7), (k * .5, 1.4, 1.9)][::k], INK, back=INK)
    p.poly([(0, 1.9, -.4), (0, 2.6, -.9), (0, 1.8, .9)], '#5A8AA0', back='#5A8AA0')


@prop
def Crab(p):
    """Wants to see your money first."""
    c = '#C65D4E'
    p.loft([ring(8, 1.0, .75, y=.7), ring(8, 1.9, 1.3, y=1.3), ring(8, 1.1, .8, y=2.0)], lambda b, s: shade(c, .1 if s % 2 else -.07), top='#D9765E', bottom=shade(c, -.3))
    for k in (-1, 1):
        for i in range(3):
            p.path([(k * 1.5, 1.1, .5 - .55 * i), (k * 2.5, 1.5, .6 - .75 * i), (k * 3.0, 0, .7 - .9 * i)], .14, shade(c, -.12), n=4, r2=.05)
        p.path([(k * 1.3, 1.3, .9), (k * 2.2, 1.6, 1.8)], .22, c, n=5)
        p.poly([(k * 2.0, 1.2, 1.7), (k * 3.1, 1.7, 2.3), (k * 2.9, 2.7, 2.2), (k * 2.4, 2.0, 2.0), (k * 2.0, 2.6, 1.9)], c, back=shade(c, .1))
        p.stick((k * .4, 1.9, .7), (k * .45, 2.6, .9), .07, c, n=4)
        p.ball(.17, INK, x=k * .45, y=2.7, z=.9, n=6, bands=2)
    p.loft([disc(9, .5, 1.55, x=0, y=.9), disc(9, .5, 1.68, x=0, y=.9)], '#C9822E', top=GOLD)


@prop
def Mast(p):
    """With a sail that has become a roof."""
    p.stick((0, 0, 0), (0, 9, 0), .26, facets('#8C6A4A'), n=7, r2=.14)
    p.stick((-4.2, 6.9, 0), (4.2, 6.9, 0), .12, '#8C6A4A', n=5)
    for i in range(6):
        x0, x1, c = -4 + 8 * i / 6, -4 + 8 * (i + 1) / 6, ('#F7F1EA', '#C65D4E')[i % 2]
        Z = lambda x: 1.6 - .6 * abs(x) / 4
        p.poly([(x0, 4.2, Z(x0)), (x1, 4.2, Z(x1)), (x1, 6.85, .1), (x0, 6.85, .1)], c, back=shade(c, -.1))
    for k in (-1, 1):
        p.stick((k * 3.4, 0, 1.0), (0, 8.6, 0), .035, '#D9CBA8', n=3)


@prop
def ShipRail(p):
    """Eight metres of a ship's side, with a port-hole and a life-ring."""
    p.box(8, 1.0, .3, '#5FA3AE', cols=['#5FA3AE', '#4F8F9A', '#5FA3AE', '#4F8F9A', '#F7F1EA', '#5FA3AE'])
    p.box(8.2, .14, .5, '#8C6A4A', y=1.25)
    for i in range(7):
        p.box(.14, .4, .14, '#F7F1EA', x=-3.6 + 1.2 * i, y=.95)
    with p.at(0, .55, .2):
        o, i_ = disc(10, .52, .05), disc(10, .26, .05)
        for s in range(10):
            k = (s + 1) % 10
            p.poly([i_[s], o[s], o[k], i_[k]], (RED, '#F7F1EA')[s % 2])


@prop
def Tavern(p):
    """A ship on a hill that serves lunch."""
    with p.at(0, .6, 0, r=euler(z=7)):
        ship(p, 12, 2.6, 2.6, '#5FA3AE', '#F7F1EA')
        p.stick((0, 1, 1.2), (0, 7.2, 1.2), .14, '#8C6A4A', n=5)
        with p.at(0, 2.1, -3):
            p.box(3.2, 1.9, 2.8, '#F3E3D0')
            with p.at(0, 0, 1.4):
                awning(p, 3.6, 1.2, 1.6, 2.2, '#C65D4E', '#F7F1EA')


@prop
def Palm(p):
    """It was told to leave. Three times as tall as it has any right to be."""
    q = [(0, 0, 0), (.7, 2.4, .1), (.9, 4.6, 0), (.3, 6.6, -.1), (-.4, 8.0, 0)]
    p.path(q, .5, facets('#A87850', .12), n=7, r2=.3)
    for i in range(9):
        a = i * .7
        o, t = A([np.sin(a), 0, np.cos(a)]), A([np.cos(a), 0, -np.sin(a)])
        c, L = A([-.4, 8.0, 0]), 3.6 + .6 * (i % 3)
        m, e = c + o * L * .5 + [0, .9, 0], c + o * L - [0, 1.0, 0]
        for k in (1, -1):
            g = shade(('#5F9A5A', '#78AE62')[k > 0], .08 * (i % 2))
            p.poly([c, m + t * .75 * k - [0, .3, 0], e, m][::k], g, back=shade(g, -.2))
    for i in range(16):
        a0, a1 = i * TAU / 16, (i + 1) * TAU / 16
        p.box(.24, 1.3, .24, '#F7F1EA', x=np.sin(a0) * 3, z=np.cos(a0) * 3)
        p.stick((np.sin(a0) * 3, 1.0, np.cos(a0) * 3), (np.sin(a1) * 3, 1.0, np.cos(a1) * 3), .07, '#C65D4E', n=3, caps=False)


@prop
def Parasol(p): parasol(p, 0, 0, 0, 2.4, '#C65D4E', '#F7F1EA', 9, 10, 3.2)


@prop
def SaltHeap(p):
    e, t = ring(8, 1.3, pleat=.1), (0, 1.9, 0)
    for q in range(8):
        p.poly([e[q], e[(q + 1) % 8], t], ('#FFFFFF', '#F3DDD4', '#F7F1EA')[q % 3])


# ------------------------------------------------------------------ rain, clouds, terraces
@prop
def UmbrellaUp(p):
    """Open towards the ground, as the rain comes from there."""
    p.stick((0, .3, 0), (0, 3.6, 0), .07, '#5A3426', n=5)
    e = ring(10, 2.1, y=1.2, pleat=.16)
    for k in range(10):
        c = ('#34507F', '#7CCBA2', '#F4E8D0', '#D9772B')[k % 4] if k < 8 else '#6E2F5A'
        p.poly([e[(k + 1) % 10], e[k], (0, .3, 0)], c, back=shade(c, .1))
    p.path([(0, 3.6, 0), (.2, 3.95, 0), (.5, 3.7, 0)], .08, '#5A3426', n=4)


@prop
def Drops(p):
    """Rain on its way back up, in a sheaf of six metres."""
    r = np.random.default_rng(1)
    with p.glow():
        for i in range(26):
            c = A([r.uniform(-3, 3), r.uniform(0, 6), r.uniform(-3, 3)])
            p.poly([c + [-.07, 0, 0], c + [.07, 0, 0], c + [0, .55, 0]], '#DFF2F8', back='#DFF2F8')


@prop
def Puddle(p):
    e = ring(10, 1.5, 1.1, pleat=.14, y=.03)
    p.poly(e, '#BFD9E2')


@prop
def CloudGuest(p):
    """It came for tea and sits very straight."""
    p.loft([ring(8, .6), ring(8, .7, y=.8)], facets('#9C3B2E'), top='#B8503E')
    with p.glow():
        for x, y, z, q in ((0, 1.7, 0, 1.15), (-.95, 1.4, .2, .8), (.95, 1.5, -.1, .85), (.2, 2.6, 0, .8)):
            p.ball(q, lambda b, s: ('#FFFFFF', '#DFE9EE')[(s + b) % 2], x=x, y=y, z=z, n=8, bands=3, squash=.82)
        for x in (-.25, .25):
            p.box(.13, .2, .08, INK, x=x, y=2.1, z=1.05)
    p.stick((1.2, 1.5, .6), (1.7, 1.9, 1.0), .14, '#F2F6F8', n=5)
    p.loft([ring(7, .16, x=1.8, y=1.9, z=1.1), ring(7, .3, x=1.8, y=2.25, z=1.1)], '#F7F4EC', top='#A8B45A')


@prop
def TeaTable(p):
    p.loft([ring(9, .2), ring(9, .16, y=1.0)], '#8C6440')
    p.loft([ring(12, 1.5, y=1.0), ring(12, 1.5, y=1.15)], '#A87C50', top='#C99A6E')
    p.ball(.5, facets('#4F7A6B'), y=1.6, n=8, bands=2, squash=.85)
    p.stick((.4, 1.5, 0), (.95, 1.95, 0), .1, '#4F7A6B', n=5)
    for x, z in ((-.9, .5), (.8, -.7), (-.4, -1.0), (.7, .8)):
        p.loft([ring(6, .12, x=x, y=1.15, z=z), ring(6, .24, x=x, y=1.45, z=z)], '#F7F4EC', top='#A8B45A')


@prop
def TeaHedge(p):
    """Six metres, clipped round."""
    for j in range(4):
        x0, x1 = -3 + 1.5 * j, -1.5 + 1.5 * j
        pr = [(-.75, 0), (-.62, .75), (0, 1.0), (.62, .75), (.75, 0)]
        for e in range(4):
            (z0, y0), (z1, y1) = pr[e], pr[e + 1]
            face(p, [(x0, y0, z0), (x1, y0, z0), (x1, y1, z1), (x0, y1, z1)], shade(('#5F8F4A', '#78A85A', '#86B464', '#6A9A50')[e], .08 * (j % 2)), ((x0 + x1) / 2, .2, 0))
    for k in (-1, 1):
        p.poly([(k * 3, y, z) for z, y in ((-.75, 0), (-.62, .75), (0, 1.0), (.62, .75), (.75, 0))][::-k], '#6A9A50')


@prop
def Terrace(p):
    """A field that got up in the night: on bare feet, with red slippers."""
    for lv, (w, d, y) in enumerate(((7.0, 4.4, 2.3), (5.4, 3.2, 3.4))):
        p.box(w, 1.1, d, '#B08A58', y=y, cols=['#B08A58', '#A07C4C', '#A07C4C', '#A07C4C', '#CFE0C3', '#7A5C3A'], taper=.97)
        p.box(w * .9, .05, d * .86, '#D9E8EC', y=y + 1.1)
        for i in range(int(w * 1.3)):
            for z in (-.3, .3):
                x = -w * .42 + .72 * i
                p.poly([(x - .12, y + 1.1, z * d), (x + .12, y + 1.1, z * d), (x + .2, y + 1.9, z * d)], GREEN, back='#98BC6A')
    for i in range(4):
        x, up, z = -2.5 + 1.7 * i, .55 * (i % 2), 1.0 * (-1) ** i
        p.stick((x, 2.4, z), (x, .45 + up, z), .42, facets('#E9BE96'), n=7, r2=.28)
        p.loft([ring(7, .5, .85, x=x, y=up, z=z + .35), ring(7, .36, .62, x=x, y=.5 + up, z=z + .22)], facets('#C0392B'), top='#D9604A')


@prop
def TinHouse(p): tin(p, 0, 0, 0, 3.2, 2.8, seed=2)


@prop
def Scarecrow(p):
    p.stick((0, 0, 0), (0, 3.2, 0), .09, '#8C6440', n=4)
    p.stick((-1.4, 2.3, 0), (1.4, 2.45, 0), .08, '#8C6440', n=4)
    p.loft([ring(7, .75, .45, y=1.0), ring(7, .42, .3, y=2.6)], facets('#34507F'), bottom=INK)
    for k in (-1, 1):
        p.poly([(k * .4, 2.6, .1), (k * 1.35, 2.62, .1), (k * 1.35, 2.1, .12), (k * .5, 1.9, .12)], '#3F5F95', back='#34507F')
        for q in range(3):
            p.stick((k * 1.35, 2.4, 0), (k * 1.75, 2.15 + .18 * q, .1 * q), .03, GOLD, n=3)
    p.ball(.42, '#E9D8B0', y=3.2, n=7, bands=2)
    e = ring(9, 1.1, y=3.35)
    for k in range(9):
        p.poly([e[k], e[(k + 1) % 9], (0, 4.3, 0)], shade(GOLD, .14 * (k % 2)), back=shade(GOLD, -.2))


@prop
def EmptyPole(p):
    """Somebody has left it, and his hat."""
    p.stick((0, 0, 0), (.2, 2.9, 0), .09, '#8C6440', n=4)
    p.stick((-1.2, 2.0, 0), (1.5, 2.3, 0), .08, '#8C6440', n=4)
    with p.at(1.2, 0, .8, r=euler(z=10)):
        e = ring(8, .9, y=.1)
        for k in range(8):
            p.poly([e[k], e[(k + 1) % 8], (0, .85, 0)], shade(GOLD, .14 * (k % 2)), back=shade(GOLD, -.2))


@prop
def Barley(p):
    """A patch of three by three metres."""
    r = np.random.default_rng(5)
    for i in range(34):
        x, z, h, k = r.uniform(-1.5, 1.5), r.uniform(-1.5, 1.5), r.uniform(1.0, 1.5), r.uniform(-.3, .3)
        c = ('#D9A93F', '#E9C25A', '#C98F34')[i % 3]
        p.poly([(x - .12, 0, z), (x + .12, 0, z), (x + k + .02, h, z + .1)], c, back=shade(c, -.1))
        p.poly([(x + k - .1, h - .12, z + .1), (x + k + .1, h - .12, z + .1), (x + k * 1.5, h + .4, z + .12)], '#F0CF78', back='#E0B050')


@prop
def Haystack(p):
    p.loft([ring(11, 1.9), ring(11, 2.2, y=1.0, pleat=.06), ring(11, 1.5, y=2.3, pleat=.1)], facets('#D9A93F', .1), top=((.1, 4.0, 0), lambda k: shade('#E3C77A', .1 if k % 2 else -.06)))
    p.stick((0, 3.6, 0), (0, 4.6, 0), .07, '#6B4E3B', n=4)


@prop
def Millwheel(p):
    """It turns about its own middle, which is at y = 0."""
    R, n = 4.2, 14
    for zz in (-.8, .8):
        o, i = disc(n, R, zz), disc(n, R * .84, zz)
        for s in range(n):
            k = (s + 1) % n
            p.poly([i[s], o[s], o[k], i[k]], shade('#8C6440', .12 * (s % 2)), back='#6A4A30')
    for s in range(n):
        a = TAU * s / n
        u = A([np.cos(a), np.sin(a), 0])
        p.poly([u * R * .7 + [0, 0, -.8], u * R * 1.06 + [0, 0, -.8], u * R * 1.06 + [0, 0, .8], u * R * .7 + [0, 0, .8]], '#B88A5A', back='#8C6440')
        if s % 2:
            p.stick((0, 0, .7), u * R * .86 + [0, 0, .7], .1, (RED if s == 1 else '#6A4A30'), n=4, caps=False)
    p.stick((0, 0, -1.4), (0, 0, 1.4), .3, '#5A4230', n=8)


@prop
def MillHouse(p):
    p.house(0, 0, 0, 7, 5, 4.2, roof='#5A6E7F', wall='#D2B083', lean=0, onions=False, lit=1)
    p.box(8, .8, 5.6, '#9AA69C', y=-.4)


@prop
def Millstone(p):
    """Something is under it."""
    p.loft([ring(12, 2.6), ring(12, 2.6, y=.8)], facets('#A9B5AC'), top='#B9C4BE')
    with p.at(.3, .95, 0, r=euler(z=7)):
        p.loft([ring(12, 2.2), ring(12, 2.2, y=.9)], facets('#8A9086'), top='#9AA69C')
        p.loft([ring(7, .45, y=.9), ring(7, .45, y=1.02)], INK, top=INK)
        p.stick((0, .5, 0), (4.0, .9, 0), .13, '#8C6440', n=5)
    p.poly([(-2.9, .83, 1.0), (-1.3, .83, 1.2), (-1.4, .83, 1.9), (-2.7, .83, 2.2)], '#FFE9A8', back='#FFE9A8')
    p.poly([(-2.6, .845, 1.4), (-1.6, .845, 1.5), (-1.6, .845, 1.6), (-2.6, .845, 1.5)], RED, plain=True)


@prop
def Sacks(p):
    for x, y, z, t in ((-.7, 0, 0, 10), (.7, 0, .1, -20), (0, 0, -1.0, 40), (0, 1.05, -.3, 0)):
        with p.at(x, y, z, r=euler(y=t)):
            p.loft([ring(7, .6, .45), ring(7, .68, .52, y=.5), ring(7, .3, .25, y=1.1)], facets('#E6D8B8'), top='#C9B48C')


@prop
def TicketLine(p):
    """Pawn tickets, torn in two, hung up to dry."""
    for x in (-3.2, 3.2):
        p.stick((x, 0, 0), (x, 3.4, 0), .1, facets('#7A5A3E'), n=5)
    Y = lambda x: 3.3 - .5 * (1 - (x / 3.2) ** 2)
    p.path([(x, Y(x), 0) for x in np.linspace(-3.2, 3.2, 7)], .03, INK, n=3)
    for i, x in enumerate(np.linspace(-2.5, 2.5, 5)):
        c, k = ('#F4E8D0', '#E9C25A')[i == 3], 1 if i % 2 else -1
        with p.at(x, Y(x) - 1.6, 0, r=euler(z=5 * k)):
            e = [(-.5 * k, 0), (.1 * k, 0), (.32 * k, .35), (.12 * k, .75), (.4 * k, 1.1), (.2 * k, 1.55), (-.5 * k, 1.55)]
            p.poly([(a, b, 0) for a, b in e[::k]], c, back=c)
            p.poly(disc(7, .2, .02, x=-.15 * k, y=.45), RED, back=RED)
            for q in range(3):
                p.poly([(-.4 * k, .85 + .2 * q, .02), (.05 * k, .85 + .2 * q, .02), (.05 * k, .92 + .2 * q, .02), (-.4 * k, .92 + .2 * q, .02)][::k], INK, plain=True)


@prop
def Laundry(p):
    """Everybody's, and all of it could be pressed."""
    for x in (-3.6, 3.6):
        p.stick((x, 0, 0), (x, 3.7, 0), .1, facets('#7A5A3E'), n=5)
    Y = lambda x: 3.6 - .55 * (1 - (x / 3.6) ** 2)
    p.path([(x, Y(x), 0) for x in np.linspace(-3.6, 3.6, 7)], .03, INK, n=3)
    for i, x in enumerate(np.linspace(-2.9, 2.9, 5)):
        c, y = ('#F3EFE6', '#D9772B', '#34507F', '#7CCBA2', '#C65D4E')[i], Y(x)
        if i % 2:
            for k in (-1, 1):
                p.poly([(x + .05 * k, y - 1.9, .05), (x + .42 * k, y - 1.9, .05), (x + .45 * k, y, 0), (x, y, 0)][::k], c, back=shade(c, -.12))
        else:
            p.poly([(x - .4, y - 1.5, .05), (x + .4, y - 1.5, .05), (x + .45, y, 0), (x - .45, y, 0)], c, back=shade(c, -.12))
            for k in (-1, 1):
                p.poly([(x + .44 * k, y, 0), (x + 1.0 * k, y - .75, .05), (x + .75 * k, y - 1.0, .05), (x + .42 * k, y - .55, 0)][::-k], shade(c, -.06), back=c)


@prop
def SleeveRib(p):
    """One fold of a sleeve so wide that a street fits in."""
    n = 12
    for j, (r0, z0, r1, z1, c) in enumerate(((8.6, 1.6, 9.5, 0, '#5A6472'), (9.5, 0, 8.6, -1.6, '#424B58'))):
        for i in range(n):
            a, b = np.pi * i / n, np.pi * (i + 1) / n
            P = lambda t, r, z: (-np.cos(t) * r, np.sin(t) * r * .92, z)
            q = [P(a, r0, z0), P(b, r0, z0), P(b, r1, z1), P(a, r1, z1)]
            p.poly(q, shade(c, .06 * (i % 2)), back=shade(c, .14 if i % 2 else .04))


@prop
def Cuff(p):
    """The end of the sleeve: white, starched, one button."""
    n = 14
    for i in range(n):
        a, b = np.pi * i / n, np.pi * (i + 1) / n
        P = lambda t, r, z: (-np.cos(t) * r, np.sin(t) * r * .92, z)
        p.poly([P(a, 8.4, 1), P(b, 8.4, 1), P(b, 8.4, -2), P(a, 8.4, -2)], '#E8ECEF', back='#F7F7F4')
        p.poly([P(a, 8.4, 1), P(a, 9.6, 1), P(b, 9.6, 1), P(b, 8.4, 1)], ('#FFFFFF', '#EEF0F0')[i % 2], back='#E8ECEF')
    p.loft([disc(9, .6, 1.02, x=-7.6, y=4.6), disc(9, .6, 1.3, x=-7.6, y=4.6)], GOLD, top=shade(GOLD, .2))


@prop
def JudgeBench(p):
    """Nobody looks over it who isn't standing on something."""
    c = '#6E3A2E'
    p.box(7, 3.2, 2.0, c, cols=[c, shade(c, -.15), c, shade(c, -.15), shade(c, .15), c])
    p.box(7.6, .3, 2.5, shade(c, .2), y=3.2)
    for i in range(5):
        p.box(1.1, 2.3, .1, shade(c, .1), x=-2.6 + 1.3 * i, y=.4, z=1.02)
    p.box(2.2, 3.4, .4, shade(c, -.1), y=3.4, z=-.9)
    p.prism([(-1.3, 6.8), (1.3, 6.8), (0, 7.9)], .4, GOLD, z=-.9)
    p.box(1.0, .5, .8, '#F4E8D0', x=-2, y=3.5)
    p.loft([disc(8, .45, .3, x=1.9, y=4.1), disc(8, .45, 1.1, x=1.9, y=4.1)], facets('#A87850'), top='#C99A6E', bottom='#A87850')
    p.stick((1.9, 4.1, .7), (3.2, 3.8, .5), .1, '#8C6440', n=5)


@prop
def Gavel(p):
    """Comes down now and then."""
    with p.at(0, 2.0, 0, r=euler(y=90)):
        p.loft([disc(10, 1.7, -2.0), disc(10, 1.45, -1.5), disc(10, 1.45, 1.5), disc(10, 1.7, 2.0)], lambda b, s: shade('#A87850' if b != 1 else '#8C5A3A', .1 if s % 2 else -.08), top='#C99A6E', bottom='#8C5A3A')
        for z in (-1.5, 1.5):
            p.loft([disc(10, 1.55, z - .1), disc(10, 1.55, z + .1)], GOLD)
    p.stick((0, 2.2, 0), (0, 4.2, 7), .32, facets('#8C5A3A'), n=7)


@prop
def RainJar(p):
    """The accused."""
    p.box(3, 1.2, 2, '#8C5A3A')
    for i in range(5):
        p.box(.1, 1.1, .1, GOLD, x=-1.3 + .65 * i, y=1.2, z=.9)
    p.loft([ring(10, .9, y=1.2), ring(10, 1.1, y=2.6), ring(10, .6, y=3.4), ring(10, .7, y=3.7)], lambda b, s: ('#BFE0EA', '#9CCBDA')[s % 2], top='#8C6440')
    with p.glow():
        for i in range(7):
            x, y = .6 * np.sin(i * 2.2), 4.1 + .33 * i
            p.poly([(x - .1, y, 0), (x + .1, y, 0), (x, y + .45, 0)], '#DFF2F8', back='#DFF2F8')


@prop
def Scales(p):
    p.box(2.2, .3, 1.4, '#5A4230')
    p.stick((0, .3, 0), (0, 6, 0), .18, facets(GOLD), n=7)
    p.stick((-2.8, 6.2, 0), (2.8, 5.2, 0), .12, GOLD, n=5)
    for x, y, c in ((-2.8, 3.6, '#F4E8D0'), (2.8, 2.6, RED)):
        for k in (-1, 1):
            p.stick((x + k, y, 0), (x, y + 2.6, 0), .025, '#C9A56A', n=3)
        p.loft([ring(9, .6, x=x, y=y - .3), ring(9, 1.15, x=x, y=y)], facets(GOLD), top='#C98A2A')
        p.box(.9, .7, .7, c, x=x, y=y)


# ------------------------------------------------------------------ bells, snow
@prop
def Gate(p):
    """Snow on it. Behind it stands the next one."""
    for x in (-7.2, 7.2):
        p.stick((x, 0, 0), (x * .97, 6.4, 0), .42, facets('#9C3B2E'), n=8)
        p.box(1.3, .7, 1.3, '#8496AE', x=x, taper=.85)
    p.box(15, .5, .5, '#7A2E24', y=4.9)
    for i in range(8):
        u, v = -8.8 + 2.2 * i, -6.6 + 2.2 * i
        c = lambda t: .9 * abs(t / 8.8) ** 3
        q = [(u, 6.3 + c(u), .55), (v, 6.3 + c(v), .55), (v, 6.9 + c(v), .55), (u, 6.9 + c(u), .55)]
        p.poly(q, '#9C3B2E', back='#7A2E24')
        p.poly([(u, 6.95 + c(u), .8), (v, 6.95 + c(v), .8), (v, 7.3 + c(v), 0), (u, 7.3 + c(u), 0)], ('#FFFFFF', '#DCE8F4')[i % 2], back='#BFD3E6')
        p.poly([(u, 6.3 + c(u), .55), (v, 6.3 + c(v), .55), (v, 6.3 + c(v), -.55), (u, 6.3 + c(u), -.55)][::-1], '#5A2018')


@prop
def Steps(p):
    """Ten steps up, then a landing."""
    for i in range(10):
        p.box(7, .34 * (i + 1), .8, shade('#9AABC4', .07 * (i % 2)), z=-.8 * i, cols=['#8496AE', '#7488A4', '#8496AE', '#7488A4', ('#FFFFFF', '#DCE8F4')[i % 2], '#8496AE'])
    p.box(7, 3.4, 4, '#8496AE', z=-9.9, cols=['#8496AE'] * 4 + ['#EEF4FA', '#8496AE'])


@prop
def SnowHeap(p):
    e, m = ring(9, 2.4, 1.8, pleat=.1), ring(9, 1.4, 1.1, y=.8, turn=15, pleat=.1)
    p.loft([e, m], lambda b, s: ('#EAF1F8', '#C9D9EA')[s % 2], top=((0, 1.2, 0), lambda s: ('#FFFFFF', '#DFEAF5')[s % 2]))


@prop
def Goat(p): goat(p, 0, 0, 0, 0, 2.4)


@prop
def Cliff(p):
    """A ledge with room for one who looks down."""
    p.loft([ring(8, 3.4, 2.6, pleat=.14), ring(8, 3.0, 2.3, y=2.2, turn=10, pleat=.1), ring(8, 2.5, 2.0, y=4.0, pleat=.1)], lambda b, s: ('#5A6E92', '#4A5E84', '#6A80A4')[(s + b) % 3], top='#EEF4FA')


@prop
def BigBell(p):
    """Stands on the ground since they took its rope."""
    with p.at(0, 6.2, 0):
        bell(p, 3.1, 6.1)
    p.path([(-.6, 6.2, 0), (0, 7.3, 0), (.6, 6.2, 0)], .25, '#8C6A34', n=6)


@prop
def Belfry(p):
    """Its bell hangs, its rope doesn't."""
    red = '#9C3B2E'
    p.box(4.6, .4, 4.0, '#8496AE', taper=.96)
    for k in (-1, 1):
        for q in (-1, 1):
            p.stick((k * 1.9, .4, q * 1.6), (k * 1.7, 5.2, q * 1.4), .18, facets(red), n=6)
    p.box(4.2, .35, .4, shade(red, -.2), y=5.0)
    with p.at(0, 5.0, 0):
        bell(p, 1.4, 2.7)
    p.roof(4.0, 3.6, 1.6, 5.35, '#DCE8F4', over=.7, curl=.45, tiles=3)


@prop
def RopeCoil(p):
    for i in range(5):
        q = 1.3 - .07 * i
        e = [(np.sin(a) * q, .22 + .34 * i, np.cos(a) * q) for a in np.linspace(0, TAU, 10)]
        p.path(e, .2, ('#D9CBA8', '#C9B48C')[i % 2], n=4)
    p.path([(1.2, .2, .3), (2.4, .15, 1.0), (2.9, .15, 2.2)], .18, '#D9CBA8', n=4)


@prop
def ClockTower(p):
    """One minute late, and sorry about it."""
    blocks(p, 5.2, 9.5, 4.0, ['#5A6E92', '#64789C', '#50648A'], 7, 1.7, '#DCE8F4')
    p.roof(5.2, 4.0, 2.2, 9.5, '#DCE8F4', over=.6, curl=.4, tiles=3)
    with p.at(0, 6.4, 2.05):
        p.loft([disc(14, 2.3, 0), disc(14, 2.3, .15)], '#B08A45')
        with p.glow():
            p.poly(disc(14, 2.1, .17), '#FFE9B0')
            for i in range(12):
                a = i * TAU / 12
                p.box(.14, .14, .03, INK, x=np.sin(a) * 1.8, y=np.cos(a) * 1.8 - .07, z=.19)
            for a, L, w in ((.1, 1.6, .1), (-.02, 1.05, .16)):
                t = A([np.cos(a), -np.sin(a)]) * w
                e = A([np.sin(a), np.cos(a)]) * L
                p.poly([(-t[0], -t[1], .22), (t[0], t[1], .22), (e[0], e[1], .22)], RED if L > 1.5 else INK, plain=True)


@prop
def Pendulum(p):
    """Hangs from y = 0."""
    p.stick((0, 0, 0), (0, -5.4, 0), .09, GOLD, n=5)
    p.loft([disc(12, 1.2, -.2, y=-5.8), disc(12, 1.2, .2, y=-5.8)], facets('#B08A45'), top='#E9C25A', bottom='#E9C25A')


# ------------------------------------------------------------------ the straight city
@prop
def Office(p):
    grey, pale = GREY, '#E8ECEF'
    blocks(p, 8, 6.4, 5, [grey, '#87939F', '#949FAC', '#8A96A3'], 6, 2.0, '#A9B3BD')
    p.box(8.4, .35, 5.4, pale, y=6.4)
    for j in range(2):
        for i in range(4):
            x, y = -2.85 + 1.9 * i, (1.2, 4.0)[j]
            if j == 0 and i == 1:
                p.box(1.3, 2.6, .14, RED, x=x, z=2.52)
                continue
            p.box(1.25, 1.6, .1, pale, x=x, y=y, z=2.5)
            p.box(1.0, 1.35, .06, '#55616E', x=x, y=y + .12, z=2.55)
            p.box(1.0, .4 + .2 * ((i + j) % 3), .05, '#D5DBE0', x=x, y=y + 1.07 - .2 * ((i + j) % 3), z=2.59)


@prop
def CubeTree(p):
    p.box(2.2, .6, 2.2, '#E8ECEF')
    p.stick((0, .6, 0), (0, 2.0, 0), .16, '#8A7A66', n=4)
    c, s = '#D9B84A', 1.5
    with p.at(0, 1.8, 0):
        for a in range(4):
            with p.at(r=euler(y=90 * a)):
                q = [(-s, 0, s), (s, 0, s), (s, 2 * s, s), (-s, 2 * s, s)]
                for e in range(4):
                    p.poly([q[e], q[(e + 1) % 4], (0, s, s + .09)], shade(c, (.06, -.04, .1, -.1)[e]))
        q = [(-s, 2 * s, s), (s, 2 * s, s), (s, 2 * s, -s), (-s, 2 * s, -s)]
        for e in range(4):
            p.poly([q[e], q[(e + 1) % 4], (0, 2 * s + .08, 0)], shade(c, (.2, .12, .24, .16)[e]))


@prop
def CubeStool(p): p.box(1.4, 1.4, 1.4, '#B8A040', cols=['#B8A040', '#A89038', '#B8A040', '#A89038', '#D9C25A', '#8A7A30'])


@prop
def TicketMachine(p):
    """Pull. Wait. Pull again."""
    p.box(1.6, .25, 1.6, DARK)
    p.box(.5, 2.0, .5, DARK, y=.25)
    p.box(2.0, 2.6, 1.5, RED, y=2.2, cols=[RED, shade(RED, -.15), RED, shade(RED, -.12), shade(RED, .2), RED])
    p.box(1.3, .8, .1, '#E8ECEF', y=3.6, z=.75)
    with p.at(0, 0, .82):
        write(p, SIGN['wu'], -.3, 3.66, .62, .09, RED)
    q = [(0, 2.8, .8), (0, 2.3, 1.5), (0, 1.2, 1.8), (0, .3, 2.4), (.3, .06, 4.0), (-.3, .08, 5.6)]
    for a, b in zip(q, q[1:]):
        a, b, w = A(a), A(b), A([.42, 0, 0])
        p.poly([a - w, b - w, b + w, a + w], '#FFFFFF', back='#E8ECEF')


@prop
def Queue(p):
    """Has been there since Tuesday."""
    for i in range(5):
        with p.at(0, 0, -1.7 * i):
            pigeon(p, 0, 0, 180 if i != 3 else 70, 3.2, ('#7F8C9A', '#8F9AA6', '#6F7C8A')[i % 3], RED if i != 3 else '#E9A23B')


@prop
def NumberBoard(p):
    p.stick((0, 0, 0), (0, 5.0, 0), .14, DARK, n=6)
    p.box(3.4, 2.3, .3, DARK, y=3.6)
    with p.glow():
        for x, s in ((-.85, 'ABCDG'), (.75, 'BCFG')):          # 2? no: 4 and 9 are drawn as bars
            seg = dict(A=(0, .95, .9, .14), B=(.4, .5, .14, .9), C=(.4, -.45, .14, .9), D=(0, -.95, .9, .14), F=(-.4, .5, .14, .9), G=(0, 0, .9, .14))
            for k in ('BCFG' if x < 0 else 'ABCDFG'):
                a, b, w, h = seg[k]
                p.poly([(x + a - w / 2, 4.75 + b - h / 2, .17), (x + a + w / 2, 4.75 + b - h / 2, .17), (x + a + w / 2, 4.75 + b + h / 2, .17), (x + a - w / 2, 4.75 + b + h / 2, .17)], '#FF6A4A', plain=True)


@prop
def Dishes(p):
    """They have his name on them, underneath."""
    for i in range(10):
        x, z = .1 * np.sin(i * 1.7) + .02 * i, .1 * np.cos(i * 2.3)
        c = ('#F7F4EC', '#D9E4EC', '#F3D9D0')[i % 3]
        p.loft([ring(8, .7, x=x, y=.36 * i, z=z), ring(8, 1.35, x=x, y=.36 * i + .3, z=z)], lambda b, s: shade(c, .04 if s % 2 else -.07), top=('#FFFFFF', '#B5C2CC')[i < 9])


@prop
def Sink(p):
    c = '#9FB0BC'
    p.box(6, 1.9, 2.6, c, cols=[c, shade(c, -.1), c, shade(c, -.1), '#D5DBE0', c])
    p.box(5.4, .05, 2.0, '#7FC4CE', y=1.9)
    with p.glow():
        for i in range(13):
            a = np.random.default_rng(i)
            p.ball(a.uniform(.3, .6), ('#FFFFFF', '#E6F2F6')[i % 2], x=-2.4 + .4 * i, y=2.05 + .2 * (i % 3), z=a.uniform(-.7, .8), n=6, bands=2)
    p.path([(0, 1.9, -1.1), (0, 3.8, -1.1), (0, 4.1, -.2), (0, 3.5, .1)], .14, GREY, n=6)


@prop
def BigClock(p):
    """Both hands on twelve."""
    p.stick((0, 0, 0), (0, 4, 0), .25, DARK, n=6)
    with p.at(0, 5.8, 0):
        p.loft([disc(14, 2.6, -.3), disc(14, 2.6, .3)], DARK, top='#FFFFFF', bottom='#FFFFFF')
        for i in range(12):
            a = i * TAU / 12
            p.box(.2, .35, .03, INK, x=np.sin(a) * 2.1, y=np.cos(a) * 2.1 - .17, z=.31)
        p.box(.18, 1.9, .04, RED, z=.34)
        p.box(.34, 1.2, .04, INK, z=.36)


@prop
def Canteen(p):
    """A grey table, eight trays, all alike."""
    p.box(7, .16, 1.8, '#C4CCD3', y=1.0)
    for x in (-3, 3):
        p.box(.2, 1.0, 1.4, DARK, x=x)
    for i in range(4):
        for z in (-.45, .45):
            x = -2.6 + 1.75 * i
            p.box(1.2, .07, .7, RED, x=x, y=1.16, z=z)
            p.loft([ring(6, .14, x=x - .25, y=1.23, z=z), ring(6, .26, x=x - .25, y=1.42, z=z)], '#F7F4EC', top='#E9B84A')
            p.box(.34, .1, .3, '#8FA35B', x=x + .3, y=1.23, z=z)
    for z in (-1.7, 1.7):
        p.box(6.6, .14, .6, '#8D99A6', y=.55, z=z)
        for x in (-2.8, 2.8):
            p.box(.14, .55, .5, DARK, x=x, z=z)


@prop
def Gong(p):
    """Every two hours. He has never missed one."""
    for x in (-1.9, 1.9):
        p.stick((x, 0, 0), (x, 4.2, 0), .16, facets(RED), n=6)
    p.stick((-2.3, 4.2, 0), (2.3, 4.2, 0), .16, RED, n=6)
    p.loft([disc(12, 1.4, -.1, y=2.4), disc(12, 1.5, .1, y=2.4)], '#8C6A34', top='#E0B050', bottom='#C98A2A')
    p.poly(disc(9, .5, .12, y=2.4), '#F2D27A')
    for x in (-.8, .8):
        p.stick((x, 3.5, 0), (x, 4.1, 0), .03, INK, n=3)
    p.lamp(2.3, 3.5, .1, .3, string=.2)


@prop
def WatchTower(p):
    for x in (-1.4, 1.4):
        for z in (-1.4, 1.4):
            p.stick((x * 1.2, 0, z * 1.2), (x, 6, z), .16, facets('#5A4A42'), n=5)
    for y in (2.2, 4.2):
        p.box(3.2, .14, .14, '#5A4A42', y=y, z=1.5)
    p.box(3.8, .3, 3.8, '#6E5A4E', y=5.8)
    with p.glow():
        p.box(2.4, 1.4, 2.4, '#FFC870', y=6.1)
    p.roof(3.4, 3.4, 1.4, 7.5, '#3A3F4A', over=.5, curl=.4, tiles=3)


@prop
def Forms(p):
    """In nine copies."""
    for i in range(6):
        with p.at((-.3, .2, -.1)[i % 3], .85 * i, 0, r=euler(y=(4, -7, 2)[i % 3])):
            p.box(2.8, .8, 2.0, '#F2F2EE', cols=['#FFFFFF', '#DDE0E0', '#DDE0E0', '#DDE0E0', '#FFFFFF', '#DDE0E0'])
            for q in range(4):
                p.box(2.81, .015, 2.01, '#AEB6BC', y=.16 + .15 * q)
    with p.at(0, 5.15, .3):
        p.box(1.3, .12, 1.3, RED)


@prop
def Stamp(p):
    """REFUSED, in mirror writing."""
    p.box(3.2, .7, 2.2, RED)
    p.box(3.4, .9, 2.4, '#5A3426', y=.7)
    p.loft([ring(9, .8, y=1.6), ring(9, .5, y=2.8), ring(9, 1.0, y=4.0), ring(9, .7, y=4.9)], facets('#8C5A3A'), top='#A87850')


@prop
def Cabinet(p):
    """Everybody has a drawer in it."""
    c = '#77838F'
    p.box(3.2, 6.6, 2.2, c)
    for i in range(2):
        for j in range(5):
            o = 1.3 if (i * 5 + j) in (3, 6) else 0
            p.box(1.4, 1.1, .1 + o, '#A9B3BD', x=-.77 + 1.54 * i, y=.25 + 1.26 * j, z=1.12 + o / 2)
            p.box(.5, .12, .12, DARK, x=-.77 + 1.54 * i, y=.8 + 1.26 * j, z=1.22 + o)
            if o:
                p.box(1.1, .5, 1.0, '#F7F4EC', x=-.77 + 1.54 * i, y=1.0 + 1.26 * j, z=1.8)


@prop
def Level(p):
    """A spirit-level. The bubble isn't in the middle."""
    c = '#C9A04A'
    p.box(9, 1.5, 1.4, c, cols=[c, shade(c, -.2), c, shade(c, -.2), shade(c, .2), c])
    p.box(3.2, .8, .1, '#F4F7E8', y=.36, z=.7)
    with p.glow():
        p.box(2.9, .5, .1, '#B8E07A', y=.5, z=.74)
        p.box(.8, .4, .1, '#F7FFE0', x=.8, y=.55, z=.78)
    for x in (-.55, .55):
        p.box(.07, .8, .12, INK, x=x, y=.36, z=.78)


@prop
def Desk(p):
    """His. Nothing on it is crooked."""
    c = '#55616E'
    for x in (-3.3, 3.3):
        p.box(2.0, 2.9, 2.8, c, x=x)
        for j in range(3):
            p.box(1.6, .7, .1, '#77838F', x=x, y=.3 + .85 * j, z=1.42)
    p.box(9.2, .35, 3.4, '#3A3F46', y=2.9)
    for i in range(3):
        p.box(1.3, .4 + .5 * i, .9, '#F7F7F4', x=-3 + 1.6 * i, y=3.25)
    p.loft([ring(8, .3, x=3, y=3.25), ring(8, .3, x=3, y=3.9)], RED, top=INK)
    p.box(2.8, 3.8, .6, '#9C3B2E', y=1.6, z=-2.3)


@prop
def Iron(p):
    """The Great Iron's little brother. Still as big as a house, and hot."""
    sh = [(0, 5.4), (2.3, 3.0), (3.1, 0), (3.1, -3.6), (-3.1, -3.6), (-3.1, 0), (-2.3, 3.0)]
    with p.glow():
        p.loft([A([(x, .05, z) for x, z in sh]), A([(x, .9, z) for x, z in sh])], lambda b, s: ('#FF9A4A', '#F2703A')[s % 2])
    p.loft([A([(x, .9, z) for x, z in sh]), A([(x * .86, 2.6, z * .86) for x, z in sh])], facets('#4A505A'), top='#5A626E')
    p.box(4.2, .8, 4.8, '#3A3F46', y=2.6, z=-.8, taper=.85)
    for z in (-2.4, 1.0):
        p.box(.5, 1.6, .5, '#3A3F46', y=3.2, z=z)
    p.stick((0, 4.9, -3.1), (0, 4.9, 1.8), .45, facets(RED), n=8)


@prop
def Chimney(p):
    p.loft([ring(9, 1.2), ring(9, .8, y=7)], lambda b, s: shade('#A8563A', .1 if s % 2 else -.08), top=INK)
    p.loft([ring(9, .95, y=6.6), ring(9, .95, y=7.1)], '#5A3A30')
    with p.glow():
        for j in range(4):
            p.ball(.9 + .35 * j, lambda b, s: ('#FBF4EE', '#EAD9CC')[s % 2], x=.7 * j, y=8.0 + 1.1 * j, n=7, bands=2, squash=.75)


@prop
def Pipe(p):
    """Eight metres of it, with a leak."""
    with p.at(0, 1.3, 0, r=euler(y=90)):
        p.loft([disc(9, .55, -4), disc(9, .55, 4)], facets('#B5623F'))
        for z in (-3.8, -1.2, 1.4, 3.8):
            p.loft([disc(9, .7, z - .14), disc(9, .7, z + .14)], '#7A3E2A', top='#7A3E2A', bottom='#7A3E2A')
    for x in (-3, 3):
        p.box(.4, .9, 1.0, DARK, x=x)
    steam(p, .6, 1.8, .2, 1.5, '#FFF6EE')


@prop
def IroningBoard(p):
    q = [(-3.4, 2.2, .9), (2.2, 2.2, .9), (3.6, 2.2, 0), (2.2, 2.2, -.9), (-3.4, 2.2, -.9)]
    p.poly(q, '#D9E4EC')
    p.poly([A(a) - [0, .25, 0] for a in q][::-1], '#8D99A6')
    for a, b in zip(q, q[1:] + q[:1]):
        p.poly([A(a) - [0, .25, 0], A(b) - [0, .25, 0], b, a], '#C0392B')
    for k in (-1, 1):
        p.stick((k * 2, 0, .6), (-k * 1.6, 2, .6), .09, DARK, n=4)
        p.stick((k * 2, 0, -.6), (-k * 1.6, 2, -.6), .09, DARK, n=4)
    p.poly([(-2.2, 2.23, .6), (-.2, 2.23, .8), (-.3, 2.23, -.7), (-2.3, 2.23, -.5)], '#34507F')


# ------------------------------------------------------------------ letters, numbers, sisters
@prop
def LetterKite(p):
    """The letter that flies. Its string goes down to the ground."""
    q = [(0, 8.2, 0), (2.0, 10.6, .2), (0, 13.2, .5), (-2.0, 10.6, .2)]
    for k in (1, -1):
        p.poly([q[0], q[1] if k > 0 else q[3], q[2]][::k], (CREAM, '#FFF8E8')[k > 0], back='#E6D8B8')
    with p.at(0, 10.4, .34, r=euler(x=-5)):
        for i in range(5):
            w = .9 - .12 * abs(i - 2)
            p.poly([(-w, -.5 + .36 * i, .05), (w * .8, -.5 + .36 * i, .05), (w * .8, -.4 + .36 * i, .05), (-w, -.4 + .36 * i, .05)], INK, plain=True)
        p.poly(disc(8, .3, .06, x=.9, y=-.9), RED)
    p.path([(0, 8.2, 0), (.6, 5.6, 0), (.2, 3.0, .2), (0, .2, 0)], .035, INK, n=3)
    for i in range(4):
        y = 7.4 - 1.1 * i
        p.poly([(-.5, y + .3, 0), (.15, y, 0), (-.5, y - .3, 0)], RED, back=RED)
        p.poly([(.8, y + .3, 0), (.15, y, 0), (.8, y - .3, 0)][::-1], GOLD, back=GOLD)
    p.loft([ring(6, .5), ring(6, .36, y=.5)], '#8A9086', top='#9AA69C')


@prop
def LetterBox(p):
    p.stick((0, 0, 0), (0, 1.5, 0), .14, '#5A3426', n=5)
    p.box(1.6, 1.3, 1.1, RED, y=1.4, cols=[RED, shade(RED, -.15), RED, shade(RED, -.15), shade(RED, .15), RED])
    p.box(1.1, .16, .05, INK, y=2.3, z=.56)
    with p.at(.1, 2.35, .6, r=euler(x=20, z=8)):
        page(p, .9, .6, '#FFFDF6', 0)
    for k in (1, -1):
        p.poly([(-.95, 2.7, k * .7), (.95, 2.7, k * .7), (.95, 3.2, 0), (-.95, 3.2, 0)][::k], '#7A2E24', back='#7A2E24')


def figure(p, strokes, c):
    for a, b in strokes:
        p.stick((a[0], a[1], 0), (b[0], b[1], 0), .34, facets(c), n=6)


@prop
def Four(p): figure(p, [((-1.2, 4.8), (-1.4, 2.0)), ((-1.4, 2.0), (1.4, 2.0)), ((.6, 4.2), (.6, .3))], '#D8492C')


@prop
def Three(p): figure(p, [((-1.2, 4.6), (1.2, 4.6)), ((1.2, 4.6), (0, 2.8)), ((0, 2.8), (1.3, 1.6)), ((1.3, 1.6), (.4, .4)), ((.4, .4), (-1.2, .5))], '#2B5FA5')


@prop
def Two(p): figure(p, [((-1.2, 3.9), (-.2, 4.8)), ((-.2, 4.8), (1.1, 3.8)), ((1.1, 3.8), (-1.2, .4)), ((-1.2, .4), (1.4, .4))], '#4F9A6B')


@prop
def One(p): figure(p, [((-.9, 3.8), (.1, 4.9)), ((.1, 4.9), (.1, .4)), ((-.8, .4), (1.0, .4))], '#E9A23B')


@prop
def SwingFrame(p):
    for x in (-2.6, 2.6):
        for z in (-1.2, 1.2):
            p.stick((x, 0, z), (x * .95, 5.0, 0), .13, facets(RED), n=5)
    p.stick((-3, 5.0, 0), (3, 5.0, 0), .14, RED, n=6)


@prop
def SwingSeat(p):
    """Hangs from y = 0; one is big, one is small, and both swing."""
    for x, L in ((-1.2, 4.1), (1.2, 3.5)):
        for k in (-.5, .5):
            p.stick((x + k, 0, 0), (x + k, -L, 0), .035, '#D9CBA8', n=3)
        p.box(1.3, .12, .5, (GOLD, '#7CCBA2')[x > 0], x=x, y=-L - .1)


@prop
def Pinwheel(p):
    p.stick((0, 0, 0), (0, 3.4, 0), .08, CREAM, n=4)
    for i in range(6):
        a = i * TAU / 6
        c = ('#D8492C', '#E9A23B', '#7CCBA2')[i % 3]
        P = lambda t, r, z=0: (np.cos(t) * r, 3.4 + np.sin(t) * r, .15 + z)
        p.poly([(0, 3.4, .15), P(a, 1.5), P(a + .7, .9, .4)], c, back=shade(c, -.15))


# ------------------------------------------------------------------ ink and paper
@prop
def InkTree(p):
    stroke(p, [(0, -.05, 0), (.2, 2.0, 0), (-.1, 4.0, 0), (.3, 5.6, 0), (.5, 7.2, 0)], .32)
    stroke(p, [(.03, 2.9, .02), (1.2, 3.9, .02), (2.4, 4.2, .02), (3.4, 5.1, .02)], .19)
    stroke(p, [(0, 3.9, .02), (-1.0, 4.8, .02), (-2.0, 4.8, .02), (-2.9, 5.5, .02)], .17)


def outlined(f):
    """White paper whose folds are drawn with ink."""
    def made(p):
        n = len(p.tris)
        f(p)
        ink(p, n, .07)
    made.__name__ = f.__name__
    return prop(made)


@outlined
def InkHouse(p):
    w, d, h = 2.8, 2.2, 3.2
    p.poly([(-w, 0, d), (w, 0, d), (w, h, d), (-w, h, d)], '#F7F5EE', back='#E6E4DE')
    for k in (1, -1):
        p.poly([(k * w, 0, d), (k * w, 0, -d), (k * w, h, -d), (k * w, h, d)][::k], '#E6E4DE', back='#E6E4DE')
        p.poly([(-w - .4, h - .2, k * (d + .4)), (w + .4, h - .2, k * (d + .4)), (w + .4, h + 1.7, 0), (-w - .4, h + 1.7, 0)][::k], '#EFEDE6', back='#E6E4DE')
    p.box(1.2, 2.2, .08, '#F7F5EE', z=d + .05)
    for x in (-1.8, 1.8):
        p.box(1.0, 1.0, .08, '#E6E4DE', x=x, y=1.3, z=d + .05)


@outlined
def InkTable(p):
    p.box(2.6, .14, 1.7, '#F7F5EE', y=1.0)
    for k in (-1, 1):
        for z in (-.6, .6):
            p.stick((k * 1.05, 0, z), (k * 1.05, 1.0, z), .07, '#E6E4DE', n=4, caps=False)
        p.box(.7, .65, .7, '#F7F5EE', x=k * 1.9, taper=.86)
    for x, z in ((-.7, .2), (.7, .2), (0, -.35)):
        p.loft([ring(6, .14, x=x, y=1.14, z=z), ring(6, .3, x=x, y=1.4, z=z)], '#F7F5EE', top='#FFFFFF')


@prop
def InkStone(p):
    p.box(5.4, .9, 3.8, '#55585F', taper=.94)
    p.box(4.2, .08, 2.6, INK, y=.9)
    with p.glow():
        p.poly([(-1.6, 1.0, .3), (.2, 1.0, .6), (-.4, 1.0, -.2)], '#5A6472')
    p.stick((.6, 1.5, -.6), (7.4, 4.6, 1.4), .36, facets('#C9A56A'), n=7)
    p.stick((.6, 1.5, -.6), (-1.0, 1.1, -1.1), .44, INK, n=7, r2=.02)


@prop
def NamePlate(p):
    """Someone was called here, so it has a colour."""
    p.stick((0, 0, 0), (0, 2.6, 0), .09, '#6B4E3B', n=5)
    p.box(2.2, 1.1, .14, '#D9772B', y=2.3)
    with p.at(0, 0, .09):
        write(p, SIGN['zhe'], -.4, 2.45, .8, .1, CREAM)
    p.lamp(1.2, 2.9, .1, .22, string=.1)


@prop
def Hand(p):
    """A hand of paper that holds a fold open. Its fingers point to -x."""
    c = '#F7EEDC'
    f = lambda b, s: shade(c, .04 if s % 2 else -.08)
    p.loft([ring(8, 1.1, 1.5, x=4.6, y=0), ring(8, 1.2, 1.6, x=3.6, y=3.2)], lambda b, s: shade('#6E2F5A', .1 if s % 2 else -.06))
    p.loft([ring(8, .9, 1.2, x=3.5, y=3.0), ring(8, 1.0, 1.9, x=2.6, y=5.2), ring(8, .8, 1.8, x=1.6, y=6.6)], f, top=c)
    for i in range(4):
        z, L = 1.35 - .9 * i, (2.6, 3.2, 3.0, 2.3)[i]
        p.path([(1.8, 6.2, z), (.6, 7.2, z), (-.6 - .2 * L, 6.9, z), (-1.0 - .4 * L, 5.6, z)], .5, f, n=6, r2=.3)
    p.path([(2.4, 4.6, 1.6), (1.2, 4.6, 2.6), (.0, 5.2, 2.7)], .5, f, n=6, r2=.32)


@prop
def Crease(p):
    """Ten metres of a land that is folded up: green outside, white inside."""
    n = 5
    for i in range(n):
        z0, z1 = 5 - 2 * i, 3 - 2 * i
        for j, (x0, y0, x1, y1) in enumerate(((0, 0, 1.4, 4.2), (1.4, 4.2, 2.6, 9.0))):
            c = ('#F7F5EE', '#ECE6D8')[(i + j) % 2]
            p.poly([(x0, y0, z1), (x0, y0, z0), (x1, y1, z0), (x1, y1, z1)], c, back=c)
        p.poly([(2.6, 9.0, z1), (2.6, 9.0, z0), (6.5, 7.2, z0), (6.5, 7.2, z1)], ('#8FA35B', '#A3A04A')[i % 2], back='#7F9A50')
    for z in (3.0, -1.2, -4.0):
        p.tree(4.4, z, .8, 8.2, '#7FA35B', 'round', int(z + 9))


@prop
def Shoes(p):
    """One pair for each who came. The last pair is small."""
    for i, c in enumerate(('#5A3426', '#34507F', '#9C3B2E', '#4F6B3A', '#E9A23B')):
        s = 1.5 if i < 4 else .8
        for k in (-.24, .24):
            with p.at(-2.4 + 1.2 * i + k * s, 0, 0, s=s):
                p.loft([ring(7, .15, .36), ring(7, .13, .3, y=.16)], facets(c), top=INK)


@prop
def Doorstep(p):
    """A lamp, a stool, a bowl with a lid. Somebody is late."""
    p.box(5, .5, 2.6, '#A9A090', cols=['#A9A090'] * 4 + ['#C9BBAA', '#A9A090'])
    p.box(2.8, 5.0, .4, '#5A3426', y=.5, z=-1.2)
    with p.glow():
        p.poly([(-1.1, .6, -.98), (1.1, .6, -.98), (1.1, 5.1, -.98), (-1.1, 5.1, -.98)], ['#FFE3A0', '#FFE3A0', '#FFB65C', '#FFB65C'])
    p.box(.9, .9, .9, '#9C3B2E', x=-1.7, y=.5, z=.4, taper=.9)
    p.loft([ring(8, .2, x=-1.7, y=1.4, z=.4), ring(8, .42, x=-1.7, y=1.7, z=.4), ring(8, .1, x=-1.7, y=1.95, z=.4)], ('#F7F4EC', '#2B5FA5'))
    p.lamp(1.8, 3.6, -.4, .42, string=.5)
    p.stick((1.8, 4.6, -1.2), (1.8, 4.6, -.3), .05, '#5A3426', n=4)


@prop
def RoundTable(p):
    """Red cloth, ten seats; one of forty-nine."""
    p.loft([ring(10, 1.75), ring(10, 1.6, y=.95)], facets(RED), top='#C9503E')
    for i in range(7):
        a = i * TAU / 7
        x, z = np.sin(a), np.cos(a)
        p.loft([ring(6, .3, x=x * 2.5, z=z * 2.5), ring(6, .34, x=x * 2.5, y=.5, z=z * 2.5)], '#8C5A3A', top='#E9A23B')
        p.loft([ring(5, .1, x=x * 1.15, y=.95, z=z * 1.15), ring(5, .23, x=x * 1.15, y=1.14, z=z * 1.15)], '#F7F4EC', top=('#E9B84A', '#8FA35B', '#C9502E')[i % 3])
    p.loft([ring(8, .4, y=.95), ring(8, .55, y=1.4)], facets('#55565C'), top='#E3C07A')
    steam(p, 0, 1.45, 0, .6)


@prop
def SleeveHand(p):
    """A hand that takes hold of the map."""
    c = '#E3B58C'
    p.path([(0, -.2, 3.4), (0, 2.6, 2.4), (0, 3.6, .8)], 1.1, facets(TEAL), n=8, r2=.95)
    p.path([(0, 3.3, 1.5), (0, 3.6, .7)], 1.15, CREAM, n=8)
    p.loft([ring(8, .75, .7, y=3.1, z=1.0), ring(8, 1.0, .7, y=3.6, z=-.2), ring(8, .9, .5, y=3.2, z=-1.0)], facets(c, .05), top=c)
    for i in range(4):
        x = -.75 + .5 * i
        p.path([(x, 3.4, -.6), (x, 3.3, -1.7), (x, 2.2, -2.2)], .26, facets(c, .05), n=5, r2=.18)
    p.path([(.8, 3.2, .2), (1.4, 2.6, -.5), (1.0, 2.0, -1.2)], .27, facets(c, .05), n=5, r2=.2)


@prop
def HalfHouse(p):
    """Sold at half price."""
    c = '#D9C09A'
    p.box(3.2, 3.4, 4.4, c, x=-1.6, cols=[c, '#FFE3A0', shade(c, -.1), shade(c, -.08), c, c])
    with p.glow():
        p.poly([(.02, .1, 1.9), (.02, .1, -1.9), (.02, 3.2, -1.9), (.02, 3.2, 1.9)], ['#FFD98C', '#FFD98C', '#FFB65C', '#FFB65C'])
    for y in (.1, 1.7):
        p.box(.3, .12, 4.4, WOOD, x=-.1, y=y)
    p.box(1.2, 2.2, .08, '#9C3B2E', x=-.62, z=2.22)
    p.box(1.0, 1.0, .08, '#FFE0A0', x=-2.3, y=1.3, z=2.22)
    for k in (1, -1):
        p.poly([(-3.7, 3.3, k * 2.7), (.05, 3.3, k * 2.7), (.05, 5.6, 0), (-3.7, 5.6, 0)][::k], '#6E3A2E', back='#8C4A2F')
    p.poly([(.06, 3.3, 2.7), (.06, 3.3, -2.7), (.06, 5.6, 0)], '#E9D8B0')


@prop
def HalfTable(p):
    """The other half went to the neighbours, with its soup."""
    e = [(0, 1.9), (-1.1, 1.55), (-1.8, .7), (-1.8, -.7), (-1.1, -1.55), (0, -1.9)]
    for i, ((x0, z0), (x1, z1)) in enumerate(zip(e, e[1:] + e[:1])):
        c = '#F4E3C1' if i == 5 else shade(RED, .09 if i % 2 else -.09)
        face(p, [(x0, 0, z0), (x1, 0, z1), (x1, 1.1, z1), (x0, 1.1, z0)], c, (-.8, .5, 0))
    face(p, [(x, 1.1, z) for x, z in e], '#C9503E', (-.8, 0, 0))
    q = [(0, .75), (-.6, .45), (-.75, 0), (-.6, -.45), (0, -.75)]
    for (x0, z0), (x1, z1) in zip(q, q[1:] + q[:1]):
        face(p, [(x0 * .5, 1.1, z0 * .5), (x1 * .5, 1.1, z1 * .5), (x1, 1.7, z1), (x0, 1.7, z0)], '#F7F4EC', (-.3, 1.4, 0))
    face(p, [(x * .9, 1.6, z * .9) for x, z in q], '#E9B84A', (-.3, 0, 0))


@prop
def Sign(p):
    """Five folds, or half price."""
    for x in (-3.3, 3.3):
        p.stick((x, 0, 0), (x, 6.6, 0), .2, facets('#5E3426'), n=6)
    p.box(6.8, 2.9, .3, '#2A2024', y=3.6, cols=['#2A2024', '#4A3028', '#4A3028', '#4A3028', '#6E4630', '#4A3028'])
    for y in (3.5, 6.4):
        p.box(7.1, .18, .4, '#C39A3A', y=y)
    with p.at(0, 0, .17), p.glow():
        write(p, SIGN['wu'], -2.85, 3.95, 2.2, .3, '#F2C45A')
        write(p, SIGN['zhe'], .6, 3.95, 2.2, .28, '#F2C45A')


@prop
def VillagePost(p):
    """There was a village here. It has a number."""
    p.box(.26, 2.4, .26, '#F7F1EA')
    p.box(1.5, .8, .16, '#C65D4E', y=1.9, z=.1)
    p.box(1.0, .1, .03, '#F7F1EA', y=2.25, z=.2)
    p.loft([ring(7, 1.1, pleat=.12, y=.03), ring(7, 1.0, y=.04)], '#E7B7AC', top='#EBCFC4')


@prop
def Ruler(p):
    """A yard. It has seen things."""
    q = [(-9, 0), (-5, .7), (-1, -.6), (3, .9), (9, -.3)]
    for i, ((x0, z0), (x1, z1)) in enumerate(zip(q, q[1:])):
        c = ('#E0B050', '#D09A3A')[i % 2]
        p.poly([(x0, .9, z0 + 1), (x1, .9, z1 + 1), (x1, .9, z1 - 1), (x0, .9, z0 - 1)], c)
        p.poly([(x0, 0, z0 + 1), (x1, 0, z1 + 1), (x1, .9, z1 + 1), (x0, .9, z0 + 1)], shade(c, -.2))
        for j in range(4):
            t = j / 4
            x, z = x0 + (x1 - x0) * t, z0 + (z1 - z0) * t
            L = 1.2 if j == 0 else .6
            p.poly([(x, .92, z + 1), (x + .12, .92, z + 1), (x + .12, .92, z + 1 - L), (x, .92, z + 1 - L)], INK, plain=True)


@prop
def Tripod(p):
    for i in range(3):
        a = i * TAU / 3
        p.stick((np.sin(a) * 1.2, 0, np.cos(a) * 1.2), (0, 3.0, 0), .08, '#C39A3A', n=4)
    p.box(.8, .6, .8, '#6E2F5A', y=3.0)
    p.stick((0, 3.3, -.5), (0, 3.4, 1.1), .22, '#C39A3A', n=7)


@prop
def Crates(p):
    for x, y, z, s, c, t in ((-.7, 0, 0, 1.2, '#C98A4B', 6), (.75, 0, .2, 1.0, '#9C3B2E', -12), (-.3, 1.05, .1, .9, '#8FA8B8', 20)):
        with p.at(x, y, z, r=euler(y=t)):
            p.box(s, s * .85, s, c, taper=.95)
            p.box(s * 1.03, .09, s * 1.03, shade(c, -.3), y=s * .4)


@prop
def Barrel(p):
    p.loft([ring(9, .62), ring(9, .76, y=.68), ring(9, .62, y=1.36)], facets('#A8703F'), top='#D0A070')
    for y in (.25, 1.05):
        p.loft([ring(9, .72, y=y), ring(9, .74, y=y + .12)], DARK)


@prop
def RopeRail(p):
    """Five metres of it."""
    for x in (-2.5, 2.5):
        p.stick((x, -.4, 0), (x, 1.5, 0), .12, facets(WOOD), n=6)
    for h, s in ((1.3, .3), (.7, .2)):
        p.path([(x, h - s * (1 - (x / 2.5) ** 2), 0) for x in np.linspace(-2.5, 2.5, 6)], .045, '#D9C9A0', n=3)


@prop
def RopeSide(p):
    """Forty metres of it, along z."""
    for i in range(9):
        z = 5 * i
        p.stick((0, -.4, -z), (0, 1.5, -z), .12, facets(WOOD), n=6)
        for h, s in ((1.3, .3), (.7, .2)) if i < 8 else ():
            p.path([(0, h - s * (1 - ((u - 2.5) / 2.5) ** 2), -z - u) for u in np.linspace(0, 5, 5)], .045, '#D9C9A0', n=3)


@prop
def Pillar(p):
    """Earth wall and galleries of a round house: six metres of its inside."""
    for lv in range(3):
        y = 2.7 * lv
        p.box(6.4, 2.7, .4, '#D2B083', y=y, z=-1)
        p.box(6.6, .2, 1.8, '#7A5A3E', y=y + 2.5, z=-.2)
        for x in (-3, 0, 3):
            p.box(.22, 2.6, .22, '#9C3B2E', x=x, y=y, z=.5)
        for x in (-1.5, 1.5):
            with p.glow():
                p.box(1.1, 1.3, .05, ('#FFCF7A', '#FFE0A0')[lv % 2], x=x, y=y + .7, z=-.78)
        for i in range(9):
            p.box(.08, .8, .08, '#8C6440', x=-2.8 + .7 * i, y=y, z=.6) if lv else None
        if lv:
            p.box(6.2, .1, .12, '#8C6440', y=y + .8, z=.6)
    for k in (0, 1):
        p.poly([(-3.5, 8.0, 1.4), (3.5, 8.0, 1.4), (3.5, 9.2, -1.6), (-3.5, 9.2, -1.6)][::1 if k == 0 else -1], '#5A6E7F')


@prop
def Stool(p): p.loft([ring(7, .42), ring(7, .48, y=.7)], facets('#9C3B2E'), top='#D9772B')


@prop
def Shrub(p):
    for x, z, q in ((0, 0, .8), (.8, .2, .6), (-.7, -.1, .55)):
        p.ball(q, facets('#7F9A50', .12), x=x, y=q * .7, z=z, n=7, bands=2)


@prop
def Cat(p): cat(p, 0, 0, 0, 0, 2.2)


@prop
def Crane(p): crane(p)


# ------------------------------------------------------------------ files
BAKER = None


def fold(name):
    """The prop's corners, with the shade that it gives itself in its colours."""
    global BAKER
    BAKER = BAKER or bake.Baker(768)
    p = Place(len(name))
    PROPS[name](p)
    m = p.arrays()
    size = float(np.abs(m['pos']).max()) * 1.3 + .5
    light = dict(sun=(0, 1, .01), sunColour=(0, 0, 0), sky=(1, 1, 1), horizon=(1, 1, 1), bounce=(0, 0, 0))
    low = m['pos'][:, 1].min()
    ground = A([(-size, low, -size), (size, low, size), (size, low, -size), (-size, low, -size), (-size, low, size), (size, low, size)])
    pos, nrm = np.concatenate([m['pos'], ground]), np.concatenate([m['nrm'], np.tile([0, 1.0, 0], (6, 1))])
    seen, _ = BAKER.run(pos, nrm, light, reach=size, centre=(0, size * .3, 0))
    free = sum(np.maximum(nrm @ d, 0)[:, None] * c for d, c in bake.directions(light) if d[1] > 0)
    open_ = np.clip(seen / np.maximum(free, .05), 0, 1)[:len(m['pos'])]
    m['col'] = np.where(m['skip'][:, None], m['col'], m['col'] * (.5 + .5 * open_ ** .8))
    return m


def save(name):
    """Only places, colours (alpha 0: shines by itself) and where they lie on the sheet of paper that everything shares."""
    from paper import linear
    m = fold(name)
    col = np.round(np.c_[linear(m['col']), ~m['skip']] * 65535).astype('<u2')
    uv = np.round(np.clip(m['uv'], 0, 1) * 65535).astype('<u2')
    pos = m['pos'].astype('<f4')
    raw = np.concatenate([np.ascontiguousarray(a).view('u1').reshape(len(pos), -1) for a in (pos, m['nrm'].astype('<f4').round(2), col, uv)], 1)
    _, first, inv = np.unique(raw, axis=0, return_index=True, return_inverse=True)
    g = Glb()
    at = dict(POSITION=g.accessor(pos[first], 5126, 'VEC3', 34962, bounds=True), COLOR_0=g.accessor(col[first], 5123, 'VEC4', 34962, True), TEXCOORD_0=g.accessor(uv[first], 5123, 'VEC2', 34962, True))
    g.j.update(scene=0, scenes=[dict(nodes=[0])], nodes=[dict(name=name, mesh=0)], meshes=[dict(name=name, primitives=[dict(attributes=at, indices=g.accessor(inv.reshape(-1).astype('<u2'), 5123, 'SCALAR', 34963))])])
    g.save(os.path.join(OUT, name + '.glb'))
    return len(pos) // 3


if __name__ == '__main__':
    os.makedirs(OUT, exist_ok=True)
    look = sys.argv[1:2] == ['look']
    names = sys.argv[3 if look else 1:] or list(PROPS)
    if look:
        from sets import sheet
        sheet(sys.argv[2], names)
    else:
        n = [save(x) for x in names]
        print(len(n), 'props,', sum(n), 'triangles; most:', sorted(zip(n, names))[-5:])
