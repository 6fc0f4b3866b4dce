namespace Solvane.Widgets.Localization;

/// <summary>The tabs of the item shop and the inventory.</summary>
public enum MainShopCategoryType
{
    Speedup, Resource, Buff, Hero, Special, War, Components, Bundle, Gear, Crafting,
}
