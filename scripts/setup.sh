#!/usr/bin/env bash
# Installs what building and playing needs, once: every later call sees that all is there and returns at once.
set -euo pipefail
cd "$(dirname "$0")/.."

packages=(
  ca-certificates cmake ninja-build ccache pkg-config nodejs
  clang-19 lld-19 libclang-rt-19-dev
  libsdl2-dev libsdl2-mixer-dev libdecor-0-plugin-1-cairo libepoxy-dev libegl1 libgles2 libgl1-mesa-dri libfreetype-dev libpng-dev zlib1g-dev
  librecast-dev libpugixml-dev nlohmann-json3-dev libsqlite3-dev libcurl4-openssl-dev libssl-dev libfmt-dev
  libboost-dev libprotobuf-dev
  libgtest-dev libgmock-dev libbenchmark-dev
  fonts-wqy-microhei fonts-lxgw-wenkai fluidsynth fluid-soundfont-gm vorbis-tools
)

fail() { echo "setup: $*" >&2; exit 1; }

as_root() { if [ "$(id -u)" = 0 ]; then "$@"; else sudo "$@"; fi; }

installed() { dpkg-query -W -f='${db:Status-Status}\n' "$1" 2>/dev/null | grep -qx installed; }

command -v apt-get >/dev/null || fail "this needs Debian 12 or a relative of it: there is no apt-get here"
missing=()
for package in "${packages[@]}"; do
  # A Node.js that is already here, from wherever, serves as well as Debian's.
  [ "$package" = nodejs ] && command -v node >/dev/null && continue
  installed "$package" || missing+=("$package")
done
command -v npm >/dev/null || missing+=(npm)
if [ ${#missing[@]} -gt 0 ]; then
  echo "setup: installing ${missing[*]}"
  [ "$(id -u)" = 0 ] || command -v sudo >/dev/null || fail "installing packages needs root or sudo. Once, as root:  su -c '$PWD/scripts/setup.sh'  and then ./run again"
  log=$(mktemp)
  { as_root apt-get update && as_root env DEBIAN_FRONTEND=noninteractive apt-get -o DPkg::Lock::Timeout=300 install -y --no-install-recommends "${missing[@]}"; } >"$log" 2>&1 </dev/null ||
    { tail -n 15 "$log" >&2; fail "packages could not be installed for the reason above; is there a network? If you may not use sudo, once as root:  su -c '$PWD/scripts/setup.sh'"; }
  rm -f "$log"
fi

# Packages that the sources are made with, installed again only when the list of them changed.
fetch() { # folder what
  cmp -s "$1/package-lock.json" "$1/node_modules/.installed-lock" && return
  echo "setup: fetching $2"
  (cd "$1" && npm ci --ignore-scripts --no-audit --no-fund --no-update-notifier --loglevel=error --fetch-retries=2 --fetch-retry-mintimeout=1000 --fetch-retry-maxtimeout=3000) >&2 || fail "$2 could not be fetched; is there a network?"
  cp "$1/package-lock.json" "$1/node_modules/.installed-lock"
}
fetch art "the pictures the art is made of"
fetch framework/net "the sources for lines over UDP"
