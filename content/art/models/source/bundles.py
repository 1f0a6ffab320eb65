"""Takes out of the application what only the content server brings: a hero, two of his clips, and an effect with its
picture. They go to content/bundles, a folder for each bundle."""
import json
import math
import os
import shutil
import struct
import zlib

HERE = os.path.dirname(os.path.abspath(__file__))
MODELS = os.path.join(HERE, '..')
CONTENT = os.path.join(HERE, '..', '..', '..')
BUNDLES = os.path.join(CONTENT, 'bundles')
HERO = 'Char_QVMC0115'
APART = {'attack7': 'QVMC0115_burst', 'lobby': 'QVMC0115_greeting'}  # of a state, the clip's own name
EFFECT = 'hourglass'


def read(path):
    data = open(path, 'rb').read()
    size = struct.unpack_from('<I', data, 12)[0]
    return json.loads(data[20:20 + size]), data[28 + size:]


def write(path, tree, data):
    """With only those numbers that the tree still uses."""
    used = set()
    for mesh in tree.get('meshes', []):
        for p in mesh['primitives']:
            used |= {p['indices'], *p['attributes'].values()}
    used |= {s['inverseBindMatrices'] for s in tree.get('skins', [])}
    used |= {s[k] for a in tree.get('animations', []) for s in a['samplers'] for k in ('input', 'output')}
    accessors = {old: i for i, old in enumerate(sorted(used))}
    images = [i['bufferView'] for i in tree.get('images', [])]
    views = {old: i for i, old in enumerate(sorted({tree['accessors'][a]['bufferView'] for a in used} | set(images)))}
    out, rows = b'', []
    for old in sorted(views):
        view = dict(tree['bufferViews'][old])
        first = view.get('byteOffset', 0)
        view['byteOffset'] = len(out)
        out += data[first:first + view['byteLength']]
        out += b'\0' * (-len(out) % 4)
        rows.append(view)
    tree['accessors'] = [dict(tree['accessors'][a], bufferView=views[tree['accessors'][a]['bufferView']]) for a in sorted(used)]
    tree['bufferViews'] = rows
    for image in tree.get('images', []):
        image['bufferView'] = views[image['bufferView']]
    for mesh in tree.get('meshes', []):
        for p in mesh['primitives']:
            p['indices'] = accessors[p['indices']]
            p['attributes'] = {k: accessors[v] for k, v in p['attributes'].items()}
    for skin in tree.get('skins', []):
        skin['inverseBindMatrices'] = accessors[skin['inverseBindMatrices']]
    for animation in tree.get('animations', []):
        for s in animation['samplers']:
            s['input'], s['output'] = accessors[s['input']], accessors[s['output']]
    tree['buffers'] = [dict(byteLength=len(out))]
    text = json.dumps(tree, separators=(',', ':')).encode()
    text += b' ' * (-len(text) % 4)
    os.makedirs(os.path.dirname(path), exist_ok=True)
    with open(path, 'wb') as f:
        f.write(struct.pack('<4sII', b'glTF', 2, 28 + len(text) + len(out)))
        f.write(struct.pack('<I4s', len(text), b'JSON') + text + struct.pack('<I4s', len(out), b'BIN\0') + out)


def hero():
    source = os.path.join(MODELS, HERO + '.glb')
    tree, data = read(source)
    for state, name in APART.items():
        clip = json.loads(json.dumps(tree))
        clip['animations'] = [a for a in clip['animations'] if a['name'] == state]
        for part in ('meshes', 'skins', 'materials', 'textures', 'images', 'samplers'):
            clip.pop(part, None)
        for node in clip['nodes']:
            node.pop('mesh', None), node.pop('skin', None)
        write(os.path.join(BUNDLES, 'motions', name, name + '.glb'), clip, data)
    tree['animations'] = [a for a in tree['animations'] if a['name'] not in APART]
    write(os.path.join(BUNDLES, 'char', HERO, HERO + '.glb'), tree, data)
    os.remove(source)
    shutil.move(os.path.join(CONTENT, 'scenes', 'fighters', HERO + '.json'), os.path.join(BUNDLES, 'char', HERO, HERO + '.json'))


def png(path, width, height, pixel):
    rows = b''.join(b'\0' + b''.join(bytes(pixel(x, y)) for x in range(width)) for y in range(height))
    chunk = lambda kind, data: struct.pack('>I', len(data)) + kind + data + struct.pack('>I', zlib.crc32(kind + data))
    with open(path, 'wb') as f:
        f.write(b'\x89PNG\r\n\x1a\n' + chunk(b'IHDR', struct.pack('>IIBBBBB', width, height, 8, 6, 0, 0, 0)))
        f.write(chunk(b'IDAT', zlib.compress(rows, 9)) + chunk(b'IEND', b''))


def grain(size=32):
    """A scrap of yellow paper with a fold across."""
    corners = [(.5 + r * math.cos(a), .5 + r * math.sin(a)) for a, r in ((.3, .44), (1.7, .38), (2.9, .45), (4.4, .36), (5.4, .42))]

    def inside(x, y):
        turns = [(b[0] - a[0]) * (y - a[1]) - (b[1] - a[1]) * (x - a[0]) for a, b in zip(corners, corners[1:] + corners[:1])]
        return min(turns) >= 0

    def pixel(x, y):
        cover = sum(inside((x + (i + .5) / 4) / size, (y + (j + .5) / 4) / size) for i in range(4) for j in range(4)) / 16
        light = 1 if x + y * .6 < size * .8 else .82
        return [int(242 * light), int(205 * light), int(125 * light), int(255 * cover)]
    return size, size, pixel


def effect():
    folder = os.path.join(BUNDLES, 'particles', EFFECT)
    os.makedirs(folder, exist_ok=True)
    table = os.path.join(MODELS, 'effects', 'effects.json')
    lines = open(table).read().split('\n')
    row = next(line for line in lines if line.startswith('"%s":' % EFFECT))
    trail = json.loads('{' + row.rstrip(',') + '}')[EFFECT]['trail']
    shutil.move(os.path.join(MODELS, 'effects', EFFECT + '.glb'), os.path.join(folder, EFFECT + '.glb'))
    png(os.path.join(folder, EFFECT + '_sand.png'), *grain())
    sand = dict(m_picture=EFFECT + '_sand', m_loop=True, m_burst=0, m_rate=60, m_life=.5, m_size=.12, m_turn=3.1, m_radius=.12, m_speed=.3, m_gravity=4, m_worldSpace=True)
    with open(os.path.join(folder, EFFECT + '.json'), 'w') as f:
        json.dump(dict(name=EFFECT, model=EFFECT, components=dict(TrailRenderer=trail), children=[dict(name='sand', components=dict(ParticleSystem=sand))]), f, indent=1)
        f.write('\n')
    with open(table, 'w') as f:
        f.write('\n'.join(line for line in lines if line != row))


if __name__ == '__main__':
    if os.path.exists(os.path.join(MODELS, HERO + '.glb')):
        hero()
    if os.path.exists(os.path.join(MODELS, 'effects', EFFECT + '.glb')):
        effect()
