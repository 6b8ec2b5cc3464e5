#include "content/people/whereabouts.h"

#include <algorithm>

#include "dialogue/dialogues2.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"

namespace content {
namespace {

using host::Object;
using pellorin::Dialogues2;

// From the end of one conversation to that of another, or for good. It isn't a beaten boss's that brings
// somebody back: those are forgotten for a rematch.
struct Absence {
    const Dialogues2* Since;
    const Dialogues2* Until = nullptr;

    bool IsNow() const { return Since->IsTalked() && !(Until && Until->IsTalked()); }
};

struct Traveller {
    std::string_view Who;  // a figure, or a conversation in which somebody unseen has a say
    Absence Away;
};

const std::vector<Traveller>& Travellers() {
    const auto between = [](std::string_view since, std::string_view until) {
        return Absence{&Dialogues2::Named(since), &Dialogues2::Named(until)};
    };
    static const Absence simmerIsLost = between("DroneNickelCutScene", "SimmerBossEndcutscene2");
    static const std::vector<Traveller> travellers{
        {"npc/simmer", simmerIsLost},
        {"BauTunnelCitySkeletonChat1", simmerIsLost},
        {"npc/cone", between("PlantBossDefeated", "_Chpt03_2_ConeBossStart")},
    };
    return travellers;
}

// Nobody sees them go: in the course of a visit they leave as soon as they aren't in the picture.
class FollowsStory : public host::Component {
public:
    std::vector<Absence> Absences;

    void Start() override {
        if (IsAway()) {
            Leave();
        }
    }
    void Update(float) override {
        if (IsAway() && !IsSeen()) {
            Leave();
        }
    }

private:
    bool IsAway() const { return std::ranges::any_of(Absences, &Absence::IsNow); }
    bool IsSeen() const {
        const auto* camera = host::Camera::Main();
        const auto* reach = Owner().Get<host::Collider>();
        return camera && reach && camera->VisibleArea().Overlaps(reach->Bounds());
    }
    // The object itself stays, since the stage's description looks for it, and so do things: a ladder that
    // she built, the can on a string through which she speaks.
    void Leave() {
        if (auto* reach = Owner().Get<host::Collider>()) {
            reach->SetEnabled(false);
        }
        if (auto* shine = Owner().Get<host::Sprite>()) {
            shine->SetEnabled(false);
        }
        for (Object* child : Owner().Children()) {
            const auto* picture = child->Get<host::Sprite>();
            const bool isThing = picture && picture->Image->Name().starts_with("prop/");
            if (!isThing && !child->GetBelow<host::Collider>(true)) {
                child->SetActive(false);
            }
        }
        SetEnabled(false);
    }
};

}  // namespace

void LeaveAfter(Object& company, std::string_view conversation) {
    company.GetOrAdd<FollowsStory>().Absences.push_back({&Dialogues2::Named(conversation)});
}

void FollowStory(Object& company, std::string_view conversations, const std::vector<std::string>& figures) {
    const std::string_view first = conversations.substr(0, conversations.find(','));
    for (const Traveller& traveller : Travellers()) {
        if (traveller.Who == first || std::ranges::find(figures, traveller.Who) != figures.end()) {
            company.GetOrAdd<FollowsStory>().Absences.push_back(traveller.Away);
        }
    }
}

}  // namespace content
