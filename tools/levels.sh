#!/usr/bin/env bash
# Plays levels in the real game without drawing, on all cores.
#   tools/levels.sh 0 60 [BATTLES]            for each level: how many battles a beginner, a decent and a good player win, and
#                                             how many seconds the decent one needs
#   tools/levels.sh 101 112                   the same for the maps of the challenges
#   tools/levels.sh --skills 17 18 29 32 35   for each skill: how many of 200 battles (or BATTLES=50) the decent player wins in
#                                             these levels when using it once; "skill 00" is without any
#   tools/levels.sh --second 1 120            the second game from its beginning, with one player. For each try at a
#                                             level: whether it is won, the gold, and the strength of both sides
set -eu
cd "$(dirname "$0")/.."
. tools/build.sh
[[ ${2:-} =~ ^[0-9]+$ ]] || usage
if [ "$1" = --second ]; then
    build build/play play-second content
    FOLDER=$(mktemp -d -p /dev/shm)
    trap 'rm -rf "$FOLDER"' EXIT
    build/play/play-second "$3" --no-draw --step 0.05 --seed 1 --data "$FOLDER" 2>&1 |
        grep -a "^level" | awk -v first="$2" '$2 >= first'
    exit
fi
build build/play play-levels content
FOLDER=$(mktemp -d -p /dev/shm)
export FOLDER
trap 'rm -rf "$FOLDER"' EXIT
if [ "$1" = --skills ]; then
    shift
    last=$(grep -c gameItem content/towers/tables/AllSkillConfig.json)
    runs() { seq 0 "$last" | sed "s/.*/$(echo "$@" | tr ' ' ,) ${BATTLES:-200} &/"; }
else
    runs() { seq "$1" "$2" | sed "s/\$/ ${3:-30}/"; }
fi
# Each line holds the arguments of one run.
runs "$@" | xargs -P "$(nproc)" -d '\n' -I{} sh -c '
    run="$FOLDER/$$"
    build/play/play-levels {} --no-draw --step 0.05 --seed 1 --data "$run" >"$run.log" 2>&1 || tail -5 "$run.log" >&2
    grep -aE "^(level|skill) " "$run.log"'
