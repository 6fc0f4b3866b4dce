namespace Solvane.GameModel.Rules;

/// <summary>Items that the program asks for by name.</summary>
public static class SharedItemDefines
{
    public const string MobileOutpostVehicleItem = "mobile_outpost_vehicle";
    public const string PlayerRenameItem = "player_rename";
    public const string AllianceRenameItem = "alliance_rename";
    public const string NewAllianceMissionsItem = "new_missions_category2";
}
