#!/usr/bin/env bash
# sheets.sh PLAYER [FOLDER] [--since OTHER]: makes contact sheets of all that moves or stands in FOLDER, or of what
# differs from the pictures in OTHER. With ONLY=weapons just those of that name, or of one subject: ONLY=weapons/Axe.
set -euo pipefail

player=$1
shift
folder=$(dirname "$player")/sheets
[ -z "${1:-}" ] || [ "$1" = --since ] || { folder=$1 && shift; }
other=${2:-}
mkdir -p "$folder"

# Each thing has a process of its own, so that what it leaves behind shows in no other's pictures.
show() {
  local log
  log=$("$player" --show "$1" "$folder" 2>&1) || printf '%s\n' "$log" >&2
}
export -f show
export player folder
"$player" --subjects >"$folder/order"  # in which they lie on the sheets
grep "^${ONLY:-.*/}" "$folder/order" | xargs -d '\n' -P "$(nproc)" -I{} bash -c 'show "$1"' show {}
exec "$player" --lay "$folder" ${other:+"$other"}
