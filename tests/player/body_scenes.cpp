// "Bodies" shows all monsters of the table in rows. "Moves_KEY" is a filmstrip: a row for each clip of a
// monster, from its beginning to its end.

#include <algorithm>
#include <memory>

#include "content/monsters/bodies.h"
#include "content/monsters/looks.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "monsters/monster_asset.h"
#include "monsters/monster_data2.h"
#include "state.h"
#include "tables/monsters/monster_list.h"

namespace {

using host::Clip;
using host::Object;
using host::Vec2;

constexpr Vec2 kCell{1.25f, 1.35f};
constexpr size_t kMoments = 12, kColumns = 16;

// Holds a figure at a moment of a clip.
class Still : public host::Component {
public:
    void Show(host::Animator& figure, const Clip& clip, float moment) {
        _graph = std::make_unique<host::ClipGraph>(figure);
        _graph->Play(0, &clip).SetTime(moment);
        _graph->SetSpeed(0);
    }

private:
    std::unique_ptr<host::ClipGraph> _graph;
};

void Place(const Object& asset, const Clip& clip, float moment, size_t column, size_t row) {
    const Object& original = *asset.Find("Prefab/Animated");
    Object& figure = host::Copy(original);
    figure.SetPosition(
        {kCell.x * (static_cast<float>(column) + 0.5f), -kCell.y * static_cast<float>(row + 1), 0});
    figure.SetActive(true);
    figure.Add<Still>().Show(*figure.Get<host::Animator>(), clip, moment);
}

void Overlook(size_t columns, size_t rows) {
    Object& eye = host::CreateObject("Eye");
    const Vec2 all{kCell.x * static_cast<float>(columns), kCell.y * static_cast<float>(rows)};
    eye.SetPosition({all.x / 2, -all.y / 2 - 0.2f, -10});
    auto& camera = eye.Add<host::Camera>();
    camera.OrthographicSize = std::max(all.y + 0.4f, all.x * 9 / 16) / 2;
    camera.Background = host::Color::Hex(0xc6cbb0);
}

const Clip& First(const Object& asset, std::string_view name) {
    return *asset.Find(name)->Get<pellorin::Clips>()->First();
}

void FillTable() {
    pellorin::RegisterMonsters();
    pellorin::MonsterData2::Initialize();
}

void BuildBodies(std::string_view) {
    FillTable();
    size_t count = 0;
    for (const pellorin::MonsterData2* kind : pellorin::MonsterData2::Datas()) {
        if (const Object* asset = content::BuildMonsterAsset(*kind)) {
            Place(*asset, First(*asset, "Idle"), 0, count % kColumns, count / kColumns);
            ++count;
        }
    }
    Overlook(kColumns, (count + kColumns - 1) / kColumns);
}

void BuildMoves(std::string_view scene) {
    FillTable();
    const std::string_view key = scene.substr(scene.find('_') + 1);
    const Object& asset = *content::BuildMonsterAsset(pellorin::MonsterData2::FindByString(key));
    std::vector<const Clip*> clips;
    for (const char* name : {"Idle", "Move", "Jump", "Feint", "Die"}) {
        clips.push_back(&First(asset, name));
    }
    for (const Clip* clip : asset.Find("Clips")->Get<pellorin::Clips>()->Array) {
        clips.push_back(clip);
    }
    for (size_t row = 0; row < clips.size(); ++row) {
        for (size_t i = 0; i < kMoments; ++i) {
            const float moment = clips[row]->Length() * static_cast<float>(i) / (kMoments - 1);
            Place(asset, *clips[row], moment, i, row);
        }
    }
    Overlook(kMoments, clips.size());
}

const player::BeforeGame kScenes([] {
    host::RegisterScene("Bodies", BuildBodies);
    host::RegisterScene("Moves_*", BuildMoves);
});

}  // namespace
