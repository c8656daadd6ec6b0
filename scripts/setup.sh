#!/usr/bin/env bash
# Installs what building and playing needs, and the packages named besides. Once: every later call sees that all is
# there and returns at once.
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
  "$@"
)

once="Once, as root:  su -c '$PWD/scripts/setup.sh${*:+ $*}'  and then start this again"

fail() { echo "setup: $*" >&2; exit 1; }

as_root() { if [ "$(id -u)" = 0 ]; then "$@"; else sudo "$@"; fi; }

installed() { dpkg-query -W -f='${db:Status-Status}\n' "$1" 2>/dev/null | grep -qx installed; }

# What apt-get says is kept; of how far it is, only the last word is shown.
progress() {
  local line
  while IFS= read -r line; do
    if [[ $line =~ ^(dl|pm)status:[^:]*:([0-9]+) ]]; then
      local done=fetched
      [ "${BASH_REMATCH[1]}" = dl ] || done=installed
      if [ -t 1 ]; then printf '\rsetup: %s %s %% ' "$done" "${BASH_REMATCH[2]}"; fi
    else
      echo "$line" >>"$1"
    fi
  done
  if [ -t 1 ]; then printf '\r%30s\r' ''; fi
}

# From what a failed installation or download said.
what_to_do() { # log
  if grep -qiE 'No space left|enough free space|ENOSPC' "$1"; then echo "the disk is full: make 5 GB of room, then start this again"
  elif grep -qE '^sudo:|sudoers|not allowed to' "$1"; then echo "sudo does not let you do this. $once"
  elif grep -qiE 'resolv|unreachable|connect|timed out|EAI_AGAIN|ENOTFOUND|ECONN|ETIMEDOUT' "$1"; then echo "the network can't be reached: connect to it, then start this again"
  elif grep -q 'Unable to locate package' "$1"; then echo "this system has no such packages: it needs Debian 12 or newer"
  else echo "it failed for the reason above"; fi
}

command -v apt-get >/dev/null || fail "this needs Debian 12 or a relative of it: there is no apt-get here"
missing=()
for package in "${packages[@]}"; do
  # A Node.js that is already here, from wherever, serves as well as Debian's.
  [ "$package" = nodejs ] && command -v node >/dev/null && continue
  installed "$package" || missing+=("$package")
done
command -v npm >/dev/null || missing+=(npm)
if [ ${#missing[@]} -gt 0 ]; then
  [ "$(id -u)" = 0 ] || command -v sudo >/dev/null ||
    fail "installing packages needs root or sudo. $once"
  echo "setup: installing what is missing, which takes some minutes: ${missing[*]}"
  log=$(mktemp)
  { as_root apt-get update && as_root env LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get -o DPkg::Lock::Timeout=300 -o APT::Status-Fd=1 install -y --no-install-recommends "${missing[@]}"; } 2>&1 </dev/null | progress "$log" ||
    { tail -n 15 "$log" >&2; fail "$(what_to_do "$log")"; }
  rm -f "$log"
fi

# Packages that the sources are made with, installed again only when the list of them changed.
fetch() { # folder what
  cmp -s "$1/package-lock.json" "$1/node_modules/.installed-lock" && return
  echo "setup: fetching $2"
  local log
  log=$(mktemp)
  (cd "$1" && npm ci --ignore-scripts --no-audit --no-fund --no-update-notifier --loglevel=error --fetch-retries=2 --fetch-retry-mintimeout=1000 --fetch-retry-maxtimeout=3000) >"$log" 2>&1 ||
    { tail -n 15 "$log" >&2; fail "$2 could not be fetched; $(what_to_do "$log")"; }
  rm -f "$log"
  cp "$1/package-lock.json" "$1/node_modules/.installed-lock"
}
fetch art "the pictures the art is made of"
fetch framework/net "the sources for lines over UDP"
