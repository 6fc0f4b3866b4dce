/*
 * Holds the units one owner has in a march; March matches groups by Owner, not by name.
 */
namespace Solvane.ClientCore.Data;

public partial class UnitGroup : GameData
{
    [From("origin_uid")] public long CityOriginUid { get; set; }
    [From("owner")] public long Owner { get; set; }
    [From("units")] public readonly List<Unit> units = [];
    [From("_owner_name")] public string? ownerName;
    [From("_owner_icon")] public int ownerIcon;
}
