# How ./play and ./test build, and how they know that they need not. Both read this file after machine.sh.

rules=(Directory.Build.props Directory.Packages.props BannedSymbols.txt)
content=artifacts/content
builder=artifacts/bin/ContentBuilder/release/Ostrel.ContentBuilder

# is_older FILE PATH...: something below these paths was changed, added or removed since the file was written.
is_older() {
    local file=$1
    shift
    [[ ! -e $file || -n $(find "$@" -newer "$file" -print -quit 2>/dev/null) ]]
}

# alone NAME COMMAND...: after whoever is at it already has ended. What the command starts doesn't keep the others out.
alone() {
    (
        flock 9 || true # not every system has it
        "${@:2}" 9>&-
    ) 9>"$1"
}

# compile build|publish PROJECT...: silent when all is well; otherwise each error once.
compile() {
    local told
    mkdir -p artifacts
    told=$(alone artifacts/compiling dotnet "$@" -v:q -nologo 2>&1) && return
    if [[ $told == *" error NU1301:"* ]]; then
        say "The first build fetches libraries from $(grep -oE -m1 'https?://[^/ ]+' <<<"$told" | head -1), which can't be reached. Later ones need no network."
        exit 1
    fi
    grep -E ' error |^error' <<<"$told" | sort -u | head -40 >&2 || say "$told"
    say "The build failed."
    exit 1
}

# The program that makes the pictures, models and sounds. Its project touches the file as soon as it is built.
builder_is_old() { [[ ! -x $builder ]] || is_older "$content/builder" src/{ContentBuilder,Engine} "${rules[@]}"; }

build_builder() {
    need_dotnet
    mkdir -p "$content"
    if builder_is_old; then compile build src/ContentBuilder -c Release; fi
}

sources=(content src/{ContentBuilder,Engine} "${rules[@]}")
content_is_old() { is_older "$content/built" "${sources[@]}"; }

# Makes what is missing. A game that is open meanwhile watches building.txt: it is empty until something goes wrong, and as old as
# what counts as new.
build_content() { alone "$content/lock" make_missing; }

make_missing() {
    local faults building="$content/building.txt"
    [[ -e $building && ! -s $building ]] || : >"$building"
    touch "$content/begun"
    if faults=$("$builder" 2>&1 >/dev/null); then
        mv "$content/begun" "$content/built"
        rm -f "$building"
    else
        tee "$content/faults.txt" <<<"${faults:-What makes pictures and places was stopped. Start again, and it goes on.}" >&2
        touch -r "$content/begun" "$content/faults.txt"
        mv "$content/faults.txt" "$building"
        return 1
    fi
}
