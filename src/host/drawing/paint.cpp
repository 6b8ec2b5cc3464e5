/*
 * Draws pictures, plain areas, lines, text, triangles and large numbers of copies through SDL's
 * renderer. Each caller's transform goes through Measure, which splits it into scale, rotation and
 * flip, and ToRenderer, which turns the y axis around. What lies outside the visible area is
 * dropped before it reaches SDL. Pictures take one common path that asks for a texture of suitable
 * size and then picks the cheapest way to copy it, while text waits until its letters have been
 * made. The clip area and the corner lists are shared by the whole file without a lock, so drawing
 * must stay on one thread.
 */
#include "host/drawing/paint.h"

#include <SDL.h>

#include <numeric>
#include <optional>

#include "host/drawing/device.h"
#include "host/drawing/picture.h"
#include "host/drawing/screen.h"
#include "host/drawing/textures.h"

namespace host {
namespace {

// angle in radians; things that are rotated less are drawn without rotation
constexpr float kStraightTolerance = 1e-4f;
// if an image is drawn at least this many times at once, the software renderer doesn't smooth it, to save
// time
constexpr size_t kMinRoughCopies = 1000;
// font sizes for which letters are made, in pixels; for other sizes they are stretched
constexpr int kSmallestLetter = 5, kLargestLetter = 220;

// Each function that fills this list clears it first and draws before it returns. So none of them
// may call another one while its own corners are still waiting here.
std::vector<SDL_Vertex> corners;  // corners of the triangles that are drawn now; kept to reuse its memory
std::vector<int> cornerOrder;
std::vector<uint32_t> copyOrder;
// The area in which drawing is allowed now, in screen points with y pointing up. Without a value,
// the whole screen is allowed. IsInSight reads this value and ApplyClip passes it on to SDL, so
// call ApplyClip after each change.
std::optional<Area> clip;

// Adding 0.5 rounds to the nearest value, because the cast only cuts off the fraction: 0.5 becomes
// 127.5 + 0.5 = 128. Clamping comes first, since a brighter colour such as 1.2 wouldn't fit in a
// byte.
uint8_t Byte(float part) {
    return static_cast<uint8_t>(Clamp01(part) * 255 + 0.5f);
}
SDL_Color ToBytes(const Color& color) {
    return {Byte(color.r), Byte(color.g), Byte(color.b), Byte(color.a)};
}

// Converts a position to the renderer's coordinates. The game's y axis points up, the renderer's points down.
SDL_FPoint ToRenderer(const Mat& map, Vec2 place) {
    // With a screen height of 720, a point that the map puts at y = 700 gets y = 20 here, close to
    // the upper edge.
    return {map.place.x + map.right.x * place.x + map.up.x * place.y,
            kScreenSize.y - (map.place.y + map.right.y * place.x + map.up.y * place.y)};
}

// Returns whether something with this radius around `middle` is inside the visible area.
bool IsInSight(SDL_FPoint middle, float reach) {
    // The clip has y pointing up, so the renderer's y is turned back before the comparison. Two
    // clips that don't overlap leave an area whose min is above its max. The first two comparisons
    // treat this as empty, and nothing is in sight then.
    Area limits = clip.value_or(Area{{0, 0}, kScreenSize});
    float y = kScreenSize.y - middle.y;
    return limits.min.x < limits.max.x && limits.min.y < limits.max.y && middle.x + reach > limits.min.x &&
           middle.x - reach < limits.max.x && y + reach > limits.min.y && y - reach < limits.max.y;
}

// Transforms each corner on its own, so it can also show skewed transforms. The tint travels in
// the corners, and the texture may be null for a plain colour. Texture rows start at the top,
// while `part` counts from the bottom, hence 1 - y.
void DrawQuad(SDL_Texture* texture, const Mat& map, const Area& where, const Color& tint, const Area& part) {
    SDL_Color color = ToBytes(tint);
    SDL_Vertex quad[4];
    const Vec2 ends[4] = {where.min, {where.max.x, where.min.y}, where.max, {where.min.x, where.max.y}};
    const Vec2 parts[4] = {part.min, {part.max.x, part.min.y}, part.max, {part.min.x, part.max.y}};
    for (int i = 0; i < 4; ++i) {
        quad[i] = {ToRenderer(map, ends[i]), color, {parts[i].x, 1 - parts[i].y}};
    }
    // Two triangles that share the diagonal from corner 0 to corner 2.
    constexpr int kOrder[] = {0, 1, 2, 0, 2, 3};
    SDL_RenderGeometry(device::Renderer(), texture, quad, 4, kOrder, 6);
}

// A transform in the form that SDL needs to copy an image with a rotation.
struct Turned {
    Vec2 Scale;  // points for each unit; both values are positive
    double Clockwise;
    SDL_RendererFlip Flip;
    bool Slanted;  // true: the transform is also skewed, which a copy with a rotation can't show
};

// Splits the transform into lengths, a clockwise angle and a flip. Callers compare Clockwise with
// exactly 0 to choose their faster paths, so transforms that are almost straight must give 0 and
// not a tiny angle.
Turned Measure(const Mat& map) {
    Vec2 right = map.right.XY(), up = map.up.XY();
    float area = Cross(right, up);
    float length = right.Length();
    // Without rotation, the signs alone decide about the flips. For example, right = (-2, 0) and
    // up = (0, 3) give the scale (2, 3) and a horizontal flip, not a turn by 180 degrees.
    if (std::abs(right.y) <= kStraightTolerance * length &&
        std::abs(up.x) <= kStraightTolerance * std::abs(up.y)) {
        int flip = (right.x < 0 ? SDL_FLIP_HORIZONTAL : 0) | (up.y < 0 ? SDL_FLIP_VERTICAL : 0);
        return {{length, std::abs(up.y)}, 0, static_cast<SDL_RendererFlip>(flip), false};
    }
    // The height is the area divided by the length of `right`, which is the distance at right
    // angles to it. For right = (0, 2) and up = (-3, 0) the area is 6, so the scale is (2, 3) and
    // the angle -90. A negative area means a mirrored transform. One vertical flip is enough for
    // it, because the angle contains the rest. The angle is negated since SDL turns clockwise. If
    // `right` has no length, the height is 0 instead of a division by zero.
    return {{length, length > 0 ? std::abs(area) / length : 0},
            -std::atan2(right.y, right.x) * kRadToDeg,
            area < 0 ? SDL_FLIP_VERTICAL : SDL_FLIP_NONE,
            std::abs(Dot(right, up)) > 0.02f * length * up.Length()};
}

// Positions the image by its middle, because SDL rotates around the middle of the target if it
// gets no other centre. A null `source` copies the whole texture.
void Copy(SDL_Texture* texture, const SDL_Rect* source, SDL_FPoint middle, Vec2 size, const Turned& turned) {
    SDL_FRect target{middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y};
    // Rounds to the nearest pixel first, so that 10.6 becomes 11 and not 10. This only fits if a
    // point is exactly one pixel.
    if (device::DrawsInMemory() && device::PixelsPerPoint() == 1) {  // this renderer rounds positions down
        target.x = std::floor(target.x + 0.5f);
        target.y = std::floor(target.y + 0.5f);
    }
    // The plain copy is enough here and saves SDL the work for rotation.
    if (turned.Clockwise == 0 && turned.Flip == SDL_FLIP_NONE) {
        SDL_RenderCopyF(device::Renderer(), texture, source, &target);
    } else {
        SDL_RenderCopyExF(device::Renderer(), texture, source, &target, turned.Clockwise, nullptr,
                          turned.Flip);
    }
}

// SDL keeps these settings in the texture until they are changed, so set them before each use and
// don't rely on earlier values. Blending is only switched off if the pixels are opaque and the
// tint is too, because otherwise the background must show through.
void SetTint(SDL_Texture* texture, const Color& tint, bool opaque = false) {
    SDL_Color color = ToBytes(tint);
    SDL_SetTextureColorMod(texture, color.r, color.g, color.b);
    SDL_SetTextureAlphaMod(texture, color.a);
    SDL_SetTextureBlendMode(texture, opaque && color.a == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
}

// Draws parts of a texture. Each part is drawn where it would be if the whole texture filled `target`.
// Neighbouring parts have the same edge, so that no line is visible between them.
void CopyParts(const device::Texture& texture, std::span<const SDL_Rect> parts, const SDL_FRect& target,
               SDL_RendererFlip flip, const Color& tint) {
    // SDL_RenderGeometry ignores the texture's colour and alpha settings, so the tint is written
    // into each corner. The blend mode is still taken from the texture, and the caller must set it
    // before.
    const auto width = static_cast<float>(texture.Width), height = static_cast<float>(texture.Height);
    const SDL_Color color = ToBytes(tint);
    // A flip moves the corner on the screen but not in the texture. In a texture 100 pixels wide,
    // a corner at x = 30 is drawn at 70 if flipped horizontally, but still reads from 0.3.
    auto corner = [&](int x, int y) {
        const Vec2 part{static_cast<float>(x) / width, static_cast<float>(y) / height};
        const float right =
            flip & SDL_FLIP_HORIZONTAL ? width - static_cast<float>(x) : static_cast<float>(x);
        const float down = flip & SDL_FLIP_VERTICAL ? height - static_cast<float>(y) : static_cast<float>(y);
        corners.push_back({{target.x + right * (target.w / width), target.y + down * (target.h / height)},
                           color,
                           {part.x, part.y}});
    };
    corners.clear();
    cornerOrder.clear();
    for (const SDL_Rect& part : parts) {
        // The order list refers to corners by their index in the whole list, so each part adds the
        // number of corners before it.
        const auto first = static_cast<int>(corners.size());
        corner(part.x, part.y);
        corner(part.x + part.w, part.y);
        corner(part.x + part.w, part.y + part.h);
        corner(part.x, part.y + part.h);
        for (int each : {0, 1, 2, 0, 2, 3}) {
            cornerOrder.push_back(first + each);
        }
    }
    SDL_RenderGeometry(device::Renderer(), texture.Pixels, corners.data(), static_cast<int>(corners.size()),
                       cornerOrder.data(), static_cast<int>(cornerOrder.size()));
}

// Like the function above, but for textures that may need a blend mode of their own. This mode
// must be set last, because the call before it sets the usual one.
void SetTint(const device::Texture& texture, const Color& tint, bool opaque) {
    SetTint(texture.Pixels, tint, opaque);
    if (texture.IsWeakened && !opaque) {
        SDL_SetTextureBlendMode(texture.Pixels, device::WeakenedBlend());
    }
}

// Draws a whole texture, if possible in two steps: first the solid parts without blending, then
// the mixed parts with it. This saves blending where nothing can show through.
void CopyWhole(const device::Texture& texture, SDL_FPoint middle, Vec2 size, const Turned& turned,
               const Color& tint) {
    const bool isCut = !texture.Solid.empty() || !texture.Mixed.empty();
    // CopyParts can flip but not rotate, so a rotated image is copied in one piece. The renderer
    // in memory also gets one piece.
    if (!isCut || turned.Clockwise != 0 || device::DrawsInMemory()) {
        SetTint(texture, tint, texture.IsOpaque);
        Copy(texture.Pixels, nullptr, middle, size, turned);
        return;
    }
    const SDL_FRect target{middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y};
    // If the tint itself is transparent, SetTint still chooses blending for the solid parts.
    SetTint(texture, tint, true);
    CopyParts(texture, texture.Solid, target, turned.Flip, tint);
    SetTint(texture, tint, false);
    CopyParts(texture, texture.Mixed, target, turned.Flip, tint);
}

// Gives the corner at the left end of the upper edge, then the vectors along the upper edge and
// down the left edge, all in pixels. Since they are vectors, they can also express rotation, flips
// and skew.
device::PaperPlace PlaceOf(const Mat& map, const Area& where) {
    auto pixels = [&](Vec2 place) {
        const SDL_FPoint point = ToRenderer(map, place);
        return Vec2{point.x, point.y} * device::PixelsPerPoint();
    };
    const Vec2 corner = pixels({where.min.x, where.max.y});
    return {corner, pixels(where.max) - corner, pixels(where.min) - corner};
}

// The common path of DrawPicture, DrawShape and DrawSheet. It measures the target, skips what
// can't be seen, gets the texture, and then chooses between pasting, a free quad and a copy.
void DrawPart(const Picture& picture, const Mat& map, Area where, const Color& tint, const Area& part,
              const device::Look& look) {
    if (!device::IsInFrame() || tint.a <= 0) {
        return;
    }
    Turned turned = Measure(map);
    Vec2 size = where.Size() * turned.Scale;
    Vec2 shown = part.Size();
    // Calculates the scale for the whole picture even if only a part is shown: half of a picture
    // 400 wide, drawn 100 wide, gives 100 / (400 * 0.5) = 0.5. The larger direction wins, so that
    // the texture has enough pixels for both. The shadow is added after this, because it must not
    // change the scale.
    const float scale =
        std::max(size.x / (picture.Size().x * shown.x), size.y / (picture.Size().y * shown.y));
    where.min.y -= look.Shadow.Drop;
    // The shadow makes the target longer at its lower edge. The middle is calculated afterwards,
    // so it moves down by half of the drop.
    size.y += look.Shadow.Drop * turned.Scale.y;
    // Half of width plus height is never less than half of the diagonal, so it covers a rectangle
    // at each angle. For 30 x 40 it is 35, while the corners are 25 away.
    SDL_FPoint middle = ToRenderer(map, where.Center());
    // This condition is also true if a value is NaN.
    if (!(size.x > 0 && size.y > 0 && shown.x > 0 && shown.y > 0) ||
        !IsInSight(middle, (size.x + size.y) / 2)) {
        return;
    }
    // There may be no texture to draw with. The picture is then left out of this call.
    const device::Texture* texture = device::TextureFor(picture, scale * device::PixelsPerPoint(), look);
    if (!texture) {
        return;
    }
    // Paste gets the three corners and needs neither the angle nor the flip, so this comes before
    // the other cases.
    if (texture->Sheet) {
        device::Paste(texture->Sheet, PlaceOf(map, where), tint);
        return;
    }
    // DrawQuad puts the tint into the corners, so the texture itself gets the default one. SetTint
    // therefore can't see the real alpha, and it has to be checked here. The renderer in memory
    // goes on to the copy below, which leaves out the skew.
    if (turned.Slanted && !device::DrawsInMemory()) {
        SetTint(texture->Pixels, {}, texture->IsOpaque && tint.a == 1);
        DrawQuad(texture->Pixels, map, where, tint, part);
        return;
    }
    const auto width = static_cast<float>(texture->Width), height = static_cast<float>(texture->Height);
    if (part == Area{{0, 0}, {1, 1}}) {
        // If the image has nearly the size of its texture, it gets exactly this size. Without stretching,
        // copying is much faster and the image is sharp. Each edge moves by less than half a point, which
        // nobody sees.
        Vec2 own = Vec2(width, height) / device::PixelsPerPoint();
        if (std::abs(own.x - size.x) < 1 && std::abs(own.y - size.y) < 1) {
            size = own;
        }
        CopyWhole(*texture, middle, size, turned, tint);
    } else {
        SDL_Rect source;
        // Rounds the edges, not the width and height, so that neighbouring parts meet without a
        // gap or an overlap. For a height of 100, a part from 0.25 to 0.5 starts at row 50 and
        // ends at row 75. A very thin part still gets one pixel.
        source.x = static_cast<int>(std::lround(part.min.x * width));
        source.y = static_cast<int>(std::lround((1 - part.max.y) * height));
        source.w = std::max(1, static_cast<int>(std::lround(part.max.x * width)) - source.x);
        source.h = std::max(1, static_cast<int>(std::lround((1 - part.min.y) * height)) - source.y);
        SetTint(texture->Pixels, tint, texture->IsOpaque);
        Copy(texture->Pixels, &source, middle, size, turned);
    }
}

// Passes the clip to SDL, which wants whole numbers. The edges are rounded outwards, so that
// points which are only partly inside are kept. The upper edge comes from max.y: y from 100 to
// 200.5 on a screen 720 high becomes rows 519 to 620. An area without overlap gets the size 0
// instead of a negative one.
void ApplyClip() {
    if (SDL_Renderer* renderer = device::Renderer()) {
        if (clip) {
            int left = static_cast<int>(std::floor(clip->min.x)),
                right = static_cast<int>(std::ceil(clip->max.x));
            int top = static_cast<int>(std::floor(kScreenSize.y - clip->max.y));
            int bottom = static_cast<int>(std::ceil(kScreenSize.y - clip->min.y));
            SDL_Rect area{left, top, std::max(0, right - left), std::max(0, bottom - top)};
            SDL_RenderSetClipRect(renderer, &area);
        } else {
            SDL_RenderSetClipRect(renderer, nullptr);
        }
    }
}

}  // namespace

void DrawPicture(const Picture& picture, const Mat& map, const Area& where, const Color& tint,
                 const Area& part) {
    DrawPart(picture, map, where, tint, part, {});
}

void DrawShape(const Picture& picture, const Mat& map, const Area& where, const Color& color,
               const Area& part) {
    DrawPart(picture, map, where, color, part, {.IsWhite = true});
}

void DrawSheet(const Picture& picture, const Mat& map, const Area& where, const Color& tint,
               const PaperShadow& shadow) {
    // The sheet is always drawn whole. It is only requested as paper if the device combines
    // layers, and otherwise takes the same ways as other pictures.
    DrawPart(picture, map, where, tint, {{0, 0}, {1, 1}},
             {.Shadow = shadow, .IsPaper = device::CombinesLayers()});
}

// Fills a rectangle directly if there is no rotation, which SDL_RenderFillRectF can't express.
// Flips don't matter for a single colour.
void DrawArea(const Mat& map, const Area& where, const Color& color) {
    SDL_Renderer* renderer = device::Renderer();
    if (!renderer || color.a <= 0) {
        return;
    }
    Turned turned = Measure(map);
    Vec2 size = where.Size() * turned.Scale;
    SDL_FPoint middle = ToRenderer(map, where.Center());
    if (!(size.x > 0 && size.y > 0) || !IsInSight(middle, (size.x + size.y) / 2)) {
        return;
    }
    // Both ways below use this mode, because SDL also takes it for triangles without a texture.
    SDL_SetRenderDrawBlendMode(renderer, color.a < 1 ? SDL_BLENDMODE_BLEND : SDL_BLENDMODE_NONE);
    if (turned.Clockwise == 0) {
        SDL_Color bytes = ToBytes(color);
        SDL_SetRenderDrawColor(renderer, bytes.r, bytes.g, bytes.b, bytes.a);
        SDL_FRect target{middle.x - size.x / 2, middle.y - size.y / 2, size.x, size.y};
        SDL_RenderFillRectF(renderer, &target);
    } else {
        DrawQuad(nullptr, map, where, color, {});
    }
}

// Draws the line as an area in a coordinate system of its own, which starts at `from` and has its
// x axis along the line. From (0, 0) to (3, 4), `right` is (0.6, 0.8) and the area is 5 long. The
// width is in the caller's units and grows with the map.
void DrawLine(const Mat& map, Vec2 from, Vec2 to, float width, const Color& color) {
    Vec2 along = to - from;
    float length = along.Length();
    // Written this way, the condition also stops NaN. A line without length has no direction, and
    // the division below would fail.
    if (!(length > 0)) {
        return;
    }
    Vec2 right = along / length;
    Mat turned{right, Vec2{-right.y, right.x}, {0, 0, 1}, from};
    DrawArea(map * turned, {{0, -width / 2}, {length, width / 2}}, color);
}

namespace {

// The result is the size for which a letter is made, not the size at which it appears. A letter
// that needs 300 pixels is made with 220, and DrawLetters stretches it.
int PixelsOf(float letterSize, float scale) {
    return std::clamp(static_cast<int>(std::lround(letterSize * scale)), kSmallestLetter, kLargestLetter);
}

// Converts the outline from text units to whole pixels: 2 units with a pixel size of 0.5 give 4.
// An outline that exists gets at least 1 pixel, because 0 stands for the letter without outline.
int EdgeOf(float outline, float unit) {
    return outline > 0 ? std::clamp(static_cast<int>(std::lround(outline / unit)), 1, 20) : 0;
}

// Returns the colour of a letter that has a colour tag. `ink` is the colour of the other letters. Dark ink
// means a light background, on which players couldn't read a pale colour. So this function then removes most
// of the white from the colour.
Color ReadableTagColor(const Color& tagged, const Color& ink) {
    constexpr float kMaxDarkInk = 0.35f, kWhiteFraction = 0.7f, kDeepenedBrightness = 0.92f;
    const float white = kWhiteFraction * std::min({tagged.r, tagged.g, tagged.b});
    const float most = std::max({tagged.r, tagged.g, tagged.b});
    // For black, `most` and `white` are both 0, so this also prevents a division by zero below.
    if (std::max({ink.r, ink.g, ink.b}) > kMaxDarkInk || most <= white) {
        return tagged;
    }
    // Makes the strongest part 0.92 of what it was. On black ink, (1, 0.8, 0.8) loses 0.56 of each
    // part and is multiplied by about 2.09, which gives about (0.92, 0.5, 0.5).
    const float scale = kDeepenedBrightness * most / (most - white);
    return {(tagged.r - white) * scale, (tagged.g - white) * scale, (tagged.b - white) * scale, tagged.a};
}

const device::Glyph& GlyphOf(const TextLayout::Letter& letter, const TextStyle& style, int pixels, int edge) {
    const int face = device::FaceOf(letter.Bold, style.Serif, style.Region);
    return device::FindGlyph(face, pixels, edge, letter.Code);
}

// Returns whether the first `count` letters exist in this size. Starts to make those that are missing.
bool AreReady(const TextLayout& text, size_t count, float pixelScale) {
    bool all = true;
    for (const TextLayout::Letter& letter : text.Letters().first(count)) {
        const int pixels = PixelsOf(letter.Size, pixelScale);
        for (float outline : {text.Style().Outline, 0.0f}) {
            const int edge = EdgeOf(outline, letter.Size / static_cast<float>(pixels));
            // `all` stands last on purpose. If it came first, the loop would stop asking for
            // letters after the first missing one, and they would be made one after the other
            // instead of together. Blanks have no image and count as ready.
            all = (letter.Code <= ' ' || GlyphOf(letter, text.Style(), pixels, edge).IsReady) && all;
        }
    }
    return all;
}

// Draws one layer of the text: the outlines if `outline` is above 0, otherwise the letters
// themselves. `pixelScale` chooses the size of the images, while `map` decides how large they
// appear, so the two may differ.
void DrawLetters(const TextLayout& text, size_t count, float pixelScale, float outline, const Mat& map,
                 const Color& tint) {
    const Turned turned = Measure(map);
    const TextStyle& style = text.Style();
    for (const TextLayout::Letter& letter : text.Letters().first(count)) {
        if (letter.Code <= ' ') {
            continue;
        }
        const int pixels = PixelsOf(letter.Size, pixelScale);
        // size of a pixel, in the units of the text
        const float unit = letter.Size / static_cast<float>(pixels);
        const int edge = EdgeOf(outline, unit);
        const device::Glyph& glyph = GlyphOf(letter, style, pixels, edge);
        Vec2 image(static_cast<float>(glyph.Width), static_cast<float>(glyph.Height));
        // The lower left corner of the image, relative to the letter's place. With Above = 20 and
        // a height of 26 pixels, the image reaches 6 pixels below that place.
        Vec2 corner = Vec2(static_cast<float>(glyph.Left), glyph.Above - image.y) * unit;
        SDL_FPoint middle = ToRenderer(map, letter.Place + corner + image * (unit / 2));
        Vec2 size = image * unit * turned.Scale;
        if (!glyph.Page || !IsInSight(middle, (size.x + size.y) / 2)) {
            continue;
        }
        // How many screen pixels one pixel of the image covers in each direction; 1 means that the
        // image fits exactly.
        const Vec2 stretch = turned.Scale * (unit * device::PixelsPerPoint());
        const float most = std::max(std::abs(stretch.x - 1), std::abs(stretch.y - 1));
        // if a letter would hardly be stretched, it is drawn in its own size, because it is sharper then
        if (most < 0.02f) {
            size = image / device::PixelsPerPoint();
        }
        // A letter counts as tagged if its colour differs from that of the style. Its colour isn't
        // multiplied by `tint`, so it stays recognizable in text of another colour.
        bool tagged = !(letter.Tint == style.Tint);
        Color ink = edge > 0 ? style.OutlineTint
                    : tagged ? ReadableTagColor(letter.Tint, tint)
                             : letter.Tint * tint;
        // The alpha comes from the letter and the tint in all cases, also for outlines. So an
        // outline fades together with its letter.
        SetTint(glyph.Page, ink.WithAlpha(letter.Tint.a * tint.a));
        SDL_Rect source{glyph.X, glyph.Y, glyph.Width, glyph.Height};
        Copy(glyph.Page, &source, middle, size, turned);
    }
}

}  // namespace

// Keeps its state in the text between calls: the scale for which letters are used, the scale of
// the last call, and whether the text was complete once. A call can therefore draw nothing and
// only start to make letters, and a later call then shows the text.
void DrawText(const TextLayout& text, const Mat& map, const Color& tint) {
    if (!device::Renderer() || tint.a <= 0 || text._letters.empty()) {
        return;
    }
    // The vertical scale alone chooses the size of the letters. A different horizontal scale only
    // stretches them.
    const Vec2 points = Measure(map).Scale;
    const float scale = points.y * device::PixelsPerPoint();  // pixels for each unit of the text
    if (!(scale > 0) || !(points.x > 0) || !std::isfinite(scale)) {
        return;
    }
    const size_t visible = static_cast<size_t>(std::clamp(text.VisibleLetters, 0, text.LetterCount()));
    // Uses letters of the new size as soon as all of them exist, including those that will be typed later.
    // Until then the old letters are stretched.
    bool resting = std::abs(scale - text._lastScale) < 0.001f * scale;
    // Avoids making letters for each step of an animation. If the text was made for scale 1 and
    // grows through 1.1 and 1.2, the old letters stay in use; new ones are requested above 1.4 or
    // once the scale rests. AreReady comes last because it starts the work. A text without a scale
    // takes the current one at once.
    if (scale != text._pixelScale &&
        (resting || scale > text._pixelScale * 1.4f || scale < text._pixelScale * 0.7f) &&
        (!(text._pixelScale > 0) || AreReady(text, text._letters.size(), scale))) {
        text._pixelScale = scale;
    }
    // Must come after the comparison above, or each text would seem to rest.
    text._lastScale = scale;
    // Nobody can read a text with gaps. So a new text is drawn only when all its letters exist, including
    // those that will be typed later. After that, only the visible letters are checked: some may be missing
    // again if the text wasn't drawn for a long time.
    text._isWhole = text._isWhole || AreReady(text, text._letters.size(), text._pixelScale);
    if (!text._isWhole || !AreReady(text, visible, text._pixelScale)) {
        return;
    }
    // All outlines are drawn before the first letter, so that no outline covers the letter next to
    // it.
    if (const float outline = text._style.Outline; outline > 0) {
        DrawLetters(text, visible, text._pixelScale, outline, map, tint);
    }
    DrawLetters(text, visible, text._pixelScale, 0, map, tint);
}

void DrawTriangles(const Picture* picture, const Mat& map, std::span<const PaintCorner> places) {
    SDL_Renderer* renderer = device::Renderer();
    if (!renderer || places.size() < 3) {
        return;
    }
    corners.clear();
    for (const PaintCorner& corner : places) {
        SDL_FPoint place = ToRenderer(map, corner.Place);
        // One invalid corner cancels the whole call, so no damaged triangle reaches the renderer.
        if (!std::isfinite(place.x) || !std::isfinite(place.y)) {
            return;
        }
        corners.push_back({place, ToBytes(corner.Tint), {corner.Part.x, 1 - corner.Part.y}});
    }
    // Plain triangles in memory are filled directly, past SDL. SDL's clip has no effect there, so
    // the limits must be passed along.
    if (SDL_Surface* memory = picture ? nullptr : device::Memory()) {
        SDL_Rect limits{0, 0, memory->w, memory->h};
        if (clip) {
            SDL_RenderGetClipRect(renderer, &limits);
        }
        device::FillTriangles(*memory, limits, corners);
        return;
    }
    SDL_Texture* texture = nullptr;
    if (picture) {
        const device::Texture* made = device::TextureFor(*picture, device::PixelsPerPoint());
        if (!made) {
            return;
        }
        texture = made->Pixels;
        // The corners carry the colours, so the texture gets the default tint. Blending can only
        // be switched off if each corner is opaque.
        SetTint(texture, {}, made->IsOpaque && std::ranges::all_of(places, [](const PaintCorner& corner) {
                                 return corner.Tint.a >= 1;
                             }));
    } else {
        SDL_SetRenderDrawBlendMode(renderer, SDL_BLENDMODE_BLEND);
    }
    // Leaves out corners that don't make a full triangle: of 8 corners, 6 are drawn.
    SDL_RenderGeometry(renderer, texture, corners.data(), static_cast<int>(corners.size() / 3 * 3), nullptr,
                       0);
}

// Draws all copies with one texture, chosen for size 1. In memory each copy is drawn separately;
// otherwise their corners are collected and sent to SDL in a single call, which is much cheaper
// for large numbers.
void DrawMany(const Picture& picture, const Mat& map, const PaintMany& many) {
    if (!device::Renderer() || many.Places.empty()) {
        return;
    }
    Turned turned = Measure(map);
    const device::Texture* made =
        device::TextureFor(picture, turned.Scale.y / kFileUnitsPerUnit * device::PixelsPerPoint());
    if (!made) {
        return;
    }
    SDL_Texture* texture = made->Pixels;
    Area own = picture.WorldArea();
    float reach = std::max(own.min.Length(), own.max.Length()) * std::max(turned.Scale.x, turned.Scale.y);
    bool single = device::DrawsInMemory();
    Vec2 drawn = own.Size() * turned.Scale;
    Vec2 pixels =
        Vec2(static_cast<float>(made->Width), static_cast<float>(made->Height)) / device::PixelsPerPoint();
    if (std::abs(pixels.x - drawn.x) < 1 && std::abs(pixels.y - drawn.y) < 1) {
        drawn = pixels;
    }
    corners.clear();
    cornerOrder.clear();
    // This matches the initial value of `lastTint`. The loop sets the tint only when it changes,
    // so the two must stay in step.
    SetTint(texture, {});
    Color lastTint;
    bool rough = single && many.Places.size() >= kMinRoughCopies;
    if (rough) {
        SDL_SetTextureScaleMode(texture, SDL_ScaleModeNearest);
    }
    // Sorting is skipped if the numbers already rise, or if there isn't one for each place.
    bool ordered =
        many.Orders.size() == many.Places.size() && !std::is_sorted(many.Orders.begin(), many.Orders.end());
    if (ordered) {
        copyOrder.resize(many.Places.size());
        std::iota(copyOrder.begin(), copyOrder.end(), 0u);
        // Sorts indices, because the caller's arrays can't be changed. std::sort may swap equal
        // elements, so the index decides between them: the orders 2, 1, 1 give the sequence 1, 2,
        // 0.
        std::sort(copyOrder.begin(), copyOrder.end(), [&](uint32_t a, uint32_t b) {
            return many.Orders[a] != many.Orders[b] ? many.Orders[a] < many.Orders[b] : a < b;
        });
    }
    for (size_t n = 0; n < many.Places.size(); ++n) {
        size_t i = ordered ? copyOrder[n] : n;
        float size = i < many.Sizes.size() ? many.Sizes[i] : 1;
        SDL_FPoint place = ToRenderer(map, many.Places[i]);
        if (!(size > 0) || !IsInSight(place, reach * size)) {
            continue;
        }
        float turn = i < many.Turns.size() ? many.Turns[i] * kDegToRad : 0;
        Vec2 right{std::cos(turn) * size, std::sin(turn) * size};
        Color tint = i < many.Tints.size() ? many.Tints[i] : Color{};
        // Scales and turns the copy around the pivot, then moves it to its place, and only then
        // applies the caller's map.
        Mat copy = map * Mat{right, Vec2{-right.y, right.x}, {0, 0, 1}, many.Places[i]};
        if (single) {
            if (!(tint == lastTint)) {
                SetTint(texture, tint);
                lastTint = tint;
            }
            // Copy needs the middle of the image, which differs from the pivot if the pivot isn't
            // central.
            Copy(texture, nullptr, ToRenderer(copy, own.Center()), drawn * size, Measure(copy));
            continue;
        }
        auto first = static_cast<int>(corners.size());
        SDL_Color color = ToBytes(tint);
        corners.push_back({ToRenderer(copy, own.min), color, {0, 1}});
        corners.push_back({ToRenderer(copy, {own.max.x, own.min.y}), color, {1, 1}});
        corners.push_back({ToRenderer(copy, own.max), color, {1, 0}});
        corners.push_back({ToRenderer(copy, {own.min.x, own.max.y}), color, {0, 0}});
        for (int corner : {0, 1, 2, 0, 2, 3}) {
            cornerOrder.push_back(first + corner);
        }
    }
    // Empty if the copies were drawn one by one, or if none was in sight.
    if (!corners.empty()) {
        SDL_RenderGeometry(device::Renderer(), texture, corners.data(), static_cast<int>(corners.size()),
                           cornerOrder.data(), static_cast<int>(cornerOrder.size()));
    }
    if (rough) {
        SDL_RenderFlush(device::Renderer());  // draws now, because SDL would use the new scale mode otherwise
        SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    }
}

// Keeps the previous clip and narrows it. An outer range of 0 to 100 and a new one of 50 to 200
// leave 50 to 100. Each object restores what it found, so they must end in the reverse order of
// their creation, as local variables do.
PaintClip::PaintClip(const Area& points) : _outer(clip.value_or(Area{})), _hadOuter(clip.has_value()) {
    clip = points;
    if (_hadOuter) {
        clip = Area{{std::max(points.min.x, _outer.min.x), std::max(points.min.y, _outer.min.y)},
                    {std::min(points.max.x, _outer.max.x), std::min(points.max.y, _outer.max.y)}};
    }
    ApplyClip();
}
// Also restores the state without any clip, which an area alone couldn't express; `_hadOuter` is
// needed for this.
PaintClip::~PaintClip() {
    clip.reset();
    if (_hadOuter) {
        clip = _outer;
    }
    ApplyClip();
}

}  // namespace host
