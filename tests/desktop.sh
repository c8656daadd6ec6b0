#!/usr/bin/env bash
# The game as a program on a desk: a window on a small laptop's screen, a mouse and a keyboard. Clicks into the first
# battle, resizes, puts the window aside, closes it and comes back. Waits for what is seen or logged, however slow the
# machine is.
set -euo pipefail
game=$(realpath "$1")
for tool in Xvfb openbox xdotool xprop xwininfo import; do
  command -v $tool >/dev/null || { echo "$tool is missing; ./test installs it" >&2; exit 1; }
done
work=$(mktemp -d)
trap 'kill $(jobs -p) 2>/dev/null || true; wait; rm -rf "$work"' EXIT

# The picture of a failure stays beside the test's other results.
fail() {
  echo "$1" >&2
  cat "$work/said" "$log" >&2 || true
  import -window root desktop-failed.png && echo "seen then: $PWD/desktop-failed.png" >&2
  exit 1
}
wait_for() { # what command...
  local what=$1 end=$((SECONDS + 90))
  shift
  until "$@"; do
    [ $SECONDS -lt $end ] || fail "waited in vain: $what"
    kill -0 "$pid" 2>/dev/null || [ "$what" = "the end" ] || fail "the game ended before: $what"
    sleep 0.2
  done
}
logged() { [ "$(grep -c -- "$1" "$log" 2>/dev/null)" -ge "${2:-1}" ]; }

export GAME_DATA=$work/data SDL_VIDEODRIVER=x11 SDL_AUDIODRIVER=dummy
log=$GAME_DATA/LogSaveFiles/_Log.txt
Xvfb -displayfd 3 -screen 0 1366x768x24 -nolisten tcp 3>"$work/display" 2>"$work/said" & pid=$!
wait_for "a display" test -s "$work/display"
export DISPLAY=:$(cat "$work/display")
XDG_CACHE_HOME=$work openbox --sm-disable >>"$work/said" 2>&1 &
wait_for "the window manager" sh -c 'xprop -root _NET_SUPPORTING_WM_CHECK | grep -q "#"'

find_window() { window=$(xdotool search --onlyvisible --class qiyuanji 2>/dev/null | tail -n 1) && [ -n "$window" ]; }
start() {
  "$game" >>"$work/said" 2>&1 & pid=$!
  wait_for "a window" find_window
}
# At a share of the window's width and height.
click() {
  local WIDTH HEIGHT
  read -r WIDTH HEIGHT < <(xdotool getwindowgeometry "$window" | sed -nE 's/.*Geometry: ([0-9]+)x/\1 /p')
  xdotool mousemove --window "$window" $((WIDTH * $1 / 100)) $((HEIGHT * $2 / 100)) click 1
}
# A round is harmless where the last one has already worked.
enter_game() { logged "$1" "${2:-1}" || { click 50 83; false; }; }
choose_name() { logged 进入场景MiGong || { xdotool key a key Return; false; }; }
colours() { import -window "$window" -format %k info:- 2>/dev/null || echo 0; }
# Also drawn anew: somebody moves in each battle.
shows_battle() {
  local before
  [ "$(colours)" -gt 5000 ] || return 1
  before=$(import -window "$window" rgb:- | cksum)
  sleep 0.2
  [ "$(import -window "$window" rgb:- | cksum)" != "$before" ]
}
sized() { xdotool getwindowgeometry "$window" | grep -q "Geometry: $1"; }
# Hundredths of a second of processor time.
worked() { cut -d' ' -f14,15 "/proc/$pid/stat" | tr ' ' +; }
rests() {
  local before=$(($(worked)))
  sleep 1
  [ $(($(worked) - before)) -le 5 ]
}
ended() { ! kill -0 "$pid" 2>/dev/null; }
close() {
  xdotool windowactivate --sync "$window" key alt+F4
  wait_for "the end" ended
  wait "$pid" || fail "it ended badly"
}

start
# With its frame.
read -r X Y WIDTH HEIGHT < <(xwininfo -id "$window" | sed -nE 's/.*(Absolute upper-left .|Width|Height): +//p' | xargs)
IFS=' ,' read -r left right top bottom < <(xprop -id "$window" _NET_FRAME_EXTENTS | sed 's/.*= //')
((X >= left && Y >= top && X + WIDTH + right <= 1366 && Y + HEIGHT + bottom <= 768)) ||
  fail "the window doesn't fit its screen: $WIDTH x $HEIGHT at $X,$Y, and its frame"
wait_for "the login" enter_game 登陆gate成功
wait_for "the first battle" choose_name
wait_for "its picture" shows_battle
for place in "50 50" "30 60" "70 40"; do click $place; done

xdotool windowsize "$window" 700 640
wait_for "the other size" sized 700x640
wait_for "a picture of that size" shows_battle

xdotool windowminimize "$window"
wait_for "rest while nobody looks" rests
xdotool windowactivate "$window"
wait_for "the picture again" shows_battle
close

# He is known, and goes on where he was.
start
wait_for "the battle he left" enter_game 进入场景MiGong 2
close
! grep 'Error :' "$log" || fail "errors were logged"
