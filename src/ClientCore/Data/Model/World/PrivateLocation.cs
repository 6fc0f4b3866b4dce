/*
 * Describes a location by position, target subtype, monster health, creation and expiry times, and
 * the currencies and units it holds. IDataTarget callers get the subtype through GetTargetSubtype.
 */
namespace Solvane.ClientCore.Data;

public partial class PrivateLocation : GameData, IDataTarget
{
    [From("target_subtype")] public string TargetSubtype { get; set; } = "";
    [From("x")] public int X { get; set; }
    [From("y")] public int Y { get; set; }
    [From("monster_health")] public int MonsterHealth { get; set; }
    [From("created_ts")] public long CreatedTimeStamp { get; set; }
    [From("expire_ts")] public long ExpireTimeStamp { get; set; }
    [From("currencies")] public readonly List<Currency> currencies = [];
    [From("units")] public readonly List<Unit> units = [];
    /// <summary>
    /// Has no document key and stays null until code assigns it.
    /// </summary>
    public Location? cachedLocation;

    public string? GetTargetSubtype() => TargetSubtype;
}
