#pragma once

namespace Engine {

class Classes;
class Resources;

// Registers the short notation for rects in content (see RectTransform).
void AddRectForm(Resources& resources, const Classes& classes);

}  // namespace Engine
