/*
 * Represents a structure that an alliance holds on the realm map, with its place, health, costs
 * and stationed unit groups. GetNewTerritoryNode builds one from the mold of its kind and ties it
 * to its owner. Level then selects the entry in levels that describes what the node offers at that
 * stage.
 */
namespace Solvane.GameModel.Data;

public partial class TerritoryNode : GameData, INameable, IRealmLocation
{
    [From("uid")] public long UniqueId { get; set; }
    [From("x")] public int X { get; set; }
    [From("y")] public int Y { get; set; }
    [From("life")] public int Health { get; set; }
    [From("level")] public int Level { get; set; }
    [From("last_damaged_ts")] public long LastDamagedTime { get; set; }
    [From("max_life")] public int MaxHealth { get; set; }
    [From("limit")] public int Limit { get; set; }
    [From("alliance_costs")] public readonly List<Cost> allianceCosts = [];
    [From("unit_groups")] public readonly List<UnitGroup> unitGroups = [];
    [From("name")] public string Name { get; set; } = "";
    [From("demolition_ts")] public long DemolitionCompleteTime { get; set; }
    [From("demolition_time")] public int DemolitionDuration { get; set; }
    [From("teleport_alliance_costs")] public readonly List<Cost> teleportAllianceCosts = [];
    [From("levels", IsFixed = true)] public readonly List<TerritoryNodeLevel> levels = [];
    /// <summary>
    /// Has no From key, so it has to be set by code: the Alliance constructor does it for nodes
    /// from a mold, GetNewTerritoryNode for new ones.
    /// </summary>
    public Alliance? alliance;

    /// <summary>A node that an alliance has just built; it has the level that the alliance has reached with its kind.</summary>
    public static TerritoryNode? GetNewTerritoryNode(Alliance owner, string subtype, long uid, int x, int y)
    {
        if (MoldManager.Get()?.GetMold<TerritoryNodeMold>(subtype) is not { } mold)
        {
            LogUtils.LogError("Unable to retrieve clone of mold");
            return null;
        }
        // The level comes from the owner's counter for this kind, or is 1 without one: for the
        // subtype "fort", a counter "node_fort_level" of 3 gives level 3. The node is not added to
        // the owner's nodes here; that is up to the caller.
        return new TerritoryNode(mold)
        {
            UniqueId = uid,
            X = x,
            Y = y,
            alliance = owner,
            Level = (int)(owner.counters.Get($"node_{subtype}_level")?.Quantity ?? 1),
        };
    }

    /// <summary>
    /// Can be null, so callers must be ready for a level without an entry.
    /// </summary>
    public TerritoryNodeLevel? GetLevel() => levels.At(Level);

    public string? GetName() => Name;

    public long GetUniqueId() => UniqueId;

    public RealmLocationType GetLocationType() => RealmLocationType.TerritoryNode;

    public int GetX() => X;

    public int GetY() => Y;
}
