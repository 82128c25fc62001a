#!/usr/bin/env bash
# Plays levels in the real game without drawing, on all cores: tools/levels.sh 0 60 [BATTLES]. For each level: how many
# battles a beginner, a decent and a good player win, and the seconds that the decent one needs.
set -eu
cd "$(dirname "$0")/.."
. tools/build.sh
build build/play play-levels content
export FOLDER BATTLES="${3:-30}"
FOLDER=$(mktemp -d)
trap 'rm -rf "$FOLDER"' EXIT
seq "$1" "$2" | xargs -P "$(nproc)" -I{} sh -c '
    build/play/play-levels {} {} "$BATTLES" --no-draw --step 0.05 --seed {} --data "$FOLDER/{}" >"$FOLDER/{}.log" 2>&1 ||
        tail -5 "$FOLDER/{}.log" >&2
    grep -a "^level" "$FOLDER/{}.log"'
