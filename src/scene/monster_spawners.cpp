/*
 * Makes monsters appear in a stage. `Collect` turns the marked sprites of the active scene into
 * spawners, and `SpawnersUpdater::Update` then passes the hero's position to each of them. A
 * spawner waits until the hero or the camera's view is near, creates its monster once, and for a
 * boss goes on watching until the death can be saved. Once `Active` is false, its `Update` does
 * nothing.
 */
#include "scene/monster_spawners.h"

#include "engine/asset_manager.h"
#include "framework/game_side.h"
#include "framework/hierarchy.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "monsters/targets.h"

namespace pellorin {
namespace {

constexpr std::string_view kTag = "[Spawner]";

void CollectMarkers(Object& object, std::vector<Sprite*>& markers) {
    if (object.Name().find(kTag) != std::string::npos) {
        if (auto* marker = object.Get<Sprite>()) {
            markers.push_back(marker);
        }
    }
    for (Object* child : object.Children()) {
        CollectMarkers(*child, markers);
    }
}

// Returns true if the player could see a monster at this position. Asks the camera, because the screen shows
// more than `BattleArea`.
bool IsAboutToBeSeen(Vec2 place) {
    // Widens the view on each side. If it reaches from x = -8 to 8, a position at 8.5 still
    // counts, because the limit becomes 8.8.
    constexpr Vec2 kBodyMargin{0.8f, 0.8f};
    const Camera* camera = Camera::Main();
    if (!camera) {
        return false;
    }
    const Area seen = camera->VisibleArea();
    return Area{seen.min - kBodyMargin, seen.max + kBodyMargin}.Contains(place);
}

}  // namespace

std::string Spawner::BossRecord() const {
    return ActiveScene().Name() + ":" + Data.Key();
}

void Spawner::Update(Vec2 hero) {
    // Null for ordinary monsters and without a saved game. The monster then appears without a look
    // at earlier deaths, and its own death isn't recorded.
    ISavedGame* game = Data.IsBoss ? ISavedGame::Instance : nullptr;
    if (!Active) {
        return;
    }
    if (_hasSpawned) {
        if (game && _monster && _monster->IsValid() && _monster->IsDead()) {
            Active = false;
            game->SaveTriggered(BossRecord());
        }
    } else if ((hero - Position).LengthSquared() <= kSpawnDistance * kSpawnDistance ||
               IsAboutToBeSeen(Position)) {
        // A boss whose death is already saved switches his spawner off here, so the saved game
        // isn't asked again in the next frame.
        Active = !game || !game->HasTriggered(BossRecord());
        if (Active) {
            Spawn();
        }
    }
}

void Spawner::Spawn() {
    _hasSpawned = true;
    // A repeated call keeps the existing monster and revives it if it is dead, instead of creating
    // another.
    if (!_monster) {
        _monster = std::make_shared<Monster>(_name, Data);
        PlaceOnFeet(*_monster, Position);
        if (Drop) {
            _monster->SetDrop(*Drop);
        }
    }
    if (_monster->IsValid()) {
        if (_monster->IsDead()) {
            _monster->Revive(Position);
        }
        _monster->RotatingRoot->SetLocalAngles({0, EulerAnglesY, 0});
        if (EulerAnglesY == 0) {
            // Turns the monster to the hero at once, because some kinds never turn later.
            _monster->FaceToTarget(0);
        }
    }
    if (Marker) {
        Marker->SetEnabled(false);
    }
}

void SpawnersUpdater::Collect() {
    // All markers are gathered before the first spawner is requested, so the walk through the
    // children is over by then.
    std::vector<Sprite*> markers;
    for (Object* root : ActiveScene().Roots()) {
        CollectMarkers(*root, markers);
    }
    for (Sprite* marker : markers) {
        Spanwers.push_back(AssetManager::GetSpanwer(*marker));
    }
}

void SpawnersUpdater::Update() {
    const Vec2 hero = IHero::Instance ? IHero::Instance->WorldPosition() : Vec2{};
    for (size_t i = 0; i < Spanwers.size(); ++i) {
        Spanwers[i]->Update(hero);
    }
}

// Compares objects by address, so an equal name isn't enough. A monster that has already appeared
// stays.
void SpawnersUpdater::Stop(const Object& marker) {
    for (const auto& spawner : Spanwers) {
        if (spawner->Marker && &spawner->Marker->Owner() == &marker) {
            spawner->Active = false;
        }
    }
}

}  // namespace pellorin
