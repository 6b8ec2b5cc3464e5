#pragma once

#include <optional>
#include <string>

#include "scene/scene_triggers.h"

// Where a stage's description lets the hero cook. A mark above the station tells of dishes that can be made
// for the first time.
namespace pellorin {

// Opens the menu of a chapter. The mark is for the dishes of the last one.
class OpenCookChapterBase : public ITrigger {
public:
    explicit OpenCookChapterBase(int chapter, int newOf = kLastChapter) : _chapter(chapter), _newOf(newOf) {}

    void Enter(MainEngine& engine) override;
    void Exit() override;
    void Interact(MainEngine& engine) override;
    Collider* GetCollider() const override { return _collider.Get(); }
    void SetCollider(Collider& collider) override;
    const std::string& Key() const override { return _key; }
    void SetKey(std::string_view key) override { _key = key; }
    bool IsDisabled() override { return false; }

protected:
    Ref<Collider> _collider;

private:
    static constexpr int kLastChapter = 2;

    int _chapter, _newOf;  // from 0
    std::optional<HoverHintInteractable> _hint;
    std::string _key;
};

// One of the first two chapters, where something is on the stove. The mark is for its own dishes.
class UiOpener : public OpenCookChapterBase {
public:
    static constexpr std::string_view CuisineUiOpenerSfx = "event:/Utilities/Kitchen";

    explicit UiOpener(int chapter) : OpenCookChapterBase(chapter, chapter) {}
    void Enter(MainEngine& engine) override;
};

}  // namespace pellorin
