#include "idle/pool/Pool.h"

#include "engine/base/Error.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scenes.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>

namespace Template {

struct Pool::Lists {
    std::map<std::uint32_t, PoolList> pool;  // by template id
    Ref<SceneObject> poolRoot;
};

Pool::PoolList& Pool::GetList(const SceneObject& prefab) {
    Lists& lists = Current().Keep<Lists>();
    if (!lists.poolRoot) {
        lists.poolRoot = CreateObject("ObjectPool");
        Current().GetScenes().Keep(*lists.poolRoot);
    }
    PoolList& list = lists.pool[prefab.InstanceId()];
    if (!list.root)
        list.root = CreateObject(prefab.Name(), lists.poolRoot.Get());
    return list;
}

void Pool::Precache(const SceneObject& prefab, int number) {
    if (!prefab.Get<IPooledObject>())
        throw InvalidCast(fmt::format("{} has no component that returns it to the pool", prefab.Name()));
    PoolList& list = GetList(prefab);
    while (static_cast<int>(list.list.size()) < number) {
        SceneObject& copy = Copy(prefab, list.root.Get());
        IPooledObject& instance = *copy.Get<IPooledObject>();
        instance.SetPrefabKey(prefab.InstanceId());
        copy.SetActive(false);
        list.list.emplace_back(instance);
    }
}

IPooledObject& Pool::Take(const SceneObject& prefab, SceneObject* parent, const Vector3& position,
                          const Quaternion& rotation) {
    PoolList& list = GetList(prefab);
    if (list.list.empty())
        Precache(prefab, 1);
    IPooledObject& instance = *list.list.front();
    list.list.erase(list.list.begin());
    Transform& place = instance.GetTransform();
    place.GetSceneObject().SetParent(parent);
    place.SetPose(position, rotation);
    place.GetSceneObject().SetActive(true);
    instance.Reuse(prefab);
    return instance;
}

void Pool::Recycle(IPooledObject& instance) {
    PoolList& list = Current().Keep<Lists>().pool.at(instance.PrefabKey());
    if (std::ranges::find(list.list, Ref<IPooledObject>(instance)) != list.list.end())
        return;  // already in the pool; adding it twice would hand it out to two callers
    instance.Recycle();
    list.list.emplace_back(instance);
    instance.GetTransform().GetSceneObject().SetParent(list.root.Get());
}

}  // namespace Template
