/*
 * Holds the state of one march and builds new ones that the player is still putting together. Both
 * Create methods lead to the same result: a march in Staging whose route has been turned into grid
 * nodes. Stage and Intent steer the rest of the class, where speed, capacity and duration are
 * worked out from them on request and not stored. The owner may be null, and GetMarchStatValue
 * then answers 0.
 */
namespace Solvane.GameModel.Data;

/// <summary>Troops of a city on their way to a tile of the world and back.</summary>
public partial class March : GameData, IPowerContributor
{
    [From("currencies")] public readonly List<Currency> currencies = [];
    [From("units")] public readonly List<Unit> units = [];
    [From("intersects")] public List<GridNode> intersects = [];
    /// <summary>
    /// Totals add these groups to units, so a troop must be in only one of the two lists or it
    /// counts twice.
    /// </summary>
    [From("unit_groups")] public readonly List<UnitGroup> unitGroups = [];
    [From("_location")] public Location? location;
    [From("stage_complete_ts")] public long StageCompleteTime { get; set; }
    /// <summary>
    /// A factor on the capacity stat, so it starts at 1. IncreaseCapacity adds to it: 0.25 makes it
    /// 1.25.
    /// </summary>
    public double marchCapacityModifier = 1;
    public ICity? stagingCity;
    public string? appliedItemSubtype;
    public Player? owner;
    [From("stage")] public MarchStage Stage { get; set; }
    public bool completed;
    public bool recalling;
    [From("recalled")] public bool recalled;
    [From("failed")] public bool failed;
    /// <summary>
    /// While this is true, AdjustUnit and AdjustCurrency change nothing and only log a warning.
    /// </summary>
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

    /// <summary>The part of the goods that was paid as tax when they were sent.</summary>
    [From("tax_modifier")] public double TaxModifier { get; set; }

    [From("hero")] public Hero? Hero { get; set; }
    [From("outcome")] public int Outcome { get; set; }
    [From("carriers")] public readonly List<AssignedCarrier> carriers = [];

    /// <summary>A march that the player puts together; it starts when it is added to its owner.</summary>
    public static March Create(Player? owner, int startX, int startY, int x, int y, MarchIntent intent)
    {
        var march = new March("march", "march")
        {
            owner = owner,
            Stage = MarchStage.Staging,
            StartX = startX,
            StartY = startY,
            DestinationX = x,
            DestinationY = y,
            Intent = intent,
        };
        // Comes after the initializer because the helper is handed the march itself and needs its
        // coordinates set.
        march.intersects.AddRange(SharedWorldMapUtils.GetIntersectingGrids(march));
        return march;
    }

    public static March Create(City? city, Player owner, int x, int y, MarchIntent intent)
    {
        // Without a city the march starts on its destination, so IsInstant holds and its duration
        // is 0.
        March march = Create(owner, city?.X ?? x, city?.Y ?? y, x, y, intent);
        march.stagingCity = city;
        return march;
    }

    public Player? GetOwner() => owner;

    /// <summary>
    /// A missing owner is logged and gives -1, so callers that expect none should test the owner
    /// first.
    /// </summary>
    public long GetOwnerUid()
    {
        if (owner != null)
            return owner.UniqueId;
        LogUtils.LogError("No owner for march, but owner was retrieved.");
        return -1;
    }

    /// <summary>
    /// The null test matters when there is no current player either: two nulls would otherwise
    /// count as a match.
    /// </summary>
    public bool IsOwnedByCurrentPlayer() => owner != null && owner == Player.GetCurrentPlayer();

    public override string ToString() => $"March [Id={Id},Intent={Intent},Stage={Stage},Carrier={HasCarrier()}]";
}
