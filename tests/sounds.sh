#!/usr/bin/env bash
# sounds.sh PLAYER [FOLDER]: hears all that the contact sheets show, and writes FOLDER.txt: how loud and how late each
# blow, shot and sign is. With ONLY=weapons just those of that name, or of one subject: ONLY=weapons/Axe.
set -euo pipefail

player=$1
folder=${2:-$(dirname "$player")/sounds}
rm -rf "$folder"/{weapons,monsters,bosses}
mkdir -p "$folder"

hear() {
  local log
  log=$("$player" --hear "$1" "$folder" 2>&1) || printf '%s\n' "$log" >&2
}
export -f hear
export player folder
"$player" --subjects | grep '^\(weapons\|monsters\|bosses\)/' | grep "^${ONLY:-.*/}" |
  xargs -d '\n' -P "$(nproc)" -I{} bash -c 'hear "$1"' hear {}
exec "$player" --tell "$folder"
