#!/usr/bin/env bash
# Opens the game in gdb, from a build that knows the values of variables; of engine/, which is optimized there too, not of all.
# It takes the switches of ./play.
set -eu
cd "$(dirname "$0")/.."
. tools/build.sh
command -v gdb >/dev/null || fail "gdb is missing: apt-get install gdb"
build build/play content
build build/debug towers -- -DCMAKE_BUILD_TYPE=Debug
exec gdb --args build/debug/towers "$@"
