#!/usr/bin/env bash
# Opens the game in gdb, from a build that shows the values of variables. In engine/, which is optimized even there, some are
# missing. It takes the options of ./play.
set -eu
cd "$(dirname "$0")/.."
. tools/build.sh
command -v gdb >/dev/null || fail "gdb is missing: apt-get install gdb"
build build/play content
build build/debug towers -- -DCMAKE_BUILD_TYPE=Debug
exec gdb --args build/debug/towers "$@"
