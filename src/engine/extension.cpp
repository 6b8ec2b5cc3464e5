/*
 * Finds objects by name or path, fetches icon pictures from objects in scenes, and shows, hides
 * and places objects. The icon functions chain a search for the child with a read of its sprite,
 * and both steps pass null on, so a missing parent or icon ends in a fallback or in null. Nothing
 * here keeps state between calls.
 */
#include "engine/extension.h"

#include <algorithm>
#include <optional>
#include <stdexcept>

#include "host/base/log.h"
#include "host/drawing/sprite.h"
#include "localization/localization_manager.h"

namespace pellorin {

namespace {

constexpr Vec2 kOffScreen{-324234, -34234};

bool IsDigit(char c) {
    return c >= '0' && c <= '9';
}

// Returns the name after "<digits>_", or nullopt if there is no number.
std::optional<std::string_view> BehindNumber(std::string_view name) {
    // "10_Stop" gives `end` = 2 and the name "Stop". "10" and "_Stop" count as having no number,
    // and the size check keeps `name[end]` in range when the name is all digits.
    size_t end = static_cast<size_t>(std::ranges::find_if_not(name, IsDigit) - name.begin());
    bool numbered = end > 0 && end < name.size() && name[end] == '_';
    return numbered ? std::optional(name.substr(end + 1)) : std::nullopt;
}

const Picture* SpriteOf(const Object* object) {
    const Sprite* sprite = object ? object->Get<Sprite>() : nullptr;
    return sprite ? sprite->Image : nullptr;
}

// An empty name counts as not found, so that the callers go on to their fallback.
Object* ChildNamed(const Object* parent, std::string_view name) {
    return parent && !name.empty() ? parent->Find(name) : nullptr;
}

}  // namespace

std::string_view LayerKey(std::string_view name) {
    return BehindNumber(name).value_or(name);
}

Object* TryIgnoringNumberFind(const Object* parent, std::string_view name) {
    if (!parent) {
        return nullptr;
    }
    std::string_view wanted = LayerKey(name);
    for (Object* child : parent->Children()) {
        // Only children with a number can match, because the nullopt of the others equals no name.
        if (BehindNumber(child->Name()) == wanted) {
            return child;
        }
    }
    return nullptr;
}

Object& IgnoingNumberFind(const Object* parent, std::string_view name) {
    Object* found = TryIgnoringNumberFind(parent, name);
    if (!found) {
        std::string message = "can not found:" + std::string(name);
        LogError(message, parent ? parent->Path() : "");
        throw std::invalid_argument(message);
    }
    return *found;
}

Object* Find(const Scene& scene, std::string_view path) {
    // For "Root/Child/This", `end` is 4 and the root is asked for "Child/This". Without a slash,
    // `substr` yields the whole path and the root itself is returned.
    size_t end = path.find('/');
    for (Object* root : scene.Roots()) {
        if (root->Name() == path.substr(0, end)) {
            // Returns at the first root with this name, so a later root of the same name isn't
            // searched.
            return end == std::string_view::npos ? root : root->Find(path.substr(end + 1));
        }
    }
    return nullptr;
}

bool AllReady(std::span<const SceneLoader> loaders) {
    return std::ranges::all_of(loaders, &SceneLoader::IsLoaded);
}

const Picture* GetCuisineIcon(std::string_view key) {
    const Scene* scene = FindScene("CuisineIconsScene");
    const Object* icons = scene ? Find(*scene, "CuisineIcons") : nullptr;
    const Object* icon = ChildNamed(icons, key);
    // The default replaces only a missing object; an icon object without a sprite gives null.
    return SpriteOf(icon ? icon : host::Find("DefaultCuisineIcon"));
}

const Picture* GetWeaponIcon(std::string_view key) {
    const Picture* icon = SpriteOf(ChildNamed(host::Find("WeaponIcons"), key));
    // Unlike for dishes, the default also replaces an icon object that has no picture.
    return icon ? icon : SpriteOf(host::Find("DefaultWeaponIcon"));
}

const Picture* GetIngredientIcon(std::string_view key, std::string_view oldSpriteName) {
    const Object* icons = host::Find("Ingredients/IngredientIcons");
    const Object* icon = ChildNamed(icons, key);
    // The old name is tried only if no child is called `key`.
    return SpriteOf(icon ? icon : ChildNamed(icons, oldSpriteName));
}

std::string Translate(std::string_view text) {
    const LocalizationManager* manager = LocalizationManager::Instance;
    // Before there is a manager, the text comes back unchanged.
    return manager ? manager->Translate(text) : std::string(text);
}

void Toggle(Object* object, bool on) {
    if (object && object->Alive()) {
        object->SetActive(on);
    }
}
void Toggle(const Component* component, bool on) {
    if (component && component->Alive()) {
        component->Owner().SetActive(on);
    }
}
void Toggle(std::span<const Ref<Object>> objects, bool on) {
    for (const Ref<Object>& object : objects) {
        Toggle(object.Get(), on);
    }
}

void SetSpriteAndEnable(Image& image, const Picture* picture) {
    image.Look = picture;
    image.SetEnabled(picture);
}

Vec2 GetCenter(const Rect& rect) {
    Vec3 corners[4];
    rect.WorldCorners(corners);
    // Corners 0 and 2 lie diagonally opposite, so their midpoint is the center: (0, 0) and (4, 2)
    // give (2, 1).
    return ((corners[0] + corners[2]) * 0.5f).XY();
}

void Snap(Rect& rect, const Rect& target) {
    Object& object = rect.Owner();
    // The parent comes first, because the local scale and the sibling index are relative to it.
    object.SetParent(target.Owner().Parent());
    object.SetLocalScale({1, 1, 1});
    // The pivot moves to the middle because the position set next is the target's center.
    rect.SetSize(target.Size()).SetPivot({0.5f, 0.5f});
    object.SetPosition(GetCenter(target));
    object.SetSiblingIndex(target.Owner().SiblingIndex() + 1);
}

void SetDegreeMirrored(Object& object, float angle, bool facingRight) {
    constexpr float kHalfTurn = 180;
    // Facing left, 30 degrees become 150, which mirrors the direction at the vertical axis.
    object.SetAngles({0, 0, facingRight ? angle : kHalfTurn - angle});
}

void GetOff(Object& object) {
    if (Rect* rect = object.Get<Rect>()) {
        rect->SetAnchoredPosition(kOffScreen);
    } else {
        object.SetPosition(kOffScreen);
    }
}

}  // namespace pellorin
