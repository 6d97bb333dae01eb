# What ./play and ./test ask of the machine. They read this file; it does nothing by itself.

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
