#pragma once

#include <string>

#include "framework/names.h"
#include "host/scene/object.h"

namespace pellorin {

// Finds an object by its path. Tables store this, because their rows exist long before the object.
class PathBase {
public:
    std::string Path;

    explicit PathBase(std::string path = {}) : Path(std::move(path)) {}
    virtual ~PathBase() = default;
    virtual Object* GetChild(Object& prefab) const = 0;
    virtual bool CanGetChild(Object& prefab) const = 0;
};

// A path that starts at the template of a weapon or a dish. If the object is missing, the log says so.
class RelativeToPrefab : public PathBase {
public:
    using PathBase::PathBase;
    Object* GetChild(Object& prefab) const override;
    bool CanGetChild(Object& prefab) const override { return prefab.Find(Path) != nullptr; }
};

// A path that starts at the hero's animator; the given template is ignored. Throws std::out_of_range if the
// object is missing.
class RelativeToHeroAnimator : public PathBase {
public:
    using PathBase::PathBase;
    Object* GetChild(Object& prefab) const override;
    bool CanGetChild(Object& prefab) const override;
};

}  // namespace pellorin
