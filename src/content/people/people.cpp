#include "content/people/people.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "content/paper/figure.h"
#include "content/people/company.h"
#include "content/people/faces.h"
#include "content/stages/stage_parts.h"
#include "dialogue/dialogues2.h"
#include "dialogue/talking_ui_manager.h"
#include "framework/game_side.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/drawing/ready_picture.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "tables/dialogues/dialogues_list.h"

namespace content {
namespace {

constexpr std::string_view kScenes = "dialogues_";

constexpr const char *kDiary = "prop/diary", *kComputer = "prop/noodle_screen", *kLog = "ingredient/Wood";
// Conversations for which the stage shows this image instead of the speakers, for example a photo or a diary.
constexpr std::pair<std::string_view, const char*> kThings[] = {
    {"Starter_MorningWood", kLog},
    {"Starter_MorningWood 1", kLog},
    {"Starter_MorningWood 2", kLog},
    {"Starter_MorningWood_end", kLog},
    {"Starter_refrigerator", "prop/camp_fridge"},
    {"Bau01Corpse", "prop/bones_card"},
    {"BauMr.ChanPicture", "prop/photo_wall"},
    {"SealedDoor", "prop/doorway_sealed"},
    {"PictureTest", "prop/fishing_photo"},
    {"TunnelCityPicture", "prop/tunnel_photo"},
    {"BauAfterGrillPicture", "prop/children_photo"},
    {"LabPicture", "prop/doctor_photo"},
    {"SurfacePicture", "prop/blue_photo"},
    {"SurfaceSunMessage", "prop/recorder"},
    {"AreShanBaseCover", "prop/manhole"},
    {"AreShanVillageGrillDiary01", kDiary},
    {"AreShanVillageGrillDiary02", kDiary},
    {"AreShanVillageGrillDiary03", kDiary},
    {"AreShanVillageGrillDiary04", kDiary},
    {"SurfaceLabComputer", kComputer},
    {"SurfaceLabShawamaComputer", kComputer},
    {"SurfaceLabShawamaComputer 1", kComputer},
    {"SurfaceLabShawamaComputer 2", kComputer},
    {"DroneLabSoulShard", "npc/soul_loose"},
    {"_theMemory05", "npc/shadow"},
    {"_theMemory06", "npc/shadow_cook"},
    {"ChatAltar", kSign},
    {"Chat 1", "prop/camp_pot"},
    {"GameEnd", "prop/chapter_end"},
    {"PlantRebelSimmerShowedUP", "npc/simmer"},  // Simmer speaks through a puppet
    {"PlantRebelGrillBoxChat01", "npc/box/grill"},
    {"EndofTheGame", "prop/ark_television"},
    {"Sandbag", "stage/sandbag"},
    {"Sandbag 1", "stage/sandbag"},
    {"_1C04Farm_GrillVineChat", "npc/professor"},  // the other speakers sit in the car
    {"OthrtowrldComputer", "prop/void_computer"},
    {"OthrtowrldComputer01", "npc/computer"},
    {"OthrtowrldComputer02", "npc/computer"},
    {"OthrtowrldMessage_weapon", "prop/void_knife"},
    {"OthrtowrldMessage_DiaryBook", "prop/void_diary"},
};

// People who look different in the place where this conversation happens: first the usual sprite, then the
// one at this place.
struct Look {
    std::string_view Conversation, Usual;
    const char* There;
};
constexpr Look kLooks[] = {
    {"BauTunnelCitySkeletonChat1", "npc/skeleton", "prop/waiting_skeleton"},
    // only half of Khamur is here; the other half of his body is in the pool
    {"SwampSimmerChat 1", "npc/khamur", "npc/half/khamur"},
    {"_1C04Farm_GrillRevive", "npc/grill_revived", "npc/fridge/grill"},
    {"_1C04Farm_GrillChat 1", "npc/grill_sick", "npc/fridge/grill"},
    {"LakeStartGrillChat", "npc/briar", "npc/rack/briar"},
    {"DroneLabStart", "npc/nickle", "npc/screen/nickle"},
    // Rob himself is in the ship. Players hear him through the loudspeaker.
    {"_Chpt03_2_GovermentBase_Ruin3", "npc/rob", "prop/loudspeaker"},
    {"SoulTalk04", "npc/pineapple", "npc/pineapple/putrid"},
};

std::string LookIn(const pellorin::Dialogues2& dialogue, std::string figure) {
    const auto* look = std::ranges::find_if(
        kLooks, [&](const Look& each) { return each.Conversation == dialogue.Key && each.Usual == figure; });
    return look != std::end(kLooks) ? look->There : figure;
}

// Conversations without portraits. The speaker is so large that a portrait would cover the speaker's face in
// the stage.
constexpr std::string_view kGiants[] = {"DeepRuinPutridCast", "DeepRuinBossFightEnd"};

void BuildConversation(std::string_view scene) {
    const auto* dialogue = pellorin::Dialogues2::FindByKey(scene.substr(kScenes.size()));
    const bool isGiant = dialogue && std::ranges::find(kGiants, dialogue->Key) != std::end(kGiants);
    for (int i = 0; dialogue && i < dialogue->Count(); ++i) {
        auto& sprite = host::CreateObject("sentence_" + std::to_string(i)).Add<host::Sprite>();
        sprite.Image = isGiant ? nullptr : PortraitOf((*dialogue)[i]);
        sprite.SetEnabled(false);  // invisible in the stage, because the talking window shows the image
        sprite.Owner().Add<host::ReadyPicture>().Image = sprite.Image;
    }
}

// in units above the ground; this is higher than the prompt over the hero
constexpr host::Vec2 kAbovePrompt{0, 1.72f};

// Places the icon above a group of people who have something to say. When the hero jumps, the prompt over his
// head pushes the icon up.
class TalkSign : public host::Component {
public:
    host::Vec2 Place;

    void LateUpdate(float) override {
        // In units. If the hero is nearer to the group than this, his prompt pushes the icon up.
        constexpr float kPushDistance = 1;
        host::Object* sign = Owner().Find("InteracteeHint");
        auto* picture = sign && sign->IsActive() ? sign->GetBelow<host::Sprite>() : nullptr;
        if (!picture || !redev::IHero::Instance) {
            return;
        }
        const auto& company = *Owner().Get<Company>();
        picture->Show(company.Sign());
        picture->SetEnabled(!redev::quastel::TalkingUIManager::Showing());
        const host::Vec2 place = Place + host::Vec2{company.Aside(), 0};
        const host::Vec2 hero = redev::IHero::Instance->WorldPosition();
        const bool isNear = std::abs(place.x - hero.x) < kPushDistance;
        const float pushed = (hero + kAbovePrompt - kHeroCenter).y;
        sign->SetPosition({place.x, isNear ? std::max(place.y, pushed) : place.y});
    }
};

}  // namespace

std::vector<const pellorin::Dialogues2*> FindConversations(std::string_view conversations) {
    std::vector<const pellorin::Dialogues2*> said;
    for (std::string_view key : redev::Split(conversations, ',')) {
        const pellorin::Dialogues2& dialogue = pellorin::Dialogues2::Named(key);
        if (!dialogue.Sentences.empty()) {
            said.push_back(&dialogue);
        }
    }
    return !said.empty() ? said : throw std::out_of_range("nobody has written what is said there");
}

std::vector<std::string> FiguresOf(std::string_view conversations) {
    std::vector<std::string> figures;
    std::set<std::string_view> named;
    const auto add = [&figures](std::string figure) {
        if (!figure.empty() && std::ranges::find(figures, figure) == figures.end()) {
            figures.push_back(std::move(figure));
        }
    };
    for (const pellorin::Dialogues2* dialogue : FindConversations(conversations)) {
        const auto* thing =
            std::ranges::find(kThings, dialogue->Key, &std::pair<std::string_view, const char*>::first);
        if (thing != std::end(kThings)) {
            add(thing->second);
            continue;
        }
        for (const pellorin::Sentence& sentence : dialogue->Sentences) {
            // If a speaker looks different later in the talk, only the speaker's first figure is placed.
            if (sentence.Name.empty() || named.insert(sentence.Name).second) {
                add(LookIn(*dialogue, FigureOf(sentence)));
            }
        }
    }
    if (figures.empty()) {
        figures.emplace_back(kSign);
    }
    return figures;
}

std::vector<std::string> FiguresNamedIn(const pellorin::Dialogues2& talk) {
    static const auto people = [] {
        std::map<std::string, std::string> all;
        for (const pellorin::Dialogues2* dialogue : pellorin::DialoguesList::Table()) {
            for (const pellorin::Sentence& line : dialogue->Sentences) {
                if (!line.Name.empty() && !all.contains(line.Name)) {
                    if (std::string figure = FigureOf(line); !figure.empty()) {
                        all.emplace(line.Name, std::move(figure));
                    }
                }
            }
        }
        return all;
    }();
    std::vector<std::string> figures;
    for (const auto& [name, figure] : people) {
        if (std::ranges::any_of(talk.Sentences, [&](const pellorin::Sentence& line) {
                return line.Text.find(name) != std::string::npos;
            })) {
            figures.push_back(figure);
        }
    }
    return figures;
}

void RegisterConversations() {
    // `Named` writes to the log if a conversation doesn't exist. So a spelling mistake in these keys is
    // noticed at once.
    for (const auto& [conversation, thing] : kThings) {
        pellorin::Dialogues2::Named(conversation);
    }
    for (const Look& look : kLooks) {
        const bool isWritten = !pellorin::Dialogues2::Named(look.Conversation).Sentences.empty();
        if (isWritten && std::ranges::count(FiguresOf(look.Conversation), look.There) == 0) {
            host::LogError("nobody in this conversation can look like that",
                           fmt::format("{}: {}", look.Conversation, look.There));
        }
    }
    host::RegisterScene(std::string(kScenes) + "*", BuildConversation);
}

std::shared_ptr<redev::CharacterList> PeopleOfBubbles() {
    static const auto people = [] {
        auto all = std::make_shared<redev::CharacterList>();
        for (const char* name : {"西米", "iDump", "橘兒"}) {
            auto& somebody = *all->Characters.emplace_back(std::make_shared<redev::Character>());
            somebody.Names = {name};
            std::set<std::string_view> known;
            for (const pellorin::Dialogues2* dialogue : pellorin::DialoguesList::Table()) {
                for (const pellorin::Sentence& sentence : dialogue->Sentences) {
                    if (sentence.Name == name && known.insert(sentence.Portrait).second) {
                        somebody.EmotionPair.emplace_back(sentence.Portrait, PortraitOf(sentence));
                    }
                }
            }
        }
        // In bubbles, the Forest King only speaks after his mask is broken. So he needs only this portrait.
        auto& king = *all->Characters.emplace_back(std::make_shared<redev::Character>());
        king.Names = {"森林之王"};
        king.EmotionPair.emplace_back("Grill_MaskBroken", PortraitNamed("Grill_MaskBroken"));
        return all;
    }();
    return people;
}

float DistanceBetweenTalkers(size_t count) {
    // In units: greatest width of a group, and least distance between two people.
    constexpr float kMaxGroupWidth = 2.4f, kMinDistance = 0.42f;
    return std::clamp(kMaxGroupWidth / static_cast<float>(count - 1), kMinDistance, kTalkerDistance);
}

host::Object& PlaceTalker(std::string_view name, std::string_view conversations, host::Vec2 place) {
    return PlaceTalker(name, Gathering{std::string(conversations), FiguresOf(conversations)}, place);
}

// Returns the side of the screen on which the person's first portrait appears.
static redev::quastel::Position SideOf(std::string_view figure, std::string_view conversations) {
    for (const pellorin::Dialogues2* talk : FindConversations(conversations)) {
        for (const pellorin::Sentence& line : talk->Sentences) {
            if (LookIn(*talk, FigureOf(line)) == figure) {
                return line.Position;
            }
        }
    }
    return redev::quastel::Position::Center;
}

// Returns the people from left to right, in the order of their portraits. Otherwise they would seem to change
// sides when a talk begins.
static std::vector<std::string> InOrderOfPortraits(const Gathering& people) {
    using enum redev::quastel::Position;
    std::vector<std::string> figures;
    for (redev::quastel::Position side : {Left, Center, Right}) {
        std::ranges::copy_if(people.Figures, std::back_inserter(figures),
                             [&](const std::string& figure) { return SideOf(figure, people.Said) == side; });
    }
    return figures;
}

host::Object& PlaceTalker(std::string_view name, const Gathering& people, host::Vec2 place) {
    constexpr host::Vec2 kReach{0.9f, 0.7f};
    constexpr float kFigureWidth = 0.5f;
    host::Object& talker = host::CreateObject(name);
    talker.SetPosition(place + host::Vec2{0, kReach.y / 2});
    const float between = DistanceBetweenTalkers(people.Figures.size());
    const float width = between * static_cast<float>(people.Figures.size() - 1);
    float x = -width / 2, widest = 0;
    for (const std::string& figure : InOrderOfPortraits(people)) {
        widest = std::max(widest, host::FindPicture(figure)->WorldArea().Size().x);
        PlaceProp(figure, place + host::Vec2{x, 0}, kPersonOrder, 0, &talker);
        x += between;
    }
    if (!people.Said.empty()) {
        host::CreateObject("InteracteeHint", &talker).SetPosition(place + kAbovePrompt);
        talker.Add<TalkSign>().Place = place + kAbovePrompt;
    }
    auto& reach = talker.Add<host::BoxCollider>();
    // So wide that the hero can talk to these people as soon as he touches any of their figures.
    reach.Size = {std::max(kReach.x, widest + kFigureWidth) + width, kReach.y};
    reach.IsTrigger = true;
    FollowStory(talker, people);
    auto& company = talker.Add<Company>();
    if (!people.Said.empty()) {
        company.Said = FindConversations(people.Said);
    }
    return talker;
}

}  // namespace content
