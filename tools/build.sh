# Shared by ./play and ./test: installs what is missing, configures and builds.
#   build FOLDER TARGET... [-- CMAKE-OPTION...]

fail() { echo "$*" >&2; exit 1; }

# Prints how to call the script: its own first comment.
usage() { cd "$OLDPWD"; sed -n '2,/^[^#]/s/^# \{0,1\}//p' "$0" >&2; exit 2; }

# Which of these packages are not installed?
missing_of() {
    local package
    for package; do
        [ "$package" = npm ] && command -v npm >/dev/null && continue # it may come with Node.js itself
        dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || printf '%s ' "$package"
    done
}

# The missing packages of tools/packages.txt. After a "|" follows what newer systems have instead.
missing_packages() {
    local packages newer
    while IFS='|' read -r packages newer; do
        if [ -n "$newer" ] && [ -n "$(missing_of $packages)" ] && [ -z "$(apt-cache show $packages 2>/dev/null)" ]; then
            packages=$newer
        fi
        missing_of $packages
    done <tools/packages.txt
}

install_packages() {
    local missing sudo= log
    missing=$(missing_packages)
    [ -n "$missing" ] || return 0
    command -v apt-get >/dev/null || fail "These Debian packages are missing, and there is no apt-get here: $missing"
    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || fail "These packages are missing; install them as root: apt-get install $missing"
        sudo=sudo
    fi
    echo "Some packages are missing"
    log=$(mktemp) # in a shared folder not even root may write to the file of another user
    $sudo apt-get update -q >$log 2>&1 && missing=$(missing_packages) && echo "Installing: $missing" &&
        DEBIAN_FRONTEND=noninteractive $sudo apt-get install -qy --no-install-recommends $missing >>$log 2>&1 ||
        { tail -5 $log >&2; fail "Could not install: $missing (is there a network?)"; }
    rm $log
}

build() {
    local folder=$1 targets=()
    shift
    while [ $# -gt 0 ] && [ "$1" != -- ]; do targets+=("$1"); shift; done
    [ $# -gt 0 ] && shift
    # Ninja loses files with these characters in their paths, and would compile everything at each start.
    [[ $PWD != *[\'\&]* ]] || fail "Please move this folder: its path may have no ' and no &"
    # This happens after "sudo ./play".
    local foreign=$(find build "$folder" content/node_modules -maxdepth 0 ! -writable -print -quit 2>/dev/null)
    [ -z "$foreign" ] ||
        fail "$foreign belongs to $(stat -c %U "$foreign"). Call \"sudo chown -R $(id -un) .\", then this without sudo"
    install_packages
    # The build files name the folder that they were made for. If it was moved or copied, they are made again.
    local made_for=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt" 2>/dev/null)
    [ -f "$folder/build.ninja" ] && [ "$made_for" -ef . ] ||
        cmake --fresh -S . -B "$folder" -G Ninja "$@" >/dev/null ||
        fail "Could not configure the build in $folder"
    local quiet=--quiet
    [ -t 1 ] && quiet= # the first build takes minutes: a terminal shows how far it is
    ninja -C "$folder" $quiet "${targets[@]}" || fail "The build failed"
}
