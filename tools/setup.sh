# What ./run and ./test share: installs what is missing and builds. Who sources it has set `project`, its top folder.

packages=(
    g++ cmake ninja-build pkg-config ccache mold
    libpng-dev libsdl2-dev libsdl2-image-dev libsdl2-mixer-dev libsdl2-ttf-dev
    libasio-dev libfmt-dev libssl-dev libutf8proc-dev nlohmann-json3-dev
    libgtest-dev libbenchmark-dev
    fonts-roboto-unhinted
)

say() { printf '\033[1m==> %s\033[0m\n' "$*"; }

fail() {
    printf 'Stopped: %s\n' "$*" >&2
    exit 1
}

install_missing() {
    if ! command -v apt-get >/dev/null; then
        say "No apt-get here: going on with what this machine has. On Debian these would be: ${packages[*]}"
        return
    fi
    local missing=() package
    for package in "${packages[@]}"; do
        [[ $(dpkg-query -W -f '${db:Status-Status}' "$package" 2>/dev/null) == installed ]] || missing+=("$package")
    done
    ((${#missing[@]})) || return 0

    local root=(env DEBIAN_FRONTEND=noninteractive) line="apt-get update && apt-get install --no-install-recommends ${missing[*]}"
    if ((EUID != 0)); then
        say "These packages are missing: ${missing[*]}"
        command -v sudo >/dev/null && sudo -v || fail "only root can install them. As root, run: $line"
        root=(sudo "${root[@]}")
    fi
    say "Installing what is missing: ${missing[*]}"
    local wait=(-o DPkg::Lock::Timeout=300) halves said tries=150  # somebody else may be installing, ...
    halves=$(dpkg-query -W -f '${db:Status-Eflag} ${binary:Package}\n' | sed -n 's/^reinstreq //p')
    "${root[@]}" dpkg --configure -a || true  # what was broken off while it was set up, ...
    until said=$("${root[@]}" apt-get update -q 2>&1); do
        # ... or renewing the lists, for which apt-get doesn't wait.
        [[ $said == *lists/lock* ]] && ((--tries > 0)) && sleep 2 && continue
        say "The package lists could not all be renewed; trying with what is there: ${said##*$'\n'}"
        break
    done
    # ... or while it was unpacked.
    [[ -z $halves ]] || "${root[@]}" apt-get "${wait[@]}" install -f -q -y --reinstall --no-install-recommends $halves || true
    "${root[@]}" apt-get "${wait[@]}" install -q -y --no-install-recommends "${missing[@]}" ||
        fail "the packages above could not be installed; apt-get says why"
}

# build FOLDER TARGET OPTION...: only what changed since the last time. Until the script closes `turn`, or ends, others
# who want to build there wait.
build() {
    local folder=$1 target=$2 foreign
    shift 2
    [[ $project != *['#$;"\']* ]] || fail "cmake can't build in a folder whose name has one of # \$ ; \" \\. Rename $project"
    mkdir -p "$folder" || fail "$folder can't be made: see above"
    foreign=$(find "$folder" ! -writable -print -quit 2>/dev/null) || true
    [[ -z $foreign ]] || fail "$foreign belongs to $(stat -c %U "$foreign"), as after a start with sudo. Remove $folder, and start without sudo"
    mkdir -p "${CCACHE_DIR:=${HOME:-~}/.cache/ccache}" 2>/dev/null && [[ -w $CCACHE_DIR ]] || export CCACHE_DISABLE=1
    # Files from the future would be built again and again.
    find "$project" \( -name .git -o -name 'build*' \) -prune -o -newermt 'now + 1 minute' -exec touch {} + || true

    exec {turn}>"$folder/.lock"
    flock -n "$turn" || { say "Waiting for somebody else who builds or tests in $folder"; flock "$turn"; }
    say "Building in $folder"
    local prepare=(cmake -S "$project" -B "$folder" -G Ninja "$@")
    # Anew when the folder was moved, or its compiler is gone.
    "${prepare[@]}" >"$folder/configure.log" 2>&1 || "${prepare[@]}" --fresh >"$folder/configure.log" 2>&1 ||
        { cat "$folder/configure.log" >&2; fail "cmake could not prepare $folder"; }
    ninja -C "$folder" "$target" && return
    (($? == 1)) || fail "interrupted; the next start goes on from here"
    (($(df --output=avail -k "$folder" | tail -n 1) > 100000)) || fail "the disk is full: the build in $folder needs more room"
    fail "the build in $folder failed; the first error above says where"
}
