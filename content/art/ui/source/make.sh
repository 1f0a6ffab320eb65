#!/bin/sh
# Makes everything again. The dioramas and things take an hour; `./make.sh flat` redraws only what is drawn in 2D.
# Needs: blender python3-numpy python3-pil python3-cairo python3-shapely python3-opencv pngquant libraqm0
#        fonts-yrsa-rasa fonts-cabin fonts-noto-cjk fonts-noto-cjk-extra
set -e; cd "$(dirname "$0")"
if [ "$1" != flat ]; then AGAIN=1 ./make_places.sh; ./make_things.sh; fi
for p in theme logo skills pictures catalogue; do /usr/bin/python3 $p.py; done
