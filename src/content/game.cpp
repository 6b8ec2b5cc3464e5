/*
 * Registers what the game can load and then opens its first scene; apart from that, it composes
 * the message for a second start, for which it reads the settings and the dictionary itself.
 */
#include "content/game.h"

#include "content/battle_scene.h"
#include "content/boot.h"
#include "content/dishes/dish_scenes.h"
#include "content/hero/effect_templates.h"
#include "content/older/older_arms.h"
#include "content/pages/cooking_page_looks.h"
#include "content/pages/pause_page_looks.h"
#include "content/pages/status_page.h"
#include "content/pages/teleport_page_looks.h"
#include "content/pages/virtual_input.h"
#include "content/pages/weapon_page_looks.h"
#include "content/sample.h"
#include "content/stages/stage_maker.h"
#include "content/weapons/weapon_scenes.h"
#include "engine/settings.h"
#include "host/scene/scene.h"
#include "localization/localization_manager.h"

namespace content {
namespace {

constexpr const char* kFirstScene = "NewEntrance";

}  // namespace

void BeginGame() {
    RegisterBoot();
    RegisterVirtualInput();
    RegisterSample();
    RegisterEffects();
    RegisterBattle();
    RegisterCookingPage();
    RegisterWeaponPage();
    RegisterTeleportPage();
    RegisterStatusPage();
    RegisterPausePage();
    RegisterStages();
    RegisterWeaponScenes();
    RegisterDishScenes();
    RegisterOlderArms();
    // Comes last, because a scene can be loaded by its name only once that name is registered.
    host::LoadScene(kFirstScene);
}

std::string AlreadyOpenMessage() {
    const std::string text = "遊戲已經在另一個視窗裡打開了。";
    redev::SaveUniversal::Load();  // the saved settings contain the player's language
    redev::LocalizationManager texts;
    texts.Init();
    const std::string own = texts.Translate(text);
    const auto row = texts.TheDictionary().find(text);
    // Stays null when the dictionary has no row for the text; the message is then `own` alone.
    const std::string* english =
        row == texts.TheDictionary().end() ? nullptr : row->second.Column(texts.LanguageEnglish);
    // A player whose language is English would read the same sentence twice, so equal texts appear
    // once. Otherwise a blank line parts them.
    return !english || *english == own ? own : own + "\n\n" + *english;
}

}  // namespace content
