#pragma once

#include <optional>
#include <string>

#include "dialogue/talking_ui_manager.h"
#include "scene/scene_triggers.h"

namespace pellorin {

// A stove or a forge, where the hero cooks or makes weapons. An icon above it is visible when something new
// can be made.
class UiOpener : public ITrigger {
public:
    static constexpr std::string_view WeaponUiOpenerSfx = "event:/Utilities/WeaponCrafting",
                                      CuisineUiOpenerSfx = "event:/Utilities/Kitchen",
                                      CookBookOpenSfx = "event:/UISfx/CookBookOpen";
    static constexpr std::string_view FirstBook = "the first chapter's";  // `State` of stations of chapter 1
    enum class Menu { Dishes, Weapons };
    struct Settings {
        Menu What;
        // `Chapter`: the page shows the recipes of this chapter. `NewOf`: an icon appears at the station if
        // this chapter has new recipes.
        int Chapter, NewOf;
        // played when the hero comes near; if this is empty, the page also opens without a sound
        std::string_view Sound = {};
    };

    explicit UiOpener(const Settings& settings) : _settings(settings) {}

    void Enter(MainEngine& engine) override;
    void Exit() override;
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override { return _settings.What == Menu::Dishes ? "下廚" : "打造"; }
    void SetCollider(Collider& collider) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override {
        needs.Add(_settings.What == Menu::Weapons ? Use::Forge : Use::Stove, path,
                  _settings.Chapter == 0 ? FirstBook : "");
    }

private:
    const Settings _settings;
    std::optional<HoverHintInteractable> _hint;
};

// A stall that sells bonuses. It appears when the hero has died, and stays until he has beaten the next boss.
class BuffShopStall : public ITrigger {
public:
    void Enter(MainEngine& engine) override;
    void Exit() override;
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override { return "購買"; }
    void SetCollider(Collider& collider) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override { needs.Add(Use::Stall, path); }

private:
    Ref<Object> _hint;
};

// A machine that resets all bosses, so that the hero can fight them again.
class BossRefight : public ITrigger, public quastel::ITalkingCallback {
public:
    static constexpr std::string_view Msg = "重置頭目戰，以重複挑戰？", MsgS = "設定成功";

    void Enter(MainEngine& engine) override { _hint->Enter(engine); }
    void Exit() override { _hint->Exit(); }
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override { return "使用"; }
    void EndOfDialogue() override;  // asks whether to reset the bosses
    void SetCollider(Collider& collider) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override { needs.Add(Use::Refight, path); }

private:
    std::optional<HoverHintInteractable> _hint;
};

}  // namespace pellorin
