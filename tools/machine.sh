# What ./play and ./test ask of the machine, and how they build. They read this file; it does nothing by itself.
# macOS brings bash 3.2: no associative arrays, and no "${list[@]}" of an empty list.

say() { printf '%s\n' "$*" >&2; }

# The .NET SDK may lie in the home folder, where its install script puts it. What is built looks for it in DOTNET_ROOT.
find_dotnet() {
    command -v dotnet >/dev/null || [[ ! -x $HOME/.dotnet/dotnet ]] || PATH="$HOME/.dotnet:$PATH"
    local folder
    folder=$(dirname "$(readlink -f "$(command -v dotnet)")")
    [[ -n ${DOTNET_ROOT-} || ! -d $folder/host/fxr ]] || export DOTNET_ROOT="$folder"
}

need_dotnet() {
    find_dotnet
    if ! dotnet --list-sdks 2>/dev/null | grep -qE '^(1[0-9]|[2-9][0-9])\.'; then
        say "Ostrel needs the .NET SDK 10 or newer: https://dotnet.microsoft.com/download"
        exit 1
    fi
    export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1
}

# lock FILE: waits until nobody else holds it, where the system has flock. Descriptor 9 holds it: close it for what stays when all else ends.
lock() {
    exec 9>"$1"
    flock 9 2>/dev/null || true
}

# build PROJECT [OPTION...]: unless nothing has changed since it was built. Silent when all is well, otherwise each error once.
build() (
    built=artifacts/bin/built/${1//\//-}
    mkdir -p artifacts/bin/built
    lock artifacts/bin/built/lock
    [[ ! -e $built || -n $(find src tests content/world Directory.*.props Ostrel.slnx .editorconfig -newer "$built" -print | head -n 1) ]] || exit 0
    need_dotnet
    [[ -e $built ]] || say "Building $1. The first time this takes a minute."
    touch "$built.new"
    # The compiler works for a few seconds only: watching it, to translate its own code better, would cost more than it brings.
    if told=$(DOTNET_TieredPGO=0 dotnet build "$@" -v:q -nologo 2>&1 9>&-); then
        mv "$built.new" "$built"
    elif [[ $told == *" error NU1301:"* ]]; then
        say "The first build fetches libraries from $(grep -oE -m1 'https?://[^/ ]+' <<<"$told" | head -1), which can't be reached. Later ones need no network."
        exit 1
    else
        grep -E ' error |^error' <<<"$told" | sort -u | head -40 >&2 || say "$told"
        say "The build failed."
        exit 1
    fi
)

has() {
    case $1 in
        *.so.*) [[ $libraries == *"$1 "* ]] ;;
        *) command -v "$1" >/dev/null ;;
    esac
}

# need THING=PACKAGE...: a library or program, and the Debian package that brings it.
# Installs what is missing where it may, and says what it is where it may not.
need() {
    local pair things=() packages=() libraries
    command -v ldconfig >/dev/null || PATH="$PATH:/sbin"
    libraries=$(ldconfig -p 2>/dev/null) || return 0 # not a Linux that could be asked
    for pair; do
        has "${pair%=*}" || { things+=("${pair%=*}"); packages+=("${pair#*=}"); }
    done
    [[ ${#things[@]} -eq 0 ]] && return
    if [[ $EUID -eq 0 ]] && command -v apt-get >/dev/null; then
        say "Installing ${packages[*]}"
        { apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "${packages[@]}"; } >/dev/null 2>&1 && return
    fi
    say "This machine lacks ${things[*]}. On Debian and Ubuntu:"
    say "    sudo apt install ${packages[*]}"
    exit 1
}

need_window() {
    need libGL.so.1=libgl1 libXcursor.so.1=libxcursor1 libXi.so.6=libxi6 libXrandr.so.2=libxrandr2 libxkbcommon.so.0=libxkbcommon0 "$@"
}
