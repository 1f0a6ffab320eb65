"""Lays sprites out as the client does: nine-slices, labels, cells. pictures.py dresses its pictures with it."""
import os, json, functools
import numpy as np, cv2
from PIL import Image, ImageDraw, ImageFont, ImageFilter
from paper import FONTS, rgb
HERE = os.path.dirname(os.path.abspath(__file__))
UI = os.path.join(HERE, '..')
MODELS = os.path.join(UI, '..', 'models', 'pictures')
K = 2  # pictures are made at double size
TABLE = {r['name']: r for r in json.load(open(os.path.join(UI, 'sprites', 'sprites.json')))}
INK, SHEET, SEAL, GOLD, TEAL, MUTE = '#1F2430', '#F4E8D0', '#B23A2E', '#E9A23B', '#2F5D73', '#7A6A4E'


@functools.lru_cache(512)
def load(path): return Image.open(path).convert('RGBA')


def picture(name):
    for d in ('things', 'items', 'skills', 'currency', ''):
        p = os.path.join(UI, 'icons', d, name + '.png')
        if os.path.exists(p): return load(p)
    print('no picture', name)
    return load(os.path.join(UI, 'icons', 'things', 'Cbox_close.png'))


@functools.lru_cache(2048)
def sliced(name, w, h):
    """A sprite at w x h pixels; borders keep their size, the middle is stretched or tiled."""
    s = TABLE[name]
    f = os.path.join(UI, 'sprites', s['file'])
    im = load(f if os.path.exists(f) else os.path.join(UI, 'sprites', 'lock.png'))
    if 'border' not in s: return im.resize((w, h), Image.LANCZOS) if im.size != (w, h) else im
    l, t, r, b = s['border']
    W, H = im.size
    k = min(1, w / (l + r + 1), h / (t + b + 1)) if (t + b) else min(1, h / H)
    if k < 1 or (t + b == 0 and h != H):
        k = k if t + b else h / H
        im = im.resize((max(1, round(W * k)), max(1, round(H * k))), Image.LANCZOS)
        l, t, r, b = [round(v * k) for v in (l, t, r, b)]
        W, H = im.size
    out = Image.new('RGBA', (w, h))
    xs = [(0, l, 0, l), (l, W - r, l, w - r), (W - r, W, w - r, w)]
    ys = [(0, t, 0, t), (t, H - b, t, h - b), (H - b, H, h - b, h)]
    for y0, y1, Y0, Y1 in ys:
        for x0, x1, X0, X1 in xs:
            if X1 <= X0 or Y1 <= Y0 or x1 <= x0 or y1 <= y0: continue
            q = im.crop((x0, y0, x1, y1))
            if s['fill'] == 'tile_x' and Y1 - Y0 != y1 - y0: q = q.resize((x1 - x0, Y1 - Y0), Image.BILINEAR)
            qw, qh = q.size
            if s['fill'][:4] == 'tile' and (X1 - X0 != qw or Y1 - Y0 != qh):
                for yy in range(Y0, Y1, qh):
                    for xx in range(X0, X1, qw): out.paste(q.crop((0, 0, min(qw, X1 - xx), min(qh, Y1 - yy))), (xx, yy))
            else:
                out.paste(q if q.size == (X1 - X0, Y1 - Y0) else q.resize((X1 - X0, Y1 - Y0), Image.BILINEAR),
                          (X0, Y0))
    return out


@functools.lru_cache(256)
def face(name, size):
    f = FONTS[name]
    f, i = f if isinstance(f, tuple) else (f, 0)
    return ImageFont.truetype(f, size, index=i)


def trimmed(cid, s):
    """Head pictures reach 2 units past the cell on the right: their last columns stay clear."""
    im = s.hero_pic(cid).copy()
    n = im.width
    im.paste((0, 0, 0, 0), (int(n * .955), 0, n, n))
    return im


class Screen:
    def __init__(self, lang='en', back=None, dim=0):
        self.lang = lang
        self.im = Image.new('RGBA', (1280 * K, 720 * K), TEAL)
        if back: self.back(back, dim)

    def back(self, name, dim=0, blur=0, crop=None):
        p = os.path.join(UI, 'backgrounds', name + '.jpg')
        im = Image.open(p if os.path.exists(p) else os.path.join(UI, 'backgrounds', 'bg_ferry.jpg')).convert('RGBA')
        if crop: im = im.crop(crop)
        im = im.resize((1280 * K, 720 * K), Image.LANCZOS)
        if blur: im = im.filter(ImageFilter.GaussianBlur(blur * K))
        self.im = im
        self.cover(dim)

    def cover(self, a, colour='#10202A'):
        if a:
            self.im.alpha_composite(
                Image.new('RGBA', self.im.size, tuple(int(v * 255) for v in rgb(colour)) + (int(255 * a),)))

    def put(self, im, x, y, w=None, h=None, a=1.0, tint=None, angle=0, flip=False, dark=0):
        """Centre at x, y in UI units from the upper left."""
        if w: im = im.resize((round(w * K), round((h or w * im.height / im.width) * K)), Image.LANCZOS)
        if flip: im = im.transpose(Image.FLIP_LEFT_RIGHT)
        if angle: im = im.rotate(angle, Image.BICUBIC, expand=True)
        if tint or dark or a < 1:
            p = np.asarray(im, np.float32).copy()
            t = rgb(tint) if tint else np.float32([1, 1, 1])
            p[..., :3] *= t * (1 - dark)
            p[..., 3] *= a
            im = Image.fromarray(p.astype(np.uint8), 'RGBA')
        X, Y = round(x * K - im.width / 2), round(y * K - im.height / 2)
        x0, y0 = max(0, -X), max(0, -Y)
        if x0 < im.width and y0 < im.height and X < self.im.width and Y < self.im.height:
            self.im.alpha_composite(im, (max(0, X), max(0, Y)), (x0, y0))

    def sprite(self, name, x, y, w=None, h=None, **k):
        s = TABLE[name]
        w = w or s['ui'][0]
        h = h or s['ui'][1]
        self.put(sliced(name, round(w * K), round(h * K)), x, y, **k)

    def box(self, name, x, y, w, h, **k): self.sprite(name, x + w / 2, y + h / 2, w, h, **k)  # by its upper left corner
    def icon(self, name, x, y, w, **k): self.put(picture(name), x, y, w, **k)

    def t(self, s): return s[0 if self.lang == 'en' else 1] if isinstance(s, tuple) else str(s)

    def text(self, s, x, y, size, colour=INK, font='body', anchor='mm', shade=None, width=None, lead=1.3, a=1.0):
        s = self.t(s)
        zh = any('\u2e80' < c for c in s)
        f = ('zh-' + {'body': 'body', 'bold': 'bold', 'title': 'title'}[font]) if zh else font
        q = size * (.90 if zh else 1.0)
        d = face(f, round(q * K))
        lines = []
        for part in s.split('\n'):
            if not width:
                lines.append(part)
                continue
            words = list(part) if zh else part.split(' ')
            cur = ''
            for w in words:
                nxt = cur + ('' if zh or not cur else ' ') + w
                if d.getlength(nxt) > width * K and cur and w not in '，。、！？；：」':
                    lines.append(cur)
                    cur = w
                else: cur = nxt
            lines.append(cur)
        ov = Image.new('RGBA', self.im.size) if a < 1 or shade else self.im
        dr = ImageDraw.Draw(ov)
        n = len(lines)
        y0 = y - (n - 1) * size * lead / 2 if anchor[1] == 'm' else y
        for i, l in enumerate(lines):
            p = (x * K, (y0 + i * size * lead) * K)
            if shade:
                dr.text((p[0], p[1] + 1.2 * K), l, font=d, fill=tuple(int(v * 255) for v in rgb(shade)) + (150,),
                        anchor=anchor, stroke_width=round(1.4 * K),
                        stroke_fill=tuple(int(v * 255) for v in rgb(shade)) + (150,))
        if shade:
            self.im.alpha_composite(ov.filter(ImageFilter.GaussianBlur(.9 * K)))
            ov = self.im
            dr = ImageDraw.Draw(ov)
        for i, l in enumerate(lines):
            dr.text((x * K, (y0 + i * size * lead) * K), l, font=d,
                    fill=tuple(int(v * 255) for v in rgb(colour)) + (int(255 * a),), anchor=anchor)
        if a < 1 and not shade: self.im.alpha_composite(ov)
        return max(d.getlength(l) for l in lines) / K

    # --- the theme's common parts ---
    def button(self, label, x, y, w=200, h=76, kind='btn_gold', size=None, icon=None):
        self.sprite(kind, x, y, w, h)
        size = size or h * .40
        c = '#6E6658' if kind.endswith('off') else '#FFF3DC' if kind in ('btn_blue', 'btn_red') else INK
        dy = -3 * h / 76 + (3 * h / 76 if kind.endswith('pressed') else 0)
        if icon:
            self.sprite(icon[0], x - w * .5 + h * .78, y + dy, h * .52, h * .52)
            self.text(label, x + h * .25, y + dy, size, c, 'title')
        else: self.text(label, x, y + dy, size, c, 'title')

    def title(self, label, back=True):
        self.sprite('panel_title', 232, 38, 330, 66)
        self.text(label, 232, 33, 30, '#FBF0DA', 'title', shade='#12303C')
        if back: self.sprite('btn_back', 46, 40, 72, 72)

    def purse(self, items, x=1262, y=34, w=150, gap=8):
        for name, amount in reversed(items):
            self.sprite('top_plate', x - w / 2, y, w, 46)
            self.sprite(name, x - w + 18, y - 2, 46, 46)
            plus = name in ('game_ap', 'game_money', 'game_gold')
            self.text(amount, x - w / 2 + (6 if plus else 12), y - 2, 21, '#FBF0DA', 'bold')
            if plus: self.sprite('btn_plus', x - 16, y - 2, 38, 38)
            x -= w + gap

    def stars(self, n, x, y, size=17, of=None, step=None):
        step = step or size * .82
        of = of or n
        for i in range(of):
            self.sprite('ico_star_02' if i < n else 'ico_star_02_bg', x + (i - (of - 1) / 2) * step, y, size, size)

    def hero_pic(self, cid, kind=''):
        p = os.path.join(MODELS, cid.replace('Char_', '') + kind + '.png')
        if os.path.exists(p): return load(p)
        # plain paper figure
        im = Image.new('RGBA', (256, 256))
        d = ImageDraw.Draw(im)
        d.ellipse((78, 50, 178, 156), fill='#E6D2AC')
        d.polygon([(30, 256), (70, 160), (186, 160), (226, 256)], fill='#D6BF94')
        return im

    def hero(self, cid, x, y, rank='b', element=1, star=3, level=45, k=1.0, team=False, dark=0, plus=0):
        """The hero cell of the lists: pad, far frame, portrait, near frame, badge, stars, level."""
        a = dict(dark=dark)
        self.sprite('char_pad_' + rank, x, y, 140 * k, 144 * k, **a)
        self.sprite('char_frame_' + rank, x, y, 140 * k, 144 * k, **a)
        self.put(trimmed(cid, self), x + 8 * k, y - 4.5 * k, 128 * k, **a)
        self.sprite(f'char_frame_{rank}_up', x, y, 140 * k, 144 * k, **a)
        self.sprite(f'icon_type_0{element}', x - 52 * k, y - 52 * k, 38 * k, 38 * k, **a)
        for i in range(star): self.sprite('star_i', x - 38 * k + i * 14 * k, y + 51 * k, 18.5 * k, 18.5 * k)
        if level: self.text(f'{level}', x + 62 * k, y + 52 * k, 20 * k, '#FFF6E2', 'bold', 'rm', shade='#20160C')
        if plus: self.text(f'+{plus}', x + 60 * k, y + 26 * k, 19 * k, '#FFE08A', 'bold', 'rm', shade='#20160C')
        if team: self.sprite('card_selected_01', x + 30 * k, y - 60 * k, 56 * k, 30 * k)

    def item(self, icon, x, y, rank='w', amount=None, k=1.0, new=False, dark=0):
        self.sprite('slot_02', x, y, 124 * k, 124 * k, dark=dark)
        self.icon(icon, x, y - 1 * k, 118 * k, dark=dark)
        self.sprite('icon_frame_' + rank, x, y, 128 * k, 128 * k, dark=dark)
        if amount is not None:
            self.text(amount, x + 52 * k, y + 46 * k, 22 * k, '#FFF6E2', 'bold', 'rm', shade='#20160C')

    def cost(self, name, amount, x, y, size=24, colour=INK, k=1.5):
        w = face('bold', round(size * K)).getlength(str(amount)) / K
        t = size * k + 4 + w
        self.sprite(name, x - t / 2 + size * k / 2, y, size * k, size * k)
        self.text(amount, x + t / 2, y + 1, size, colour, 'bold', 'rm')

    def save(self, name, half=True):
        im = self.im.convert('RGB')
        im = im.resize((1280, 720), Image.LANCZOS) if half else im
        p = os.path.join(UI, 'screens', name + '.png')
        im.save(p, optimize=True)
