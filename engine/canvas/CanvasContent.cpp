/*
 * Turns the object tree below a canvas into one list of graphics, and that list into vertices,
 * indices and batches in canvas coordinates. Items walks the tree again only after TreeChanged;
 * Draw then rebuilds the picture if a graphic, its place or a group's alpha has changed. Groups
 * are stored with parents before children, and items refer to them by index, so both lists must be
 * made in the same walk. Neighbouring graphics with equal drawing state share a batch, which keeps
 * the drawing order.
 */
#include "engine/canvas/CanvasContent.h"

#include "engine/base/Change.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Masks.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Guard.h"
#include "engine/running/Runtime.h"

#include <glm/matrix.hpp>

#include <algorithm>
#include <span>

namespace Engine {
namespace {

template <class T>
T* RunningOn(const SceneObject& object) {
    T* found = object.Get<T>();
    return found && found->IsRunning() ? found : nullptr;
}

Colour8 Lit(const Colour8& colour, const Vector4& light) {
    const auto part = [](std::uint8_t value, float share) {
        // Adding 0.5 before the cut rounds to the nearest value: 255 at a share of 0.5 gives 128.
        // Shares above 1 stop at 255.
        return static_cast<std::uint8_t>(std::min(static_cast<float>(value) * share + 0.5f, 255.0f));
    };
    return {part(colour.r, light.r), part(colour.g, light.g), part(colour.b, light.b),
            part(colour.a, light.a)};
}

Rect Common(const Rect& a, const Rect& b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    // Rectangles that do not meet give a size of zero, not a negative one: from 0 to 10 and from
    // 20 to 30 the width would be -10, and becomes 0.
    return {x, y, std::max(std::min(a.Right(), b.Right()) - x, 0.0f),
            std::max(std::min(a.Top(), b.Top()) - y, 0.0f)};
}

}  // namespace

CanvasContent::CanvasContent(Canvas& canvas) : m_canvas(canvas) {
    // Starts the versions of different canvases far apart and leaves the low 16 bits for counting:
    // id 3 starts at 196608.
    m_picture.version = canvas.InstanceId() << 16;
}

const std::vector<CanvasContent::Item>& CanvasContent::Items() {
    // Must come before the check, because it may call TreeChanged on this content and so clear
    // m_isCollected.
    Current().GetCanvases().CollectChanges();
    if (!m_isCollected) {
        m_items.clear();
        if (m_canvas.GetSceneObject().IsActiveInTree()) {
            Above above;
            // Entry 0 stands for no group and has alpha 1, so an item's group index is valid even
            // where nothing fades it.
            m_groups = {{nullptr, 0, 1.0f}};
            CollectAbove(m_canvas.GetSceneObject().Parent(), above);
            Collect(m_canvas.GetSceneObject(), above);
        }
        m_isCollected = true;
        m_isDrawn = false;
    }
    return m_items;
}

void CanvasContent::CollectAbove(const SceneObject* object, Above& above) {
    if (!object)
        return;
    // Goes up first and adds on the way back, so the outermost group comes first, as HasFaded
    // needs. Only groups are gathered; masks above the canvas are left out.
    CollectAbove(object->Parent(), above);
    AddGroup(*object, above);
}

void CanvasContent::AddGroup(const SceneObject& object, Above& above) {
    const CanvasGroup* group = RunningOn<CanvasGroup>(object);
    if (!group)
        return;
    m_groups.push_back({group, above.group, 1.0f});
    above.group = m_groups.size() - 1;
}

// Takes the state above by value, so a mask or group found on one child does not reach its
// siblings.
void CanvasContent::Collect(SceneObject& object, Above above) {
    const Canvas* canvas = object.Get<Canvas>();
    if (!object.IsActiveInTree() || (canvas && !canvas->IsTurnedOn()))
        return;
    if (canvas && canvas != &m_canvas && canvas->HasOwnOrder())
        return;  // it draws itself
    AddGroup(object, above);
    const std::vector<Graphic*> graphics = object.All<Graphic>();
    const FormMask* form = graphics.empty() ? nullptr : RunningOn<FormMask>(object);
    for (Graphic* graphic : graphics) {
        if (graphic->IsRunning())
            m_items.push_back(
                {graphic, above.clip, above.group, form ? CanvasMask::Begin : CanvasMask::None});
    }
    // Set after the object's own graphics are listed, so a mask clips what is below it but not its
    // own object.
    if (const RectMask* clip = RunningOn<RectMask>(object))
        above.clip = clip;
    for (SceneObject* child : object.Children())
        Collect(*child, above);
    // The first graphic is listed again behind all children, to close the mask that its Begin item
    // opened.
    if (form && graphics.front()->IsRunning())
        m_items.push_back({graphics.front(), above.clip, above.group, CanvasMask::End});
}

// Updates the alphas of the groups, and tells whether one has changed since the last call.
bool CanvasContent::HasFaded() {
    bool hasFaded = false;
    for (Group& each : m_groups) {
        if (!each.group)
            continue;
        // The parent's alpha is already updated, since parents come first: 0.5 inside 0.5 gives
        // 0.25. A group that ignores its parents starts from 1.
        const float above = each.group->IgnoresParents() ? 1.0f : m_groups[each.above].alpha;
        hasFaded |= Change(each.alpha, above * each.group->Alpha());
    }
    return hasFaded;
}

bool CanvasContent::IsUpToDate() const {
    // A graphic that is gone, waits for a new mesh or has moved since its last Put makes the whole
    // picture stale.
    return m_isDrawn && std::ranges::all_of(m_items, [](const Item& item) {
               return item.graphic && item.graphic->IsMeshBuilt() &&
                      item.place == item.graphic->GetTransform().Version();
           });
}

const CanvasPicture& CanvasContent::Draw() {
    Items();
    // These values are refreshed on each call, even when the vertices are kept.
    m_picture.place = m_canvas.GetTransform().WorldMatrix();
    m_picture.inWorld = m_canvas.IsInWorld();
    m_picture.camera = m_canvas.TextureCamera();
    m_picture.order = m_canvas.Order();
    m_picture.layer = m_canvas.GetSceneObject().Layer();
    // Called ahead of the condition, because a stale picture would otherwise skip it and Put would
    // use old alphas.
    const bool hasFaded = HasFaded();
    if (IsUpToDate() && !hasFaded)
        return m_picture;
    // Rises only when the vertices are built again, so an unchanged version means unchanged
    // geometry.
    ++m_picture.version;
    m_picture.vertices.clear();
    m_picture.indices.clear();
    m_picture.batches.clear();
    const Matrix4 toCanvas = glm::inverse(m_picture.place);
    for (Item& item : m_items) {
        if (item.graphic)
            Guard(item.graphic.Get(), [&] { Put(item, toCanvas); });
    }
    m_isDrawn = true;
    return m_picture;
}

void CanvasContent::BuildAnew() {
    // Marking the meshes makes Draw rebuild the picture even though nothing has moved or faded.
    for (const Item& item : m_items) {
        if (item.graphic)
            item.graphic->MarkMesh();
    }
    Draw();
}

void CanvasContent::Put(Item& item, const Matrix4& toCanvas) {
    Graphic& graphic = *item.graphic;
    // Change stands first so that the new place is recorded on canvases that are not pixel perfect
    // too; otherwise IsUpToDate would keep finding a difference.
    if (Change(item.place, graphic.GetTransform().Version()) && m_canvas.Root().IsPixelPerfect())
        graphic.MarkMesh();  // it lies on other pixels now
    const MeshBuilder& mesh = graphic.Mesh();
    const Matrix4 place = toCanvas * graphic.GetTransform().WorldMatrix();
    const bool isMask = item.mask != CanvasMask::None;
    const float fade = m_groups[item.group].alpha;
    const Colour& tint = graphic.Tint();
    const Vector4 light(tint.r, tint.g, tint.b, isMask ? tint.a : tint.a * fade);
    // Empty or fully transparent graphics are left out. Masks stay even then, so that each Begin
    // keeps its End.
    if (!isMask && (mesh.Indices().empty() || light.a <= 0.0f))
        return;

    CanvasBatch batch;
    // A mask's fade goes into its batch, while for other graphics it is already part of the vertex
    // colours.
    batch.alpha = isMask ? fade : 1.0f;
    batch.texture = graphic.MainTexture();
    batch.material = graphic.MaterialForDrawing();
    batch.clip = ClipOf(graphic.IsMaskable() ? item.clip : nullptr, toCanvas);
    batch.mask = item.mask;
    const FormMask* form = isMask ? graphic.GetSceneObject().Get<FormMask>() : nullptr;
    batch.visible = !form || form->IsFormVisible();
    CanvasBatch* last = m_picture.batches.empty() ? nullptr : &m_picture.batches.back();
    // Only the last batch is compared, as joining an earlier one would change the drawing order.
    // Alpha and visibility need no check, since they are the same for everything but masks, which
    // never share a batch.
    const bool isSame = last && last->texture == batch.texture && last->material == batch.material &&
                        last->clip == batch.clip && last->mask == CanvasMask::None && !isMask;
    if (!isSame) {
        // Taken before the mesh's indices are appended, so it points at the first of them.
        batch.firstIndex = static_cast<std::uint32_t>(m_picture.indices.size());
        last = &m_picture.batches.emplace_back(std::move(batch));
    }
    const std::size_t first = m_picture.vertices.size(), firstIndex = m_picture.indices.size();
    m_picture.vertices.insert(m_picture.vertices.end(), mesh.Vertices().begin(), mesh.Vertices().end());
    m_picture.indices.insert(m_picture.indices.end(), mesh.Indices().begin(), mesh.Indices().end());
    const Vector3 right(place[0]), up(place[1]), forward(place[2]), origin(place[3]);
    // Only the vertices just copied are moved and tinted; the graphic's own mesh stays as it was
    // for the next rebuild.
    for (CanvasVertex& vertex : std::span(m_picture.vertices).subspan(first)) {
        const Vector3 own = vertex.position;
        vertex.position = origin + right * own.x + up * own.y + forward * own.z;
        if (light != Vector4(1.0f))
            vertex.colour = Lit(vertex.colour, light);
    }
    // Mesh indices count from the mesh's own first vertex. With 4 vertices already in the picture,
    // 0, 1, 2 become 4, 5, 6.
    for (std::uint32_t& index : std::span(m_picture.indices).subspan(firstIndex))
        index += static_cast<std::uint32_t>(first);
    last->indexCount += static_cast<std::uint32_t>(mesh.Indices().size());
}

// Masks above a canvas with its own sorting order do not clip it.
const RectMask* CanvasContent::ClipAbove(const RectMask& clip) const {
    // The clip must lie at or below the canvas object, or the walk would run past the top of the
    // tree. A mask on the canvas object itself is still found, but nothing beyond it.
    for (const SceneObject* next = &clip.GetSceneObject(); next != &m_canvas.GetSceneObject();) {
        next = next->Parent();
        if (const RectMask* above = RunningOn<RectMask>(*next))
            return above;
    }
    return nullptr;
}

std::optional<Rect> CanvasContent::ClipOf(const RectMask* clip, const Matrix4& toCanvas) const {
    if (!clip)
        return std::nullopt;
    const auto corners = clip->GetRectTransform().WorldCorners();
    const Vector3 low = Vector3(toCanvas * Vector4(corners[0], 1.0f));
    const Vector3 high = Vector3(toCanvas * Vector4(corners[2], 1.0f));
    const Rect rect{low.x, low.y, high.x - low.x, high.y - low.y};
    // Nested masks narrow each other: one from 0 to 100 inside one from 50 to 200 leaves 50 to
    // 100.
    const std::optional<Rect> outer = ClipOf(ClipAbove(*clip), toCanvas);
    return outer ? Common(rect, *outer) : rect;
}

}  // namespace Engine
