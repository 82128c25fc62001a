#!/usr/bin/env bash
# Trains or tests the arena's opponent in the real game, without drawing, on all cores.
#   tools/opponent.sh train [BATTLES]   trains its network further. Do this after a change of rules or tables; 24,000 battles
#                                       take some minutes. To begin anew, empty content/towers/agents/OpponentNetwork.txt
#   tools/opponent.sh table             how many battles each grade wins against a beginner, a decent and a good player, the
#                                       strongest rule-based camp and the grade below, on maps that it wasn't trained on
set -eu
cd "$(dirname "$0")/.."
. tools/build.sh
case "${1:-}" in
train) TASK=${2:-24000} ;;
table) TASK=table ;;
*) usage ;;
esac
build build/play play-opponent content
FOLDER=$(mktemp -d -p /dev/shm)
trap 'rm -rf "$FOLDER"' EXIT
build/play/play-opponent "$TASK" --no-draw --step 0.05 --seed 1 --data "$FOLDER"
