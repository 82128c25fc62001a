#!/usr/bin/env bash
# Draws a template: tools/look.sh UI/MainMenu/TipUI [WIDTH HEIGHT] writes build/look/TipUI.png.
set -eu
cd "$(dirname "$0")/.."
. tools/build.sh
build build/play template-picture content
mkdir -p build/look
build/play/tools/template-picture build/content/streaming "$1" "build/look/${1##*/}.png" "${@:2}"
echo "build/look/${1##*/}.png"
