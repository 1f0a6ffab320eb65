"""The sets of the ten chapters: for each stage one thing that nobody forgets."""
import numpy as np
from props import uphill
from sets import stage

WOODS = '#8A6650', '#94705A', '#9C7A62', '#82604C'
STONES, GRASS = ('#B5A891', '#A89B86', '#C2B59E', '#9C907C'), ('#8FA35B', '#9CAA5E', '#A3A04A', '#7F9A50')


# ------------------------------------------------------------------ 1 Half a Pawnshop
@stage('1_1 101_1', 'PawnCellar', 'day')
def shop(s):
    """Between the shelves of the half with the debts."""
    f = s.paint('#4A3630')
    f.boards(-11, 11, -12, 40, WOODS, .6)
    for q, c in ((3.2, '#7A2E28'), (2.9, '#C39A3A'), (2.75, '#9C3B2E')):
        f.poly([(-q, -9 - q * .1), (q, -9 - q * .1), (q, 15 + q * .4), (-q, 15 + q * .4)], c, edge=False)
    for z in (-3, 4, 11):
        f.line([(-1.6, z - .5), (-.8, z + .5), (0, z - .5), (.8, z + .5), (1.6, z - .5)], '#E9C25A', .22)
    for k in (-1, 1):
        for i in range(9):
            s.put('Shelf', k * 9.0, -8.5 + 4.6 * i, -k * 90, 1.25)
        for z in (-3, 6, 15):
            s.put('Ladder', k * 7.9, z + k, -k * 90, 1.2)
            s.lamp(k * 5.5, z, 4)
    s.sides('Crates Barrel Ledgers Crates', 7.6, -7, 24, 6.5, 60, .8)
    s.put('Counter', 0, 21, 0, 1.5)
    s.lamp(0, 17, 4, reach=7)
    s.put('Cat', 6.6, 4.5, -60, .8)


@stage('1_2', 'PawnCellar', 'day')
def teapot(s):
    """On the shelf, as small as the land on the map."""
    f = s.paint('#7A5440')
    f.boards(-26, 26, -12, 60, ('#7A5440', '#86604A', '#70503C'), 5.5, 26)
    f.poly([(-7.4, -11), (7.2, -10.5), (7.6, 33), (-7.0, 34)], '#E9D8A8')          # the map itself
    for i in range(6):
        z = -10 + 7.4 * i
        f.poly([(-7.3, z), (7.3, z + .3), (7.4, z + 3.7), (-7.2, z + 3.5)], ('#F0E2BC', '#E3D09C')[i % 2], edge=False)
        f.line([(-7.2, z), (7.3, z + .3)], '#C9B078', .12)
    for x, c in ((-3, '#6FA0B0'), (4.2, '#9C3B2E')):
        f.line([(x + 1.4 * np.sin(z * .3 + x), z) for z in np.linspace(-10, 32, 60)], c, .4 if x < 0 else .14)
    f.blots(26, ('#B5BE86', '#D9B878', '#A8B890'), (.5, 1.3), (-6.5, 6.5), (-9, 31))
    s.put('Teapot', 14.5, 13, 200, 1.0)
    s.put('Cup', -12.5, 8, 30, 1.5)
    s.put('Cup', -15, 22, -40, 1.6)
    s.put('Cup', 11.5, -4.5, 140, 1.3)
    s.sides('Crumb', 8.5, -6, 30, 7, 0, 1.2, 1.0)
    s.put('Coins', -9.4, -1, 0, 1.5)
    s.put('Coins', -10.5, 15, 0, 1.9)
    s.lamp(0, 10, 12, reach=22, col=(.9, .6, .3))


@stage('1_3 101_2', 'ThreshingFloor', 'dusk')
def door(s):
    """A street where one house has waited twenty years."""
    f = s.paint('#A8955E')
    f.fields(GRASS + ('#D9BE62',), 11)
    f.cells(-6.8, 6.8, -12, 44, 1.5, 1.2, STONES, .2, .07)
    for z in np.arange(-9, 26, 2.2):       # where he dragged it
        f.line([(3.2 + .3 * np.sin(z), z), (3.2 + .3 * np.sin(z + 2), z + 1.9)], '#8C7A66', .12)
        f.line([(4.6 + .3 * np.sin(z), z), (4.6 + .3 * np.sin(z + 2), z + 1.9)], '#8C7A66', .12)
    s.put('Door', 9.4, 9.5, -34, 1.25)
    s.lamp(7.4, 8, 3, reach=7)
    s.put('HouseNoDoor', -11.5, 14.5, 62, 1.25)
    s.lamp(-7.5, 13, 2, reach=7)
    s.sides('House HouseSlate', 12.5, -9, 42, 8.6, 84, 1.0, .3, sides=(1,))
    s.sides('HouseSlate House', 12.5, -9, 8, 8.6, 84, 1.0, .3, sides=(-1,))
    s.sides('House HouseSlate', 12.5, 23, 42, 8.6, 84, 1.0, .3, sides=(-1,))
    s.sides('LampPost Crates Shrub Stool', 7.6, -8, 34, 5.5, 40, .9)
    s.put('Tree', -9, 22, 0, 1.1)


@stage('1_4 101_3', 'ThreshingFloor', 'gold')
def river(s):
    """It runs up the hill, and what people lost floats along."""
    f = s.paint('#9CA255')
    f.fields(GRASS + ('#D9BE62', '#C9A84E'), 9)
    f.cells(-5.2, 6.4, -12, 44, 1.7, 1.3, ('#C9B48C', '#BBA57E', '#D4C19A'), .26, .12)
    f.blots(40, GRASS, (.3, .7), (-6, 7), (-11, 34))
    s.put('RiverUp', -11.8, -1, 0, 1.0)
    for i, n in enumerate('LostChair LostShoe LostPiano LostHat LostUmbrella Boat LostShoe LostChair LostHat LostUmbrella'.split()):
        x = (3.0, .4, 3.4, -1.6)[i % 4]
        s.drift(n, [(x - 11.8, uphill(x, -1 - z) + .25, z) for z in np.linspace(-9, 47, 9)], 44, i / 10, 40 * i, 1.45)
    s.sides('Willow Tree Willow', 9.5, -6, 42, 9, 60, 1.1, sides=(1,))
    s.sides('House HouseSlate', 16, 0, 42, 11, 70, 1.0, sides=(1,))
    s.sides('Crates RopeRail Barrel', 7.6, -7, 30, 6, 80, .9, sides=(1,))


@stage('1_5', 'ThreshingFloor', 'lamps')
def supper(s):
    """The whole street eats outside; onions watch from the sills."""
    f = s.paint('#8C7A5A')
    f.fields(('#8C7A5A', '#7F9A50', '#A08A60'), 16)
    f.cells(-16, 16, -12, 44, 1.25, 1.0, ('#B5986E', '#A68A62', '#C2A67C', '#9A7E5A'), .1, .07, True)
    for z in np.arange(-8, 32, 9):
        s.put('Garland', -9.0, z + 2, 90, 1.1)
        s.put('Garland', 9.0, z, 90, 1.1)
        s.lamp(-8, z + 2, 3.2, reach=5)
        s.lamp(8, z, 3.2, reach=5)
    s.sides('SupperTable Onions', 8.2, -7.5, 34, 4.3, 90, 1.05, .1)
    s.sides('House HouseSlate', 15.5, -8, 42, 7.4, 86, 1.15, .2)
    s.put('Cat', 6.3, 7, -120, .8)


@stage('1_6', 'FivefoldFerry', 'night', 0, 7.3, 46)
def accounts(s):
    """The shop's jetty by night. Somebody has written everything down."""
    f = s.paint('#7A5C4A')
    f.boards(-7.3, 7.3, -12, 46, WOODS)
    for i, z in enumerate(np.arange(-7, 30, 2.5)):      # the account goes on along the boards
        for j in range(4 + i % 3):
            f.line([(-2.2 + 1.1 * j, z - .5), (-2.2 + 1.1 * j, z + .5)], '#E9D8B0', .12)
        if i % 2:
            f.line([(-2.6, z - .4), (2.0, z + .4)], '#C65D4E', .14)
    for i in range(8):
        k, z = (-1, 1)[i % 2], -6 + 5 * i
        s.put('LampPost', k * 7.2, z, 90 + 90 * k, 1.1)
        s.lamp(k * 6.2, z, 2.6, reach=5)
    s.put('Abacus', -7.0, 8.5, 62, .45)
    s.put('Ledgers', 7.0, 5.2, -30, .45)
    s.put('Ledgers', -7.0, -.5, 40, .45)
    s.put('Ledgers', 6.8, 13.5, -50, 1.3)
    s.put('Ledgers', -7.0, 17.5, 20, 1.2)
    s.put('Cat', 6.4, 1.2, -100, .75)


# ------------------------------------------------------------------ 2 Interest
@stage('2_1 102_1', 'PawnCellar', 'steam')
def noodles(s):
    """Five bowls, and none of them is paid."""
    f = s.paint('#8C6A58')
    f.cells(-26, 26, -12, 60, 1.35, 1.35, ('#E9DCC6', '#C65D4E'), 0, .03)
    for i, (k, z) in enumerate(((-1, 1), (1, 3.5), (-1, 9.5), (1, 12.5), (-1, 18.5))):
        s.put('NoodleBowl', k * 9.9, z, 40 * i, .92)
        f.disc(k * 9.9, z, 3.0, '#F2E3C0')
        f.circle(k * 9.9, z, 3.05, '#7A2E28', .16)
        f.text('一二三四五'[i], k * 5.3, z - .4, 1.0, '#F7F1E2')
    s.put('NoodleBowl', 10.2, -6.5, 10, .8)
    s.sides('Sacks Barrel Stool', 8.2, -9, 32, 8.8, 30, 1.0)
    s.lamp(0, 8, 8, reach=14)


@stage('2_2 102_2', 'ThreshingFloor', 'pink')
def compound(s):
    """One copper, two, four, eight: by the evening nobody sees over them."""
    f = s.paint('#7A5A74')
    f.cells(-9, 9, -12, 60, 1.6, 1.6, ('#A88AA0', '#B598A8', '#9A7C94'), .06, .05)
    n, r = 1, s.rnd
    for j, z in enumerate((-5, -1, 3, 7.5, 12.5, 18)):
        f.text(str(n), 0, z, 1.5, '#F2CF8A')
        for i in range(min(n, 14)):
            k = 1 if i % 2 else -1
            s.put('Coins', k * (7.3 + 1.45 * (i // 4) + r.uniform(0, .2)), z + 1.35 * (i // 2 % 2) + r.uniform(0, .3), 0, .8 + .09 * j)
        n *= 2
    s.put('CoinHeap', -10, 23, 0, 2.2)
    s.put('CoinHeap', 10, 24, 0, 2.4)
    s.sides('HouseSlate', 15.5, -8, 40, 9, 84)


@stage('2_3 102_3', 'ThreshingFloor', 'dusk')
def receipt(s):
    """As long as a street, since nobody has ever torn it off."""
    f = s.paint('#8A7250')
    f.cells(-14, 14, -12, 60, 1.4, 1.1, ('#9C8464', '#8C7656', '#A89070'), .12, .07)
    f.poly([(-5.0, -12), (5.0, -12), (4.8, 34), (-4.8, 34)], '#FFFDF4', edge=False)
    for i in range(23):
        z = -11 + 1.95 * i
        w = (2.6, 1.6, 3.2, 2.1)[i % 4]
        f.poly([(-4.2, z), (-4.2 + w, z), (-4.2 + w, z + .42), (-4.2, z + .42)], '#6A6460', edge=False)
        f.text(str(5 * (i + 1) ** 2), 3.1, z + .2, .8, '#B23A2E' if i % 3 == 2 else '#4A4644')
        if i % 6 == 5:
            f.line([(-4.4, z + 1.2), (4.3, z + 1.2)], '#4A4644', .1)
    for z in np.arange(-11.6, 34, .8):
        for k in (-1, 1):
            f.poly([(k * 5.0, z), (k * 5.0, z + .8), (k * 4.72, z + .4)], '#8A7250', edge=False)
    s.put('ReceiptRoll', 0, 24, 0, 1.45)
    s.put('Till', 9.3, 6, -50, 1.15)
    s.put('Till', -9.3, 14, 50, 1.1)
    s.put('Till', -9.0, -3, 60, .9)
    s.sides('Coins Crates LampPost', 7.4, -7, 30, 5.5, 50, .9)


@stage('2_4', 'UnfinishedPagoda', 'dusk', 18, 6.9, 46)
def bills(s):
    """A bridge made of bills; the sky is below."""
    f = s.paint('#D9C9A0')
    f.cells(-6.9, 6.9, -12, 46, 2.3, 1.45, ('#F7F0E0', '#F2C0B0', '#F4E38A', '#E9DFC8', '#C9DCE0'), .09, .03)
    r = s.rnd
    for i in range(6):
        for j in range(40):
            x, z = -5.75 + 2.3 * i, -11.3 + 1.45 * j
            for q in range(3):
                f.line([(x - .75, z + .3 * q - .2), (x + r.uniform(-.1, .7), z + .3 * q - .2)], '#7A6E66', .07)
            if (i * 7 + j * 3) % 5 == 0:
                f.circle(x + .55, z + .3, .3, '#B23A2E', .09)
    for k in (-1, 1):
        for z in np.arange(-9.5, 42, 5.2):
            s.put('BillRail', k * 6.8, z, -k * 90, 1.0)
    for x, z, q in ((-12, 6, 2.4), (13, 12, 2.6), (11, -3, 1.8)):
        s.move('Crane', x, z, {'position.y': [(0, 0), (3, .8), (6, 0)]}, 6, 30 * x, q, 1.5)


@stage('2_5', 'SaltMirror', 'blue')
def fish(s):
    """Whoever has no money pays in fish."""
    f = s.paint('#4F7F90')
    f.boards(-7.2, 7.2, -12, 60, ('#7F8C8A', '#74827F', '#8A9694', '#6A7876'), .7)
    for k in (-1, 1):
        f.boards(k * 7.4 if k > 0 else -26, 26 if k > 0 else -7.4, -12, 60, ('#5A8A98', '#649AA8', '#4F7F8E'), 1.6, 5)
    f.blots(26, ('#A9CBD6', '#8FB8C6'), (.3, .8), (-6, 6), (-10, 28))
    s.sides('FishRack FishBarrel Fish FishRack FishBarrel', 8.5, -8, 32, 3.7, 78, 1.1, .3)
    s.put('Fish', -10.2, 3, 70, 1.35)
    s.put('Fish', 10.4, 9, -110, 1.5)
    s.put('Scales', 8.6, 2.4, -40, .62)
    s.put('Cat', 6.1, -1.5, -70, .75)
    s.put('Cat', -6.0, 6.5, 70, .7)
    s.put('Cat', -6.2, 12.5, 40, .7)


@stage('2_6', 'ThreshingFloor', 'lamps')
def years(s):
    """Twenty years, torn off day by day, and bundled."""
    f = s.paint('#5A5060')
    f.cells(-26, 26, -12, 60, 2.2, 2.6, ('#E9DCC0', '#F0E4C8', '#E0D0B0', '#F4E8D0'), .13, .07)
    r = s.rnd
    for i in range(90):
        x, z = r.uniform(-9, 9), r.uniform(-10, 32)
        f.text(str(r.integers(1, 32)), x, z, r.uniform(.5, .9), ('#B23A2E', '#5A4E50')[i % 3 > 0])
    s.sides('IouTower Calendar IouTower IouTower', 10.9, -8, 34, 3.6, 84, .95, .4)
    s.sides('IouTower', 13.9, -7, 40, 3.4, 84, 1.3, .5)
    for z in (-3, 6, 15):
        s.put('LampPost', 7.7, z, 180, .9)
        s.lamp(6.7, z, 2.4, reach=5)
        s.put('LampPost', -7.7, z + 4, 0, .9)
        s.lamp(-6.7, z + 4, 2.4, reach=5)


# ------------------------------------------------------------------ 3 Wet Stairs
@stage('3_1 103_1', 'CloudStairs', 'day')
def updrops(s):
    """It rains, but from below: hold your umbrella under you."""
    f = s.paint('#7F9A74')
    f.fields(('#86A862', '#9CB88A', '#BFD9E2', '#7C9E58'), 8)
    f.cells(-7, 7, -12, 60, 1.7, 1.4, ('#9CA9A8', '#A9B5B4', '#8F9C9C'), .2, .08)
    f.blots(34, ('#C6DADF', '#D6E8EC'), (.5, 1.2), (-6.5, 6.5), (-10, 30))
    s.sides('UmbrellaUp', 7.4, -8, 32, 3.3, 0, .95, .8)
    s.sides('Puddle Bamboo', 10.5, -8, 34, 4, 0, 1.2, .8)
    r = s.rnd
    for i in range(12):
        x, z, T = (-1) ** i * r.uniform(4.5, 10), -6 + 2.9 * i, r.uniform(2.2, 3.4)
        s.move('Drops', x, z, {'position.y': [(0, 0), (T, 7)]}, T, 30 * i, 1.0, -4)


@stage('3_2 103_2', 'CloudStairs', 'mint')
def clouds(s):
    """The clouds have come for tea, and sit very straight."""
    f = s.paint('#7FA35B')
    f.fields(('#78A85A', '#86B464', '#6A9A50'), 8)
    for q, c in ((7.2, '#B58A5E'), (7.0, '#E3D2A0')):
        f.poly([(-q, -12), (q, -12), (q, 60), (-q, 60)], c, edge=False)
    f.cells(-7, 7, -12, 60, .9, 3.4, ('#E3D2A0', '#D9C690', '#EBDCB0'), 0, .02)
    for z in (-2, 7, 16):
        f.disc(0, z, 2.2, '#5F8F7E')
        f.disc(0, z, 1.9, '#F4F1E2')
        f.text('茶', 0, z, 2.0, '#5F8F7E')
    for i, z in enumerate(np.arange(-6, 30, 6.2)):
        for k in (-1, 1):
            a = z + (1.5 if k > 0 else 0)
            s.put('TeaTable', k * 8.6, a, 0, 1.0)
            s.put('CloudGuest', k * 8.8, a + 2.5, -k * 20, .85)
            if i % 2:
                s.put('CloudGuest', k * 11.4, a, -k * 80, .95)
    s.sides('TeaHedge', 14, -8, 40, 5, 90, 1.4, .2)


@stage('3_3 103_3', 'CloudStairs', 'gold')
def walking(s):
    """A terrace got up in the night, and is still on its way."""
    f = s.paint('#A8905A')
    f.fields(('#86A862', '#BFD9E2', '#D9C25A', '#98BC6A'), 8)
    f.cells(-7, 7, -12, 60, 2.4, 1.0, ('#A8885A', '#B5966A', '#9C7C50'), .14, .04)
    for i in range(14):                    # bare feet, as long as a man
        x, z = (-1.5, 1.5)[i % 2], -9 + 2.6 * i
        f.poly([(x + .62 * np.sin(t) * (1 + .2 * np.cos(t)), z + 1.0 * np.cos(t)) for t in np.linspace(0, 6.1, 14)], '#7A5A38', dark=.1)
        for q in range(5):
            f.disc(x - .5 + .25 * q, z + 1.25 + (.12, .2, .2, .14, .04)[q], .14, '#7A5A38', 9)
    for x, z, t, d in ((-9.6, 3.5, 50, 0), (10, 10.5, -50, 1.2), (-10.5, 19, 60, .6), (9.8, -5, -40, 1.8)):
        s.move('Terrace', x, z, {'angles.z': [(0, -3), (1.2, 3), (2.4, -3)], 'position.y': [(0, 0), (.6, .35), (1.2, 0), (1.8, .35), (2.4, 0)]}, 2.4, t, .78)
    s.sides('TinHouse Bamboo', 17, -4, 40, 10, 60, 1.2)


@stage('3_4', 'ThreshingFloor', 'day')
def runaway(s):
    """All poles are empty but one. Straw prints lead on."""
    f = s.paint('#C9A348')
    f.fields(('#D9B04A', '#C99A3A', '#E3C05A'), 6.5)
    f.cells(-6.4, 6.4, -12, 60, 3.5, 1.6, ('#B98F4A', '#C49A54', '#AE8440'), .2, .03)
    for i in range(24):
        x, z = .7 * (-1) ** i + 1.4 * np.sin(i * .5), -10 + 1.7 * i
        for q in range(4):
            f.line([(x - .25 + .16 * q, z), (x - .3 + .2 * q, z + .75)], '#F7DE8C', .12)
    s.sides('EmptyPole', 8.0, -7, 32, 5.2, 20, 1.0, .5)
    s.sides('Barley', 9.2, -9, 34, 2.4, 40, 1.15, 1.0)
    s.sides('Barley Haystack', 12, -9, 38, 5, 0, 1.1, 1.0)
    s.put('Scarecrow', 8.8, 3.2, -30, 1.1)


@stage('3_5', 'UnfinishedPagoda', 'early', 17, 7.4, 40)
def swaying(s):
    """Boards on ropes, and nothing below but weather."""
    f = s.paint('#5A7F94')
    r = s.rnd
    for i in range(52):
        z, t = -12 + 1.0 * i, r.uniform(-.12, .12)
        f.poly([(-7.2, z + .06 - t), (7.2, z + .06 + t), (7.2, z + .86 + t), (-7.2, z + .86 - t)], ('#A87C50', '#B88C60', '#9A7046', '#C49A6C')[i % 4])
        for x in (-6.2, 6.2):
            f.line([(x, z + .05), (x, z + .95)], '#E9DDB8', .2)
    for x, z in ((2.4, 3), (-3.4, 8), (4.6, -3.5), (-1.5, 14)):       # one has gone
        f.poly([(x, z), (x + 2.2, z), (x + 2.2, z + .9), (x, z + .9)], '#3F6A80', edge=False)
    for k in (-1, 1):
        s.move('RopeSide', k * 7.1, -9, {'position.y': [(0, -.12), (1.6, .12), (3.2, -.12)], 'angles.z': [(0, -5), (1.6, 5), (3.2, -5)]}, 3.2)
    for x, z, q in ((-12, 4, 2.4), (12.5, 9, 2.8), (-13, 15, 2.2)):
        s.move('Crane', x, z, {'position.y': [(0, 0), (2.5, 1), (5, 0)]}, 5, 40, q, -1)


@stage('3_6', 'CloudStairs', 'blue')
def trial(s):
    """The rain sits in a jar, in the dock."""
    f = s.paint('#8A8490')
    f.cells(-26, 26, -12, 60, 2.0, 2.0, ('#B5ADB0', '#7A7280'), 0, .03)
    f.poly([(-3.0, -12), (3.0, -12), (3.0, 26), (-3.0, 26)], '#4E7A68', edge=False)     # the judge wears red
    for k in (-1, 1):
        f.line([(k * 2.7, -12), (k * 2.7, 26)], '#E0A93A', .16)
    s.put('JudgeBench', 0, 19.5, 0, 1.35)
    s.put('RainJar', 10.6, 2.2, -50, 1.1)
    s.put('RainJar', -10.6, 8, 50, 1.1)
    s.put('Scales', -11.4, 1, 40, .8)
    s.sides('Forms Stool Stool', 10.2, -8, 18, 4.3, 80, .8)
    s.sides('Gavel', 11, 6, 30, 9, 40, .9)
    for k in (-1, 1):
        for z in (-5, 1, 8):
            s.move('Drops', k * 9.5, z, {'position.y': [(0, 0), (3, 7)]}, 3, 0, .9, -4)


# ------------------------------------------------------------------ 4 The Torn Ticket
@stage('4_1 104_1', 'PawnCellar', 'gold')
def round_house(s):
    """Three galleries, all the way round. No corner to hide in."""
    f = s.paint('#B08A5E')
    for q, c in zip(np.arange(15, 1, -1.5), ('#C9A878', '#B8966A') * 6):        # rings round the yard's middle
        f.disc(0, 6, q, c, 60)
        f.circle(0, 6, q, '#8C6A48', .1)
        for a in np.arange(0, 6.28, 1.6 / q):
            f.line([(np.sin(a) * q, 6 + np.cos(a) * q), (np.sin(a) * (q - 1.5), 6 + np.cos(a) * (q - 1.5))], '#9C7A54', .06)
    f.disc(0, 6, 1.4, '#9C3B2E', 30)
    for a in range(-110, 111, 20):         # from one side of the door round to the other
        t = np.radians(a)
        s.put('Pillar', np.sin(t) * 14.6, 6 + np.cos(t) * 14.6, -a, .92)
    for i, a in enumerate((-75, -45, 45, 75, -105, 105)):
        t = np.radians(a)
        s.put(('TeaTable', 'Barrel', 'Crates', 'Sacks')[i % 4], np.sin(t) * 9.4, 6 + np.cos(t) * 9.4, -a, .9)
    s.lamp(0, 6, 9, reach=16)


@stage('4_2 104_2', 'CloudStairs', 'gold')
def mill(s):
    """The wheel turns, and rests, and turns. Something is under the stone."""
    f = s.paint('#A89A6A')
    f.fields(('#A3A04A', '#C9B25A', '#8FA35B'), 9)
    f.cells(-6.6, 7, -12, 60, 1.6, 1.3, ('#B9B4A0', '#A8A390', '#C6C0AC'), .2, .07)
    f.poly([(7.4, -12), (12.5, -12), (12.5, 60), (7.4, 60)], '#4F8FA8', edge=False)
    for i in range(44):
        x, z = s.rnd.uniform(7.8, 11), -11 + 1.3 * i
        f.line([(x, z), (x + s.rnd.uniform(.4, 1.2), z + .3)], '#A9D4E0', .14)
    f.blots(50, ('#F4EEDC',), (.1, .5), (-6, 6), (-10, 30))
    for z, d in ((3.5, 0), (16.5, 2)):
        s.move('Millwheel', 10.8, z, {'angles.z': [(0, 30 * d), (6, 30 * d + 180), (8, 30 * d + 180), (14, 30 * d + 360), (16, 30 * d + 360)]}, 16, -38, .86, 2.2)
    s.put('MillHouse', 16.6, 3.5, -90, 1.0)
    s.put('MillHouse', 16.6, 17, -90, 1.0)
    s.put('Millstone', -9.6, 6.5, 150, 1.15)
    s.put('Millstone', -9.8, -4, 200, .95)
    s.sides('Sacks Barrel Sacks', 7.4, -8, 30, 3.4, 40, .95, .5, sides=(-1,))


@stage('4_3 104_3', 'ThreshingFloor', 'dusk')
def alibis(s):
    """Every sheaf says it was somewhere else."""
    f = s.paint('#B07A3A')
    f.fields(('#C9903A', '#B87F34', '#D9A448'), 6.5)
    f.cells(-6.5, 6.5, -12, 60, .8, 5.5, ('#C08E4A', '#B08040', '#CC9A56'), 0, .03)
    for i, z in enumerate(np.arange(-8, 30, 3.2)):      # chalk outlines of those who weren't there
        x, q = 2.4 * (-1) ** i, [(0, 1.2), (.35, .95), (.3, .6), (1.0, .9), (1.05, .6), (.4, .1), (.5, -1.2), (.15, -1.2), (0, -.3)]
        e = [(x + a * .95, z + b * .95) for a, b in q] + [(x - a * .95, z + b * .95) for a, b in q[::-1]]
        f.line(e + e[:1], '#FFF6E0', .12)
    s.sides('Haystack', 10.6, -8, 34, 5.2, 0, .92, .4)
    s.sides('Scarecrow Barley Barley', 8.3, -7, 32, 3.2, 30, 1.0, .4)


@stage('4_4', 'CloudStairs', 'pink')
def tickets(s):
    """Torn tickets on every line. They have no pegs left."""
    f = s.paint('#A0788A')
    f.fields(('#A88494', '#8F9A76', '#B5908C'), 8)
    f.cells(-7, 7, -12, 60, 1.5, 1.2, ('#BFA0A8', '#B0909A', '#CCB0B4'), .2, .07)
    r = s.rnd
    for i in range(46):
        x, z, t, q = r.uniform(-6, 6), r.uniform(-10, 32), r.uniform(0, 6), r.uniform(.6, 1.1)
        R = lambda a, b: (x + q * (a * np.cos(t) - b * np.sin(t)), z + q * (a * np.sin(t) + b * np.cos(t)))
        f.poly([R(-.5, -.8), R(.1, -.8), R(.35, -.3), R(.1, .2), R(.4, .8), R(-.5, .8)], ('#F4E8D0', '#E9C25A', '#FFF8E8')[i % 3])
        f.line([R(-.35, .3), R(.05, .3)], '#6A5A5A', .08)
        f.circle(*R(-.1, -.4), .17 * q, '#B23A2E', .1)
    s.sides('TicketLine', 9.2, -8, 34, 3.6, 62, .95, .3)
    s.sides('TicketLine Ladder', 13, -6, 36, 5, 70, 1.1, .3)


@stage('4_5', 'PlumbCity', 'day')
def sleeve(s):
    """Cloth on all sides, and a button as big as a table."""
    f = s.paint('#8D99A6')
    for i in range(30):
        z = -12 + 2.5 * i
        f.poly([(-26, z), (26, z), (26, z + 1.4), (-26, z + 1.4)], '#A3AEBA', edge=False)
        f.poly([(-26, z + 1.4), (26, z + 1.4), (26, z + 2.5), (-26, z + 2.5)], '#8D99A8', edge=False)
        f.line([(-26, z + 1.4), (26, z + 1.4)], '#C9D2DA', .1)
    for x in (-4.6, 4.6):                  # seams
        for z in np.arange(-11, 40, 1.1):
            f.line([(x, z), (x, z + .6)], '#E8ECEF', .16)
    for z in (1, 12, 23):                  # buttons, sewn on well
        f.disc(0, z, 2.3, '#7A5A24')
        f.disc(0, z + .1, 2.15, '#E0A93A')
        f.circle(0, z + .1, 1.6, '#B8842A', .14)
        for a, b in ((-.5, -.5), (.5, -.5), (-.5, .5), (.5, .5)):
            f.disc(a, z + b, .26, '#5A4420', 12)
        f.line([(-.5, z - .5), (.5, z + .5)], '#F7F7F4', .14)
        f.line([(.5, z - .5), (-.5, z + .5)], '#F7F7F4', .14)
    r = s.rnd
    for i in range(14):                    # what falls out of it
        x, z, t = r.uniform(-4, 4), -8 + 2.7 * i, r.uniform(0, 3)
        f.poly([(x + np.sin(t + a) * 1.0, z + np.cos(t + a) * 1.0) for a in (.6, 2.5, 3.75, 5.6)], ('#F7F7F4', '#F4E8D0')[i % 2])
    for i, z in enumerate(np.arange(-10, 36, 4.2)):
        s.put('SleeveRib', 0, z, 0, 1.35 + .03 * (i % 2))
    s.put('Cuff', 0, 36, 0, 1.35)
    for z in np.arange(-10, 36, 5):        # it is thin cloth
        s.lamp(0, z, 6, (1.3, 1.3, 1.25), 11)
    s.sides('Forms Stamp Forms', 8.6, -6, 28, 5.5, 60, .72, .3)


@stage('4_6', 'ThreshingFloor', 'ember')
def overruled(s):
    """The hammer comes down before anybody has spoken."""
    f = s.paint('#5A2E2C')
    f.cells(-26, 26, -12, 60, 3.0, 1.5, ('#7A3E34', '#6A342E', '#8A483A'), 0, .02)
    for z in (-5, 3, 11, 19):           # stamps are square here, as the judge's ring is round
        f.line([(-2, z - 2), (2, z - 2), (2, z + 2), (-2, z + 2), (-2, z - 2)], '#F4E8D0', .2)
        f.text('駁', 0, z + 2.4, 2.4, '#F4E8D0')
    for k, z, d in ((-1, 5, 0), (1, 10.5, 1.2), (1, -4, .6), (-1, 17, 1.8)):
        s.move('Gavel', k * 12.2, z, {'angles.x': [(0, 0), (1.3, -22), (1.5, 0), (1.62, -4), (1.75, 0), (3.4, 0)]}, 3.4, -k * 60, .85)
    s.put('JudgeBench', 0, 25, 0, 1.5)
    s.sides('Forms Scales Cabinet', 10.2, -8, 26, 5.6, 60, .85, .3)


# ------------------------------------------------------------------ 5 Salt Remembers
@stage('5_1 105_1', 'SaltMirror', 'day', 0)
def inch(s):
    """The sky lies on the ground; mind the clouds."""
    s.sides('SaltHeap', 8.6, -7, 30, 6.5, 0, .9, .8)


@stage('5_2 105_2', 'SaltMirror', 'pink')
def tavern(s):
    """You stand on its deck. Lunch is below."""
    f = s.paint('#7FA8B0')
    f.poly([(-7.6, -12), (7.6, -12), (7.6, 28), (5, 36), (0, 41), (-5, 36), (-7.6, 28)], '#8C6A4A')
    f.boards(-7.3, 7.3, -12, 28, ('#C79A6C', '#BC8E60', '#D0A679', '#B58658'), .8, 8)
    for z in (-3, 8, 19):
        f.poly([(-1.6, z), (1.6, z), (1.6, z + 2.6), (-1.6, z + 2.6)], '#6A4A34')
        for q in range(4):
            f.line([(-1.5, z + .35 + .65 * q), (1.5, z + .35 + .65 * q)], '#C9A070', .16)
    for k in (-1, 1):
        for z in np.arange(-8, 28, 8.2):
            s.put('ShipRail', k * 7.9, z, -k * 90, 1.0)
    s.put('Mast', 11.2, 12.5, 8, .95)
    s.put('Mast', -11.2, 4, -8, .95)
    s.sides('Barrel RoundTable Crates Barrel', 7.0, -5.5, 26, 5.6, 30, .58, .1)
    s.put('Tavern', -15, 14, 40, 1.1, -1.5)
    s.put('Tavern', 17, 22, -50, 1.1, -1.5)


@stage('5_3 105_3', 'SaltMirror', 'gold')
def change(s):
    """A crab behind every till, and none of them gives change."""
    f = s.paint('#E3B890')
    f.cells(-26, 26, -12, 60, 4.5, 2.4, ('#E9C49C', '#DDB48A', '#F0CFAA'), .3, .0)
    r = s.rnd
    for i in range(30):                    # they walk sideways
        x, z = -7 + .5 * i, 2 + 2.6 * np.sin(i * .4)
        for q in (-.5, .5):
            f.disc(x, z + q, .1, '#B8865E', 7)
            f.disc(x + .2, z + q * 1.6, .08, '#B8865E', 7)
    for i in range(90):
        x, z = r.uniform(-7, 7), r.uniform(-10, 32)
        f.disc(x, z, .24, ('#E9B84A', '#C9822E')[i % 2], 10)
        f.poly([(x - .07, z - .07), (x + .07, z - .07), (x + .07, z + .07), (x - .07, z + .07)], '#5A4030', edge=False)
    for i, z in enumerate(np.arange(-6, 32, 5.4)):
        for k in (-1, 1):
            s.put('Crab', k * 10.4, z + (2.6 if k > 0 else 0), -k * 62, .92 + .07 * (i % 3))
    s.sides('Coins Parasol', 8.4, -8.5, 32, 5.4, 0, .8, .5)


@stage('5_4', 'SaltMirror', 'early')
def missing(s):
    """Forty-nine posts, and no village at any of them."""
    f = s.paint('#DCD8D4')
    f.cells(-26, 26, -12, 60, 3.0, 3.0, ('#EFEAE4', '#E4DED8'), 0, .015)
    for i in range(-4, 5):
        f.line([(3 * i, -12), (3 * i, 60)], '#C65D4E', .07)
    for z in np.arange(-12, 60, 3):
        f.line([(-26, z), (26, z)], '#C65D4E', .07)
    n = 0
    for j, z in enumerate(np.arange(-7.5, 36, 3)):
        for x in (-4.5, 4.5) if j % 2 else (-1.5, 1.5):
            n += 1
            f.text(str(n), x, z, 1.2, '#C9A79C')
            f.circle(x, z, 1.05, '#DDBFB4', .07)
    s.sides('VillagePost', 8.3, -9, 36, 3.0, 10, 1.0, .0)
    s.sides('VillagePost', 10.5, -9, 40, 3.0, 10, 1.0, .0)
    s.put('Tripod', 7.6, 2.4, -100, .9)
    s.put('Tripod', -7.6, 11.5, 100, .9)


@stage('5_5', 'SaltMirror', 'mint')
def palm(s):
    """It has been told to leave, and has grown instead."""
    f = s.paint('#E8D2A8')
    f.cells(-26, 26, -12, 60, 3.6, 3.0, ('#F0DCB4', '#E4CC9E', '#F5E4C2'), .3, .02)
    for x, z, t in ((9.2, 6.5, .3), (-9.6, 15, 2.6), (-11, -4.5, 3.3)):
        for i in range(12):                # its shadow is much larger than it is
            a = i * np.pi / 6 + t
            c = (x * .25, z - 1)
            f.poly([c, (c[0] + 3.4 * np.sin(a) + .7 * np.cos(a), c[1] + 3.4 * np.cos(a) - .7 * np.sin(a)), (c[0] + 6.2 * np.sin(a + .1), c[1] + 6.2 * np.cos(a + .1)), (c[0] + 3.4 * np.sin(a) - .7 * np.cos(a), c[1] + 3.4 * np.cos(a) + .7 * np.sin(a))], '#8FBE9A', edge=False)
        s.put('Palm', x, z, 40 * t, .82)
    s.sides('Parasol SaltHeap Parasol', 8.8, 0, 34, 6.6, 0, .8, .8)


@stage('5_6', 'SaltMirror', 'ember')
def crooked(s):
    """He measured it himself. It was the land that was wrong."""
    f = s.paint('#D9A08C')
    for i in range(-9, 10):                # the straight lines aren't
        f.line([(2.9 * i + 1.1 * np.sin(z * .35 + i), z) for z in np.linspace(-12, 60, 90)], '#F4DCCB', .14)
    for j in range(26):
        z = -12 + 2.8 * j
        f.line([(x, z + .9 * np.sin(x * .42 + j)) for x in np.linspace(-26, 26, 70)], '#F4DCCB', .14)
    for i in range(16):
        f.text(str((i * 7) % 10), 1.2 * np.sin(i * 1.3), -9 + 2.8 * i, 1.1, '#8C3A34')
    for k in (-1, 1):
        for i, z in enumerate((-6, 12, 30)):
            s.put('Ruler', k * 7.9, z, 90 + 4 * k, .95)
    s.sides('Tripod VillagePost Tripod SaltHeap', 9.4, -8, 34, 4.2, 80, .95, .6)


# ------------------------------------------------------------------ 6 The Late Bell
@stage('6_1 106_1', 'Bellwinter', 'day')
def endless(s):
    """Stairs lead up to where the next stairs begin."""
    f = s.paint('#BFD3E6')
    f.blots(80, ('#DCE8F4', '#C9D9EA', '#EEF4FA'), (1, 3), (-24, 24), (-10, 50))
    for i in range(34):
        z = -12 + 1.6 * i
        f.poly([(-5.2, z), (5.2, z), (5.2, z + 1.45), (-5.2, z + 1.45)], ('#8FA3C0', '#A3B6D0')[i % 2])
        f.poly([(-5.2, z + 1.2), (5.2, z + 1.2), (5.2, z + 1.45), (-5.2, z + 1.45)], '#EEF4FA', edge=False)
    for i, z in enumerate(np.arange(-6, 40, 5.6)):      # flights that lead to other flights
        for k in (-1, 1):
            s.put('Steps', k * 7.6, z + (2.8 if k > 0 else 0), -k * 90, .62)
    for z in (-5, 5, 15, 25):
        f.text('又', 0, z, 2.6, '#F4F9FF')
    s.sides('StoneLamp', 6.6, -8.8, 36, 5.6, 40, .8, .1)
    s.put('Gate', 0, 34, 0, 1.2)
    for z in (-4, 4, 12, 20):
        s.lamp(-8, z, 1.6, (1.5, .75, .28), 4)
        s.lamp(8, z + 2, 1.6, (1.5, .75, .28), 4)


@stage('6_2 106_2', 'Bellwinter', 'pink')
def goats(s):
    """On every ledge one of them looks down, and chews."""
    f = s.paint('#B8B0C8')
    for i in range(12):                    # landings
        z = -12 + 6 * i
        f.cells(-26, 26, z, z + 4.2, 2.6, 2.1, ('#A8A0BC', '#B8B0CA', '#9C94B2'), .1, .04)
        for q in range(4):
            f.poly([(-26, z + 4.2 + .45 * q), (26, z + 4.2 + .45 * q), (26, z + 4.6 + .45 * q), (-26, z + 4.6 + .45 * q)], ('#E9E4F2', '#CFC8DE')[q % 2])
    r = s.rnd
    for i in range(60):
        x, z = r.uniform(-6, 6), r.uniform(-10, 32)
        for q in (-.11, .11):
            f.poly([(x + q - .08, z - .2), (x + q + .08, z - .2), (x + q + .05, z + .2), (x + q - .05, z + .2)], '#7A7092', edge=False)
    for i, z in enumerate(np.arange(-7, 34, 4.6)):
        for k in (-1, 1):
            a = z + (2.3 if k > 0 else 0)
            s.put('Cliff', k * 8.1, a, 40 * i, .46)
            s.put('Goat', k * 8.0, a, -k * (60 + 20 * (i % 2)), .8, 1.8)
            s.put('Cliff', k * 12, a + 1, 70 * i, .9)
    s.sides('SnowHeap', 7.0, -9, 30, 6.4, 0, .5, .6)


@stage('6_3 106_3', 'Bellwinter', 'moon')
def rings(s):
    """One can see the sound in the snow, ring after ring."""
    f = s.paint('#DCE8F4')
    for x, z in ((9.3, 6), (-9.3, 16), (-9.6, -5)):
        for i in range(13, 0, -1):
            f.disc(x, z, 2.2 + 1.25 * i, ('#AFC6E2', '#E6EFF8')[i % 2], 60)
        s.put('BigBell', x, z, 0, .78)
    s.sides('Pine SnowHeap', 12.5, -8, 40, 6, 0, 1.0, 1.0)
    s.sides('StoneLamp', 6.9, -6, 30, 9, 30, .9, .2)


@stage('6_4', 'Bellwinter', 'lamps')
def minute(s):
    """The whole square is a clock, and the clock is late."""
    f = s.paint('#8FA3C0')
    f.cells(-26, 26, -12, 60, 2.2, 2.2, ('#8094B4', '#8FA3C2', '#7488A8'), 0, .04)
    for z, late in ((1, .1), (19, .1)):
        f.disc(0, z, 6.4, '#B08A45', 60)
        f.disc(0, z, 6.0, '#F2E3B8', 60)
        for i in range(60):
            a = i * np.pi / 30
            q = 5.1 if i % 5 == 0 else 5.5
            f.line([(np.sin(a) * q, z + np.cos(a) * q), (np.sin(a) * 5.85, z + np.cos(a) * 5.85)], '#3A3F4A', .24 if i % 5 == 0 else .08)
        for i, t in enumerate('一二三四五六七八九十'):
            a = (i + 1) * np.pi / 6
            f.text(t, np.sin(a) * 4.3, z + np.cos(a) * 4.3, .9, '#3A3F4A')
        f.poly([(-.16, z), (np.sin(late) * 5 - .05, z + 5), (.16, z)], '#B23A2E')
        f.poly([(-.26, z), (0, z + 3.2), (.26, z)], '#1F2430')
    for k, z, d in ((-1, 4, 0), (1, 8.5, 1), (-1, 15, .5), (1, -4.5, .2)):
        s.put('Belfry', k * 9.4, z, -k * 50, .9)
        s.move('Pendulum', k * 7.4, z + .6, {'angles.z': [(0, -20), (.5, 0), (1, 20), (1.5, 0), (2, -20)]}, 2, -k * 20, .62, 4.4)
    s.put('ClockTower', 0, 33, 0, 1.3)
    s.sides('StoneLamp SnowHeap', 7.6, -9, 30, 7, 20, .8)


@stage('6_5', 'Bellwinter', 'early')
def ropes(s):
    """They left the bells and took the ropes."""
    f = s.paint('#A8B8CC')
    f.boards(-7, 7, -12, 60, ('#9A8878', '#A89686', '#8C7A6C', '#B4A292'), .9, 7)
    for k in (-1, 1):
        f.poly([(k * 7, -12), (k * 26, -12), (k * 26, 60), (k * 7, 60)], '#DCE8F4', edge=False)
    f.line([(3.6 * np.sin(z * .32) + 1.2 * np.sin(z * .9), z) for z in np.linspace(-12, 40, 200)], '#E9D8A8', .42)
    f.line([(3.6 * np.sin(z * .32) + 1.2 * np.sin(z * .9), z) for z in np.linspace(-12, 40, 200)], '#B59A68', .1)
    s.sides('RopeCoil BigBell RopeCoil Belfry', 10.8, -7, 34, 4.4, 40, .62, .3)
    s.sides('SnowHeap Crates', 14, -8, 36, 6, 0, 1.0, .8)


@stage('6_6', 'Bellwinter', 'night')
def answer(s):
    """Two bells face each other. Only one of them is here."""
    f = s.paint('#8FA3C0')
    f.poly([(0, -12), (26, -12), (26, 60), (0, 60)], '#F2E3B8', edge=False)
    for i in range(22):
        q = 1.6 + 1.5 * i
        for x, c in ((-11, ('#7488A8', '#A3B6D0')), (11, ('#E0C88A', '#FBF2D2'))):
            f.line([(x + np.sin(t) * q, 7 + np.cos(t) * q) for t in (np.linspace(0, np.pi, 50) if x < 0 else np.linspace(np.pi, 2 * np.pi, 50)) if abs(np.sin(t) * q) < 10.9], c[i % 2], .55)
    f.line([(0, -12), (0, 60)], '#B23A2E', .12)
    for k in (-1, 1):
        s.move('BigBell', k * 11, 7, {'angles.z': [(0, 4 * k), (1.5, -4 * k), (3, 4 * k)]}, 3, 0, .9)
        s.lamp(k * 11, 7, 7, (1.2, .8, .4), 9)
    s.sides('StoneLamp SnowHeap', 7.9, -8, 34, 5.5, 20, .9, .4)
    s.sides('Belfry', 13, 14, 40, 8, 60, 1.0)
    s.sides('Belfry', 13, -6, 0, 8, 60, 1.0)


# ------------------------------------------------------------------ 7 Straight Street
def slabs(s, cols=('#B9C1C9', '#AFB8C1'), size=2.0):
    f = s.paint('#AAB3BC')
    f.cells(-26, 26, -12, 60, size, size, cols, 0, .02)
    return f


@stage('7_1 107_1', 'PlumbCity', 'day')
def numbers(s):
    """Your number is 49. They are serving number 3."""
    f = slabs(s)
    for i in range(13):                    # places to wait on, each with its number
        z = -9 + 2.9 * i
        f.poly([(-1.25, z - 1.1), (1.25, z - 1.1), (1.25, z + 1.1), (-1.25, z + 1.1)], '#F4F6F8')
        f.text(str(3 + i), 0, z, 1.5, '#C0392B')
    for x in (-3.6, 3.6):
        f.line([(x, -12), (x, 50)], '#C0392B', .16)
    s.sides('TicketMachine NumberBoard', 8.8, -6, 30, 5.2, 50, .86, .2)
    s.sides('Queue', 6.3, 2, 30, 12, 0, .62, .2)
    s.sides('Office', 13.5, -8, 40, 8.4, 90, 1.0, .0)


@stage('7_2 107_2', 'PlumbCity', 'mint')
def dishes(s):
    """He has washed every plate in the city. Nobody asked his name."""
    f = slabs(s, ('#E4F0F2', '#8FC0CC'), 1.3)
    r = s.rnd
    for i in range(34):
        f.disc(r.uniform(-6, 6), r.uniform(-10, 32), r.uniform(.3, .9), ('#FFFFFF', '#EAF6F8')[i % 2], 16)
    s.sides('Dishes Sink Dishes Dishes', 9.0, -8, 32, 3.4, 88, 1.0, .4)
    s.sides('Dishes', 12.2, -8, 34, 3.0, 0, 1.25, .6)


@stage('7_3', 'PlumbCity', 'gold')
def cubes(s):
    """Whatever grows has four corners."""
    f = s.paint('#9CB05A')
    f.cells(-26, 26, -12, 60, 3.2, 3.2, ('#8FAA54', '#A3BC66'), 0, .02)
    f.cells(-4.8, 4.8, -12, 60, 1.6, 1.6, ('#D9DCD4', '#CBD0C8'), 0, .05)
    r = s.rnd
    for i in range(60):                    # leaves, square ones
        x, z, t = r.uniform(-6, 6), r.uniform(-10, 32), r.uniform(0, 1.6)
        f.poly([(x + .26 * np.sin(t + a), z + .26 * np.cos(t + a)) for a in (0, 1.57, 3.14, 4.71)], ('#D9B84A', '#C9A23B')[i % 2])
    s.sides('CubeTree CubeTree CubeStool', 8.7, -8, 34, 3.6, 0, .7, .0)
    s.sides('CubeTree', 12.6, -8, 36, 4.2, 0, 1.25, .0)


@stage('7_4 107_3', 'PlumbCity', 'steam')
def lunch(s):
    """It is one minute to twelve. It has been for some time."""
    f = slabs(s, ('#E8D9BE', '#DCCAA8'), 1.8)
    for z in (2, 18):
        f.disc(0, z, 4.4, '#F7F4EC', 50)
        f.circle(0, z, 4.4, '#3A3F46', .3)
        for i in range(12):
            a = i * np.pi / 6
            f.line([(np.sin(a) * 3.6, z + np.cos(a) * 3.6), (np.sin(a) * 4.1, z + np.cos(a) * 4.1)], '#3A3F46', .2)
        f.line([(0, z), (-.4, z + 3.3)], '#C0392B', .2)
        f.line([(0, z), (0, z + 2.2)], '#3A3F46', .34)
    s.sides('Canteen', 8.2, -7, 34, 5.0, 90, .95, .0)
    s.sides('Canteen', 12.6, -5, 36, 5.0, 90, .95, .0)
    s.put('BigClock', 0, 30, 0, 1.5)


@stage('7_5', 'PlumbCity', 'night')
def watchman(s):
    """He walks from lamp to lamp, and calls the hours to nobody."""
    f = slabs(s, ('#8D99A6', '#828E9B'), 2.0)
    for i, z in enumerate(np.arange(-8, 36, 4.4)):
        k = (-1, 1)[i % 2]
        f.disc(k * 3.6, z, 2.6, '#E9CF9A', 30)
        f.disc(k * 3.6, z, 1.8, '#FFEBBE', 30)
        s.put('LampPost', k * 7.3, z, 90 + 90 * k, 1.05)
        s.lamp(k * 5.0, z, 2.6, (2.2, 1.3, .55), 6)
    for i in range(26):                    # his steps
        f.poly([(-.3 + .6 * (i % 2) + .17 * np.sin(t), -9 + 1.5 * i + .36 * np.cos(t)) for t in np.linspace(0, 5.6, 9)], '#5A6470', edge=False)
    s.sides('Gong WatchTower', 8.9, -3, 34, 6.2, 60, .88, .2)
    s.sides('Office', 14.5, -8, 40, 8.4, 90, 1.0, .0)


@stage('7_6', 'PlumbCity', 'pink')
def forms(s):
    """The street is a form. You are standing in box nineteen."""
    f = s.paint('#F4F2EC')
    for j in range(16):
        z = -12 + 3.2 * j
        for x, w in (((-26, 19), (-6.8, 6.6), (0, 6.8), (7, 19)), ((-26, 19), (-6.8, 4.0), (-2.6, 9.4), (7, 19)))[j % 2]:
            f.poly([(x, z + .1), (x + w, z + .1), (x + w, z + 3.0), (x, z + 3.0)], '#FFFFFF', edge=False)
            f.line([(x, z + .1), (x + w, z + .1), (x + w, z + 3.0), (x, z + 3.0), (x, z + .1)], '#5A6470', .09)
            f.line([(x + .3, z + 2.5), (x + .3 + w * .3, z + 2.5)], '#8D99A6', .2)
        if j % 2:
            f.poly([(4.6, z + .7), (6.0, z + .7), (6.0, z + 2.1), (4.6, z + 2.1)], '#E8ECEF')
            f.line([(4.8, z + 1.4), (5.2, z + .9), (6.2, z + 2.4)], '#C0392B', .22)
    for z in (1, 15):
        f.circle(-2.2, z, 2.1, '#2F5FA5', .28)
        f.circle(-2.2, z, 1.75, '#2F5FA5', .1)
        f.text('四十九', -2.2, z, 1.0, '#2F5FA5')
    s.sides('Stamp Forms Forms Cabinet', 10.2, -8, 34, 3.9, 70, .9, .3)


# ------------------------------------------------------------------ 8 Six Leaves
@stage('8_1 108_1', 'ThreshingFloor', 'early')
def kites(s):
    """Letters have learned to fly, and hold on to one string each."""
    f = s.paint('#8FB08A')
    f.fields(('#9CBC92', '#A9C6A0', '#86A880'), 6.5)
    f.cells(-6.2, 6.2, -12, 60, 2.0, 1.3, ('#D9DCC8', '#CCD0BA', '#E4E6D6'), .2, .07)
    r = s.rnd
    for i in range(16):                    # their shadows
        x, z, t, q = r.uniform(-5, 5), -9 + 2.7 * i, r.uniform(-.5, .5), r.uniform(.9, 1.5)
        R = lambda a, b: (x + q * (a * np.cos(t) - b * np.sin(t)), z + q * (a * np.sin(t) + b * np.cos(t)))
        f.poly([R(0, 1.2), R(.8, .2), R(0, -1.2), R(-.8, .2)], '#FFFDF4')
        for b in (.35, .1, -.15):
            f.line([R(-.4, b), R(.4, b)], '#6A6460', .07)
        f.circle(*R(.1, -.6), .16 * q, '#B23A2E', .1)
        f.line([R(0, -1.2), R(.3, -1.8), R(-.2, -2.4)], '#B23A2E', .07)
    for i, z in enumerate(np.arange(-4, 24, 5.6)):
        for k in (-1, 1):
            s.move('LetterKite', k * (8.2 + i % 2), z + (2.8 if k > 0 else 0), {'angles.z': [(0, -7), (1.4 + .1 * i, 8), (2.8 + .2 * i, -7)]}, 2.8 + .2 * i, 20 * k, .5)
    s.sides('LetterBox LetterBox Shrub', 8.8, -7, 34, 4.4, 50, .95, .3)


@stage('8_2 108_2', 'BlankLeaf', 'gold')
def count(s):
    """Four, three, two, one."""
    f = s.paint('#E9DCC0')
    z = -8.5
    for n, c, name in ((4, '#D8492C', 'Four'), (3, '#2B5FA5', 'Three'), (2, '#4F9A6B', 'Two'), (1, '#E9A23B', 'One'), (0, '#6E2F5A', 'Abacus')):
        f.poly([(-26, z), (26, z), (26, z + 7), (-26, z + 7)], c, edge=False)
        f.poly([(-26, z + .2), (26, z + .2), (26, z + 6.8), (-26, z + 6.8)], tuple(np.clip(np.array([int(c[i:i + 2], 16) / 255 for i in (1, 3, 5)]) * .45 + .5, 0, 1)), edge=False)
        for i in range(n):
            f.disc(-(n - 1) * 1.5 + 3 * i, z + 3.5, 1.15, c)
        for k in (-1, 1):
            s.put(name, k * 8.2, z + 3.4, -k * 22, .8 if n else .62)
        z += 7
    s.sides('Pinwheel', 11.5, -7, 34, 3.5, 20, 1.0, .4)


@stage('8_3 108_3', 'PlumbCity', 'steam')
def steam(s):
    """Pipes, boards, shirts. Who stands still is pressed."""
    f = slabs(s, ('#B5A094', '#A8928A'), 2.4)
    for x in (-5.6, 5.6):
        for z in np.arange(-12, 50, 3):
            f.poly([(x - .9, z), (x + .9, z), (x + .9, z + 2.2), (x - .9, z + 2.2)], '#5A4A46')
            for q in range(5):
                f.line([(x - .7 + .35 * q, z + .2), (x - .7 + .35 * q, z + 2.0)], '#E9B48A', .1)
    for z in (0, 11, 22):
        f.text('熱', 0, z, 3.0, '#D9603A')
    s.sides('Pipe IroningBoard Laundry', 8.4, -8, 34, 4.2, 88, .85, .2)
    s.sides('Chimney', 13, -8, 36, 5.5, 0, .9, .4)


@stage('8_4', 'PlumbCity', 'ember')
def iron(s):
    """Something very hot has stood here, and will again."""
    f = slabs(s, ('#C9B8AE', '#BCAAA0'), 2.2)
    sole = [(0, 5.0), (1.7, 3.2), (2.7, .6), (2.9, -3.4), (-2.9, -3.4), (-2.7, .6), (-1.7, 3.2)]
    for x, z, q in ((0, 1, 1.15), (-.4, 14, 1.25), (.5, 27, 1.3), (0, -10.5, 1.1)):
        for g, c in ((1.0, '#8C5A3E'), (.93, '#5A3426'), (.8, '#7A4630')):
            f.poly([(x + a * q * g, z + b * q * g) for a, b in sole], c, edge=False)
        for a, b in ((0, 3), (-.9, 1.4), (.9, 1.4), (-1.4, -.6), (1.4, -.6), (0, .2), (-1.4, -2.3), (1.4, -2.3), (0, -1.8)):
            f.disc(x + a * q, z + b * q, .24, '#E9A06A', 12)
    s.sides('Iron', 10.5, -4, 34, 7.6, 40, .85, .3)
    s.sides('Pipe Chimney', 13.5, -8, 36, 6, 88, .9, .2)
    for z in (-4, 4, 12, 20):
        s.lamp(-8, z, .8, (2.2, .8, .25), 5)
        s.lamp(8, z + 3, .8, (2.2, .8, .25), 5)


@stage('8_5', 'ThreshingFloor', 'pink')
def sisters(s):
    """One half of the yard is twenty years younger."""
    f = s.paint('#C9A0A8')
    f.poly([(0, -12), (26, -12), (26, 60), (0, 60)], '#8FB4C0', edge=False)
    f.cells(-9, -.1, -12, 60, 1.8, 1.8, ('#D9B0B4', '#CFA4AA'), 0, .04)
    f.cells(.1, 9, -12, 60, 1.8, 1.8, ('#9CC0CA', '#8FB4C0'), 0, .04)
    for k in (-1, 1):                      # the same game, big and small
        q, z = (1.55, 1.05)[k > 0], -9.5
        for i in range(10):
            for x in ((0,), (-.5, .5))[i % 3 == 2]:
                a = k * 2.9 + x * q
                f.poly([(a - q / 2, z), (a + q / 2, z), (a + q / 2, z + q), (a - q / 2, z + q)], '#FFF8EC')
                f.text(str(i + 1), a, z + q / 2, q * .6, ('#C65D4E', '#2F5D73')[k > 0])
            z += q * 1.06
        for i, z in enumerate((2.5, 15.5)):
            s.put('SwingFrame', k * 9.2, z, -k * 42, (1.0, .72)[k > 0])
            s.move('SwingSeat', k * 9.2, z, {'angles.x': [(0, -24), (.6, 0), (1.2, 24), (1.8, 0), (2.4, -24)]}, 2.4, -k * 42, (1.0, .72)[k > 0], (5, 3.6)[k > 0])
    s.sides('Pinwheel LetterBox Shrub', 7.2, -7, 34, 4.6, 30, .9, .3)
    s.sides('House', 15.5, -6, 40, 9, 84, 1.0, .0)


@stage('8_6', 'PlumbCity', 'moon')
def busy(s):
    """His office. Everything is level, except the bubble."""
    f = s.paint('#3F4A5A')
    f.cells(-26, 26, -12, 60, 2.6, 2.6, ('#A9B4C0', '#9CA8B4'), 0, .015)
    f.poly([(-4.6, -12), (4.6, -12), (4.6, 26), (-4.6, 26)], '#7A2430', edge=False)
    for k in (-1, 1):
        f.line([(k * 4.2, -12), (k * 4.2, 26)], '#D9B84A', .18)
    for z in (-6, 4, 14):
        f.text('平', 0, z, 3.2, '#D9B84A')
    s.put('Desk', 0, 23, 0, 1.35)
    s.sides('Cabinet Level Cabinet', 9.7, -8, 30, 4.8, 90, .85, .0)
    s.sides('Cabinet', 13, -8, 34, 2.9, 90, 1.0, .0)
    for z in (-4, 6, 16):
        s.lamp(0, z, 5, (1.2, 1.1, .9), 8)


# ------------------------------------------------------------------ 9 The Blank Leaf
WHITE = ('#F7F5EE', '#F1EFE8', '#FAF8F2', '#EEECE5')


def leaf(s):
    f = s.paint('#F7F5EE')
    f.cells(-26, 26, -12, 60, 4, 4, WHITE, 0, .01)
    return f


@stage('9_1 109_1', 'BlankLeaf', 'day', 0)
def evening(s):
    """It is still that evening."""
    s.put('Cat', -5.9, 3, 60, .8)


@stage('9_2 109_2', 'BlankLeaf', 'day')
def strokes(s):
    """A wood of trees, three strokes each."""
    f, r = leaf(s), s.rnd
    for i in range(30):                    # their shadows: three strokes, too
        x, z, q = r.uniform(-7, 7), -10 + 1.5 * i, r.uniform(.8, 1.5)
        for a in ([(0, 0), (1.2, 1.0), (2.6, 1.5)], [(.9, .8), (1.2, 1.9), (2.0, 2.5)], [(1.5, 1.1), (2.4, .6), (3.3, .8)]):
            for (a0, b0), (a1, b1), w in zip(a, a[1:], (.26, .12)):
                f.line([(x + a0 * q, z + b0 * q), (x + a1 * q, z + b1 * q)], '#6A6F7A', w)
    s.sides('InkTree', 8.0, -8, 36, 2.9, 0, .74, .8)
    s.sides('InkTree', 10.5, -8, 38, 2.6, 0, 1.0, 1.0)


@stage('9_3 109_3', 'BlankLeaf', 'day')
def names(s):
    """Where somebody was called by name, colour runs into the paper."""
    f = leaf(s)
    for i, (x, z, c) in enumerate(((-4.4, -3, '#F2A65A'), (4.6, 3.5, '#7FB4C0'), (-4.2, 10, '#9CBC72'), (4.4, 17, '#E58A7A'), (-4, 24, '#E9C25A'), (4.2, 30, '#A98AB8'))):
        for q, m in ((4.6, .25), (3.8, .5), (3.0, .8)):
            rgb = np.array([int(c[j:j + 2], 16) / 255 for j in (1, 3, 5)])
            f.poly([(x + np.sin(a) * q * (1 + .12 * np.sin(a * 5 + i) + .06 * np.sin(a * 11)), z + np.cos(a) * q * .9 * (1 + .1 * np.sin(a * 4 + q))) for a in np.linspace(0, 6.2, 50)], tuple(rgb * m + np.array([.97, .96, .93]) * (1 - m)), edge=False)
        k = np.sign(x)
        s.put('NamePlate', k * 7.7, z, -k * 30, 1.05)
        s.put('House', k * 11, z + 1.5, -k * 80, .95)
        s.put('InkHouse', -k * 10.6, z + .5, k * 80, .95)
    s.sides('InkTable', 7.2, 1, 34, 14, 30, .8)


@stage('9_4', 'BlankLeaf', 'lamps')
def laid(s):
    """Every table in every village is laid. The soup is still warm."""
    f = leaf(s)
    for z in np.arange(-10, 36, 4.4):
        for x in (-2.6, 2.6):
            f.disc(x, z, 1.7, '#F0D9A8', 30)
            f.circle(x, z, 1.7, '#B23A2E', .1)
            f.disc(x, z, .8, '#FFF8E4', 24)
    s.sides('InkTable RoundTable InkTable', 7.6, -8, 34, 3.9, 20, .85, .6)
    s.sides('InkTable', 11.2, -8, 36, 3.6, 30, .95, .8)
    for z in (-5, 3, 11, 19):
        for k in (-1, 1):
            s.lamp(k * 7, z, 2.4, (2.0, 1.2, .5), 6)


@stage('9_5', 'BlankLeaf', 'blue')
def inked(s):
    """She has been writing for twenty years, with both hands."""
    f, r = leaf(s), s.rnd
    for i, (x, z, t, q) in enumerate(((-1.8, -6, .2, 1.2), (2.2, 1.5, -.3, 1.35), (-2.4, 8.5, .1, 1.3), (2.0, 15.5, -.2, 1.4), (-1.8, 23, .2, 1.4))):
        m = 1 if i % 2 else -1
        R = lambda a, b: (x + q * (m * a * np.cos(t) - b * np.sin(t)), z + q * (m * a * np.sin(t) + b * np.cos(t)))
        f.poly([R(1.0 * np.sin(a), -.4 + 1.05 * np.cos(a)) for a in np.linspace(0, 6, 20)], '#1F2430', edge=False)
        for a, L in ((-.75, 1.9), (-.25, 2.4), (.25, 2.5), (.72, 2.1)):
            f.line([R(a, .2), R(a * 1.45, L)], '#1F2430', .44 * q)
            f.disc(*R(a * 1.45, L), .21 * q, '#1F2430', 12)
        f.line([R(.7, -.5), R(1.75, .5)], '#1F2430', .46 * q)
    for i in range(70):
        f.disc(r.uniform(-8, 8), r.uniform(-10, 34), r.uniform(.05, .3), '#1F2430', 9)
    for i, z in enumerate(np.arange(-6, 34, 3.6)):
        s.put('InkStone', (-9.4, 9.4)[i % 2], z, (205, -25)[i % 2], .85)
    s.sides('InkTree', 12, -8, 36, 4, 0, 1.0, 1.0)


@stage('9_6', 'BlankLeaf', 'pink')
def holding(s):
    """Two hands hold the land open. They must not get tired."""
    f = leaf(s)
    for k in (-1, 1):
        for i in range(4):
            f.poly([(k * (5.2 + 1.3 * i), -12), (k * (6.5 + 1.3 * i), -12), (k * (6.5 + 1.3 * i), 60), (k * (5.2 + 1.3 * i), 60)], ('#E4DDD0', '#F7F3EA')[i % 2], edge=False)
    for z in np.arange(-10, 40, 3):        # the fold wants to close
        for k in (-1, 1):
            f.poly([(k * 4.4, z), (k * 3.2, z + .7), (k * 4.4, z + 1.4)], '#D9A0A8', edge=False)
    for i, z in enumerate(np.arange(-5, 34, 6.4)):
        s.put('Hand', 9.6, z, 0, .85, -2.0)
        s.put('Hand', -9.6, z + 3.2, 180, .85, -2.0)
    for z in np.arange(-8, 44, 9.6):
        s.put('Crease', 12.5, z, 0, .95)
        s.put('Crease', -12.5, z - 1, 180, .95)


# ------------------------------------------------------------------ 10 Dinner
@stage('10_1 110_1', 'BlankLeaf', 'ember')
def glow(s):
    """The paper browns at the edges."""
    f, r = leaf(s), s.rnd
    for i in range(26):
        x, z, q = r.choice([-1, 1]) * r.uniform(3.5, 9), -11 + 1.8 * i, r.uniform(.9, 2.3)
        for g, c in ((1.25, '#D9A878'), (1.0, '#8C5236'), (.8, '#2E2024')):
            f.poly([(x + np.sin(a) * q * g * (1 + .2 * np.sin(a * 5 + i)), z + np.cos(a) * q * g * (1 + .16 * np.sin(a * 7))) for a in np.linspace(0, 6.2, 36)], c, edge=False)
        f.line([(x + np.sin(a) * q * .82 * (1 + .2 * np.sin(a * 5 + i)), z + np.cos(a) * q * .82 * (1 + .16 * np.sin(a * 7))) for a in np.linspace(0, 6.28, 40)], '#FF8A3A', .12)
    s.sides('Iron InkHouse', 10.6, -5, 36, 6.6, 50, .85, .3)
    s.sides('InkTable InkTree', 7.4, -8, 32, 5.6, 20, .6, .3)


@stage('10_2 110_2', 'ThreshingFloor', 'lamps')
def late(s):
    """At every door a lamp, a stool, and a bowl with a lid."""
    f = s.paint('#8C7A68')
    f.cells(-14, 14, -12, 60, 1.5, 1.2, ('#A8988A', '#9A8A7C', '#B5A698'), .16, .07)
    for i, z in enumerate(np.arange(-9, 36, 5)):       # light from the doors
        k = (-1, 1)[i % 2]
        f.poly([(k * 7.5, z - 1.0), (k * .5, z - 2.4), (k * .5, z + 1.4), (k * 7.5, z + 1.0)], '#F2D08A', edge=False)
        s.put('Doorstep', k * 8.4, z, -k * 82, .95)
        s.put('Shoes', k * 6.5, z + 2.4, -k * 80, .7)
        s.lamp(k * 6.5, z, 2.2, (2.2, 1.2, .45), 5.5)
    s.sides('House HouseSlate', 12.6, -8, 40, 6.4, 86, 1.0, .1)


@stage('10_3 110_3', 'ThreshingFloor', 'gold')
def hands(s):
    """Five people have taken hold of the map."""
    f = s.paint('#B58A5A')
    f.boards(-26, 26, -12, 60, ('#B58A5A', '#A87E50', '#C09664'), 1.2, 9)
    f.poly([(-6.8, -12), (6.8, -12), (6.8, 44), (-6.8, 44)], '#F0E2BC')
    for i in range(11):
        z = -12 + 5 * i
        f.poly([(-6.8, z), (6.8, z), (6.8, z + 2.5), (-6.8, z + 2.5)], '#E6D4A4', edge=False)
        f.line([(-6.8, z), (6.8, z)], '#B89C68', .1)
    for x, c, w in ((-2.5, '#6FA0B0', .5), (3.2, '#B23A2E', .14), (.5, '#8FA35B', .3)):
        f.line([(x + 1.7 * np.sin(z * .25 + x), z) for z in np.linspace(-12, 44, 90)], c, w)
    for n, (x, z) in zip('山谷風雪鹽', ((-4, -4), (3.5, 2), (-3.5, 9), (4, 15), (-3, 22))):
        f.text(n, x, z, 1.8, '#6A5A40')
    for i, z in enumerate(np.arange(-6, 34, 5.2)):
        for k in (-1, 1):
            s.put('SleeveHand', k * 8.4, z + (2.6 if k > 0 else 0), -k * 90 + 180, .95)
    s.sides('SupperTable', 14, -6, 36, 7, 90, 1.2)


@stage('10_4', 'BlankLeaf', 'steam')
def doorwide(s):
    """One crease is open, as wide as a door. Light falls out of it."""
    f = s.paint('#9C8C96')
    f.cells(-26, 26, -12, 60, 5, 3.4, ('#A898A2', '#9A8A94', '#B4A4AE'), 0, .02)
    f.poly([(-6.2, -12), (6.2, -12), (1.9, 32), (-1.9, 32)], '#FFE9B8', edge=False)
    f.poly([(-4.0, -12), (4.0, -12), (1.3, 32), (-1.3, 32)], '#FFF6DC', edge=False)
    s.put('Door', 0, 32, 0, 1.6)
    for z in np.arange(-9, 34, 9.4):
        s.put('Crease', 9.0, z, 0, .98)
        s.put('Crease', -9.0, z - .5, 180, .98)
    s.sides('Shoes StoneLamp', 7.2, -6, 30, 5.4, 86, .8, .2)
    s.lamp(0, 26, 4, (2.4, 1.5, .6), 12)


@stage('10_5', 'ThreshingFloor', 'night')
def forty_nine(s):
    """All of them are full, at last."""
    f = s.paint('#8C5A4A')
    f.cells(-26, 26, -12, 60, 1.5, 1.5, ('#B5705A', '#C48468'), 0, .03)
    for z in np.arange(-9, 36, 6):
        f.circle(0, z, 2.5, '#F2CF8A', .16)
        f.text('囍', 0, z, 2.3, '#F2CF8A')
    s.sides('RoundTable', 7.9, -8, 28, 4.6, 0, .86, .3)
    s.sides('RoundTable', 12.4, -4, 30, 4.8, 0, .95, .3)
    for z in np.arange(-7, 30, 9):
        for k in (-1, 1):
            s.put('Garland', k * 10.2, z, 90, 1.1)
            s.lamp(k * 8, z, 3, (2.2, 1.2, .45), 6)


@stage('10_6', 'ThreshingFloor', 'dusk')
def half(s):
    """Everything at half price: half of everything."""
    f = s.paint('#B59A70')
    f.cells(-26, 0, -12, 60, 1.6, 1.3, ('#C9AA7C', '#BC9C6E', '#D6B88C'), .14, .06)
    f.poly([(0, -12), (26, -12), (26, 60), (0, 60)], '#E9D8B8', edge=False)
    for z in np.arange(-11.6, 44, 1.2):    # cut here
        f.line([(0, z), (0, z + .7)], '#B23A2E', .2)
    for z in (-4, 7, 18, 29):
        f.text('五折', 3.6, z, 2.0, '#B23A2E')
    s.put('Sign', 0, 29, 0, 1.5)
    s.sides('HalfHouse', 11.2, -7, 36, 6.6, 30, .9, .1)
    s.sides('HalfTable', 8.3, -6, 30, 4.6, 0, .95, .3)
