/*
 * Supplies the outlines and colours with which paper_ground.cpp draws the ground of eleven
 * regions. Point arrays are gathered into lists, kEdges joins the lists to one row for each
 * region, and FarEdges hands out that table. The lists and rows are spans that view the arrays
 * without owning them, so the arrays must stay at namespace scope and come before their lists. For
 * a cell, GroundCutter picks one entry of a list by chance, so a shape that is listed twice
 * appears twice as often. The direction of y depends on the list: up for Grows, down for Shade and
 * Hangs. Buried shapes use world units on both axes, measured from a point near the middle of the
 * cell.
 */
#include "content/paper/ground_edges.h"

// The ground in the second and third chapter. Each region has its own edge, by which players can recognise
// it.
namespace content {
namespace {

using host::Color;
using host::Vec2;

// Shapes that grow start and end at height 0. CutTop fills them from the point halfway between the
// first and the last one, here (0.46, 0). The ink runs from the cell's left corner through the
// points to its right corner, so it is flat up to 0.3 and again from 0.62 on.
constexpr Vec2 kBud[] = {{0.3f, 0},        {0.353f, 0.042f}, {0.407f, 0.074f}, {0.46f, 0.085f},
                         {0.513f, 0.074f}, {0.567f, 0.042f}, {0.62f, 0}};
// The dip between 0.33 and 0.42 stays just above the surface, at 0.01 and 0.012. This way one
// outline gives two humps, and its fill and ink remain in one piece.
constexpr Vec2 kBuds[] = {{0.12f, 0},      {0.15f, 0.045f}, {0.22f, 0.062f}, {0.29f, 0.045f}, {0.33f, 0.01f},
                          {0.42f, 0.012f}, {0.47f, 0.075f}, {0.56f, 0.1f},   {0.66f, 0.075f}, {0.72f, 0}};
// The tip may lean only as far as the fill allows. Seen from the fill's starting point (0.49, 0),
// the line through (0.43, 0.1) is at x 0.364 when it reaches height 0.21. A tip further left than
// that would make the triangles overlap and spill over the outline.
constexpr Vec2 kHair[] = {{0.42f, 0}, {0.43f, 0.1f}, {0.38f, 0.21f}, {0.52f, 0.12f}, {0.56f, 0}};
// A shade must reach from x 0 to 1, because CutTop fills only between its points and the surface.
// The three shades of this region start and end at depth 0.14, so those of neighbouring cells
// meet. The depths must also exceed the top layer's thickness of 0.1, since that layer is drawn
// over the shade: at 0.14, a strip of 0.04 remains visible.
constexpr Vec2 kMarbling[] = {{0, 0.14f},     {0.1f, 0.2f},  {0.24f, 0.23f}, {0.36f, 0.18f}, {0.44f, 0.17f},
                              {0.54f, 0.27f}, {0.66f, 0.3f}, {0.78f, 0.2f},  {0.9f, 0.16f},  {1, 0.14f}};
constexpr Vec2 kMarbling2[] = {{0, 0.14f},     {0.2f, 0.14f},  {0.32f, 0.19f}, {0.5f, 0.2f},
                               {0.64f, 0.15f}, {0.82f, 0.21f}, {0.92f, 0.19f}, {1, 0.14f}};
// Two points at x 0.58 give a quad without width and thus a vertical side. Overhangs are
// impossible in a shade, because each part is filled right up to the surface.
constexpr Vec2 kDrop[] = {{0, 0.14f},     {0.3f, 0.15f},  {0.4f, 0.24f}, {0.42f, 0.38f}, {0.5f, 0.43f},
                          {0.58f, 0.38f}, {0.58f, 0.24f}, {0.7f, 0.15f}, {1, 0.14f}};
// CutUnderside subtracts y, so 0.38 is the lowest point below the ceiling. Only x is scaled with
// the cell; y stays in world units. Shapes that hang must not exceed kMaxEdgeHeight, 0.5, by which
// PaintEarth extends the area that a block covers.
constexpr Vec2 kUvula[] = {{0.34f, 0},    {0.36f, 0.14f}, {0.3f, 0.26f},  {0.38f, 0.36f}, {0.5f, 0.38f},
                           {0.6f, 0.34f}, {0.64f, 0.25f}, {0.56f, 0.13f}, {0.58f, 0}};
constexpr Vec2 kSinew[] = {{0.1f, 0},    {0.24f, 0.24f}, {0.4f, 0.1f}, {0.5f, 0.13f},
                           {0.6f, 0.1f}, {0.76f, 0.2f},  {0.9f, 0}};
// A buried shape repeats its first point at the end, because Fan makes triangles only between
// successive points and would otherwise leave out the last side. The origin must lie inside the
// shape, as the fan starts there. x is not a fraction of the cell here: -0.19 to 0.19 means a
// width of 0.38 world units.
constexpr Vec2 kFat[] = {{-0.19f, 0.01f}, {-0.08f, 0.05f}, {0.03f, 0.02f}, {0.14f, 0.06f}, {0.19f, 0.03f},
                         {0.1f, -0.01f},  {0, -0.035f},    {-0.1f, 0},     {-0.19f, 0.01f}};
constexpr Vec2 kFat2[] = {{-0.12f, -0.03f}, {-0.02f, 0.03f},  {0.1f, 0.07f},   {0.13f, 0.04f},
                          {0.04f, -0.03f},  {-0.08f, -0.07f}, {-0.12f, -0.03f}};
constexpr Vec2 kCobble[] = {{0.06f, 0},      {0.08f, 0.045f}, {0.42f, 0.05f}, {0.46f, 0.008f},
                            {0.52f, 0.008f}, {0.54f, 0.035f}, {0.92f, 0.04f}, {0.95f, 0}};
// The two leaves lean out beyond the root, which spans 0.4 to 0.62. The notch at (0.5, 0.03) stays
// above the surface, so both leaves belong to one filled shape.
constexpr Vec2 kSprout[] = {{0.4f, 0},     {0.12f, 0.16f}, {0.44f, 0.09f}, {0.5f, 0.03f},
                            {0.58f, 0.1f}, {0.9f, 0.2f},   {0.62f, 0}};
constexpr Vec2 kBricks[] = {{0, 0.13f},     {0.48f, 0.13f}, {0.48f, 0.21f},
                            {0.98f, 0.21f}, {0.98f, 0.13f}, {1, 0.13f}};
// Goes down to 0.29, deeper than kBricks, but also starts and ends at 0.13. Therefore either shape
// can be next to the other without a break.
constexpr Vec2 kBricks2[] = {{0, 0.13f},     {0.02f, 0.13f}, {0.02f, 0.21f}, {0.48f, 0.21f},
                             {0.48f, 0.29f}, {0.96f, 0.29f}, {0.96f, 0.13f}, {1, 0.13f}};
constexpr Vec2 kRod[] = {{0.2f, 0},      {0.26f, 0.1f},  {0.42f, 0.12f}, {0.44f, 0.34f},
                         {0.52f, 0.34f}, {0.54f, 0.12f}, {0.74f, 0.08f}, {0.8f, 0}};
constexpr Vec2 kCourse[] = {
    {-0.21f, -0.06f}, {-0.21f, 0.06f}, {0.21f, 0.065f}, {0.21f, -0.055f}, {-0.21f, -0.06f}};
// The left side is slightly left of the origin, at -0.02 to -0.03, so that the fan still starts
// inside the shape. With a side to the right of 0, the triangles would also cover the space
// between the origin and that side.
constexpr Vec2 kHalfCourse[] = {
    {-0.02f, -0.06f}, {-0.03f, 0.06f}, {0.21f, 0.065f}, {0.21f, -0.055f}, {-0.02f, -0.06f}};
// Has the same form as kScrew, moved to the left by 0.32: its middle is at 0.18 instead of 0.5.
// The two entries of kTrainGrows thus vary the place and not the shape.
constexpr Vec2 kScrews[] = {{0.1f, 0},       {0.1f, 0.03f},  {0.13f, 0.045f},
                            {0.23f, 0.045f}, {0.26f, 0.03f}, {0.26f, 0}};
constexpr Vec2 kScrew[] = {{0.42f, 0},      {0.42f, 0.03f}, {0.45f, 0.045f},
                           {0.55f, 0.045f}, {0.58f, 0.03f}, {0.58f, 0}};
// Six teeth, 1/6 of a cell apart. The first one starts at 0.02 and the last one at 0.853, so the
// next would start at 1.02, which is where the neighbouring cell begins its first. The pattern
// therefore continues across cells; another number of teeth needs new distances.
constexpr Vec2 kFringe[] = {
    {0, 0.12f},      {0.02f, 0.12f}, {0.03f, 0.2f},   {0.12f, 0.2f},   {0.13f, 0.12f}, {0.187f, 0.12f},
    {0.197f, 0.2f},  {0.287f, 0.2f}, {0.297f, 0.12f}, {0.353f, 0.12f}, {0.363f, 0.2f}, {0.453f, 0.2f},
    {0.463f, 0.12f}, {0.52f, 0.12f}, {0.53f, 0.2f},   {0.62f, 0.2f},   {0.63f, 0.12f}, {0.687f, 0.12f},
    {0.697f, 0.2f},  {0.787f, 0.2f}, {0.797f, 0.12f}, {0.853f, 0.12f}, {0.863f, 0.2f}, {0.953f, 0.2f},
    {0.963f, 0.12f}, {1, 0.12f}};
constexpr Vec2 kSpring[] = {{0.3f, 0},      {0.3f, 0.06f},  {0.42f, 0.08f}, {0.3f, 0.13f},
                            {0.3f, 0.16f},  {0.42f, 0.18f}, {0.3f, 0.23f},  {0.34f, 0.28f},
                            {0.6f, 0.28f},  {0.64f, 0.23f}, {0.56f, 0.18f}, {0.64f, 0.16f},
                            {0.64f, 0.13f}, {0.56f, 0.08f}, {0.64f, 0.06f}, {0.64f, 0}};
constexpr Vec2 kLouvre[] = {
    {-0.2f, -0.015f}, {-0.2f, 0.02f}, {0.2f, 0.02f}, {0.2f, -0.015f}, {-0.2f, -0.015f}};
constexpr Vec2 kBulrush[] = {{0.4f, 0},     {0.42f, 0.12f}, {0.37f, 0.19f}, {0.37f, 0.3f},  {0.44f, 0.35f},
                             {0.51f, 0.3f}, {0.52f, 0.12f}, {0.58f, 0.05f}, {0.72f, 0.18f}, {0.66f, 0}};
constexpr Vec2 kLily[] = {{0.1f, 0},       {0.06f, 0.05f}, {0.4f, 0.07f}, {0.5f, 0.02f},
                          {0.62f, 0.075f}, {0.94f, 0.04f}, {0.88f, 0}};
// The strands reach down to 0.42, but both ends are at 0.12, as in kAlgae2, so that the two can be
// mixed freely.
constexpr Vec2 kAlgae[] = {{0, 0.12f},     {0.1f, 0.13f},  {0.16f, 0.3f},  {0.22f, 0.13f},
                           {0.4f, 0.12f},  {0.48f, 0.42f}, {0.56f, 0.13f}, {0.72f, 0.13f},
                           {0.78f, 0.22f}, {0.84f, 0.12f}, {1, 0.12f}};
constexpr Vec2 kAlgae2[] = {{0, 0.12f},    {0.2f, 0.12f},  {0.28f, 0.25f}, {0.34f, 0.13f},
                            {0.6f, 0.12f}, {0.68f, 0.34f}, {0.75f, 0.13f}, {1, 0.12f}};
constexpr Vec2 kKelp[] = {{0.3f, 0},     {0.28f, 0.2f},  {0.38f, 0.46f}, {0.46f, 0.24f},
                          {0.56f, 0.3f}, {0.66f, 0.16f}, {0.68f, 0}};
constexpr Vec2 kBubble[] = {{0.055f, 0},       {0.042f, 0.035f},   {0.01f, 0.054f},    {-0.027f, 0.048f},
                            {-0.052f, 0.019f}, {-0.052f, -0.019f}, {-0.028f, -0.048f}, {0.01f, -0.054f},
                            {0.042f, -0.035f}, {0.055f, 0}};
constexpr Vec2 kShell[] = {{-0.11f, 0.03f}, {-0.07f, 0.09f}, {0, 0.11f},       {0.07f, 0.09f},
                           {0.11f, 0.03f},  {0.03f, -0.07f}, {-0.03f, -0.07f}, {-0.11f, 0.03f}};
constexpr Vec2 kBubble2[] = {{0.09f, 0},        {0.069f, 0.058f},   {0.016f, 0.089f},   {-0.045f, 0.078f},
                             {-0.085f, 0.031f}, {-0.085f, -0.031f}, {-0.045f, -0.078f}, {0.016f, -0.089f},
                             {0.069f, -0.058f}, {0.09f, 0}};
constexpr Vec2 kBolt[] = {{0.36f, 0},     {0.36f, 0.03f}, {0.3f, 0.03f},  {0.3f, 0.065f},
                          {0.7f, 0.065f}, {0.7f, 0.03f},  {0.64f, 0.03f}, {0.64f, 0}};
// One stripe is repeated four times at a distance of 0.25. It slants from depth 0.08 at 0.02 to
// 0.2 at 0.125 and returns vertically at 0.145. Since four stripes fill exactly one cell, the row
// goes on in the next one.
constexpr Vec2 kStripes[] = {{0, 0.08f},     {0.02f, 0.08f}, {0.125f, 0.2f}, {0.145f, 0.2f}, {0.145f, 0.08f},
                             {0.25f, 0.08f}, {0.27f, 0.08f}, {0.375f, 0.2f}, {0.395f, 0.2f}, {0.395f, 0.08f},
                             {0.5f, 0.08f},  {0.52f, 0.08f}, {0.625f, 0.2f}, {0.645f, 0.2f}, {0.645f, 0.08f},
                             {0.75f, 0.08f}, {0.77f, 0.08f}, {0.875f, 0.2f}, {0.895f, 0.2f}, {0.895f, 0.08f},
                             {1, 0.08f}};
constexpr Vec2 kPlug[] = {{0.43f, 0},     {0.42f, 0.16f}, {0.37f, 0.33f}, {0.42f, 0.34f}, {0.43f, 0.42f},
                          {0.47f, 0.42f}, {0.48f, 0.34f}, {0.52f, 0.34f}, {0.53f, 0.42f}, {0.57f, 0.42f},
                          {0.58f, 0.34f}, {0.63f, 0.33f}, {0.58f, 0.16f}, {0.57f, 0}};
constexpr Vec2 kVent[] = {
    {-0.17f, -0.09f}, {-0.17f, 0.09f}, {0.17f, 0.09f}, {0.17f, -0.09f}, {-0.17f, -0.09f}};
// A hexagon of radius 0.08. Its corners are 60 degrees apart, which gives (0.04, 0.069) for the
// second point.
constexpr Vec2 kNut[] = {{0.08f, 0},        {0.04f, 0.069f},  {-0.04f, 0.069f}, {-0.08f, 0},
                         {-0.04f, -0.069f}, {0.04f, -0.069f}, {0.08f, 0}};
constexpr Vec2 kCrack[] = {{0.02f, 0},     {0.04f, 0.06f}, {0.46f, 0.075f}, {0.5f, 0.01f},
                           {0.58f, 0.03f}, {0.97f, 0.02f}, {0.98f, 0}};
constexpr Vec2 kReflector[] = {{0.3f, 0}, {0.36f, 0.055f}, {0.64f, 0.055f}, {0.7f, 0}};
constexpr Vec2 kWeed[] = {{0.42f, 0},     {0.22f, 0.1f},  {0.44f, 0.05f}, {0.48f, 0.17f},
                          {0.56f, 0.06f}, {0.78f, 0.12f}, {0.58f, 0}};
constexpr Vec2 kDash[] = {{0, 0.09f},     {0.14f, 0.09f}, {0.16f, 0.17f},
                          {0.86f, 0.17f}, {0.88f, 0.09f}, {1, 0.09f}};
// Two points are enough for a plain strip. Its depth equals that at the ends of kDash, so a dash
// begins and ends on the same line. Below the top layer of 0.055, a strip of 0.035 is visible.
constexpr Vec2 kNoDash[] = {{0, 0.09f}, {1, 0.09f}};
constexpr Vec2 kGirder[] = {{0.06f, 0},    {0.14f, 0.1f},  {0.34f, 0.11f}, {0.4f, 0.05f},
                            {0.6f, 0.05f}, {0.66f, 0.14f}, {0.9f, 0.13f},  {0.94f, 0}};
constexpr Vec2 kLane[] = {
    {-0.22f, -0.03f}, {-0.18f, 0.03f}, {0.22f, 0.03f}, {0.18f, -0.03f}, {-0.22f, -0.03f}};
constexpr Vec2 kTyre[] = {{0.11f, 0},        {0.089f, 0.065f},  {0.034f, 0.105f},   {-0.034f, 0.105f},
                          {-0.089f, 0.065f}, {-0.11f, 0},       {-0.089f, -0.065f}, {-0.034f, -0.105f},
                          {0.034f, -0.105f}, {0.089f, -0.065f}, {0.11f, 0}};
constexpr Vec2 kWisp[] = {{0.3f, 0},      {0.24f, 0.09f}, {0.3f, 0.15f}, {0.44f, 0.19f},
                          {0.42f, 0.29f}, {0.58f, 0.21f}, {0.66f, 0.1f}, {0.62f, 0}};
constexpr Vec2 kWisps[] = {{0.14f, 0},    {0.1f, 0.07f}, {0.18f, 0.15f}, {0.3f, 0.07f}, {0.34f, 0.02f},
                           {0.5f, 0.02f}, {0.5f, 0.13f}, {0.62f, 0.23f}, {0.76f, 0.1f}, {0.78f, 0}};
// The lower edge is deepest at 0, 1/3, 2/3 and 1, and arches up to 0.173 in between. As an arch is
// complete at the cell's border, two neighbours with this shape meet in a point.
constexpr Vec2 kHem[] = {{0, 0.24f},       {0.067f, 0.199f}, {0.133f, 0.173f}, {0.2f, 0.173f},
                         {0.267f, 0.199f}, {0.333f, 0.24f},  {0.4f, 0.199f},   {0.467f, 0.173f},
                         {0.533f, 0.173f}, {0.6f, 0.199f},   {0.667f, 0.24f},  {0.733f, 0.199f},
                         {0.8f, 0.173f},   {0.867f, 0.173f}, {0.933f, 0.199f}, {1, 0.24f}};
constexpr Vec2 kHem2[] = {{0, 0.3f},      {0.1f, 0.247f}, {0.2f, 0.214f}, {0.3f, 0.214f},
                          {0.4f, 0.247f}, {0.5f, 0.3f},   {0.6f, 0.247f}, {0.7f, 0.214f},
                          {0.8f, 0.214f}, {0.9f, 0.247f}, {1, 0.3f}};
constexpr Vec2 kSheet[] = {{0.16f, 0},    {0.14f, 0.22f}, {0.26f, 0.28f}, {0.36f, 0.21f}, {0.48f, 0.28f},
                           {0.6f, 0.21f}, {0.72f, 0.29f}, {0.8f, 0.2f},   {0.8f, 0}};
// For buried shapes y points up, unlike for those that hang. The narrow neck at -0.12 is therefore
// at the bottom and the round part at the top.
constexpr Vec2 kBulb[] = {{-0.035f, -0.12f}, {-0.04f, -0.04f}, {-0.09f, 0.03f}, {-0.07f, 0.1f},
                          {0, 0.13f},        {0.07f, 0.1f},    {0.09f, 0.03f},  {0.04f, -0.04f},
                          {0.035f, -0.12f},  {-0.035f, -0.12f}};
constexpr Vec2 kFuse[] = {
    {-0.15f, -0.04f}, {-0.15f, 0.04f}, {0.15f, 0.045f}, {0.15f, -0.035f}, {-0.15f, -0.04f}};
constexpr Vec2 kTuft[] = {{0.04f, 0},       {0.155f, 0.017f}, {0.27f, 0.032f},
                          {0.385f, 0.042f}, {0.5f, 0.045f},   {0.615f, 0.042f},
                          {0.73f, 0.032f},  {0.845f, 0.017f}, {0.96f, 0}};
constexpr Vec2 kKnob[] = {{0.42f, 0},      {0.44f, 0.03f}, {0.38f, 0.07f}, {0.42f, 0.115f}, {0.5f, 0.13f},
                          {0.58f, 0.115f}, {0.62f, 0.07f}, {0.56f, 0.03f}, {0.58f, 0}};
constexpr Vec2 kLace[] = {
    {0, 0.12f},       {0.042f, 0.165f}, {0.083f, 0.198f}, {0.125f, 0.21f},  {0.167f, 0.198f},
    {0.208f, 0.165f}, {0.25f, 0.12f},   {0.292f, 0.165f}, {0.333f, 0.198f}, {0.375f, 0.21f},
    {0.417f, 0.198f}, {0.458f, 0.165f}, {0.5f, 0.12f},    {0.542f, 0.165f}, {0.583f, 0.198f},
    {0.625f, 0.21f},  {0.667f, 0.198f}, {0.708f, 0.165f}, {0.75f, 0.12f},   {0.792f, 0.165f},
    {0.833f, 0.198f}, {0.875f, 0.21f},  {0.917f, 0.198f}, {0.958f, 0.165f}, {1, 0.12f}};
constexpr Vec2 kTassel[] = {{0.42f, 0},     {0.43f, 0.08f}, {0.36f, 0.12f}, {0.32f, 0.3f},
                            {0.42f, 0.27f}, {0.5f, 0.32f},  {0.58f, 0.27f}, {0.68f, 0.3f},
                            {0.62f, 0.12f}, {0.56f, 0.08f}, {0.57f, 0}};
constexpr Vec2 kQuilt[] = {{-0.16f, 0}, {0, 0.16f}, {0.16f, 0}, {0, -0.16f}, {-0.16f, 0}};
// Takes up the whole cell and is at height 0 on both borders, so dunes in neighbouring cells join
// on the surface. The rise to 0.115 is long, up to 0.62; the fall to 0.03 is short, up to 0.78.
constexpr Vec2 kDune[] = {{0, 0},       {0.18f, 0.03f}, {0.42f, 0.075f}, {0.62f, 0.115f},
                          {0.7f, 0.1f}, {0.78f, 0.03f}, {1, 0}};
constexpr Vec2 kRib[] = {{0.32f, 0},     {0.26f, 0.13f}, {0.34f, 0.25f},
                         {0.45f, 0.29f}, {0.42f, 0.18f}, {0.42f, 0}};
constexpr Vec2 kCactus[] = {{0.4f, 0},      {0.38f, 0.09f}, {0.27f, 0.18f}, {0.26f, 0.25f}, {0.33f, 0.25f},
                            {0.4f, 0.18f},  {0.42f, 0.3f},  {0.53f, 0.31f}, {0.56f, 0.17f}, {0.66f, 0.26f},
                            {0.73f, 0.25f}, {0.72f, 0.18f}, {0.6f, 0.08f},  {0.6f, 0}};
constexpr Vec2 kRun2[] = {{0, 0.12f},    {0.3f, 0.17f},  {0.6f, 0.18f},
                          {0.72f, 0.3f}, {0.78f, 0.15f}, {1, 0.12f}};
// The streak at 0.58 goes down to 0.52, while the ends stay at 0.12 to fit kRun2. With a top layer
// of 0.1 only about 0.02 of the shade shows there, so a slightly thicker layer would hide it
// between the streaks.
constexpr Vec2 kRun[] = {{0, 0.12f},     {0.22f, 0.14f}, {0.3f, 0.34f}, {0.34f, 0.14f}, {0.5f, 0.16f},
                         {0.58f, 0.52f}, {0.64f, 0.16f}, {0.8f, 0.13f}, {1, 0.12f}};
// Its length of 0.5 is all that kMaxEdgeHeight allows. To make it longer, that constant has to
// grow too.
constexpr Vec2 kTrickle[] = {{0.4f, 0},     {0.46f, 0.16f}, {0.48f, 0.5f},
                             {0.52f, 0.5f}, {0.54f, 0.16f}, {0.64f, 0}};
// The lower side passes only about 0.007 below the origin. Raising it a little would put the fan's
// starting point outside the shape.
constexpr Vec2 kRib2[] = {{-0.17f, -0.04f}, {-0.1f, 0.04f},   {0.04f, 0.05f},  {0.17f, -0.03f},
                          {0.05f, -0.005f}, {-0.08f, -0.01f}, {-0.17f, -0.04f}};
constexpr Vec2 kPebble[] = {{-0.08f, -0.02f}, {-0.03f, 0.04f}, {0.06f, 0.035f},
                            {0.08f, -0.01f},  {0.02f, -0.05f}, {-0.08f, -0.02f}};
// Leaves 0.02 of the cell free at each side. Two steps in neighbouring cells are thus separated by
// a groove of 0.04 of a cell.
constexpr Vec2 kStep[] = {{0.02f, 0}, {0.02f, 0.035f}, {0.98f, 0.035f}, {0.98f, 0}};
constexpr Vec2 kSpear[] = {{0.44f, 0}, {0.42f, 0.14f}, {0.5f, 0.27f}, {0.58f, 0.14f}, {0.56f, 0}};
// Three teeth at a distance of 1/3, starting at 0.08, 0.413 and 0.747. The next would start at
// 1.08, which is 0.08 in the neighbouring cell, so the row has no seam.
constexpr Vec2 kDentils[] = {{0, 0.11f},      {0.08f, 0.11f},  {0.08f, 0.21f},  {0.25f, 0.21f},
                             {0.25f, 0.11f},  {0.333f, 0.11f}, {0.413f, 0.11f}, {0.413f, 0.21f},
                             {0.583f, 0.21f}, {0.583f, 0.11f}, {0.667f, 0.11f}, {0.747f, 0.11f},
                             {0.747f, 0.21f}, {0.917f, 0.21f}, {0.917f, 0.11f}, {1, 0.11f}};
constexpr Vec2 kBanner[] = {{0.3f, 0}, {0.3f, 0.34f}, {0.5f, 0.25f}, {0.7f, 0.34f}, {0.7f, 0}};
constexpr Vec2 kBlock[] = {
    {-0.235f, -0.1f}, {-0.235f, 0.1f}, {0.235f, 0.1f}, {0.235f, -0.1f}, {-0.235f, -0.1f}};
constexpr Vec2 kCoin[] = {{0.07f, 0},        {0.057f, 0.041f},  {0.022f, 0.067f},   {-0.022f, 0.067f},
                          {-0.057f, 0.041f}, {-0.07f, 0},       {-0.057f, -0.041f}, {-0.022f, -0.067f},
                          {0.022f, -0.067f}, {0.057f, -0.041f}, {0.07f, 0}};
constexpr Vec2 kFlap[] = {{0.18f, 0}, {0.1f, 0.13f}, {0.5f, 0.17f}, {0.62f, 0}};
constexpr Vec2 kScrap[] = {{0.3f, 0}, {0.48f, 0.1f}, {0.74f, 0}};
constexpr Vec2 kPeg[] = {{0.4f, 0},      {0.34f, 0.2f}, {0.42f, 0.21f}, {0.47f, 0.09f},
                         {0.52f, 0.21f}, {0.6f, 0.2f},  {0.58f, 0}};
constexpr Vec2 kPinking[] = {{0, 0.11f},    {0.1f, 0.17f}, {0.2f, 0.11f}, {0.3f, 0.17f},
                             {0.4f, 0.11f}, {0.5f, 0.17f}, {0.6f, 0.11f}, {0.7f, 0.17f},
                             {0.8f, 0.11f}, {0.9f, 0.17f}, {1, 0.11f}};
// Irregular, but its ends are at 0.11 like those of kPinking, which surrounds it in most places:
// kVoidShade lists kPinking twice.
constexpr Vec2 kTorn[] = {{0, 0.11f},   {0.12f, 0.2f},  {0.2f, 0.17f}, {0.34f, 0.27f}, {0.46f, 0.22f},
                          {0.6f, 0.3f}, {0.74f, 0.16f}, {0.86f, 0.2f}, {1, 0.11f}};
constexpr Vec2 kTape[] = {{0.36f, 0},    {0.32f, 0.3f}, {0.38f, 0.27f}, {0.44f, 0.31f},
                          {0.5f, 0.27f}, {0.58f, 0.3f}, {0.6f, 0}};
constexpr Vec2 kClip[] = {{-0.12f, -0.07f}, {0.02f, 0.1f}, {0.11f, -0.04f}, {-0.12f, -0.07f}};
constexpr Vec2 kStrip[] = {
    {-0.19f, -0.01f}, {-0.17f, 0.035f}, {0.19f, 0.01f}, {0.18f, -0.03f}, {-0.19f, -0.01f}};
constexpr Vec2 kClip2[] = {{-0.1f, 0.06f}, {0.1f, 0.09f}, {0.06f, -0.07f}, {-0.1f, 0.06f}};
// Pick multiplies a chance below 1 by the number of entries and drops the fraction: 0.5 * 4 is 2,
// the second kBud. kBud thus gets half of the growing cells, the others a quarter each. A list
// needs at least one entry, because Pick reads an element in any case.
constexpr Outline kFleshGrows[] = {kBud, kBuds, kBud, kHair};
constexpr Outline kFleshShade[] = {kMarbling, kMarbling2, kDrop, kMarbling2};
constexpr Outline kFleshHangs[] = {kUvula, kSinew};
constexpr Outline kFleshEarth[] = {kFat, kFat2, kFat};
// One random number decides both whether a cell contains something and what. At 0.25, which is
// below 0.4, the index is 0.25 / 0.4 * 3 = 1.875, so kFat2 is drawn. Without the division the last
// shape would never be reached. A Stray of 0.2 moves the shape by -0.1 to just under 0.1 along
// each axis, since the random number is centred on 0 first.
constexpr Buried kFleshInside{kFleshEarth, 0.4f, 0.2f, Color::Hex(0xf7a08c), 0.2f};
constexpr Outline kNewTownGrows[] = {kCobble, kCobble, kSprout};
constexpr Outline kNewTownShade[] = {kBricks, kBricks2, kBricks};
constexpr Outline kNewTownHangs[] = {kRod};
constexpr Outline kNewTownEarth[] = {kCourse, kHalfCourse, kCourse};
// With a Stray of 0 the shapes stay exactly in the middle of their cells, so that they line up in
// rows like masonry.
constexpr Buried kNewTownInside{kNewTownEarth, 0.45f, 0, Color::Hex(0xd8d0b0), 0.13f};
constexpr Outline kTrainGrows[] = {kScrews, kScrew};
// A single entry gives each cell the same shade, whatever the chance. The repeated teeth depend on
// this to continue from cell to cell.
constexpr Outline kTrainShade[] = {kFringe};
constexpr Outline kTrainHangs[] = {kSpring};
constexpr Outline kTrainEarth[] = {kLouvre};
constexpr Buried kTrainInside{kTrainEarth, 0.5f, 0, Color::Hex(0xf4cd8c), 0.14f};
constexpr Outline kLakeGrows[] = {kBulrush, kLily, kLily};
constexpr Outline kLakeShade[] = {kAlgae, kAlgae2, kAlgae2};
constexpr Outline kLakeHangs[] = {kKelp};
constexpr Outline kLakeEarth[] = {kBubble, kShell, kBubble2, kBubble};
constexpr Buried kLakeInside{kLakeEarth, 0.35f, 0.25f, Color::Hex(0x86d6b4), 0.2f};
constexpr Outline kLaboratoryGrows[] = {kBolt};
constexpr Outline kLaboratoryShade[] = {kStripes};
constexpr Outline kLaboratoryHangs[] = {kPlug};
constexpr Outline kLaboratoryEarth[] = {kVent, kNut, kNut};
// kVent is picked for chances below a third of 0.25, so about one cell in twelve can contain it,
// and kNut for twice as many. GroundCutter also leaves out cells that are more than 4 cells from
// the air or have no solid cell above them.
constexpr Buried kLaboratoryInside{kLaboratoryEarth, 0.25f, 0, Color::Hex(0xf1f0e4), 0.1f};
constexpr Outline kHighwayGrows[] = {kCrack, kReflector, kWeed, kCrack};
constexpr Outline kHighwayShade[] = {kDash, kNoDash};
constexpr Outline kHighwayHangs[] = {kGirder};
constexpr Outline kHighwayEarth[] = {kLane, kTyre, kLane};
constexpr Buried kHighwayInside{kHighwayEarth, 0.2f, 0.1f, Color::Hex(0xe9e2cf), 0.13f};
constexpr Outline kDeepRuinGrows[] = {kWisp, kWisps, kWisp};
constexpr Outline kDeepRuinShade[] = {kHem, kHem2, kHem};
constexpr Outline kDeepRuinHangs[] = {kSheet};
constexpr Outline kDeepRuinEarth[] = {kBulb, kFuse};
constexpr Buried kDeepRuinInside{kDeepRuinEarth, 0.22f, 0.15f, Color::Hex(0xc3cdf8), 0.2f};
constexpr Outline kArkGrows[] = {kTuft, kTuft, kKnob};
constexpr Outline kArkShade[] = {kLace};
constexpr Outline kArkHangs[] = {kTassel};
constexpr Outline kArkEarth[] = {kQuilt};
constexpr Buried kArkInside{kArkEarth, 0.5f, 0, Color::Hex(0xffcf73), 0.13f};
// Three of five entries are kDune, so with a Frequency of 0.6 about 36 % of the surface cells get
// a dune, and 12 % each a kRib or a kCactus.
constexpr Outline kDesertGrows[] = {kDune, kDune, kRib, kDune, kCactus};
constexpr Outline kDesertShade[] = {kRun2, kRun, kRun2};
constexpr Outline kDesertHangs[] = {kTrickle};
constexpr Outline kDesertEarth[] = {kRib2, kPebble, kPebble};
constexpr Buried kDesertInside{kDesertEarth, 0.3f, 0.2f, Color::Hex(0xfbe6b4), 0.14f};
constexpr Outline kCapitalGrows[] = {kStep, kStep, kStep, kSpear};
constexpr Outline kCapitalShade[] = {kDentils};
constexpr Outline kCapitalHangs[] = {kBanner};
constexpr Outline kCapitalEarth[] = {kBlock, kBlock, kCoin};
// A Strength of 0.08 mixes in just 8 % of the paper's colour, so these large shapes stay faint
// against the earth.
constexpr Buried kCapitalInside{kCapitalEarth, 0.45f, 0, Color::Hex(0xf2d58a), 0.08f};
constexpr Outline kVoidGrows[] = {kFlap, kScrap, kPeg};
constexpr Outline kVoidShade[] = {kPinking, kPinking, kTorn};
constexpr Outline kVoidHangs[] = {kTape};
constexpr Outline kVoidEarth[] = {kClip, kStrip, kClip2};
constexpr Buried kVoidInside{kVoidEarth, 0.3f, 0.25f, Color::Hex(0xfff3d6), 0.16f};

// The values follow the order of the fields in GroundEdge. Take care with Shade and Hangs: they
// are neighbours of the same type, so swapping them compiles but draws the wrong outlines. The
// thickness must stay below the smallest depth in the row's shades, or the top layer covers them
// there. The Frequency after Grows is compared with a random number below 1: 0.6 lets something
// grow on about 60 % of the surface cells, and 1 would do so on all of them.
const GroundEdge kEdges[] = {
    {"flesh", 0.1f, kFleshGrows, 0.6f, kFleshShade, kFleshHangs, Paper(0xfff3d6, 0xe8b9a0, 0xb5746a),
     kFleshInside},
    {"new town", 0.055f, kNewTownGrows, 0.85f, kNewTownShade, kNewTownHangs,
     Paper(0xded6b4, 0x8a8452, 0x5c5836), kNewTownInside},
    {"train", 0.06f, kTrainGrows, 0.8f, kTrainShade, kTrainHangs, Paper(0xf0c48a, 0xa8603c, 0x6e3a30),
     kTrainInside},
    {"lake", 0.065f, kLakeGrows, 0.55f, kLakeShade, kLakeHangs, Paper(0xd2f3de, 0x5fae9c, 0x2f7a78),
     kLakeInside},
    {"laboratory", 0.05f, kLaboratoryGrows, 0.25f, kLaboratoryShade, kLaboratoryHangs,
     Paper(0xf1f0e4, 0x9aa0ac, 0x666c7c), kLaboratoryInside},
    {"highway", 0.055f, kHighwayGrows, 0.75f, kHighwayShade, kHighwayHangs,
     Paper(0xe9e2cf, 0x5d8a7a, 0x3c6458), kHighwayInside},
    {"deep ruin", 0.07f, kDeepRuinGrows, 0.4f, kDeepRuinShade, kDeepRuinHangs,
     Paper(0xc3cdf8, 0x6a74d8, 0x3f429a), kDeepRuinInside},
    {"ark", 0.075f, kArkGrows, 0.9f, kArkShade, kArkHangs, Paper(0xfff3d6, 0xe0954f, 0xa85a40), kArkInside},
    {"desert", 0.1f, kDesertGrows, 0.6f, kDesertShade, kDesertHangs, Paper(0xfbe6b4, 0xd98a4a, 0xa8553a),
     kDesertInside},
    {"capital", 0.06f, kCapitalGrows, 0.9f, kCapitalShade, kCapitalHangs, Paper(0xf2d58a, 0xb5453c, 0x7a2c34),
     kCapitalInside},
    {"void", 0.05f, kVoidGrows, 0.35f, kVoidShade, kVoidHangs, Paper(0xfff3d6, 0xcfae94, 0x9a7f74),
     kVoidInside},
};

}  // namespace

// The result views the table above and copies nothing. It stays valid while the program runs, and
// callers can't change the rows through it.
std::span<const GroundEdge> FarEdges() {
    // The span takes its length from the array, so a new row in kEdges reaches the callers without
    // a change here.
    return kEdges;
}

}  // namespace content
