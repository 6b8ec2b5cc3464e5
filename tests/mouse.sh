#!/usr/bin/env bash
# mouse.sh PROGRAM FOLDER: begins a game and goes on with another one as somebody does who never lets go of the mouse, on
# a screen of its own. He waits for what he sees. Fails at a logged error, a picture that stays black, and a hero who
# doesn't move; what is left lies in the folder.
set -euo pipefail

program=$1 folder=$2
patience=60 again=10  # seconds until he gives up, and until he tries the same again
# Of 255 shades: how far two pictures lie apart on average, if it is one at rest and if it is another one; and how far
# the lightest place from the darkest once something is shown.
same=2 other=6 shown=60
rest=5  # looks in a row at which a new picture is at rest: the title is there before its buttons

fail() {
  echo "$1 The log and the screen lie in $folder." >&2
  cp "$folder/Xvfb_screen0" "$folder/screen.xwd"
  exit 1
}

# The picture as 32 x 18 shades of grey. The screen is a file; its head tells where the pixels begin and how long a row is.
look() {
  perl -e '
    open my $screen, "<:raw", shift;
    read $screen, my $head, 100;
    my ($size, $row, $colors) = (unpack "N25", $head)[0, 12, 19];
    for my $y (0 .. 17) {
      for my $x (0 .. 31) {
        seek $screen, $size + 12 * $colors + (40 * $y + 20) * $row + (40 * $x + 20) * 4, 0;
        read $screen, my $pixel, 3;
        my ($blue, $green, $red) = unpack "C3", $pixel;
        print int(($red + $green + $blue) / 3), " ";
      }
    }' "$folder/Xvfb_screen0"
}

# apart PICTURE PICTURE
apart() {
  local one=($1) two=($2) i sum=0
  for i in "${!one[@]}"; do
    ((sum += one[i] > two[i] ? one[i] - two[i] : two[i] - one[i], 1))
  done
  echo $((sum / ${#one[@]}))
}

is_shown() {
  local shade lightest=0 darkest=255
  for shade in $1; do
    ((lightest = shade > lightest ? shade : lightest, darkest = shade < darkest ? shade : darkest, 1))
  done
  ((lightest - darkest > shown))
}

count_told() {
  grep -c "${tells:-^error: }" "$folder/log" || true
}

# see WHAT ACTION...: acts until something else is on the screen and stays there. With `tells` the log has to say so, too:
# what opens and closes by one key is never pressed twice.
see() {
  local now=$seen last still=0 started=$SECONDS acted=$((-again)) told
  told=$(count_told)
  while :; do
    kill -0 "$game" 2>/dev/null || fail "The game ended before he saw $1."
    ! grep '^error: ' "$folder/log" >&2 || fail "An error was logged before he saw $1."
    ((SECONDS - started < patience)) || fail "He never saw $1."
    if ((SECONDS - acted >= again)) && { [ -z "${tells:-}" ] || (($(count_told) == told)); }; then
      echo "${*:2}" >&"$hand"
      acted=$SECONDS
    fi
    sleep 0.2
    last=$now
    now=$(look)
    still=$(($(apart "$last" "$now") <= same ? still + 1 : 0))
    if is_shown "$now" && ((still >= rest && $(apart "$seen" "$now") >= other)) &&
      { [ -z "${tells:-}" ] || (($(count_told) > told)); }; then
      seen=$now
      return
    fi
  done
}

rm -rf "$folder"
mkdir -p "$folder/leftovers"
cp "$(dirname "$0")/progress/camp_bag.sav" "$folder/leftovers/savedata_1.sav"

exec {display}< <(exec Xvfb -displayfd 1 -screen 0 1280x720x24 -fbdir "$folder" 2>/dev/null)
screen=$!
trap 'kill $(jobs -p) "$screen" 2>/dev/null || true' EXIT  # the screen may be gone by then
read -r number <&"$display"
export DISPLAY=:$number
export XDG_DATA_HOME=$folder SDL_AUDIODRIVER=dummy
"$program" >"$folder/log" 2>&1 &
game=$!
exec {hand}> >(exec xdotool - 2>/dev/null)
to=$(printf 'mousemove_relative 1 0 sleep 0.005 %.0s' {1..16})
while echo "$to ${to//relative 1/relative -- -1}"; do :; done | xdotool - 2>/dev/null &

seen=$(look)
see "the title"
second=$(DISPLAY= SDL_VIDEODRIVER=dummy timeout "$patience" "$program" 2>&1) || true  # there nobody has to close the note
[[ $second == *"already open"* ]] || fail "A second start doesn't say that the game is open."
see "the saved games" mousemove 640 330 click 1
see "the difficulties" mousemove 540 180 click 1
see "the first stage" mousemove 640 360 click 1
see "himself run" keydown d sleep 2 keyup d
see "himself run on" keydown d sleep 2 keyup d  # the first change may have been the end of the opening film
tells="the pause page: the game stops" see "the pause" key Escape
tells="the pause page: the game goes on" see "the title again" mousemove 640 500 click 1
see "the saved games again" mousemove 640 330 click 1
see "the camp" mousemove 540 320 click 1
tells="an open page: the game stops" see "his bag" click 1 key Tab  # a blow, and then the bag
tells="an open page: the game goes on" see "the camp again" key Tab
see "himself run there" keydown a sleep 1 keyup a
tells="the pause page: the game stops" see "the pause there" key Escape
echo "mousemove 640 578 click 1" >&"$hand"
timeout "$patience" tail --pid "$game" -f /dev/null || fail "The game doesn't end."
wait "$game" || fail "The game ended with an error."
! grep '^error: ' "$folder/log" >&2 || fail "An error was logged."

# Whoever closes the terminal ends the game as by the window's button.
"$program" >"$folder/log" 2>&1 &
game=$!
see "the title once more"
kill -HUP "$game"
wait "$game" || fail "The game ended with the terminal, and with an error."

# Where the display goes away, the game saves and says so.
seen=$(look)
"$program" >"$folder/log" 2>&1 &
game=$!
see "the title a last time"
kill "$screen"
timeout "$patience" tail --pid "$game" -f /dev/null || fail "The game doesn't end without a display."
! wait "$game" && grep -q 'the display is gone' "$folder/log" || fail "The game ended without a word."
