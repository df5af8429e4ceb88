# For the scripts at the root: installs what is missing and builds one preset.

# Large pages of memory: pictures load in half the time.
export GLIBC_TUNABLES=glibc.malloc.hugetlb=1

top=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

install_missing() {
  local wanted installed missing=() package
  wanted=$(sed 's/[[:space:]]*#.*//; /^$/d' "$top/tools/packages.txt")
  if ! command -v dpkg-query >/dev/null; then
    echo "This system has no Debian packages; building needs the like of:" $wanted >&2
    return
  fi
  # What another package provides counts: some builds of nodejs bring npm and refuse the package of that name.
  installed=$(dpkg-query -W -f '${db:Status-Status}, ${Package}, ${Provides}\n' | sed -n 's/^installed, //p' |
    sed 's/([^)]*)//g; s/[ ,]\+/\n/g')
  for package in $wanted; do
    grep -qxF -- "$package" <<< "$installed" || missing+=("$package")
  done
  [ ${#missing[@]} -eq 0 ] && return
  echo "Installing ${missing[*]}"
  local root=()
  if [ "$(id -u)" -ne 0 ]; then
    command -v sudo >/dev/null || { echo "Please install these as root: ${missing[*]}" >&2; exit 1; }
    root=(sudo)
  fi
  "${root[@]}" apt-get update -q
  "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -q -y --no-install-recommends "${missing[@]}"
}

# build PRESET [TARGET ...]
build() {
  install_missing
  cd "$top"
  [ "build/$1/build.ninja" -nt CMakePresets.json ] || cmake --preset "$1"
  cmake --build "build/$1" --target "${@:2}"
}
