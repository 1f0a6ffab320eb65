"""Writes ../icons/icons.json and ../backgrounds/backgrounds.json (name, file, size), makes PNG files small, draws the nobody's head."""
import sys, os, json, glob, subprocess
from multiprocessing import Pool
from PIL import Image
from paper import *
from theme import fan, ring
HERE = os.path.dirname(os.path.abspath(__file__)); UI = os.path.join(HERE, '..')
# names that stand in the game's code, and what they show
CODES = dict(ICON_C_B007='cur_gold_leaf', ICON_C_B032='menu_magic', ICON_C_B033='item_question', ICON_C_B034='Cbox_close', ICON_C_B035='Bbox_close', ICON_C_B036='Abox_close', ICON_C_B043='Ebox_close', ICON_C_B044='Fbox_close', ICON_C_B045='Gbox_close', GOLD_DRAW='Hbox_close',
             ICON_C_B050='item_weapon_sword_1', ICON_C_B051='item_weapon_sword_2', ICON_C_B067='menu_arena', ICON_C_B084='cur_padlock', ICON_C_B094='cur_crowbar', ICON_C_B101='item_cart', ICON_C_B118='cur_merit', ICON_F_A001='material_thread_4', ICON_Z_A001='menu_vip')


SMOOTH = ('rays', 'light_round', 'shade_top', 'shade_bottom', 'dead_alert', 'menu_spot', 'skill_ready')                                               # soft edges that 256 colours would step


def nobody():
    for n, r in (('QVMZ0000', 0), ('QVMZ0000_h', 1)):
        c = Canvas(256, 256); r and c.sheet(fan(128, 128, 124, 16, '#C9B995', .10), e=0, edge=0); k = '#F1E3C4'; c.sheet(fold(Polygon([(22, 256), (44, 206), (96, 182), (160, 182), (212, 206), (234, 256)]), [((128, 150), (128, 260))], k, .14), e=6, within=c.mask(disc(128, 128, 124)) if r else None); c.sheet(fold(ngon(128, 116, 58, 8, 22.5), [((128, 40), (128, 200))], k, .14), e=7); c.text('?', 128, 120, 84, 'title', '#B09A6C')
        save(c.image(), f'{UI}/icons/people/{n}.png')


def small(f): subprocess.run(['pngquant', '--quality', '72-96', '--speed', '2', '--skip-if-larger', '--strip', '--force', '--ext', '.png', f], stderr=subprocess.DEVNULL)


if __name__ == '__main__':
    nobody(); rows = []
    for f in sorted(glob.glob(UI + '/icons/*/*.png') + glob.glob(UI + '/pictures/*.*g')): rows.append(dict(name=os.path.basename(f)[:-4], file=os.path.relpath(f, UI).replace(os.sep, '/'), size=list(Image.open(f).size)))
    by = {r['name']: r for r in rows}; rows += [dict(by[v], name=k) for k, v in CODES.items() if v in by]; rows += [dict(r, name=r['name'] + '_S') for r in rows if r['name'].startswith(('material_', 'item_', 'magic_piece_'))]      # the star-up slots ask for these
    open(UI + '/icons/icons.json', 'w').write('[\n' + ',\n'.join(json.dumps(r) for r in sorted(rows, key=lambda r: r['name'])) + '\n]\n')
    b = [dict(name=os.path.basename(f)[:-4], file=os.path.basename(f), size=list(Image.open(f).size)) for f in sorted(glob.glob(UI + '/backgrounds/*.*g'))]; open(UI + '/backgrounds/backgrounds.json', 'w').write('[\n' + ',\n'.join(map(json.dumps, b)) + '\n]\n')
    with Pool(8) as p: p.map(small, [f for d in ('icons/*', 'sprites', 'logo', 'backgrounds', 'pictures') for f in glob.glob(f'{UI}/{d}/*.png') if Image.open(f).mode != 'P' and os.path.basename(f)[:-4] not in SMOOTH], chunksize=4)
    print(len(rows), 'pictures,', len(b), 'backgrounds,', subprocess.check_output(['du', '-sh', UI]).decode().split()[0])
