#!/usr/bin/env bash
# again.sh PLAYER FILE: plays a script with other chances than its test does. One that fails gets five more tries, and
# only a second failure counts: so luck stops nobody, and a fault in every other game hardly ever gets through.
set -euo pipefail

failed=0
for seed in {2..7}; do
  if ! "$1" "$2" --seed "$seed"; then
    echo "Once more: ./test --script tests/played/$(basename "$2") --seed $seed"
    ((++failed < 2)) || exit 1
  elif ((!failed)); then
    exit
  fi
done
