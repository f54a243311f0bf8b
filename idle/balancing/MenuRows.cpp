/*
 * Maps the menu and notification rows to their sheets and columns, and supplies their names and
 * texts. The marks functions tie field names to columns, with nested rows for tab items and
 * messages. The other methods work on the filled fields, and picking a notification text also
 * reorders its list.
 */
#include "idle/balancing/MenuRows.h"

#include "data/texts/LocalisationHelper.h"
#include "engine/base/Error.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace Template {

std::string MetaDataStorageIdleButton::GetDisplayName(int, const DataStorageNodeList&) const {
    return NameOf(type);
}

// Compares only the item ids, exactly and in list order. A tab without items gives false.
bool MetaDataStorageIdleTab::Lists(std::string_view ornament) const {
    return std::ranges::any_of(itemList, [&](const Item& item) { return item.id == ornament; });
}

// A tab with the id "shop" passes "tab_shop" to the formatter, so changing an id also changes the
// text key it needs.
std::string MetaDataStorageIdleTab::NameKey() const {
    return LocalisationHelper::FormatLocalisationKey("idle", "tab_" + id);
}

std::string MetaDataStorageIdleTab::GetDisplayName(int, const DataStorageNodeList&) const {
    return id;
}

void MetaDataStorageIdleTab::marks(Marks& on) {
    on.Sheet("Tabs");
    on("id").Column("ID");
    on("type").Column("Type");
}

void MetaDataStorageIdleTab::Item::marks(Marks& on) {
    // The condition selects the item rows whose Tab ID equals the ID of the tab.
    on.SheetRows("Tab Items", "where [>Tab ID<] = '{ID}'");
    on("upgrade").Column("Upgrade");
    on("id").Column("ID");
}

std::string MetaDataStorageIdleNotification::GetRandomMessage() {
    const int count = static_cast<int>(messageList.size());
    Random& random = Current().GetRandom();
    for (int index = 0; index < count; ++index) {
        // Both positions must be below count, so this relies on Range leaving out its upper bound.
        std::swap(messageList[static_cast<std::size_t>(index)],
                  messageList[static_cast<std::size_t>(random.Range(0, count))]);
    }
    // Takes the first message with a key after the shuffle. For the keys "", "b", "a" the result
    // is "b". An empty list, or one with only empty keys, reaches the throw.
    for (const Message& message : messageList) {
        if (!message.key.empty())
            return message.key;
    }
    throw InvalidOperation(fmt::format("The notification \"{}\" has no message", id));
}

std::string MetaDataStorageIdleNotification::GetDisplayName(int, const DataStorageNodeList&) const {
    return id;
}

void MetaDataStorageIdleNotification::marks(Marks& on) {
    on.Sheet("Notifications");
    on("id").Column("ID");
    on("type").Column("Type");
    on("delay").Column("Delay");
}

void MetaDataStorageIdleNotification::Message::marks(Marks& on) {
    on.ColumnRange("Message 1");
    // The id comes from the column's heading and the key from its cell, so one row can hold
    // several messages.
    on("id").ColumnName();
    on("key").ColumnValue();
}

}  // namespace Template
