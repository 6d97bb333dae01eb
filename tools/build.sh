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

# compile build|publish PROJECT...: silent when all is well; otherwise each error once.
compile() {
    local told
    told=$(dotnet "$@" -v:q -nologo 2>&1) && return
    grep -E ' error |^error' <<<"$told" | sort -u | head -40 >&2 || say "$told"
    say "The build failed."
    exit 1
}

# The program that makes the pictures, models and sounds.
build_builder() {
    need_dotnet
    mkdir -p "$content"
    [[ ! -x $builder ]] || is_older "$content/builder" src/{ContentBuilder,Engine} "${rules[@]}" || return 0
    compile build src/ContentBuilder -c Release
    touch "$content/builder"
}

content_is_old() { is_older "$content/built" content src/{ContentBuilder,Engine} "${rules[@]}"; }

# Makes what is missing. Where the game is open meanwhile, it watches building.txt: it is empty until something goes wrong.
build_content() {
    local faults
    exec 9>"$content/lock"
    flock 9 || true # somebody else may be at it
    touch "$content/begun"
    if faults=$("$builder" 2>&1 >/dev/null); then
        mv "$content/begun" "$content/built"
        rm -f "$content/building.txt"
    else
        tee "$content/building.txt" <<<"$faults" >&2
        return 1
    fi
}
