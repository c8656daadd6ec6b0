#!/usr/bin/env bash
# What ./run does where something is in its way: a folder that was moved or belongs to somebody else, a second ./run
# beside it, packages that can't be installed. A cmake that only notes how it was called stands in for the real one.
set -euo pipefail
project=$(cd "$(dirname "$0")/.." && pwd)
work=$(mktemp -d)
trap 'rm -rf "$work"' EXIT
chmod 755 "$work"

fail() { echo "$1" >&2; cat "$work/said" >&2; exit 1; }
says() { grep -qF -- "$1" "$work/said" || fail "not said: $1"; }
build() { # folder [who]
  (cd "$1" && ${2:-} env PATH="$work/bin:$PATH" bash -euo pipefail scripts/build.sh) >"$work/said" 2>&1
}
# Somebody without rights, also where tests run as root.
stranger() { if [ "$(id -u)" = 0 ]; then setpriv --reuid=65534 --regid=65534 --clear-groups "$@"; else "$@"; fi; }

mkdir -p "$work"/{bin,home/scripts}
cat >"$work/bin/cmake" <<'END'
#!/bin/sh
if [ "$1" = --preset ]; then
  echo "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" >build/CMakeCache.txt
  echo >build/build.ninja
  exit
fi
grep -qxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" build/CMakeCache.txt || { echo "error: made for another folder"; exit 1; }
mkdir build/busy || { echo "error: two at once"; exit 1; }
sleep 0.2
rmdir build/busy
echo built >>build/times
END
printf '#!/bin/sh\n' >"$work/home/scripts/setup.sh"
chmod +x "$work/bin/cmake" "$work/home/scripts/setup.sh"
cp "$project/scripts/build.sh" "$work/home/scripts/"

build "$work/home" || fail "a new folder can't be built"
mv "$work/home" "$work/moved home"
build "$work/moved home" || fail "a folder that was moved can't be built"

build "$work/moved home" & other=$!
build "$work/moved home" && wait "$other" || fail "two at once fail"
[ "$(wc -l <"$work/moved home/build/times")" = 4 ] || fail "not everybody built"

printf '#!/bin/sh\n' >"$work/moved home/build/game"
chmod -R go+rX,go-w "$work/moved home"
chmod +x "$work/moved home/build/game"
chmod a-w "$work/moved home/build"
build "$work/moved home" stranger || fail "what somebody else built can't be started"
says "somebody else"
chmod u+w "$work/moved home/build"

# All tools but sudo, and a list of packages without any.
mkdir "$work/tools"
for tool in bash env dirname id grep; do ln -s "$(command -v "$tool")" "$work/tools/"; done
for tool in apt-get dpkg-query; do printf '#!/bin/sh\nexit 1\n' >"$work/tools/$tool"; done
chmod +x "$work"/tools/{apt-get,dpkg-query}
cp "$project/scripts/setup.sh" "$work/moved home/scripts/"
stranger env PATH="$work/tools" bash "$work/moved home/scripts/setup.sh" >"$work/said" 2>&1 && fail "it goes on without its packages"
says "needs root or sudo"

# As root, where apt-get fails for one reason or another.
ln -s "$(command -v mktemp)" "$(command -v tail)" "$(command -v rm)" "$work/tools/"
printf '#!/bin/sh\necho 0\n' >"$work/root-id"
printf '#!/bin/sh\necho "$REASON"\nexit 1\n' >"$work/tools/apt-get"
chmod +x "$work/root-id"
ln -sf "$work/root-id" "$work/tools/id"
while IFS='|' read -r reason advice; do
  TMPDIR=$work REASON=$reason PATH="$work/tools" bash "$work/moved home/scripts/setup.sh" >"$work/said" 2>&1 && fail "it goes on after: $reason"
  says "$reason"
  says "$advice"
done <<'END'
Temporary failure resolving 'packages.example'|network
You don't have enough free space in /var/cache/apt/archives/.|disk is full
sudo: 3 incorrect password attempts|su -c
E: Unable to locate package clang-19|Debian 12
END
