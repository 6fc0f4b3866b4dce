namespace Solvane.GameModel.Data;

/// <summary>A base of a player on the world map: the home, or an outpost.</summary>
public partial class City : GameData, IPowerContributor, IRealmLocation, ICity
{
    public const string HomeSubtype = "home";
    public const string OutpostSubtype = "outpost";

    /// <summary>The share of health, in percent, below which a city counts as badly damaged.</summary>
    public const float CityCriticalHealthPercent = 20;

    private const long TeleportSeconds = 10;

    [From("equipped")] public readonly List<Item> equipped = [];
    public long lastItemEquipTime;
    public long lastTeleportTime;
    public TeleportType teleportState;

    // What others may see of the city.
    [From("_carrier_level")] public int _carrier_level;
    [From("_carrier_subtype")] public string? _carrier_subtype;
    [From("_station_capacity")] public long _station_capacity;
    [From("_station_unit_count")] public long _station_unit_count;

    public City(CityMold mold)
        : this(mold.type, mold.subtype)
    {
        CopyFrom(mold);
        CopyArrayToMethod<StructureMold, Structure>(mold.structures, AddStructure);
        CopyArrayToMethod<VanityStructureMold, VanityStructure>(mold.vanity_structures, AddVanityStructure);
        // A template is no city that anyone could build in.
        if (mold.uid <= 0)
            return;
        CopyArrayToList(mold.structure_allowances, structureAllowances);
        CopyArrayToList(mold.slots, slots);
        CopyArrayToList(mold.production_queues, productionQueues);
        CopyArrayToList(mold.resource_rewards, resourceRewards);
    }

    [From("uid")] public UniqueIdObject UniqueIdObject { get; } = new();

    public Player? Owner { get; set; }

    /// <summary>The number of an outpost among its player's.</summary>
    [From("tag")] public int Tag { get; set; }

    [From("x")] public int X { get; set; }

    [From("y")] public int Y { get; set; }

    /// <summary>The size of the grid on which the city is built.</summary>
    [From("width")] public int Width { get; set; }

    [From("height")] public int Height { get; set; }

    [From("abdicate_ts")] public long AbdicateTime { get; set; }

    [From("activates")] public int Activates { get; set; }

    /// <summary>The subtype of the capturable that the city stands on.</summary>
    [From("capturable")] public string? Capturable { get; set; }

    [From("capturable_ts")] public long CapturableTime { get; set; }

    [From("carrier_id")] public long CarrierId { get; set; }

    [From("last_active_ts")] public long LastActiveTimeStamp { get; set; }

    [From("primary_cooldown_ts")] public long PrimaryCooldownTime { get; set; }

    [From("teleport_capturable")] public string? TeleportCapturable { get; set; }

    [From("teleport_flee")] public bool TeleportFlee { get; set; }

    [From("teleporting")] public bool Teleporting { get; set; }

    [From("teleport_temporary")] public bool TeleportInvading { get; set; }

    public bool TeleportingRallyCancel { get; set; }

    [From("teleport_protected")] public bool TeleportProtected { get; set; }

    [From("teleport_realm")] public long TeleportRealm { get; set; }

    [From("teleport_x")] public int TeleportX { get; set; }

    [From("teleport_y")] public int TeleportY { get; set; }

    /// <summary>A city of the subtype's template; null for an unknown subtype.</summary>
    public static City? Create(string citySubtype) => (City?)MoldManager.Get()?.GetMold<CityMold>(citySubtype);

    /// <summary>Completes a city that has just been read, on the loading thread.</summary>
    public void Init()
    {
        foreach (Structure structure in structures)
        {
            AddStorageStructure(structure);
            // Made now, so that the first upgrade need not wait for it.
            _ = structure.GetNextLevel();
            AddStructureAllowances(structure);
        }
    }

    /// <summary>Shows the city in the scene and goes on with what was running when the player left.</summary>
    public void SceneInit()
    {
        // From the end, because an upgrade that is over may take its structure away.
        for (int i = structures.Count - 1; i >= 0; i--)
            Guarded.Run(structures[i].SceneInit);
        Guarded.Each(productionQueues, queue => queue.Resume());
        StartDemolish(DemolitionCompleteTime);
    }

    public bool IsHome() => subtype == HomeSubtype;

    public bool IsOutpost() => subtype == OutpostSubtype;

    public long GetUniqueId() => UniqueIdObject.GetUniqueId();

    public int GetX() => X;

    public int GetY() => Y;

    public RealmLocationType GetLocationType() => RealmLocationType.City;

    public string? GetDisplayName() => Service?.GetDisplayName(this);

    public long GetCurrentPower() => structures.GetCurrentPower() + units.GetCurrentPower();

    /// <summary>Whether the city is on its way; a move that was never finished ends by itself.</summary>
    public TeleportType GetTeleportState()
    {
        if (teleportState != TeleportType.Idle && TimerManager.GetServerTimeSeconds() >= lastTeleportTime + TeleportSeconds)
        {
            LogUtils.LogWarning($"Resetting teleport state from: {teleportState} to idle");
            teleportState = TeleportType.Idle;
        }
        return teleportState;
    }

    public override bool Equals(object? other) =>
        ReferenceEquals(this, other) || (other is City city && UniqueIdObject == city.UniqueIdObject);

    public override int GetHashCode() => UniqueIdObject.GetHashCode() + 31;

    public override string ToString() => $"City [UniqueId: {GetUniqueId()}, X: {X}, Y: {Y}]";

    // Plots and allowances follow from the template and the structures.
    partial void Complete(CityMold document)
    {
        document.structures = ToDocuments<StructureMold>(structures);
        document.vanity_structures = ToDocuments<VanityStructureMold>(vanityStructures);
        document.production_queues = ToDocuments<ProductionQueueMold>(productionQueues);
        document.resource_rewards = ToDocuments<ResourceRewardMold>(resourceRewards);
    }

    private static ICityService? Service => SharedPlayerUtils.GetServiceNoErrors<ICityService>();
}
