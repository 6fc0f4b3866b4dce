namespace Solvane.Widgets.Localization;

/// <summary>The shop's item categories; the two display categories and <see cref="Other"/> exist on the client only.</summary>
public enum ShopCategoryType
{
    HospitalSpeedUp, Speedup, HeroXp, HeroXpBoosts, Currency, CurrencyBoosts, Shields, VipTime, VipPoints, Misc,
    Teleports = 10, QuestResets, Radar, FakeArmy, CombatBoosts, MarchItems, GatheringBuffs, CoreUpgrades, Chests, Icon,
    Rename = 20, HeroRename, Mov, Recall, Highspin, Reset, RallyItems, Other, Display_Alliance, Display_Shards,
    Gear = 30, Crafting, HeroEnergy,
}
