#include "content/people/one_of_each.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "content/paper/figure.h"
#include "content/people/company.h"
#include "content/people/telephone.h"
#include "content/people/whereabouts.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "world/one_of_each.h"

namespace content {
namespace {

using host::Vec2;

constexpr std::string_view kInStory = "Person";  // figures in a `StoryMoment` have names that begin with this

// Stages in which all friends live, rest or ride together. If the hero walked through such a stage, he would
// meet the same friend three times within seconds. So each friend is only at one place in the whole stage.
constexpr std::string_view kTheirHomes[] = {
    "_Chpt02_18_GovermentBase", "_Chpt03_04_1_Train_TO_Desert", "_Chpt03_04_1_Train_TO_TowerDefence",
    "_Chpt03_07_UncleZsOffice", "_Chpt03_11_EndingArkShip",
};

// In this stage there is only one figure with the sprite "soul_loose", and it walks with the hero. In other
// stages there are many such souls.
constexpr std::string_view kAvenue = "_Chpt03_09_BeforeFinalBoss";

// Returns the group (`Company`) in which the hero can talk to this figure. Returns null if the figure only
// appears in scenes of the story.
const Company* TalkingCompanyOf(const host::Object& figure) {
    const auto* company = figure.Parent() ? figure.Parent()->Get<Company>() : nullptr;
    return company && !company->Said.empty() ? company : nullptr;
}

bool IsInCompany(const host::Object& figure) {
    const host::Object* place = figure.Parent();
    return place && std::ranges::count_if(place->Children(), [](const host::Object* one) {
                        return one->ActiveSelf() && one->Get<host::Sprite>();
                    }) > 1;
}

// Returns the figures that are only guests in a group. A guest is a person who also stands at another place
// nearby, alone or in an earlier group. The guest's figure in this group only appears for a talk.
std::vector<host::Sprite*> FindGuests(const std::vector<host::Sprite*>& people, std::string_view stage) {
    // In units. kWholeHome is longer than each stage in kTheirHomes, so there all places count as near.
    constexpr float kHalfScreen = 6, kWholeHome = 40;
    const bool isHome = IsHomeOfFriends(stage);
    const float reach = isHome ? kWholeHome : kHalfScreen;
    std::vector<host::Sprite*> hosts, guests;
    for (bool inCompany : {false, true}) {
        for (host::Sprite* figure : people) {
            const host::Object& one = figure->Owner();
            if (!one.ActiveSelf() || (one.Parent() && !TalkingCompanyOf(one)) ||
                IsInCompany(one) != inCompany) {
                continue;
            }
            const auto isNear = [&](const host::Sprite* other) {
                const Vec2 way = (other->Owner().Position() - one.Position()).XY();
                return other->Owner().Name() == one.Name() && way.Length() < reach;
            };
            // Outside of these homes Nickle is never a guest. In her office she also has two figures, but one
            // of them is hidden until a scene of the story begins. If her figure in the group were hidden,
            // too, she would be nowhere.
            const bool canJoin = IsFriend(one.Name()) && (isHome || one.Name() != "nickle");
            const bool isGuest = inCompany && canJoin && std::ranges::any_of(hosts, isNear);
            (isGuest ? guests : hosts).push_back(figure);
        }
    }
    // Each group needs at least one person who isn't a guest. Otherwise there would be nobody below the
    // group's icon while the guests are away. So if a group only has guests, its first guest stays, and this
    // person's other figure becomes the guest instead.
    for (host::Sprite*& first : guests) {
        const host::Object& one = first->Owner();
        if (std::ranges::none_of(hosts, [&](const host::Sprite* other) {
                return TalkingCompanyOf(other->Owner()) == TalkingCompanyOf(one);
            })) {
            std::swap(first, *std::ranges::find(hosts, one.Name(), [](const host::Sprite* other) {
                          return other->Owner().Name();
                      }));
        }
    }
    return guests;
}

// A person may stand alone, for example at a stove, and also belong to a group a few steps away. Then only
// the figure in the group is shown, but at the place where the person stands alone. Otherwise the person
// would change places when the hero comes to the group. If the group has left the stage, the single figure
// stays.
void JoinFromTheirPlaces(host::Scene& scene) {
    constexpr float kFewSteps = 3;  // greatest distance between the person's two figures, in units
    for (host::Object* loner : scene.Roots()) {
        const auto* picture = loner->Get<host::Sprite>();
        if (!picture || !picture->Image || !picture->Image->Name().starts_with("npc/")) {
            continue;
        }
        for (const host::Object* company : scene.Roots()) {
            const bool isThere = company->Get<Company>() && !HasLeft(*company);
            host::Object* same = isThere ? company->Find(loner->Name()) : nullptr;
            const Vec2 way = same ? loner->Position().XY() - same->Position().XY() : Vec2{kFewSteps, 0};
            if (std::abs(way.x) < kFewSteps && way.y == 0) {
                same->SetPosition(loner->Position());
                loner->SetActive(false);
                break;
            }
        }
    }
}

}  // namespace

bool IsHomeOfFriends(std::string_view stage) {
    return std::ranges::find(kTheirHomes, stage) != std::end(kTheirHomes);
}

void KeepOneOfEach(host::Scene& scene) {
    JoinFromTheirPlaces(scene);
    std::vector<host::Sprite*> people;
    for (host::Object* root : scene.Roots()) {
        root->CollectBelow(people, true);  // true: also finds inactive objects, because nothing is awake yet
    }
    const std::vector<host::Sprite*> guests = FindGuests(people, scene.Name());
    std::vector<std::string_view> names{"simmer", "simmer_work", "grill", "nickle", "khamur",  "wei",
                                        "yating", "cone",        "rob",   "corn",   "pumpkin", "putrid_tree"};
    if (scene.Name() == kAvenue) {
        names.emplace_back("soul_loose");
    }
    for (std::string_view name : names) {
        auto& one = host::CreateObject("One " + std::string(name)).Add<redev::quastel::OneOfEach>();
        const host::Picture* looks = host::FindPicture("npc/" + std::string(name));
        // name of the person's sprite after an illness
        const std::string revived = looks->Name() + "_revived";
        for (host::Sprite* figure : people) {
            const std::string_view wears = figure->Image ? std::string_view(figure->Image->Name()) : "";
            if (figure->Owner().Name() == name || wears == revived) {
                one.Figures.emplace_back(*figure);
                one.Patient = wears == revived ? host::Ref<host::Sprite>(*figure) : one.Patient;
                if (std::ranges::find(guests, figure) != guests.end()) {
                    one.Guests.emplace_back(*figure);
                }
            } else if ((figure->Image == looks && figure->Owner().Name().starts_with(kInStory)) ||
                       wears == revived + "/half") {
                one.InStory.emplace_back(*figure);
            }
        }
        if (one.Figures.size() > 1 && IsFriend(name)) {
            one.IsOver = NeedsNoFriendsAt;
            for (const host::Ref<host::Sprite>& figure : one.Figures) {
                if (host::Object* place = figure->Owner().Parent(); place && place->Get<Company>()) {
                    AddTelephone(*place);
                }
            }
        }
    }
}

}  // namespace content
