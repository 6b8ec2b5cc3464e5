#!/usr/bin/env bash
# journeys.sh PLAYER FOLDER: four whole journeys side by side, the last one on the first difficulty. Three have to reach
# the credits, since an average person may be out of luck; in none may he be locked in, an error be logged, a fight lie,
# somebody speak whom one doesn't see, a large face or the hero often hide him, somebody be seen twice, or a stage cost
# more than eight deaths. Then each that got to the end comes to all its stages again, with what it knew later (tour.txt).
set -euo pipefail

script=$(dirname "$0")/player/journey.txt easiest=$2/easiest.txt
faults='^error: |locked in|^a fight lies: |^nobody sees |^one sees two of |^[[:alnum:]_]+ +[0-9.]+ +[0-9.]+ +(9|[1-9][0-9]+) ' # a stage's line has minutes, reading, deaths
rm -rf "$2"
mkdir -p "$2"
sed '0,/^expect title.index == 1$/{/^press Down$/d; /^expect title.index == 1$/d}' "$script" >"$easiest"
declare -A scripts=([1]=$script [2]=$script [3]=$script [4]=$easiest) journeys
for seed in 1 2 3 4; do
  "$1" "${scripts[$seed]}" --seed "$seed" --data "$2/$seed" >"$2/$seed.txt" 2>&1 &
  journeys[$seed]=$!
done

failed=0 faulty=0
for seed in 1 2 3 4; do
  again="./test --script ${scripts[$seed]} --seed $seed"
  wait "${journeys[$seed]}" || { failed=$((failed + 1)); again="Once more: $again"; }
  echo "$again"
  cat "$2/$seed.txt"
  grep -E "$faults" "$2/$seed.txt" && faulty=1
  for hides in 'a face hides ' 'the hero hides '; do  # fast readers see people walk past a face, or past him
    (($(grep -c "^$hides" "$2/$seed.txt") > 3)) && faulty=1
  done
done
((failed < 2 && !faulty))

tour=$(dirname "$0")/player/tour.txt tours=()
for seed in 1 2 3 4; do
  [ -f "$2/$seed/stages/_Chpt03_10_TheMemory.sav" ] || continue
  "$1" "$tour" --seed "$seed" --data "$2/$seed" >"$2/$seed-again.txt" 2>&1 &
  tours+=($!)
done
for one in "${tours[@]}"; do
  wait "$one" || faulty=1
done
if ((faulty)); then
  echo "Once more: ./test --script $tour --data $2/SEED"
  grep -vE '^-- ' "$2"/*-again.txt
  exit 1
fi
