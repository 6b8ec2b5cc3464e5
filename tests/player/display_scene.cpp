// "Canteen": a stage for testing the battle's display. F1 hurts the hero, F2 kills him, F3 shows a refusal,
// F4 a message, F5 gives him a shield, F6 begins and ends a cut-scene, F7 gives him a gun and a staff, F8 a
// new ingredient, F9 experience, F10 kills him, and heals him in the same moment. After a death there is a
// stall.

#include "content/paper/region.h"
#include "content/stages/stage_things.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "forest_ground.h"
#include "hero/hero_manager.h"
#include "host/drawing/sprite.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "scene/exits.h"
#include "scene/menu_openers.h"
#include "scene/scene_data.h"
#include "state.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/hud_parts.h"
#include "ui/chapter/new_hints.h"

namespace {

using host::Json;
using host::KeyCode;
using redev::quastel::BattleUiManager;
using redev::quastel::HeroManager;

// Build looks up the letters b, s and x as the places of the stall, the save point and the exit,
// so each has to stay in the map.
constexpr std::string_view kMap = R"(
....................
....................
....................
....................
....................
....................
....................
....................
....................
..b.@..s..x.........
####################
####################
)";

struct Shield : redev::quastel::DefensiveModule, redev::quastel::IShield {
    float GetShieldValue() const override { return 30; }
};

// Turns the function keys into changes of the hero, his status and the display. Nothing happens
// while the hero or the display is missing, so the code for each key may use both unchecked.
class Keys : public host::Component {
public:
    void Update(float) override {
        HeroManager* hero = HeroManager::Instance.Get();
        BattleUiManager* display = BattleUiManager::Instance();
        if (!hero || !display) {
            return;
        }
        if (host::KeyDown(KeyCode::F1)) {
            hero->Health().value -= 11;
        }
        if (host::KeyDown(KeyCode::F2)) {
            hero->Health().value = 0;
        }
        // The healing waits for a later frame, because the game has to notice the empty health and
        // set Dead first. The exchange clears the flag, so one press heals once, and a death by F2
        // alone isn't healed.
        if (host::KeyDown(KeyCode::F10)) {
            hero->Health().value = 0;
            _heals = true;
        } else if (hero->Dead && std::exchange(_heals, false)) {
            hero->Health().value = 1;
        }
        if (host::KeyDown(KeyCode::F3)) {
            pellorin::BattleManager2Ui::ShowDenyMsg("無效的選項");  // untranslated
        }
        if (host::KeyDown(KeyCode::F4)) {
            redev::quastel::ScreenConsole::Instance->Log("蝦池塘", "+1");  // untranslated
        }
        if (host::KeyDown(KeyCode::F5)) {
            hero->Defensive->AddModuleDistinctly(std::make_shared<Shield>());
        }
        if (host::KeyDown(KeyCode::F7)) {
            // The status is handed pointers to these two, so they have to outlive this call. Each
            // further press gives the same weapons new energy: the gun's is made with 12 and set
            // to 9, so that the display has a partly used clip to show.
            static pellorin::WeaponData2Base gun, staff;
            gun.Energy = std::make_shared<pellorin::WeaponEnergy::Clip>(12);
            gun.Energy->SetValue(9);
            staff.Energy = std::make_shared<pellorin::Mana>();
            pellorin::UserStatus::Current().SetMainWeapon(&staff);
            pellorin::UserStatus::Current().SetSubWeapon(&gun);
        }
        if (host::KeyDown(KeyCode::F8)) {
            pellorin::MainEngine::Instance()->HeroControlState->BattleUi->PopNewIngredient(
                "番茄人肉塊", "究竟是水果還是居民，議會至今沒有定論。",
                host::FindPicture("ingredient/CrabClaw"));  // untranslated
        }
        if (host::KeyDown(KeyCode::F9)) {
            // Sets the experience instead of adding to it, so pressing again doesn't pile it up.
            redev::QSManager::Instance->UserData.Exp = 5000;
        }
        if (host::KeyDown(KeyCode::F6)) {
            // The display's own object tells whether a cut-scene is on, so the key stays right
            // even if something else has paused or resumed it.
            display->PauseingUI->ActiveSelf() ? display->UnPause() : display->Pause();
        }
    }

private:
    bool _heals = false;  // heals the hero as soon as he is dead
};

// Lives outside Build because the scene events are given its address.
pellorin::SceneData description;

void Build(std::string_view) {
    static bool isNew = true;
    // Build runs whenever the scene is loaded, and its exit leads back to "Canteen" itself.
    // Without this check each visit would append the triggers to the same description again.
    if (std::exchange(isNew, false)) {
        description.Name = "蝦池塘";  // untranslated
        description.Triggers.emplace_back("Exit", std::make_shared<pellorin::ExitTo>("Canteen", "Exit"));
        description.Triggers.emplace_back("BuffShop", std::make_shared<pellorin::BuffShopStall>());
        const pellorin::SceneEvent::Named events[] = {{"Canteen", &description}};
        pellorin::SceneEvent::Initialize(events);
    }
    const content::StageMap map = player::BuildForest(kMap);
    const content::Region& region = content::FindRegion("forest");
    host::CreateObject("Keys").Add<Keys>();
    // The exit and the stall bear the same names as the triggers above, "Exit" and "BuffShop";
    // rename them together. The exit's trigger also names "Exit" as the place to arrive at.
    content::PlaceSavePoint("Save", map.Mark('s'));
    content::PlaceExit("Exit", map.Mark('x'), region, region);
    content::PlaceStall("BuffShop", map.Mark('b'), region);
}

const player::BeforeGame kScene([] { host::RegisterScene("Canteen", Build); });

const player::StateSection kDisplay("display", [] {
    const BattleUiManager* display = BattleUiManager::Instance();
    // Other scenes may have no such display, and then the section is empty, without even the
    // hero's deaths.
    if (!display) {
        return Json();
    }
    const host::Object* prompt = host::Find("CanvasThatDontIntreactWith/InteractHint");
    Json state;
    state.Add("black", display->_TransitionBlack->Tint.a);
    state.Add("message", display->_DieInDamage->IsIn(BattleUiManager::DieMessage));
    state.Add("flash", display->_hurtFlash->IsIn(BattleUiManager::_HurtFlash));
    // Only whether the prompt is found counts here, not what it says.
    state.Add("prompt", prompt != nullptr);
    const host::Object* sign = host::Find("CanInteracFx/Hint");  // over what the prompt is about
    // Without a sign the name is empty and the place is 0, so a script should check the name
    // before it trusts sign_x.
    state.Add("sign", sign ? sign->Get<host::Sprite>()->Image->Name() : "");
    state.Add("sign_x", sign ? sign->Position().x : 0);
    const auto* dying = host::FindFirst<redev::quastel::DyingHint>();
    state.Add("dying", dying && dying->Fx->OnOff);
    state.Add("deaths", redev::QSManager::Instance->UserData.DeathCount);
    return state;
});

}  // namespace
