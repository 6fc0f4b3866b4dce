/*
 * Maps a shop category to the text about its items through one fixed table shared by all
 * instances. No rule covers a category without a row, so a new one must be added by hand.
 */
namespace Solvane.Widgets.Localization;

/// <summary>What the items of a shop category are good for.</summary>
public sealed class ItemCategoryDescriptions
{
    /// <summary>
    /// Keys follow the category names only loosely: Shields, Chests and Teleports turn singular,
    /// HeroXpBoosts has boost but CurrencyBoosts has boosts, and QuestResets is just quest. Take a
    /// key from the language files rather than build it from the name. The last two rows,
    /// Display_Alliance and Display_Shards, use the keys that CurrencyDescriptions has for Alliance
    /// and Shards, so a change to either text shows in both places.
    /// </summary>
    private static readonly TextKeys<ShopCategoryType> descriptions = new()
    {
        { ShopCategoryType.Speedup, "speedup_description" },
        { ShopCategoryType.HeroXp, "hero_xp_description" },
        { ShopCategoryType.HeroXpBoosts, "hero_xp_boost_description" },
        { ShopCategoryType.Currency, "currency_description" },
        { ShopCategoryType.CurrencyBoosts, "currency_boosts_description" },
        { ShopCategoryType.Shields, "shield_description" },
        { ShopCategoryType.VipTime, "viptime_description" },
        { ShopCategoryType.VipPoints, "vippoints_description" },
        { ShopCategoryType.Misc, "misc_description" },
        { ShopCategoryType.Teleports, "teleport_description" },
        { ShopCategoryType.QuestResets, "quest_description" },
        { ShopCategoryType.Radar, "radar_description" },
        { ShopCategoryType.FakeArmy, "fake_army_description" },
        { ShopCategoryType.CombatBoosts, "combat_boost_description" },
        { ShopCategoryType.MarchItems, "march_items_description" },
        { ShopCategoryType.GatheringBuffs, "gathering_buffs_description" },
        { ShopCategoryType.CoreUpgrades, "core_upgrades_description" },
        { ShopCategoryType.Chests, "chest_description" },
        { ShopCategoryType.Icon, "icon_description" },
        { ShopCategoryType.Rename, "rename_description" },
        { ShopCategoryType.Mov, "mov_description" },
        { ShopCategoryType.Recall, "recall_description" },
        { ShopCategoryType.Highspin, "highspin_description" },
        { ShopCategoryType.Reset, "reset_description" },
        { ShopCategoryType.RallyItems, "rally_items_description" },
        { ShopCategoryType.Display_Alliance, "alliance_currency_description" },
        { ShopCategoryType.Display_Shards, "hard_currency_description" },
    };

    public string? GetItemCategory(ShopCategoryType category) => descriptions.Text(category);
}
