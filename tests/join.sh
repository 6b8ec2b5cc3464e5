#!/usr/bin/env bash
# Of three sources, two are read in one go: each means the same by every name that both know. The third has a constant of
# its own by the name of another's.
set -euo pipefail
join=$PWD/tools/join.awk
folder=$(mktemp -d)
trap 'rm -r "$folder"' EXIT
cd "$folder"
mkdir arms
cat > arms/bow.cpp <<'END'
constexpr int kLoad = 3;
int Arrows() { return kLoad; }
END
cat > arms/gun.cpp <<'END'
constexpr int kLoad = 6;
int Bullets() { return kLoad; }
END
cat > arms/quiver.cpp <<'END'
int Left(const Quiver& quiver) { return quiver.kLoad; }
END
awk -f "$join" arms/*.cpp | diff - <(cat <<'END'
set_source_files_properties(arms/bow.cpp PROPERTIES UNITY_GROUP arms_1)
set_source_files_properties(arms/gun.cpp PROPERTIES UNITY_GROUP arms_2)
set_source_files_properties(arms/quiver.cpp PROPERTIES UNITY_GROUP arms_1)
END
)
