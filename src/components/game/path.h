#pragma once

#include <string>

#include "framework/names.h"
#include "host/scene/object.h"

namespace pellorin {

// Where a record's object lies: the tables name it long before it exists.
class PathBase {
public:
    std::string Path;

    explicit PathBase(std::string path = {}) : Path(std::move(path)) {}
    virtual ~PathBase() = default;
    virtual Object* GetChild(Object& prefab) const = 0;
    virtual bool CanGetChild(Object& prefab) const = 0;
};

// Below the template of a weapon or a dish. A missing one is logged.
class RelativeToPrefab : public PathBase {
public:
    using PathBase::PathBase;
    Object* GetChild(Object& prefab) const override;
    bool CanGetChild(Object& prefab) const override { return prefab.Find(Path) != nullptr; }
};

// Below the hero's animator, whatever template is given. Throws std::out_of_range where it is missing.
class RelativeToHeroAnimator : public PathBase {
public:
    using PathBase::PathBase;
    Object* GetChild(Object& prefab) const override;
    bool CanGetChild(Object& prefab) const override;
};

}  // namespace pellorin
