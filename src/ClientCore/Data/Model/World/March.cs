/*
 * Keeps the state of a march: route, stage and its times, cargo, hero and troops. Troops stand in
 * two places, units for the march's owner and unitGroups with an owner uid each, and the total
 * count adds both. GetCurrentPower adds the hero, units and only the owner's group: with 100, 500
 * and 200 for these and 900 in another player's group, it gives 800. A missing hero or group adds
 * nothing.
 */
namespace Solvane.ClientCore.Data;

public partial class March : GameData, IPowerContributor
{
    [From("currencies")] public readonly List<Currency> currencies = [];
    [From("units")] public readonly List<Unit> units = [];
    [From("intersects")] public readonly List<GridNode> intersects = [];
    /// <summary>
    /// One player may have troops both here and in units, so the count per player adds up the two.
    /// </summary>
    [From("unit_groups")] public readonly List<UnitGroup> unitGroups = [];
    [From("_location")] public Location? location;
    [From("stage_complete_ts")] public long StageCompleteTime { get; set; }
    public double marchCapacityModifier;
    public ICity? stagingCity;
    public string? appliedItemSubtype;
    /// <summary>
    /// Decides whose troops units are. While it is null, units add nothing to a count per player,
    /// and GetCurrentPower looks for a group under uid 0.
    /// </summary>
    public Player? owner;
    [From("stage")] public MarchStage Stage { get; set; }
    public bool completed;
    /// <summary>
    /// Has no document key, unlike recalled, which is read under its own.
    /// </summary>
    public bool recalling;
    [From("recalled")] public bool recalled;
    [From("failed")] public bool failed;
    public bool deploying;
    [From("_alliance_name")] public string? NetworkAllianceName { get; set; }
    [From("_alliance_tag")] public string? NetworkAllianceTag { get; set; }
    [From("id")] public long Id { get; set; }
    [From("intent")] public MarchIntent Intent { get; set; }
    [From("start_x")] public int StartX { get; set; }
    [From("start_y")] public int StartY { get; set; }
    [From("destination_x")] public int DestinationX { get; set; }
    [From("destination_y")] public int DestinationY { get; set; }
    [From("chain_attack")] public int ChainAttack { get; set; }
    [From("destination_name")] public string? DestinationName { get; set; }
    [From("destination_subtype")] public string? DestinationSubtype { get; set; }
    [From("destination_player_icon")] public int DestinationPlayerIcon { get; set; }
    [From("stage_start_ts")] public long StageStartTime { get; set; }
    [From("hidden")] public bool Hidden { get; set; }
    [From("free_recall")] public bool FreeRecall { get; set; }
    [From("alliance")] public long AllianceUid { get; set; }
    [From("gather_modifier")] public double GatherModifier { get; set; }
    [From("hero")] public Hero? Hero { get; set; }
    [From("outcome")] public int Outcome { get; set; }
    [From("carriers")] public readonly List<AssignedCarrier> carriers = [];

    /// <summary>What the player has on the way: of a rally only the own part.</summary>
    public long GetCurrentPower() =>
        (Hero?.GetCurrentPower() ?? 0) + units.GetCurrentPower() + (unitGroups.GetByOwner(owner?.UniqueId ?? 0)?.GetCurrentPower() ?? 0);
}
