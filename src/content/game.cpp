#include "content/game.h"

#include "content/battle_scene.h"
#include "content/boot.h"
#include "content/cooking_page.h"
#include "content/dish_scenes.h"
#include "content/hero_effects.h"
#include "content/older_arms.h"
#include "content/pause_page.h"
#include "content/sample.h"
#include "content/stage_maker.h"
#include "content/status_page.h"
#include "content/virtual_input.h"
#include "content/teleport_page.h"
#include "content/weapon_page.h"
#include "content/weapon_scenes.h"
#include "host/scene/scene.h"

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
    host::LoadScene(kFirstScene);
}

}  // namespace content
