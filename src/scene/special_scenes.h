#pragma once

#include "host/ui/graphics.h"
#include "scene/scene_data.h"
#include "weapons/attack_data2.h"

// Code for a few stages that need more than a description. The tutorial's is in tutorial.h.
namespace pellorin {

// The last stage. The screen fades in from white, and then the closing script runs, once per game.
class SceneDataEndingArk : public SceneData {
public:
    std::vector<TimelineNode2> Timeline;

    Routine Init(BattleManager2Component& runtime) override;
    void Update(float dt) override;
    StageNeeds Needs() const override;
    std::vector<const Dialogues2*> CustomeDias() const override;  // the conversations of the script

private:
    Ref<Image> _image;   // the white cover
    float _counter = 0;  // seconds until the white is gone
    bool _bool = false;  // true once the closing script has started
};

// Makes the platforms below the root that a boss can crack. Their names begin with "MidAirPlatform".
class SoulWallCrackMechanicGenerator : public SceneStart {
public:
    std::string MidAirPlatformRootName;
    explicit SoulWallCrackMechanicGenerator(std::string root) : MidAirPlatformRootName(std::move(root)) {}
    void Start(SceneData& scene) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override {
        needs.Add(Use::Object, MidAirPlatformRootName);
    }
};

// Turns the areas below the root into storms and hot sand, by their names.
class DesertMechanicGenerator : public SceneStart {
public:
    std::string ObjectRootName;
    explicit DesertMechanicGenerator(std::string root) : ObjectRootName(std::move(root)) {}
    void Start(SceneData& scene) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override {
        needs.Add(Use::Object, ObjectRootName);
    }
    // Returns the direction of the wind that an area's name gives, or zero if it gives none.
    static Vec2 WindOf(std::string_view name);
};

struct SceneDataAsset {
    // Returns the attack that all ice spikes share.
    static const std::shared_ptr<AttackData2>& IceSpike();
};

}  // namespace pellorin
