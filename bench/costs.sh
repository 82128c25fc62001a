#!/usr/bin/env bash
# What the start costs, and a frame in the places where players spend their time: the main thread's instructions in
# thousands, as counted by valgrind, allocations, what is drawn, and MB in memory and on the device, for a phone of
# 1080x2400 with an empty graphics driver. Other programs and faster machines change nothing, so every regression shows.
#   bench/costs.sh [PLACE...]     start home shop heroes level1 level30 level60 duel second soldiers
# Which functions cost the most in one of these places:
#   callgrind_annotate --inclusive=yes build/play/bench/level60.callgrind
set -eu
cd "$(dirname "$0")/.."
. tools/build.sh
[[ ${1:-} != -* ]] || usage
export build=${BUILD:-build/play}
build $build bench-Frames bench-SecondFight bench-Battle towers content

count() { # PLACE PROGRAM...
    valgrind --tool=callgrind --callgrind-out-file=$build/bench/$1.callgrind "${@:2}" 2>&1 >/dev/null |
        sed -n 's/.*Collected : \([0-9]*\)...$/\1/p'
}
frame() { # PLACE BENCH NAME-OF-THE-BENCHMARK
    local bench="$build/bench/bench-$2 --benchmark_filter=$3" all line
    all=$(count $1 --toggle-collect='CountedFrame()' $bench)
    line=$($bench 2>/dev/null | tail -1)
    echo "$1 $((all / $(expr "$line" : '.*iterations:\([0-9]*\)')))" $(grep -o '[A-Za-z]*=[0-9.kM]*' <<<"$line")
}
measure() { # PLACE
    case $1 in
        start)
            data=$(mktemp -d)
            echo "start $(count start $build/towers --no-draw --step 0.02 --seed 1 --frames 100 --data "$data")"
            rm -r "$data"
            ;;
        home) frame home Frames Page/Home ;;
        shop) frame shop Frames Page/Shop ;;
        heroes) frame heroes Frames Page/Heroes ;;
        level*) frame $1 Frames LateInLevel/${1#level}/ ;;
        duel) frame duel Frames Duel ;;
        second) frame second SecondFight SecondFight ;;
        soldiers) frame soldiers Battle BattleFrame ;;
    esac
}
export -f count frame measure
[ $# != 0 ] || set start home shop heroes level1 level30 level60 duel second soldiers
echo "$@" | tr ' ' '\n' | xargs -P "${JOBS:-$(nproc)}" -I{} bash -c 'measure {}' | sort | column -t
