#include "content/stages/opening.h"

#include "content/hero/hero_template.h"
#include "content/paper/figure.h"
#include "content/stages/stage_parts.h"
#include "host/animation/clip.h"
#include "host/scene/scene.h"
#include "world/tutorial_start.h"

namespace content {
namespace {

using host::Clip;
using host::Key;
using host::Object;
using host::Vec2;

constexpr const char *kSimmer = "simmer", *kFilm = "Film", *kZombie = "Film/Zombie";

// A part of the hero's body: its place in his figure, and the place where it lies at first, relative to the
// place where he will stand. Both are in points. `kHeroPoints` points are one unit.
struct Piece {
    const char *Name, *Picture;
    Vec2 Place;
    float Turn;
    int Order;
    Vec2 Lies;
    float Turned;
    float Joins;  // seconds until the part flies to its place
};
constexpr Piece kPieces[] = {
    {"Body", "hero/body", {0, 10}, 0, 3, {-4, 12}, 96, 1.7f},
    {"LeftFoot", "hero/foot", {-13, 16}, 0, 0, {-62, 8}, -80, 2.4f},
    {"RightFoot", "hero/foot", {8, 15}, 0, 1, {62, 6}, 75, 2.9f},
    {"BackHand", "hero/hand", {-8, 24}, -100, 2, {96, 6}, 10, 3.5f},
    {"Hand", "hero/hand", {10, 22}, 0, 7, {-96, 6}, 170, 4.1f},
    {"Head", "hero/head", {4, 29}, 0, 4, {150, 34}, 130, 6.1f},
};
constexpr float kFlightTime = 0.35f;  // seconds that each part needs to fly to its place
// In seconds. Until kHeadFixedTime the head is upside down.
constexpr float kHeadFixedTime = 7, kWakeTime = 7.9f;

// Sounds of the cut-scene. It plays them when it switches these objects on.
constexpr std::pair<const char*, const char*> kSounds[] = {{"Joins", "event:/Opening/PartLands"},
                                                           {"Hops", "event:/Opening/SimmerJumps"},
                                                           {"Jumps", "event:/HeroSfx/Jump"},
                                                           {"Lands", "event:/HeroSfx/Land"}};

void Hear(Clip& film, const std::string& sound, const std::vector<float>& times) {
    constexpr float kSoundDuration = 0.2f;
    std::vector<Key<bool>> keys{{0, false}};
    for (float time : times) {
        keys.push_back({time, true});
        keys.push_back({time + kSoundDuration, false});
    }
    film.Switch(kFilm + ("/" + sound), keys);
}

Vec2 Units(Vec2 points) {
    return points / kHeroPoints;
}

// Moves a part of the hero's body in an arc to its place in his figure.
void Join(Clip& film, const Piece& piece) {
    const std::string path = std::string(kZombie) + "/" + piece.Name;
    const Vec2 from = Units(piece.Lies), to = Units(piece.Place);
    const float lands = piece.Joins + kFlightTime;
    film.Move(path, {{0, from},
                     {piece.Joins, from},
                     {piece.Joins + kFlightTime / 2, (from + to) / 2 + Vec2{0, 0.5f}},
                     {lands, to}});
    if (std::string_view(piece.Name) == "Head") {
        film.Turn(path, {{0, piece.Turned},
                         {piece.Joins, piece.Turned},
                         {lands, 180},
                         {kHeadFixedTime, 180},
                         {kHeadFixedTime + 0.18f, -25},
                         {kHeadFixedTime + 0.3f, 0}});
    } else {
        film.Turn(path, {{0, piece.Turned}, {piece.Joins, piece.Turned}, {lands, piece.Turn}});
    }
}

// Adds a hop to the keyframes of Simmer's path. The hop ends at `x`.
void Hop(std::vector<Key<Vec2>>& way, float at, float x) {
    constexpr float kHopTime = 0.3f;
    const Vec2 from = way.back().Value, to{x, from.y};
    way.push_back({at, from});
    way.push_back({at + kHopTime / 2, (from + to) / 2 + Vec2{0, 0.25f}});
    way.push_back({at + kHopTime, to});
}

const Clip* FilmFrom(Vec2 simmer, float hero) {
    Clip film("The hero is put together");
    std::vector<float> joins, hops;
    for (const Piece& piece : kPieces) {
        Join(film, piece);
        joins.push_back(piece.Joins + kFlightTime);
    }
    joins.push_back(kHeadFixedTime + 0.18f);
    // Simmer looks around, goes to the hero, fetches the hero's head, and is proud.
    std::vector<Key<Vec2>> way{{0, simmer}};
    const float beside = simmer.x + hero - 0.62f;
    for (auto [at, x] : {std::pair{1.1f, beside},
                         {4.8f, simmer.x + hero + 0.3f},
                         {5.2f, simmer.x + hero + 0.85f},
                         {5.9f, simmer.x + hero + 0.5f},
                         {6.6f, beside},
                         {7.4f, simmer.x},
                         {8.1f, simmer.x},
                         {8.5f, simmer.x}}) {
        Hop(way, at, x);
        hops.push_back(at);
    }
    film.Move(kSimmer, way);
    Hear(film, "Joins", joins);
    Hear(film, "Hops", hops);
    Hear(film, "Jumps", {kWakeTime});
    Hear(film, "Lands", {kWakeTime + 0.4f});
    film.Scale(kSimmer, {{0, {1, 1}},
                         {0.5f, {1, 1}},
                         {0.6f, {-1, 1}},
                         {0.95f, {-1, 1}},
                         {1.05f, {1, 1}},
                         {5.6f, {1, 1}},
                         {5.7f, {-1, 1}},
                         {6.5f, {-1, 1}},
                         {7.8f, {1, 1}}});
    // The hero shivers, jumps up, and stands.
    const Vec2 stands{hero, 0};
    film.Scale(kZombie, {{0, {1, 1}},
                         {kWakeTime - 0.3f, {1, 1}},
                         {kWakeTime - 0.1f, {1.15f, 0.8f}},
                         {kWakeTime + 0.1f, {0.9f, 1.15f}},
                         {kWakeTime + 0.4f, {1.12f, 0.86f}},
                         {kWakeTime + 0.55f, {1, 1}}});
    film.Move(kZombie, {{0, stands + Vec2{0, simmer.y}},
                        {kWakeTime, stands + Vec2{0, simmer.y}},
                        {kWakeTime + 0.2f, stands + Vec2{0, simmer.y + 0.4f}},
                        {kWakeTime + 0.4f, stands + Vec2{0, simmer.y}}});
    return KeepClip(std::move(film.Lasts(9)));
}

}  // namespace

Object& PlaceOpening(Vec2 place) {
    constexpr int kHeroOrder = 5;
    Object& opening = host::CreateObject("TutorialStart");
    Object& stage = NeededPart(host::ActiveScene(), "[Talker]FirstIntro");
    Object& film = host::CreateObject(kFilm, &stage);
    film.SetLocalPosition({});
    Object& zombie = host::CreateObject("Zombie", &film);
    zombie.SetPosition(place);
    std::vector<FigurePart> parts;
    for (const Piece& piece : kPieces) {
        parts.push_back({piece.Name, piece.Picture, piece.Place, piece.Turn, piece.Order});
    }
    BuildFigure(zombie, parts, kHeroOrder);
    auto& director = film.Add<host::Director>();
    director.Stage = stage;
    director.Motion = FilmFrom(stage.Find(kSimmer)->LocalPosition().XY(), zombie.LocalPosition().x);
    for (const auto& [name, event] : kSounds) {
        AddSwitchedSound(film, name, event);
    }
    film.SetActive(false);

    auto& start = opening.Add<redev::quastel::TutorialStart>();
    start.Film = director;
    start.TutorialMove = FindOrMakePart(host::ActiveScene(), "Tutorial/Move");
    return opening;
}

}  // namespace content
