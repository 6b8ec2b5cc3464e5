#!/usr/bin/env bash
# journeys.sh PLAYER FOLDER: three whole journeys side by side. Two have to reach the credits, since an average person may
# be out of luck; in none may he be locked in, or an error be logged.
set -euo pipefail

script=$(dirname "$0")/player/journey.txt
rm -rf "$2"
mkdir -p "$2"
declare -A journeys
for seed in 1 2 3; do
  "$1" "$script" --seed "$seed" --data "$2/$seed" >"$2/$seed.txt" 2>&1 &
  journeys[$seed]=$!
done

failed=0 faults=0
for seed in 1 2 3; do
  again="./test --journey $seed"
  wait "${journeys[$seed]}" || { failed=$((failed + 1)); again="Once more: $again"; }
  grep -q -e '^error: ' -e 'locked in' "$2/$seed.txt" && faults=1
  echo "$again"
  cat "$2/$seed.txt"
done
((failed < 2 && !faults))
