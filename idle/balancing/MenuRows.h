/*
 * Defines the rows behind the menu buttons, the menu tabs and the notifications. The button
 * classes share one base that holds the upgrade, and differ only in the sheet they name. A tab
 * owns a list of items, and a notification owns a list of messages, each with its own marks
 * function. The display names identify rows, while texts for the player go through keys.
 */
#pragma once

#include "idle/balancing/IdleUpgrade.h"
#include "idle/balancing/MetaDataStorageIdle.h"

#include <string>
#include <string_view>
#include <vector>

// The entries of the main menu, in display order.
namespace Template {

class MetaDataStorageIdleButton : public MetaDataStorageNodeIdle {
public:
    // A button is identified by this upgrade alone, which also gives its display name.
    IdleUpgrade type = IdleUpgrade::InputRate;

    bool NicifyDisplayName() const override { return true; }
    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on) { on("type").Column("Type"); }

private:
    FIELDS(MetaDataStorageNodeIdle, type)
};

// Adds no fields. Its marks name the sheet, while the Type column is marked in the base class.
class MetaDataStorageIdleBottomButton : public MetaDataStorageIdleButton {
public:
    static void marks(Marks& on) { on.Sheet("Bottom Menu"); }

private:
    FIELDS(MetaDataStorageIdleButton)
};

class MetaDataStorageIdleSideButton1 : public MetaDataStorageIdleButton {
public:
    static void marks(Marks& on) { on.Sheet("Side Menu 1"); }

private:
    FIELDS(MetaDataStorageIdleButton)
};

class MetaDataStorageIdleSideButton2 : public MetaDataStorageIdleButton {
public:
    static void marks(Marks& on) { on.Sheet("Side Menu 2"); }

private:
    FIELDS(MetaDataStorageIdleButton)
};

// A tab is described by its id, its type and the items it holds.
class MetaDataStorageIdleTab : public MetaDataStorageNodeIdle {
public:
    enum class TabType { Upgrade, Ornament, Custom };
    NESTED_ENUMERATION(TabType, Upgrade, Ornament, Custom)

    struct Item {
        // Defaults to the first enumerator, so the value alone does not show that an upgrade was
        // given.
        IdleUpgrade upgrade = IdleUpgrade::InputRate;
        // This is the text that Lists compares with an ornament's id.
        std::string id;
        static void marks(Marks& on);
        RECORD(upgrade, id)
    };

    std::string id;
    TabType type = TabType::Upgrade;
    std::vector<Item> itemList;

    // Built from the id, not from the display name, though both start from the same field.
    std::string NameKey() const;  // the text key
    // Looks at the item list whatever the tab's type is.
    bool Lists(std::string_view ornament) const;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, id, type, itemList)
};

// A notification for a player who is away.
class MetaDataStorageIdleNotification : public MetaDataStorageNodeIdle {
public:
    enum class Type { Offline, Multiplier };
    NESTED_ENUMERATION(Type, Offline, Multiplier)

    struct Message {
        std::string id;
        std::string key;  // the text key; empty: none
        static void marks(Marks& on);
        RECORD(id, key)
    };

    // The order is not stable, because GetRandomMessage shuffles this list in place. Do not keep
    // indices or references to its entries across that call.
    std::vector<Message> messageList;
    std::string id;
    Type type = Type::Offline;
    int delay = 0;

    // The key of a random message. It shuffles the row's own list.
    std::string GetRandomMessage();

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, messageList, id, type, delay)
};

}  // namespace Template
