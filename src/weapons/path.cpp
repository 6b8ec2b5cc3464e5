/*
 * Finds a prefab's child by Path; if there is none, logs a warning and returns null.
 */
#include "weapons/path.h"

#include "host/base/log.h"

namespace pellorin {

Object* RelativeToPrefab::GetChild(Object& prefab) const {
    Object* child = prefab.Find(Path);
    if (!child) {
        LogWarning("Path:" + Path + " not found in transform:" + prefab.Name(), prefab.Path());
    }
    return child;
}

}  // namespace pellorin
