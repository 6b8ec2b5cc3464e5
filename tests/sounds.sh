#!/usr/bin/env bash
# sounds.sh PLAYER [FOLDER]: hears all that the contact sheets show, and writes FOLDER.txt: how loud and how late each
# blow, shot and sign is. With ONLY=weapons just those of that name, or of one subject: ONLY=weapons/Axe.
set -euo pipefail

player=$1
folder=${2:-$(dirname "$player")/sounds}
rm -rf "$folder"/{weapons,monsters,bosses,dishes}
mkdir -p "$folder"

hear() {
  local log
  log=$("$player" --hear "$1" "$folder" 2>&1) || printf '%s\n' "$log" >&2
}
export -f hear
export player folder
"$player" --subjects | grep '^\(weapons\|monsters\|bosses\|dishes\)/' | grep "^${ONLY:-.*/}" |
  xargs -d '\n' -P "$(nproc)" -I{} bash -c 'hear "$1"' hear {}

# Prints what is silent, faint beside the music, or late.
music=$("$player" --music 2>/dev/null)
find "$folder" -name '*.txt' -exec cat {} + | LC_ALL=C sort | awk -F '\t' -v music="$music" -v table="$folder.txt" '
  BEGIN { head = sprintf("%-74s%8s%8s  sounds", "", "dB", "late"); print head; print head >table }
  { loud = $3 - music; gsub("event:/", "", $5)
    line = sprintf("%-40s%-34s", $1, $2) ($5 == "" ? "  silent" : sprintf("%+8.0f%8.2f  %s", loud, $4, $5))
    print line >table
    # Below -20 dB another sound of that moment covers it.
    if ($5 == "" || loud > -20 && loud < -11 || $4 > 0.1) print line }
  END { print NR " moments in " table }'
