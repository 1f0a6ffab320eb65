"""Writes the template of every fighter, with what all have in common in the part "Fighter"."""
import json
import os

HERE = os.path.dirname(os.path.abspath(__file__))
OUT = os.path.join(HERE, '../../../scenes/fighters')

FIGHTER = {
    'RigidBody': {'gravity': False, 'mass': 0.3},
    'CapsuleCollider': {'centre': [0, 0.8, 0], 'radius': 0.48, 'height': 1.6},
    'CharDataLink': {},
    'CharAnimationEvents': {},
    'CharRenderer': {},
    'CharSound': {'m_setting': {
        'm_run_step1': 'SE_Step1', 'm_run_step2': 'SE_Step2', 'm_roll_sound': 'SE_Roll', 'm_dead_sound': 'SE_Dead',
        'm_power_explosion_1': 'SE_Power1', 'm_power_explosion_2': 'SE_Power2'}},
    'CharRunningSmoke': {},
    'ShadowProjectorSource': {},
}
WIDE = {'Char_QVMG0005': 0.64, 'Char_QVMG0008': 0.6}  # a crab, and who rolls in a coin


def write(name, template):
    with open(os.path.join(OUT, name + '.json'), 'w') as file:
        file.write(json.dumps(template) + '\n')


os.makedirs(OUT, exist_ok=True)
with open(os.path.join(OUT, 'Fighter.json'), 'w') as file:
    lines = ',\n  '.join(f'{json.dumps(name)}: {json.dumps(fields)}' for name, fields in FIGHTER.items())
    file.write('{"name": "Fighter", "components": {\n  ' + lines + '}}\n')
with open(os.path.join(HERE, '../clips.json')) as file:
    figures = json.load(file)['figures']
with open(os.path.join(HERE, '../../../world/heroes.json')) as file:
    bosses = {hero['id'] for hero in json.load(file) if hero.get('kind') == 'boss'}
for name, figure in figures.items():
    if os.path.exists(os.path.join(HERE, '../../../bundles/char', name)):
        continue  # he comes later, with a template of his own
    own = {'CharDataLink': {'m_char_id': name}}
    body = figure['body']
    if name in WIDE:
        own['CapsuleCollider'] = FIGHTER['CapsuleCollider'] | {'radius': WIDE[name]}
    if body > 2:  # giants take up more room
        own['CapsuleCollider'] = {'centre': [0, body / 2, 0], 'radius': max(0.48, round(body * 0.2, 2)), 'height': body}
        own['ShadowProjectorSource'] = {'m_size': round(body / 1.6, 1)}
    if name in bosses:  # so that no push drives him from the field
        own['RigidBody'] = FIGHTER['RigidBody'] | {'mass': 0.9}
    write(name, {'use': 'Fighter', 'name': name, 'model': name, 'components': own})
