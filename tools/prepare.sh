# For the scripts at the root: installs what is missing and builds one preset.

# Large pages of memory: pictures load in half the time.
export GLIBC_TUNABLES=glibc.malloc.hugetlb=1

top=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

# choose PACKAGE ...: the first of them that can be installed without removing anything.
choose() {
  local package
  if [ $# -gt 1 ]; then
    for package; do
      apt-get install --simulate --no-remove "$package" &>/dev/null && { echo "$package"; return; }
    done
  fi
  echo "$1"
}

# install_missing LIST ...: files like tools/packages.txt
install_missing() {
  local wanted installed missing=() choices
  wanted=$(sed 's/[[:space:]]*#.*//; /^$/d' "$@")
  if ! command -v dpkg-query >/dev/null; then
    echo "This system has no Debian packages; building needs the like of:" $wanted >&2
    return
  fi
  # What another package provides counts: some builds of nodejs bring npm and refuse the package of that name.
  installed=$(dpkg-query -W -f '${db:Status-Status}, ${Package}, ${Provides}\n' | sed -n 's/^installed, //p' |
    sed 's/([^)]*)//g; s/[ ,]\+/\n/g')
  while IFS=' |' read -ra choices; do
    grep -qxF "${choices[@]/#/-e}" <<< "$installed" || missing+=("$(choose "${choices[@]}")")
  done <<< "$wanted"
  [ ${#missing[@]} -eq 0 ] && return
  echo "These packages will be installed, with what they depend on; nothing is removed: ${missing[*]}"
  local root=()
  if [ "$(id -u)" -ne 0 ]; then
    command -v sudo >/dev/null || { echo "Please install them as root." >&2; exit 1; }
    root=(sudo)
  fi
  "${root[@]}" apt-get update -q
  "${root[@]}" env DEBIAN_FRONTEND=noninteractive \
    apt-get install -q -y --no-remove --no-install-recommends "${missing[@]}"
}

# refuse_foreign FILE: it must change, but is somebody else's
refuse_foreign() {
  echo "Something must be built, but $top/build holds files of $(stat -c %U "$1"): give them to $(id -un) or remove them." >&2
  exit 1
}

# build PRESET TARGET ...
build() {
  cd "$top"
  local folder=build/$1 built="build/$1/built ${*:2}" foreign
  case $1 in
    play | developer) install_missing tools/packages.txt ;;
    *) install_missing tools/packages.txt tools/packages-test.txt ;;
  esac
  # What another user has built serves as long as nothing has changed since.
  foreign=$({ find build -prune ! -writable; find "$folder" build/content build/fonts ! -writable; } 2>/dev/null | head -n 1)
  if [ -n "$foreign" ]; then
    [ -e "$built" ] && [ -z "$(find CMake* settings* assets benchmarks src tests tools -type f -newer "$built")" ] && return
    refuse_foreign "$foreign"
  fi
  # A clone that was moved or copied brings along what was made for its old place.
  if ! [ "$(sed -n 's/^CMAKE_CACHEFILE_DIR:INTERNAL=//p' "$folder/CMakeCache.txt" 2>/dev/null)" -ef "$folder" ]; then
    cmake --fresh --preset "$1"
  elif ! [ "$folder/build.ninja" -nt CMakePresets.json ]; then
    cmake --preset "$1"
  fi
  cmake --build "$folder" --target "${@:2}"
  touch "$built"
}
