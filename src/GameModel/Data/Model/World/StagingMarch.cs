namespace Solvane.GameModel.Data;

/// <summary>The march that the player is putting together: from where, to where and what for.</summary>
public sealed class StagingMarch
{
    private City? origin;
    private City? stationCity;
    private Rally? rally;
    private string? boostItemSubtype;
    private int chainAttacks;

    public StagingMarch(long realmUid, RealmVector destination, MarchIntent intent, Player? targetPlayer)
    {
        (RealmUid, Destination, Intent, TargetPlayer) = (realmUid, destination, intent, targetPlayer);
        SetTarget(GetTargetLocation(realmUid, destination));
        TargetRealm = GetTargetRealm(realmUid);
    }

    public StagingMarch(long realmUid, RealmVector destination, MarchIntent intent, Rally? rally)
        : this(realmUid, destination, intent, (Player?)null) => this.rally = intent == MarchIntent.JoinRally ? rally : null;

    /// <summary>For a player who is known already, whatever stands on the tile now.</summary>
    public StagingMarch(Player targetPlayer, RealmVector destination, MarchIntent intent, Rally? rally)
        : this(targetPlayer.GetRealmUid(), destination, intent, rally) => TargetPlayer = targetPlayer;

    /// <summary>Called when something about the march has changed.</summary>
    public event Action<StagingMarch>? UpdateEvent;

    public long RealmUid { get; }

    public RealmVector Destination { get; private set; }

    public MarchIntent Intent { get; private set; }

    public Realm? TargetRealm { get; }

    public Player? TargetPlayer { get; private set; }

    /// <summary>A march that is the target itself.</summary>
    public March? TargetMarch { get; private set; }

    public IRealmLocation? Target { get; private set; }

    public March? March { get; private set; }

    /// <summary>What stands on the tile, as far as is known.</summary>
    public static IRealmLocation? GetTargetLocation(long realmUid, RealmVector destination) =>
        SharedDestinationUtils.GetDestination(realmUid, destination.x, destination.y);

    public static Realm? GetTargetRealm(long realmUid)
    {
        if (RealmController.Get() is { } realms)
            return realms.GetRealmCache(realmUid, autoRequestRealm: true).Realm;
        LogUtils.LogError("RealmController is not available");
        return null;
    }

    public void SetTarget(IRealmLocation? target)
    {
        Target = target;
        if (target is City { Owner: { } owner })
            TargetPlayer = owner;
        else if (target?.GetLocationType() == RealmLocationType.TerritoryNode)
            LogUtils.Log("Target is territory node");
    }

    /// <summary>For another tile of the same place.</summary>
    public void SetDestination(RealmVector tile)
    {
        Destination = tile;
        if (March == null)
            return;
        (March.DestinationX, March.DestinationY) = (tile.x, tile.y);
        March.intersects = SharedWorldMapUtils.GetIntersectingGrids(March);
    }

    public void SetTargetMarch(March? march) => TargetMarch = march;

    public void SetRally(Rally? newRally) => rally = newRally;

    public Rally? GetTargetRally() => rally;

    /// <summary>Names the allied city whose station takes the troops in.</summary>
    public void SetStationCity(City? city) => stationCity = city;

    public City? GetStationCity() => stationCity;

    public void SetMarchIntent(MarchIntent intent)
    {
        Intent = intent;
        if (March != null)
            March.Intent = intent;
    }

    public void SetChainAttacks(int attacks)
    {
        chainAttacks = attacks;
        if (March != null)
            March.ChainAttack = attacks;
    }

    public int GetChainAttacks() => chainAttacks;

    public void SetBoostItemSubtype(string? itemSubtype)
    {
        boostItemSubtype = itemSubtype;
        March?.SetAppliedItem(itemSubtype);
        FireUpdateEvent();
    }

    public string? GetBoostItemSubtype() => boostItemSubtype;

    /// <summary>Another city has other troops, so those that were chosen stay there.</summary>
    public void SetOrigin(City? city)
    {
        bool isOther = origin != city;
        origin = city;
        if (city == null || March == null)
            return;
        March.SetStagingCity(city);
        (March.StartX, March.StartY) = (city.X, city.Y);
        March.intersects = SharedWorldMapUtils.GetIntersectingGrids(March);
        if (isOther)
            March.units.Clear();
    }

    public City? GetOrigin() => origin ?? March?.GetStagingCity<ICity>() as City;

    public void FireUpdateEvent() => UpdateEvent?.Invoke(this);

    /// <summary>The march to fill, made when it is first asked for.</summary>
    public March? CreateMarch()
    {
        if (March != null)
            return March;
        if (origin == null || Player.GetCurrentPlayer() is not { } player)
        {
            LogUtils.LogError("No origin is set!");
            return null;
        }
        March = March.Create(origin, player, Destination.x, Destination.y, Intent);
        Target ??= GetTargetLocation(RealmUid, Destination);
        if (chainAttacks > 0)
            March.ChainAttack = chainAttacks;
        return March;
    }

    public T? GetTarget<T>()
        where T : class => Target as T;

    public bool HasCarrier() => March?.HasCarrier() == true;

    public long GetUnitsDeployed() => March?.GetTotalUnitCount() ?? 0;

    /// <summary>How many troops the march can have, and its target can take in.</summary>
    public long GetMarchUnitCapacity()
    {
        long capacity = March?.GetMarchCapacity() ?? 0;
        if (GetHostRoom() is var (taken, room))
            return Math.Min(Math.Max(0, room - taken), capacity);
        if (Intent == MarchIntent.Assist)
            LogUtils.LogWarning("Missing station city on Assist");
        return capacity;
    }

    /// <summary>
    /// What the rally or the ally's city can take in, and how much of it is taken, also by troops on their way there; null without a host.
    /// </summary>
    public (long Taken, long Room)? GetHostRoom() =>
        rally != null ? (rally.GetUnitCount() + rally.GetJoinUnitCount(), rally.GetRallyCapacity())
        : stationCity != null ? (stationCity._station_unit_count + CountHeadingTo(stationCity), stationCity._station_capacity)
        : null;

    /// <summary>Why an ally cannot take in so many troops; none when there is room.</summary>
    public Error GetOverflow() =>
        GetUnitsDeployed() <= GetMarchUnitCapacity() ? Error.None
        : rally != null ? Error.RallyCapacity
        : stationCity != null ? Error.StationOverflow
        : Error.None;

    public long GetMaximumUnitCapacity(Unit unit) => Math.Min(unit.Quantity, GetMarchUnitCapacity());

    /// <summary>The player's troops that will stay there once they have arrived.</summary>
    private static long CountHeadingTo(City station) => Player.GetCurrentPlayer()?.marches
        .Where(one => one is { Intent: MarchIntent.Assist, Stage: MarchStage.Marching }
            && (one.DestinationX, one.DestinationY) == (station.X, station.Y))
        .Sum(march => march.GetTotalUnitCount()) ?? 0;
}
