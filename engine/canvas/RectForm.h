#pragma once

namespace Engine {

class Classes;
class Resources;

// The short way of writing a rect in content (see RectTransform).
void AddRectForm(Resources& resources, const Classes& classes);

}  // namespace Engine
