/*
 * Implements triggers that lead from a place in the stage to a menu or a question. `SetCollider`
 * has to come first, because it creates or finds the hint that `Enter` and `Exit` switch.
 * `Interact` then opens a page, hands the engine the input state of the shop, or starts a
 * dialogue. When that dialogue ends, a box asks for confirmation before the boss records are
 * deleted.
 */
#include "scene/menu_openers.h"

#include <algorithm>

#include "cuisine/cuisine_data.h"
#include "dialogue/dialogues2.h"
#include "engine/asset_manager.h"
#include "engine/dialogue_boxes.h"
#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "host/sound/sound.h"
#include "progress/boss_records.h"
#include "ui/remake/cooking_page.h"
#include "ui/remake/weapon_page.h"
#include "ui/status_book/buff_shop.h"
#include "ui/status_book/older/smart_cuisine_page.h"
#include "ui/status_book/ui_pages.h"

namespace pellorin {
namespace {

// Stops at the first new entry; a chapter without entries gives false.
bool AnyNew(UiOpener::Menu menu, int chapter) {
    return menu == UiOpener::Menu::Dishes
               ? std::ranges::any_of(CuisineData::Chapters.at(chapter), &INewArrival::IsNews)
               : std::ranges::any_of(WeaponData2Base::Chapters.at(chapter), &INewArrival::IsNews);
}

// Keeps the second icon up to date by itself, since `Interactables::UpdateOpeners` reaches only
// the stations that its list has collected.
class NewHintUpdate : public Component {
public:
    Ref<Animator> NewHint;
    UiOpener::Menu Menu{};
    int Chapter = 0;

    void Update(float) override {
        const bool anyNew = AnyNew(Menu, Chapter);
        if (NewHint && NewHint->Owner().ActiveSelf() != anyNew) {
            NewHint->Owner().SetActive(anyNew);
        }
    }
};

}  // namespace

void UiOpener::SetCollider(Collider& collider) {
    _collider = &collider;
    Object& station = collider.Owner();
    const AssetManager* assets = AssetManager::Instance;
    const Picture* hint = !assets                          ? nullptr
                          : _settings.What == Menu::Dishes ? assets->Interactee.CuisineUIHintSprite
                                                           : assets->WeaponUIHint;
    // The hint needs the station object, which is known only from here on. Until then the optional
    // is empty, and `Enter` and `Exit` must not be called.
    _hint.emplace(station, hint);
    auto& mark = station.Add<NewHintUpdate>();
    mark.NewHint = UIOpenerComponent::CreateOrGetNewHint(station);
    mark.Menu = _settings.What;
    // May differ from the page's chapter: with `Chapter` 0 and `NewOf` 1, the page shows chapter 0
    // while the icon reports news of chapter 1.
    mark.Chapter = _settings.NewOf;
}

void UiOpener::Enter(MainEngine& engine) {
    _hint->Enter(engine);
    if (!_settings.Sound.empty()) {
        PlayOnce(_settings.Sound, _collider->Owner().Position().XY());
    }
}

void UiOpener::Exit() {
    _hint->Exit();
}

void UiOpener::Interact(MainEngine& engine) {
    if (_settings.What == Menu::Dishes) {
        CookingUiRemake::OpenInField(engine, _settings.Chapter);
    } else {
        WeaponUIRemake::OpenInField(engine, _settings.Chapter);
    }
    // `Sound` serves only as a switch here; what plays is the opening sound of the `Cuisine_c1`
    // page, for weapons too.
    if (!_settings.Sound.empty()) {
        UiPages::Instance().Cuisine_c1->PlayOpenSfx();
    }
}

void BuffShopStall::SetCollider(Collider& collider) {
    _collider = &collider;
    _hint = collider.Owner().Find("InteracteeHint");
    // Hides the icon at the start, so `_hint` must be set before this call.
    Exit();
    // Read once: if `CanOpen` changes later, the stall doesn't follow until `SetCollider` runs
    // again.
    collider.Owner().SetActive(UiPages::Instance().BuffShop->CanOpen);
}

void BuffShopStall::Enter(MainEngine&) {
    Toggle(_hint.Get(), true);
}
void BuffShopStall::Exit() {
    Toggle(_hint.Get(), false);
}

void BuffShopStall::Interact(MainEngine& engine) {
    engine.SetNextInputState(UiPages::Instance().BuffShop->Entrance(engine));
    PlayOnce(UiOpener::CookBookOpenSfx);
}

void BossRefight::SetCollider(Collider& collider) {
    _collider = &collider;
    _hint.emplace(collider.Owner(), AssetManager::Instance ? AssetManager::Instance->DialoguesHint : nullptr);
}

void BossRefight::Interact(MainEngine&) {
    // Passes itself as the callback for `EndOfDialogue`, so this object must outlive the
    // conversation.
    quastel::TalkingUIManager::Instance->Talk(Dialogues2::Named("RefightBoss"), this);
}

void BossRefight::EndOfDialogue() {
    // Both answers use this, or the hero would stay without control after one of them. The
    // callbacks hold a copy, because they can run after this function has returned.
    auto giveBack = [](DiaBox& box) { box.Engine->SetNextInputState(box.Engine->HeroControlState); };
    MainEngine::Instance()->Ui->Dialogue(Translate(Msg), {.Confirm =
                                                              [giveBack](DiaBox& box) {
                                                                  giveBack(box);
                                                                  DeleteBossRecords();
                                                                  box.Engine->Ui->PopMessage(MsgS);
                                                              },
                                                          .Deny = giveBack});
}

}  // namespace pellorin
