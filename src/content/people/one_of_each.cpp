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

constexpr std::string_view kInStory = "Person";  // the names of figures in a `StoryMoment` begin with this

// Stages where all friends live, rest or ride together. A hero who walks by would meet the same friend three
// times within seconds, so the whole stage counts as one place.
constexpr std::string_view kTheirHomes[] = {
    "_Chpt02_18_GovermentBase", "_Chpt03_04_1_Train_TO_Desert", "_Chpt03_04_1_Train_TO_TowerDefence",
    "_Chpt03_07_UncleZsOffice", "_Chpt03_11_EndingArkShip",
};

// In this stage the loose soul is one person, who walks along with the hero. Elsewhere there are many.
constexpr std::string_view kAvenue = "_Chpt03_09_BeforeFinalBoss";

// Returns the company in which the hero can talk to the figure. Returns null if the figure only appears in
// scenes of the story.
const Company* AskedIn(const host::Object& figure) {
    const auto* company = figure.Parent() ? figure.Parent()->Get<Company>() : nullptr;
    return company && !company->Said.empty() ? company : nullptr;
}

bool IsInCompany(const host::Object& figure) {
    const host::Object* place = figure.Parent();
    return place && std::ranges::count_if(place->Children(), [](const host::Object* one) {
                        return one->ActiveSelf() && one->Get<host::Sprite>();
                    }) > 1;
}

// Returns the figures that are guests of a company. A guest also stands nearby in another place, alone or in
// an earlier company. So the guest's figure in this company only appears for a talk.
std::vector<host::Sprite*> FindGuests(const std::vector<host::Sprite*>& people, std::string_view stage) {
    // Units: half a screen; long enough for the whole stage.
    constexpr float kHalfScreen = 6, kWholeHome = 40;
    const bool isHome = std::ranges::find(kTheirHomes, stage) != std::end(kTheirHomes);
    const float reach = isHome ? kWholeHome : kHalfScreen;
    std::vector<host::Sprite*> hosts, guests;
    for (bool inCompany : {false, true}) {
        for (host::Sprite* figure : people) {
            const host::Object& one = figure->Owner();
            if (!one.ActiveSelf() || (one.Parent() && !AskedIn(one)) || IsInCompany(one) != inCompany) {
                continue;
            }
            const auto isNear = [&](const host::Sprite* other) {
                const Vec2 way = (other->Owner().Position() - one.Position()).XY();
                return other->Owner().Name() == one.Name() && way.Length() < reach;
            };
            // Nickle has a place in her office to which she only comes as a scene of the story begins.
            const bool canJoin = IsFriend(one.Name()) && (isHome || one.Name() != "nickle");
            const bool isGuest = inCompany && canJoin && std::ranges::any_of(hosts, isNear);
            (isGuest ? guests : hosts).push_back(figure);
        }
    }
    // If all people of a company were guests, its icon would be above an empty place. So the company's first
    // speaker isn't a guest, and the figure elsewhere is one.
    for (host::Sprite*& first : guests) {
        const host::Object& one = first->Owner();
        if (std::ranges::none_of(
                hosts, [&](const host::Sprite* other) { return AskedIn(other->Owner()) == AskedIn(one); })) {
            std::swap(first, *std::ranges::find(hosts, one.Name(), [](const host::Sprite* other) {
                          return other->Owner().Name();
                      }));
        }
    }
    return guests;
}

// Moves some figures to another place. A person may stand alone a few steps away from a company to which the
// same person belongs, such as a cook at a stove. Then the company's figure takes that place: otherwise the
// person would disappear there, and appear on the company's other side. While the company is away, the single
// figure stays.
void JoinFromTheirPlaces(host::Scene& scene) {
    constexpr float kFewSteps = 3;  // units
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

void KeepOneOfEach(host::Scene& scene) {
    JoinFromTheirPlaces(scene);
    std::vector<host::Sprite*> people;
    for (host::Object* root : scene.Roots()) {
        root->CollectBelow(people, true);  // true: also inactive objects, because nothing is awake yet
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
        const std::string revived = looks->Name() + "_revived";  // the person's sprite after an illness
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
            one.IsOver = IsOverAt;
            for (const host::Ref<host::Sprite>& figure : one.Figures) {
                if (host::Object* place = figure->Owner().Parent(); place && place->Get<Company>()) {
                    LeaveTelephone(*place);
                }
            }
        }
    }
}

}  // namespace content
