#pragma once

#include "engine/drawing/Material.h"
#include "engine/objects/Component.h"

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

namespace Engine {

class Scenery;
struct Look;

// Draws an object in the world. Materials are shared; colours and other values set here override the material
// for this renderer only, and are copied with it:
//
//     renderer->SetColour(red);                 // "_Color" of the first material
//     renderer->SetColour("_RedColor", paint);
class Renderer : public Component {
public:
    virtual int MaterialCount() const { return 1; }
    virtual Ref<Material> GetMaterial(int index = 0) const = 0;

    // Its own value if set, otherwise the material's.
    Colour GetColour(int material = 0) const { return GetColour("_Color", material); }
    Colour GetColour(std::string_view name, int material = 0) const;
    float GetNumber(std::string_view name, int material = 0) const;
    void SetColour(const Colour& colour, int material = 0) { SetColour("_Color", colour, material); }
    void SetColour(std::string_view name, const Colour& colour, int material = 0);
    void SetNumber(std::string_view name, float number, int material = 0);

    virtual Bounds LocalBounds() const = 0;
    Bounds WorldBounds() const;

protected:
    void TurnedOn() override;
    void TurnedOff() override;

    virtual void Show(Scenery& scenery) const = 0;  // adds its current look to the scenery
    Look LookOf(int material = 0) const;

private:
    friend class Scenery;
    FIELDS(Component, m_colour, m_own)
    MaterialValues& Own(int material);

    std::optional<Colour> m_colour;     // of the first material; empty: the material's own
    std::vector<MaterialValues> m_own;  // by material index
    std::int32_t m_placeInDrawing = -1;
};

}  // namespace Engine
