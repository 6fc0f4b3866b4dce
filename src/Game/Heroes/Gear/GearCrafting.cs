namespace Solvane.Game.Heroes;

/// <summary>What the armory can make.</summary>
internal static class GearCrafting
{
    /// <summary>The level that the armory needs for a piece.</summary>
    public static int NeededArmory(Item gear) => gear.ItemCosts.At(0)?.requirements.At(0)?.Level ?? 0;

    public static bool CheckIfCraftable(Item gear) =>
        (Player.GetCurrentHome()?.GetStructureByBuildingType(StructureType.HeroArmory)?.Level ?? 0) >= NeededArmory(gear);

    /// <summary>Whether the armory has the level for a piece, and the player what it is made of.</summary>
    public static bool CanBeMadeNow(Item gear) => CheckIfCraftable(gear) && gear.GetCosts(0)?.All(GearMaterialSlot.IsMet) == true;

    /// <summary>Whether the player has such a piece already, or the hero wears one.</summary>
    public static bool IsOwned(Item gear) =>
        Player.GetCurrentPlayer()?.Inventory.GetAll(gear.subtype).Count > 0
        || HeroContext.Shown?.equipped.Exists(item => item.subtype == gear.subtype) == true;
}
