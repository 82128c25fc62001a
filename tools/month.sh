#!/usr/bin/env bash
# Plays the real game as on a phone (tools/month/Phone.cpp), without drawing. It stops at the first fault: an error in the log,
# an amount below zero, a reward paid twice or again on the same day, a save that lacks something, a screen without a way out.
#   tools/month.sh DAYS [SEED]             a player who wants to see everything, from the first start on. Plays twice a
#                                          day with the account service, and prints a line each time. On some evenings
#                                          the game stays open, and the player continues the next day
#   tools/month.sh --kill TIMES [SEED]     the same player, but the phone kills the game at any moment
#   tools/month.sh --blind FRAMES [SEED]   two such days, then blind taps; prints memory and objects every 100,000 frames
# PLAYER=FILE uses a play-month that is already built. TAPS=400 sets how long the player plays each time.
set -eu
cd "$(dirname "$0")/.."
. tools/build.sh
case ${1:-} in
    --kill | --blind) way=${1#--}; shift ;;
    *) way=days ;;
esac
[[ ${1:-} =~ ^[0-9]+$ ]] || usage
count=$1 seed=${2:-1}
if [ -z "${PLAYER:-}" ]; then
    build build/play play-month accounts content
    PLAYER=build/play/play-month
fi
FOLDER=$(mktemp -d -p "${TMPDIR:-/dev/shm}")
mkdir "$FOLDER/data"
echo '{"isSupportLogStatic": true}' >"$FOLDER/data/HostAnswers.json" # a release whose log tells all
end() {
    [ -z "${SERVICE:-}" ] || kill "$SERVICE"
    rm -rf "$FOLDER"
}
trap end EXIT

start_service() {
    mkfifo "$FOLDER/service"
    "$(dirname "$PLAYER")/tools/accounts" "$FOLDER/accounts.db" 0 >"$FOLDER/service" &
    SERVICE=$!
    read -r line <"$FOLDER/service"
    export ACCOUNT_SERVICE=$(expr "$line" : '.*ACCOUNT_SERVICE=\([^ ]*\)')
}

# play DATE TAPS|blind [SWITCHES]: starts the game once, each time with another seed. Returns 137 if it was killed.
play() {
    local date=$1 result=0
    seed=$((seed + 1000))
    (${KILLER:-} "$PLAYER" "$2" --no-draw --step 0.05 --seed $seed --date "$date" --data "$FOLDER/data" "${@:3}" \
        >"$FOLDER/log" 2>"$FOLDER/faults" || exit $?) 2>/dev/null || result=$? # the shell tells of each that was killed
    [ $result != 0 ] && [ $result != 137 ] || return $result
    cp "$FOLDER/data/Game.log" "${LOG:=build/month.log}"
    echo "$date: stopped. The whole log is $LOG" >&2
    tail -40 "$FOLDER/faults" >&2
    exit 1
}

play_days() {
    for day in $(seq 0 $(($1 - 1))); do
        for hour in 20 23; do # on the server it is the next day already
            play "$(date -d "2026-07-01 $day days" +%F) $hour:00:00" "${TAPS:-400}"
            grep -a "^20.*tapped$" "$FOLDER/log"
        done
    done
}

case $way in
    days)
        start_service
        play_days "$count"
        ;;
    kill)
        # Ten starts a day, of up to 3 seconds: that is some minutes of play.
        for i in $(seq 0 $((count - 1))); do
            KILLER="timeout -s KILL $((RANDOM % 3)).$((RANDOM % 900 + 100))" \
                play "$(date -d "2026-07-01 $((i / 10)) days" +%F) 1$((i % 10)):00:00" 1000 || true
            [ $((i % 50)) != 49 ] || echo "$((i + 1)) starts"
        done
        play "$(date -d "2026-07-01 $((count / 10 + 1)) days" +%F)" 400
        grep -a "^20.*tapped$" "$FOLDER/log"
        ! grep '"delivered": *false' "$FOLDER/data/Host.json" || { echo "This was paid and never delivered" >&2; exit 1; }
        ;;
    blind)
        play_days 2
        # The player may leave the game, and then starts it again.
        while [ "$count" -gt 0 ]; do
            play "2026-07-03 20:00:00" blind --frames "$count"
            grep -aE "^(frame|played)" "$FOLDER/log"
            count=$((count - $(grep -a "^played" "$FOLDER/log" | tr -dc 0-9)))
        done
        ;;
esac
