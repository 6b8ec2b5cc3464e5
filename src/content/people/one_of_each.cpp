#include "content/people/one_of_each.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <string>
#include <string_view>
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

constexpr std::string_view kInStory = "Person";  // of a moment, who comes and goes

// Where all of them live, rest or ride, whoever walks by would meet somebody three times within seconds.
constexpr std::string_view kTheirHomes[] = {
    "_Chpt02_18_GovermentBase", "_Chpt03_04_1_Train_TO_Desert", "_Chpt03_04_1_Train_TO_TowerDefence",
    "_Chpt03_07_UncleZsOffice", "_Chpt03_11_EndingArkShip",
};

// Elsewhere there are many batteries. There it is one, who walks along with the hero.
constexpr std::string_view kAvenue = "_Chpt03_09_BeforeFinalBoss";

// Where the hero can ask him; none where he waits for a moment of the story, or acts in one.
const Company* AskedIn(const host::Object& figure) {
    const auto* company = figure.Parent() ? figure.Parent()->Get<Company>() : nullptr;
    return company && !company->Said.empty() ? company : nullptr;
}

// No talk's sign hangs over an empty place: where all would be guests, who speaks first has his place.
void LeaveHosts(const std::vector<host::Sprite*>& people, std::vector<host::Sprite*>& guests) {
    const auto isGuest = [&guests](host::Sprite* figure) {
        return std::ranges::find(guests, figure) != guests.end();
    };
    for (host::Sprite* first : people) {
        const Company* company = AskedIn(first->Owner());
        const bool isEmpty = company && std::ranges::all_of(people, [&](host::Sprite* figure) {
                                 return AskedIn(figure->Owner()) != company || isGuest(figure);
                             });
        const auto home = std::ranges::find_if(people, [&](host::Sprite* figure) {
            return figure->Owner().Name() == first->Owner().Name() && !isGuest(figure);
        });
        if (isEmpty && home != people.end()) {
            std::ranges::replace(guests, first, *home);
        }
    }
}

// Whoever also stands near a company, alone or in an earlier one, is its guest: he joins it only to talk.
std::vector<host::Sprite*> FindGuests(host::Scene& scene) {
    constexpr float kHalfScreen = 6, kWholeHome = 40;  // units
    const bool isHome = std::ranges::find(kTheirHomes, scene.Name()) != std::end(kTheirHomes);
    const float reach = isHome ? kWholeHome : kHalfScreen;
    std::vector<std::string_view> friends{"simmer", "simmer_work", "khamur", "wei", "yating"};
    if (isHome) {
        friends.insert(friends.end(), {"grill", "nickle", "cone"});
    }
    std::vector<host::Sprite*> people;
    for (host::Object* root : scene.Roots()) {
        root->CollectBelow(people, true);  // nothing is awake yet
    }
    const auto isInCompany = [](const host::Object& figure) {
        const host::Object* talker = figure.Parent();
        return talker && std::ranges::count_if(talker->Children(), [](const host::Object* child) {
                             return child->ActiveSelf() && child->Get<host::Sprite>();
                         }) > 1;
    };
    std::vector<host::Sprite*> guests;
    for (std::string_view name : friends) {
        std::vector<Vec2> places;
        for (bool inCompany : {false, true}) {
            for (host::Sprite* sprite : people) {
                const host::Object& figure = sprite->Owner();
                if (figure.Name() != name || !figure.ActiveSelf() || isInCompany(figure) != inCompany ||
                    (figure.Parent() && !AskedIn(figure))) {
                    continue;
                }
                const Vec2 place = figure.Position().XY();
                const auto isNear = [=](Vec2 other) { return (other - place).Length() < reach; };
                if (inCompany && std::ranges::any_of(places, isNear)) {
                    guests.push_back(sprite);
                } else {
                    places.push_back(place);
                }
            }
        }
    }
    LeaveHosts(people, guests);
    return guests;
}

// Whoever only stands about a few steps beside a company to which he belongs, as a cook at his stove does,
// takes part from there: he would vanish there, and stand on its other side. While it is away he stays.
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
    const std::vector<host::Sprite*> guests = FindGuests(scene);
    std::vector<host::Sprite*> people;
    for (host::Object* root : scene.Roots()) {
        root->CollectBelow(people, true);
    }
    std::vector<std::string_view> names{"simmer", "simmer_work", "grill", "nickle", "khamur",  "wei",
                                        "yating", "cone",        "rob",   "corn",   "pumpkin", "putrid_tree"};
    if (scene.Name() == kAvenue) {
        names.emplace_back("soul_loose");
    }
    for (std::string_view name : names) {
        auto& one = host::CreateObject("One " + std::string(name)).Add<redev::quastel::OneOfEach>();
        const host::Picture* looks = host::FindPicture("npc/" + std::string(name));
        const std::string revived = looks->Name() + "_revived";  // as he comes out of his bed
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
