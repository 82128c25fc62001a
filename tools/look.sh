#!/usr/bin/env bash
# Draws a template without the game.
#   tools/look.sh UI/MainMenu/TipUI [LANGUAGE [WIDTH HEIGHT]]   writes build/look/TipUI.png
# Languages are named as in the columns of the language table: en, ge, ar...
set -eu
cd "$(dirname "$0")/.."
. tools/build.sh
[[ ${1:--} != -* ]] || usage
build build/play template-picture content
mkdir -p build/look
build/play/tools/template-picture build/content/streaming "$1" "build/look/${1##*/}.png" "${@:2}" >/dev/null
echo "build/look/${1##*/}.png"
