namespace Solvane.GameModel.Rules;

/// <summary>Items that the program asks for by name.</summary>
public static class SharedItemDefines
{
    public const string MobileOutpostVehicleItem = "mobile_outpost_vehicle";
    public const string PlayerRenameItem = "player_rename";
    public const string AllianceRenameItem = "alliance_rename";
    public const string NewAllianceMissionsItem = "new_missions_category2";

    /// <summary>The kind of what gear is made of. It is found, and no window sells it.</summary>
    public const string GearMaterials = "category_craftingcomponents";

    /// <summary>The kind of what late upgrades need.</summary>
    public const string UpgradeParts = "category_coreupgrades";

    /// <summary>Begins the names of items that bring new missions of a category.</summary>
    private const string NewMissions = "new_missions_";

    /// <summary>The category of missions that such an item replaces; null for all other items.</summary>
    public static string? GetNewMissions(string item) =>
        item.StartsWith(NewMissions, StringComparison.Ordinal) ? item[NewMissions.Length..] : null;
}
