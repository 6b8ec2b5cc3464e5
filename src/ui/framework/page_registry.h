#pragma once

#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/scene/object.h"

namespace pellorin {

class MainEngine;

// A menu page of the battle's scene. It outlives scenes, and finds its objects anew at each stage's start.
class IPage {
public:
    virtual ~IPage() = default;
    virtual bool Inited() const = 0;
    virtual std::string_view RootPath() const = 0;  // below the pages' canvas
    virtual void Initialize(Object& uiRoot, MainEngine& engine) = 0;
    virtual void SetShowing(bool showing) = 0;
};

// The pages of the running battle.
class UIPagesBase {
public:
    static constexpr std::string_view DefaultString = "--";  // where there is nothing to tell

    static void Initialize(Object& uiRoot, MainEngine& engine, std::vector<IPage*> pages);
    static void HideAll();

private:
    static inline std::vector<IPage*> _pages;
};

}  // namespace pellorin
