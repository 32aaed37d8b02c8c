#!/bin/sh
# rasterise.sh DRAWING.svg PICTURE.png: the picture at twice the drawing's size and, when the drawing has
# data-border="24" (or "LEFT TOP RIGHT BOTTOM") on its first element, PICTURE.border beside it: what of its
# edges keeps its size when the picture is stretched.
set -e
borders=${2%.png}.border
mkdir -p "$(dirname "$2")"
rsvg-convert --zoom 2 "$1" -o "$2"
rm -f "$borders"
sed -n "s/.*data-border=[\"']\([^\"']*\)[\"'].*/\1/p;T;q" "$1" > "$borders"
[ -s "$borders" ] || rm "$borders"
