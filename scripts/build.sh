# Sourced by ./run and ./test: everything the game needs, installed and built. The second time takes a moment.
scripts/setup.sh

# Shows how far it is: the first time takes many minutes.
progress() {
  local line
  while IFS= read -r line; do
    if [ -t 1 ] && [[ $line =~ ^\[([0-9]+)/([0-9]+)\] ]]; then printf '\rbuild: %s of %s ' "${BASH_REMATCH[1]}" "${BASH_REMATCH[2]}"; fi
  done
  if [ -t 1 ]; then printf '\r%30s\r' ''; fi
}

build_game() { # preset [target]
  local preset=$1 folder=build log
  [ "$preset" = game ] || folder=build/$preset
  mkdir -p "$folder"
  if [ ! -w "$folder" ] && [ -x "$folder/game" ]; then
    echo "build: this folder belongs to somebody else; what is built there is started as it is"
    return
  fi
  # Whoever else builds here is waited for.
  exec 9>"$folder/build.lock"
  flock 9
  # Everything in it names the folder that it was made in, which may have been moved since.
  if [ -f "$folder/CMakeCache.txt" ] && ! grep -qxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "$folder/CMakeCache.txt"; then
    rm -f "$folder/CMakeCache.txt" "$folder/build.ninja"
  fi
  log=$folder/build.log
  if [ ! -f "$folder/build.ninja" ]; then
    cmake --preset "$preset" >"$log" 2>&1 || { tail -n 30 "$log" >&2; echo "The build can't be set up; all about it is in $log" >&2; exit 1; }
  fi
  # All of it takes three quarters of an hour of one core.
  if [ -f "$folder/.ninja_log" ]; then echo "build: making what changed ($preset)"; else echo "build: making the game; the first time takes about $((45 / $(nproc) + 1)) minutes"; fi
  cmake --build --preset "$preset" ${2:+--target "$2"} 2>&1 | tee "$log" | progress ||
    { [ "$(df --output=avail "$folder" | tail -n 1)" -gt 100000 ] || { echo "The disk is full: make 2 GB of room, then start this again" >&2; exit 1; }
      grep -E -A8 'error|FAILED' "$log" | head -n 60 >&2; echo "The build failed; all about it is in $log" >&2; exit 1; }
  exec 9>&-
}
build_game game
