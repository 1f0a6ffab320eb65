"""Puts up the sets of chapters.py: ../stages/sets.json and ../stages/grounds. Metres; x to the right, z ahead, the heroes come in at z = -3.5.
python3 sets.py [NAME ...]                the grounds of these sets, or of all, and the table
python3 sets.py table                     the table alone, when only things were moved that throw no shadow worth a new ground
python3 sets.py cards [NAME ...]          their pictures in the lists of stages, once the grounds are there
python3 sets.py look OUT.jpg [NAME ...]   shows them as the fight's camera sees them, and writes nothing else"""
import json
import multiprocessing
import os
import sys
import numpy as np
from PIL import Image
import bake
import look
import scenes
from paper import euler, shade, linear
from places import sign
from sheet import image
from show import meshes, full
from stages import Floor, OUT, A

PROPS, GROUNDS = os.path.join(os.path.dirname(OUT), 'props'), os.path.join(OUT, 'grounds')
CARDS = os.path.join(OUT, *['..'] * 2, 'ui', 'pictures')
SETS = {}
FINE = 32             # points a metre while the ground is painted
BAKED = .9            # how much of the fighters' light falls on what stands still
HOURS = dict(day=((1, 1, 1), (1, 1, 1)), dusk=((.74, .44, .5), (1.08, .74, .54)), gold=((1.05, .74, .42), (1.12, .94, .66)), lamps=((.26, .34, .8), (1.0, .8, .66)),
             night=((.11, .17, .46), (1.0, .78, .52)), blue=((.34, .5, 1.0), (.8, .92, 1.1)), moon=((.1, .16, .42), (.36, .48, .86)), pink=((.8, .46, .6), (1.05, .76, .68)),
             steam=((1.3, .74, .5), (1.2, .88, .66)), ember=((1.0, .42, .3), (1.05, .7, .5)), early=((.5, .72, 1.1), (.92, .98, 1.05)), mint=((.6, .95, .8), (.94, 1.04, .98)), back=((.2, .26, .7), (.64, .7, 1.04)))
FAR = {}
KEEPS = dict(ThreshingFloor=50.5, BlankLeaf=29)      # else 45: there it cuts no house in two


def stage(layouts, far='ThreshingFloor', hour='day', keeps=None, wide=26, deep=60):
    """The set of these stages ("1_4" for 1-4). far: whose hills are seen from `keeps` metres beside the way on; hour: of HOURS."""
    def enter(f):
        SETS[f.__name__] = lambda: Set(f, layouts, far, hour, KEEPS.get(far, 45) if keeps is None else keeps, wide, deep)
        return f
    return enter


class Ground(Floor):
    """Painted from above, with z ahead."""
    def q(self, x, z):
        return super().q(x, -z)

    def cells(self, x0, x1, z0, z1, w, d, cols, jitter=.12, gap=.04, run=False):
        """Slabs, tiles or boards between these lines; run: each row begins somewhere else."""
        r = self.rnd
        n, m = max(1, round((x1 - x0) / w)), max(1, round((z1 - z0) / d))
        u, v = (x1 - x0) / n, (z1 - z0) / m
        P = A([[(x0 + u * i + (r.uniform(-1, 1) * jitter * u if 0 < i < n else 0), z0 + v * j + (r.uniform(-1, 1) * jitter * v if 0 < j < m else 0)) for i in range(n + 1)] for j in range(m + 1)])
        for j in range(m):
            s = r.uniform(0, u) if run else 0
            for i in range(n + bool(run)):
                if run:
                    a, b = max(x0, x0 + u * i - s), min(x1, x0 + u * (i + 1) - s)
                    if b - a < .05:
                        continue
                    e = [(a, z0 + v * j), (b, z0 + v * j), (b, z0 + v * (j + 1)), (a, z0 + v * (j + 1))]
                else:
                    e = [P[j, i], P[j, i + 1], P[j + 1, i + 1], P[j + 1, i]]
                c = np.mean(e, 0)
                k = cols[(i + j) % len(cols)] if jitter == 0 else cols[r.integers(len(cols))]
                self.poly([tuple(c + (A(a) - c) * (1 - gap)) for a in e], shade(k, r.uniform(-.05, .05)), wear=.16, dark=.22)

    def boards(self, x0, x1, z0, z1, cols, w=.46, long=5.5):
        self.cells(x0, x1, z0, z1, long, w, cols, 0.001, .0, True)

    def blots(self, n, cols, size=(.5, 1.5), x=(-9, 9), z=(-10, 30), edge=False):
        r = self.rnd
        for i in range(n):
            a, b, q = r.uniform(*x), r.uniform(*z), r.uniform(*size)
            self.poly([(a + np.sin(t) * q * r.uniform(.75, 1.2), b + np.cos(t) * q * r.uniform(.7, 1.1)) for t in np.linspace(0, 5.7, 9)], shade(cols[i % len(cols)], r.uniform(-.04, .04)), edge=edge)

    def fields(self, cols, gap=9.5):
        """Strips beside the way, as far as one sees."""
        r = self.rnd
        for k in (-1, 1):
            z = -16.0
            while z < 62:
                d, x = r.uniform(5, 9), gap
                while x < 28:
                    w = r.uniform(4, 8)
                    self.poly([(k * x, z), (k * (x + w), z), (k * (x + w), z + d), (k * x, z + d)], shade(cols[r.integers(len(cols))], r.uniform(-.05, .05)), dark=.12)
                    x += w
                z += d

    def disc(self, x, z, q, c, n=40):
        self.poly([(x + np.sin(t) * q, z + np.cos(t) * q) for t in np.linspace(0, 2 * np.pi, n)[:-1]], c, edge=False)

    def circle(self, x, z, q, c, w=.1):
        self.line([(x + np.sin(t) * q, z + np.cos(t) * q) for t in np.linspace(0, 2 * np.pi, 70)], c, w)

    def text(self, text, x, z, size, col):
        sign(self, text, x, z, size, col)


class Set:
    def __init__(self, f, layouts, far, hour, keeps, wide, deep):
        self.name, self.layouts, self.far, self.keeps, self.wide, self.deep = f.__name__, layouts.split(), far, keeps, wide, deep
        self.base = json.load(open(os.path.join(OUT, far + '.json')))['light']
        self.hour = HOURS[hour] if isinstance(hour, str) else hour
        self.things, self.moving, self.lamps = [], [], []
        self.rnd = np.random.default_rng(len(f.__name__))
        self.ground = None
        f(self)

    def paint(self, col):
        """Begins the ground, in one colour."""
        self.ground = Ground(-self.wide, -self.deep, 2 * self.wide, col, round(FINE * 2 * self.wide), self.deep + 12, FINE * (self.deep + 12))
        return self.ground

    def put(self, prop, x, z, turn=0, size=1.0, y=0.0):
        """turn: 0 looks at the camera, 90 to the right."""
        self.things.append([prop, x, y, z, turn, size])

    def sides(self, props, x, first, last, step, turn=75, size=1.0, wobble=.5, y=0.0, sides=(-1, 1)):
        """Along both sides of the way, each looking at it. Several props take turns."""
        props, r = props.split(), self.rnd
        for n, k in enumerate(sides):
            for i, z in enumerate(np.arange(first + step * .4 * n, last, step)):
                self.put(props[(i + n) % len(props)], k * (x + r.uniform(0, wobble)), z + r.uniform(-wobble, wobble) * .5, -k * turn + r.uniform(-6, 6) * wobble, size * r.uniform(1 - .1 * wobble, 1 + .1 * wobble), y)

    def move(self, prop, x, z, curves, seconds, turn=0, size=1.0, y=0.0):
        """curves: "angles.z", or "position.y" from where it stands, to keys (a time, a value); it goes round and round."""
        at = {'position.x': x, 'position.y': y, 'position.z': z}
        curves = [dict(member=k, linear=True, keys=[[round(float(t), 3), round(float(v + at.get(k, 0)), 2)] for t, v in keys]) for k, keys in curves.items()]
        self.moving.append(dict(thing=[prop, x, y, z, turn, size], clip=dict(name='play', length=seconds, loop=True, curves=curves)))

    def drift(self, prop, way, seconds, part=0.0, turn=0, size=1.0):
        """Along these points (x, y, z), again and again; it begins `part` of the way on."""
        way, n = A(way, float), len(way) - 1
        at = lambda u: A([np.interp(u * n, range(n + 1), way[:, k]) for k in range(3)])
        parts = [part, *(i / n for i in range(n + 1) if i / n > part), *(i / n for i in range(n + 1) if i / n < part), part]
        times = [(u - part) % 1 for u in parts[:-1]] + [1]
        times = [t + .001 * (u == 0) for t, u in zip(times, parts)]          # from the end to the beginning at once
        first = at(part)
        self.move(prop, first[0], first[2], {f'position.{c}': [(t * seconds, (at(u) - first)[k]) for t, u in zip(times, parts)] for k, c in enumerate('xyz')}, seconds, turn, size, first[1])

    def lamp(self, x, z, y=2.5, col=(1.6, .85, .3), reach=4.5):
        self.lamps.append(((x, y, -z), col, reach))

    # --- what it looks like
    def corners(self, things):
        """Places, colours in the light, where on the sheet: as the game makes them."""
        b, out = self.base, []
        s = A(b['sun'], float) / np.linalg.norm(b['sun'])
        for name, x, y, z, turn, size in things:
            pos, nrm, col, uv = corners_of(name)
            R = euler(y=turn)
            n = nrm @ R.T
            light = A(b['ground']) + (A(b['sky']) - A(b['ground'])) * (n[:, 1:2] * .5 + .5) + A(b['sunColour']) * np.maximum(n @ s, 0)[:, None]
            c = col[:, :3] * np.where(col[:, 3:] > .5, light * BAKED, 1)
            out.append((pos * size @ R.T + [x, y, -z], n, c, uv, col[:, 3] > .5))
        return [np.concatenate(v) for v in zip(*out)]

    def picture(self):
        """The ground in its light, with the shadows of what stands on it; finer near the way."""
        g, b = self.ground, self.base
        pos, nrm, _, _, lit = self.corners(self.things + [m['thing'] for m in self.moving])
        light = dict(sun=b['sun'], sunColour=A(b['sunColour']) * BAKED, soft=2, sky=A(b['sky']) * BAKED, horizon=A(b['sky']) * BAKED, bounce=(0, 0, 0), lamps=self.lamps)
        res = (round(24 * self.wide), 12 * (self.deep + 12))
        global BAKER
        BAKER = BAKER or bake.Baker(2048)
        _, G = BAKER.run(pos[:3], nrm[:3], light, (g.x0, g.z0, g.s, g.t), 34, pos[lit] if lit.any() else pos[:3] - 99, res, (0, 0, -12))
        G = np.stack([np.asarray(Image.fromarray(G[:, :, k].astype('f4')).resize((g.n, g.h), Image.BILINEAR)) for k in range(3)], 2)
        im = Image.fromarray((bake.srgb(linear(g.array(.035)) * G) * 255).astype('u1'))
        x, u, z, v = self.grid()
        out = Image.new('RGB', (u[-1], v[-1]))
        for i in range(len(x) - 1):
            for j in range(len(z) - 1):
                box = [(x[i] - g.x0) * g.k, (z[j + 1] * -1 - g.z0) * g.kz, (x[i + 1] - g.x0) * g.k, (-z[j] - g.z0) * g.kz]
                part = im.resize((u[i + 1] - u[i], v[j + 1] - v[j]), Image.LANCZOS, box)
                out.paste(part, (u[i], v[-1] - v[j + 1]))
        return out

    def grid(self):
        """Metres, and the pixels that they have in the picture."""
        W = self.wide
        x, kx = ([-W, -9, 9, W], [7, 28, 7]) if W > 12 else ([-W, W], [28])
        z, kz = [-12, -9, 18, self.deep], [10, 28, 8]
        u, v = ([0] + [int(q) for q in np.cumsum(np.diff(a) * k)] for a, k in ((x, kx), (z, kz)))
        return x, u, z, v

    def land(self):
        """The colour of the ground's edge, for what lies farther off; it is seen on paper."""
        im = A(Image.open(os.path.join(GROUNDS, f'Ground_{self.name}.jpg')).convert('RGB')) / 255
        edge = np.concatenate([im[:, :9].reshape(-1, 3), im[:, -9:].reshape(-1, 3), im[:9].reshape(-1, 3)])
        paper = linear(A(image().convert('RGB')) / 255).mean()
        return [round(float(c), 3) for c in linear(edge).mean(0) / paper]

    def light(self):
        return scenes.light(self.base, *self.hour)

    def lights(self):
        """The back of the map (chapters 101 to 110) has the same places in a light of its own."""
        back = [l for l in self.layouts if int(l.split('_')[0]) > 100]
        front = [l for l in self.layouts if l not in back]
        return [dict(layouts=front, **self.light())] + [dict(layouts=back, **scenes.light(self.base, *HOURS['back']))] * bool(back)

    def row(self):
        x, u, z, v = self.grid()
        r = lambda t: [t[0], *(round(float(a), 2) for a in t[1:4]), round(float(t[4])) % 360, round(float(t[5]), 2)]
        d = dict(name=self.name, layouts=self.layouts, far=self.far, keeps=self.keeps, lights=self.lights())
        if self.ground:
            d['floor'] = dict(picture='Ground_' + self.name, x=x, u=[round(a / u[-1], 4) for a in u], z=z, v=[round(1 - a / v[-1], 4) for a in v])
            if self.wide > 12:             # else it is a bridge
                d['floor']['land'] = self.land()
        return dict(d, things=[r(t) for t in self.things], moving=[dict(m, thing=r(m['thing'])) for m in self.moving])

    def shot(self, at=1.0, who='QVMC0101 QVMB0004 QVMB0001', size=(1280, 720), ground=None, eye=None, aim=None, fov=48):
        """As the fight's camera sees it when the hero is `at` metres ahead; or from elsewhere."""
        paper, ms = image().convert('RGB'), [(a, im, True) for a, im in far_of(self.far, self.keeps, self.ground is None)]
        pos, nrm, col, uv, _ = self.corners(self.things + [m['thing'] for m in self.moving])
        ms.append((np.concatenate([pos, nrm, col, np.ones((len(pos), 1)), uv], 1).astype('f4'), paper, True))
        if ground:
            (x, u, z, v), q = self.grid(), []
            for i in range(len(x) - 1):
                for j in range(len(z) - 1):
                    c = lambda a, b: [x[a], 0, -z[b], 0, 1, 0, 1, 1, 1, 1, u[a] / u[-1], 1 - v[b] / v[-1]]
                    q += [c(i, j), c(i + 1, j), c(i + 1, j + 1), c(i, j), c(i + 1, j + 1), c(i, j + 1)]
            ms.append((A(q, 'f4'), ground, True))
        L = self.light()
        for k, i in enumerate(who.split()):
            a = np.radians(180)
            R = A([[np.cos(a), 0, np.sin(a)], [0, 1, 0], [-np.sin(a), 0, np.cos(a)]])
            ms += meshes(full(i), 'fight_idle', .2, True, (R, ((0, -2, 2)[k], 0, -at + (0, 1.4, 1.2)[k])))[0]
        eye, aim = eye or (0, 6.9, -at + 9.8), aim or (0, 1.1, -at - .1)
        global LOOKER
        LOOKER = LOOKER or look.Looker(*size)
        s = A(L['sun']) * [1, 1, -1]
        bg = [int(L['background'][i:i + 2], 16) / 255 for i in (1, 3, 5)] + [1]
        return LOOKER.draw(ms, eye, aim, fov, sun=s, sunc=L['sunColour'], sky=L['sky'], ground=L['ground'], bg=bg, shadows=.5, size=9, centre=(0, .8, -at), dark=self.hour[0], bright=self.hour[1]).convert('RGB')


BAKER = LOOKER = None
KNOWN = {}


def corners_of(name):
    if name not in KNOWN:
        m = look.Model(os.path.join(PROPS, name + '.glb'))
        _, a, i, _ = m.prims[0]
        pos = a['POSITION'][i].astype(float)
        n = np.cross(pos[1::3] - pos[::3], pos[2::3] - pos[::3])
        KNOWN[name] = pos, np.repeat(n / np.linalg.norm(n, axis=1)[:, None], 3, 0), a['COLOR_0'][i], a['TEXCOORD_0'][i]
    return KNOWN[name]


def far_of(name, keeps, floor=False):
    """What of a place is farther than `keeps` metres from the way."""
    if name not in FAR:
        m = look.Model(os.path.join(OUT, name + '.glb'))
        hid = {i for i, n in enumerate(m.nodes) if n.get('extras', {}).get('hidden') or n.get('name') == 'Floor' and not floor}
        m.prims = [p for p in m.prims if p[0] not in hid and 'COLOR_0' in p[1]]
        FAR[name] = [(a, m.images[i]) for a, i in m.mesh(m.pose())]
    out = []
    for a, im in FAR[name]:
        t = a.reshape(-1, 3, a.shape[1])
        c = t[:, :, :3].mean(1)
        out.append((t[np.maximum(np.hypot(c[:, 0], c[:, 2] - np.clip(c[:, 2], -38, 5)), c[:, 1]) > keeps].reshape(-1, a.shape[1]), im))
    return out


def sheet(path, names, across=12):
    """Props side by side, each as large as the others."""
    paper, ims = image().convert('RGB'), []
    L = look.Looker(220, 220)
    for n in names:
        pos, nrm, col, uv = corners_of(n)
        lo, hi = pos.min(0), pos.max(0)
        m, q = (lo + hi) / 2, np.linalg.norm(hi - lo) * .55
        a = np.concatenate([pos, nrm, col[:, :3], np.ones((len(pos), 1)), uv], 1).astype('f4')
        ims.append(L.draw([(a, paper, False)], m + A([.5, .5, 1.2]) * q * 2, m, 34, size=q * 1.5).convert('RGB'))
    out = Image.new('RGB', (220 * across, 220 * -(-len(ims) // across)))
    for i, im in enumerate(ims):
        out.paste(im, (i % across * 220, i // across * 220))
    out.save(path, quality=85)


def seen(name):
    s = SETS[name]()
    ground = s.ground and s.picture()
    return [s.shot(at, ground=ground).resize((960, 540), Image.LANCZOS) for at in (-2, 6)]


def folded(name):
    s = SETS[name]()
    if s.ground:
        s.picture().save(os.path.join(GROUNDS, f'Ground_{name}.jpg'), quality=72, optimize=True)


def card(name):
    """The pictures of its stages in the lists; those on the back of the map in their own light."""
    s = SETS[name]()
    ground = s.ground and Image.open(os.path.join(GROUNDS, f'Ground_{name}.jpg'))
    front = s.hour
    for l in s.layouts:
        if '_' in l:
            chapter, stage = map(int, l.split('_'))
            s.hour = HOURS['back'] if chapter > 100 else front
            im = s.shot(2, '', ground=ground, eye=(0, 5.4, 9), aim=(0, .8, -5), fov=50)
            im.resize((472, 268), Image.LANCZOS, (6, 0, 1274, 720)).save(os.path.join(CARDS, f'STAGE_CH{chapter:02}_{stage:02}.jpg'), quality=72, optimize=True)


def main(words):
    import chapters                        # enters all sets
    show = words[:1] == ['look']
    cards = words[:1] == ['cards']
    names = words[2 if show else 1 if cards else 0:] or list(SETS)
    if words == ['table']:
        names = []
    with multiprocessing.Pool(3, maxtasksperchild=1) as pool:      # two programs of the card get in each other's way
        made = pool.map(seen if show else card if cards else folded, names, 1)
    if show:
        ims = [im.resize((640, 360), Image.LANCZOS) for two in made for im in two]
        out = Image.new('RGB', (4 * 640, 360 * -(-len(ims) // 4)))
        for i, im in enumerate(ims):
            out.paste(im, (i % 4 * 640, i // 4 * 360))
        return out.save(words[1], quality=85)
    if cards:
        return
    rows = [SETS[n]().row() for n in SETS]
    with open(os.path.join(OUT, 'sets.json'), 'w', encoding='utf8') as f:
        f.write('[\n' + ',\n'.join(' ' + json.dumps(r, ensure_ascii=False, separators=(',', ':')) for r in rows) + '\n]\n')
    print(len(rows), 'sets')


if __name__ == '__main__':
    sys.modules['sets'] = sys.modules['__main__']     # chapters.py enters its sets here
    main(sys.argv[1:])
