#!/usr/bin/env bash
# Draws the screens of both games as the player sees them, in all languages and on three shapes of display. It lists texts that
# don't fit or are still English.
#   tools/screens.sh                                                     all screens
#   LANGUAGES="en ar" SHAPES=9x21 tools/screens.sh Arena Home.FirstDay   some of them
# Languages are named as by the system: de, pt, zh_CN... (not as for tools/look.sh); shapes are 9x16, 9x21 and 3x4.
# build/screens/9x16/ has a picture of each screen in all languages, build/screens/9x16/en/ the single pictures.
set -eu
export LC_ALL=C.UTF-8
cd "$(dirname "$0")/.."
. tools/build.sh
[[ ${1:-} != -* ]] || usage
folder=${BUILD:-build/play}
build $folder picture-screens content
export folder names=${*:-all}
names=${names// /,}
languages=${LANGUAGES:-en zh_CN zh_TW ja ko ru es fr pt de ar it ms vi id th pl tr sv ro nl}
shapes=${SHAPES:-9x16 9x21 3x4}

draw() { # SHAPE LANGUAGE GAME
    local size=360x640 out=build/screens/$1/$2 data
    [ $1 = 9x21 ] && size=360x840
    [ $1 = 3x4 ] && size=480x640
    mkdir -p $out/$3
    data=$(mktemp -d -p /dev/shm)
    LANG=$2 $folder/picture-screens $3 $out/$3 $names --offscreen --step 0.05 --frames 9000 --seed 1 --size $size \
        --date "2026-07-10 12:00:00" --data $data >$out/$3/log 2>&1 || tail -3 $out/$3/log
    rm -r $data
    grep -aE "^[A-Z][A-Za-z.]*: (tiny|too)" $out/$3/log | sed "s/^/$1 $2 /" || true
    find $out/$3 -name "*.png" -exec mv -t $out {} +
}
export -f draw
rm -rf build/screens
for shape in $shapes; do for language in $languages; do for game in main second; do echo "$shape $language $game"; done; done; done |
    xargs -P "${JOBS:-$(nproc)}" -L 1 bash -c 'draw "$@"' draw

for shape in $shapes; do
    cd build/screens/$shape
    # Lists texts that are the same as in English, as names and numbers always are.
    if [ -d en ]; then
        for language in $languages; do
            [ $language = en ] || cat en/*/texts | grep -aE '[A-Za-z]{3}' | sort -u | comm -12 - <(sort -u $language/*/texts) |
                paste -sd, | sed "s/^/$shape $language reads as in English: /"
        done
    fi
    columns=$(wc -w <<<"$languages")
    ls $(echo $languages | cut -d' ' -f1)/*.png | xargs -n 1 basename | xargs -P "${JOBS:-$(nproc)}" -I{} \
        montage -font "$(fc-match -f '%{file}' sans)" -label '%d' $(for language in $languages; do echo $language/{}; done) -tile $((columns < 7 ? columns : 7))x -geometry +4+4 {}
    cd - >/dev/null
done
echo "build/screens"
