#!/usr/bin/env bash
# Plays the real game without drawing, as somebody does who wants to see everything, and stops at the first fault: an error
# line, an amount below zero, a reward paid twice, a save that lacks something, a screen that leads nowhere.
#   tools/month.sh DAYS [SEED]     from the first start on, twice a day with the account service; a line for each time
# PLAYER names a built play-month (else one is built), TAPS says how long he plays at a time.
set -eu
cd "$(dirname "$0")/.."
if [ -z "${PLAYER:-}" ]; then
    . tools/build.sh
    build build/play play-month accounts content
    PLAYER=build/play/play-month
fi
FOLDER=$(mktemp -d -p /dev/shm)
end() {
    [ -z "${SERVICE:-}" ] || kill "$SERVICE"
    rm -rf "$FOLDER"
}
trap end EXIT

mkfifo "$FOLDER/service"
"$(dirname "$PLAYER")/tools/accounts" "$FOLDER/accounts.db" 0 >"$FOLDER/service" &
SERVICE=$!
read -r line <"$FOLDER/service"
export ACCOUNT_SERVICE=$(expr "$line" : '.*ACCOUNT_SERVICE=\([^ ]*\)')

for day in $(seq 0 $(($1 - 1))); do
    for hour in 09 19; do
        date="$(date -d "2026-07-01 $day days" +%F) $hour:00:00"
        if ! "$PLAYER" "${TAPS:-400}" --no-draw --step 0.05 --seed $((${2:-1} * 1000 + day * 24 + 10#$hour)) \
            --date "$date" --data "$FOLDER/data" >"$FOLDER/log" 2>"$FOLDER/faults"; then
            cp "$FOLDER/log" build/month.log
            echo "$date: stopped. The whole log is build/month.log" >&2
            tail -40 "$FOLDER/faults" >&2
            exit 1
        fi
        grep -a "^20.*tapped$" "$FOLDER/log"
    done
done
