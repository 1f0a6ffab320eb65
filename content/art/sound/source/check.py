"""Measures the finished files: python3 check.py. Ends with 1 when one of them is not as it should be.
python3 check.py tunes: plays the music again and counts how many tones of each tune stand out as written."""
import make  # first: it finds the python that has numpy

import os
import sys

import numpy as np

import kit
from dsp import SR, db, hz, integrated, loudness, octaves, read_ogg, seconds, true_peak


def joint(x):
    """How a loop's end meets its beginning: (step between the two samples beside the usual one,
    share of other moments at which the spectrum changes more)."""
    mono = x.mean(axis=1)
    usual = np.sqrt(np.mean(np.diff(mono[-2000:]) ** 2) + np.mean(np.diff(mono[:2000]) ** 2) + 1e-14)
    ring = np.roll(mono, SR)
    w, hop = 1024, 256
    frames = np.lib.stride_tricks.sliding_window_view(ring, w)[::hop]
    s = np.abs(np.fft.rfft(frames * np.hanning(w), axis=1)) ** 0.5
    high = s[:, 60:].sum(axis=1)
    flux = np.abs(np.diff(high)) / (high.mean() + 1e-9)
    at = (SR - w // 2) // hop
    return abs(mono[0] - mono[-1]) / usual, float(np.mean(flux > flux[at - 2:at + 3].max()))


def audible(x, piece):
    """Share of a tune's longer tones that stand out among the half tones around them."""
    hits = total = 0
    mono = x.mean(axis=1)
    for t in piece.melody:
        if t.beats < 0.9:
            continue
        a = float(piece.t(t.at)) - piece.before + getattr(piece, 'lead', 0) / SR
        n = seconds(min(piece.span(t.at, t.beats), 0.8))
        part = np.take(mono, np.arange(seconds(a + 0.05), seconds(a) + n), mode='wrap')
        s = np.abs(np.fft.rfft(part * np.hanning(len(part)), 1 << 17))
        f = np.fft.rfftfreq(1 << 17, 1 / SR)

        def tone(m):
            return sum(s[np.searchsorted(f, hz(m) * k * 0.994):np.searchsorted(f, hz(m) * k * 1.006)
                         + 1].max() / k ** 0.5 for k in (1, 2, 3))
        total += 1
        hits += max((tone(m + t.midi) for m in (-4, -3, -2, -1, 1, 2, 3, 4))) < tone(t.midi)
    return hits / max(1, total)


def measure(name):
    x = read_ogg(os.path.join(make.OUT, name + '.ogg'))
    out = dict(name=name, seconds=len(x) / SR, peak=true_peak(x), start=np.abs(x[:3]).max(), end=np.abs(x[-3:]).max(),
               size=os.path.getsize(os.path.join(make.OUT, name + '.ogg')), mean=float(np.abs(x.mean(axis=0)).max()))
    if name in make.MUSIC:
        out.update(loud=integrated(x), octaves=octaves(x))
        if name != 'WIN':
            out['step'], out['calm'] = joint(x)
    else:
        out.update(loud=kit.heard(x), full=loudness(x, 0.2))
        loud = np.abs(x).max(axis=1)
        out['before'] = np.argmax(loud > loud.max() * db(-30)) / SR
    return out


def faults(m):
    """What is wrong with a file, in words."""
    name, out = m['name'], []
    if m['peak'] > -0.2:
        out.append(f'peak {m["peak"]:.1f} dB')
    if m['mean'] > 0.002:
        out.append('not centred')
    if name in make.MUSIC:
        if abs(m['loud'] - make.MUSIC[name][1]) > 0.7:
            out.append(f'{m["loud"]:.1f} LUFS')
        if name != 'WIN' and (m['step'] > 6 or m['calm'] < 0.02):
            out.append(f'joint: step {m["step"]:.1f}, calmer than {m["calm"]:.0%}')
    else:
        e = kit.EFFECTS[name]
        if abs(m['loud'] - (-17.0 + e['loud'])) > 1.0:
            out.append(f'{m["loud"]:.1f} LUFS')
        if m['seconds'] > e['longest'] + 0.02 or m['seconds'] < 0.05:
            out.append(f'{m["seconds"]:.2f} s')
        if m['start'] > 0.02 or m['end'] > 0.005:
            out.append(f'starts at {m["start"]:.3f}, ends at {m["end"]:.3f}')
        if m['before'] > 0.12:
            out.append(f'{m["before"]:.2f} s of silence first')
    return out


def all_measures():
    from multiprocessing import Pool
    with Pool(6) as pool:
        return pool.map(measure, list(make.MUSIC) + list(kit.EFFECTS))


def write_readme():
    measures = {m['name']: m for m in all_measures()}
    template = open(os.path.join(make.OUT, 'source', 'README.in.md')).read()

    def rows(names, purpose, last):
        return '\n'.join(f'| {n} | {purpose(n)} | {measures[n]["seconds"]:.2f} | {last(measures[n])} |' for n in names)
    menu = [n for n in kit.EFFECTS if not n.startswith('SE_')]
    battle = [n for n in kit.EFFECTS if n.startswith('SE_')]
    text = template.format(
        music=rows(make.MUSIC, lambda n: make.MUSIC[n][2], lambda m: f'{m["loud"]:.1f}'),
        menu=rows(menu, lambda n: kit.EFFECTS[n]['purpose'], lambda m: f'{m["loud"]:.1f}'),
        battle=rows(battle, lambda n: kit.EFFECTS[n]['purpose'], lambda m: f'{m["loud"]:.1f}'),
        count=len(measures), size=f'{sum(m["size"] for m in measures.values()) / 1e6:.1f}')
    open(os.path.join(make.OUT, 'README.md'), 'w').write(text)


def tunes(name):
    piece = make.MUSIC[name][0]()
    return f'{name}: {audible(piece.master(make.MUSIC[name][1]), piece):.0%} of the long tones'


if __name__ == '__main__':
    if sys.argv[1:] == ['tunes']:
        from multiprocessing import Pool
        with Pool(6) as pool:
            for line in pool.imap_unordered(tunes, make.MUSIC):
                print(line, flush=True)
        sys.exit()
    bad = 0
    for m in all_measures():
        wrong = faults(m)
        bad |= bool(wrong)
        if wrong or m['name'] in make.MUSIC:
            joint_text = f', joint step {m["step"]:.1f}, calmer than {m["calm"]:.0%} of all moments' if 'step' in m else ''
            print(f'{m["name"]}: {m["seconds"]:.2f} s, {m["loud"]:.1f} LUFS, peak {m["peak"]:.1f} dB{joint_text}',
                  '  WRONG: ' + ', '.join(wrong) if wrong else '')
    sys.exit(bad)
