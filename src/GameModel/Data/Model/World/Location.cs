/*
 * Keeps the state of one map tile, copied from a mold when it is built and changed in place
 * afterwards. What kind of tile it is follows from its contents: the units, currenciesPerHour and
 * MonsterHealth decide, not a stored type. Hero, random and annihilate rewards are not held here
 * but looked up by subtype in a shared cache. Several queries depend on global managers and
 * services, and answer null, false or 0 while those are missing.
 */
namespace Solvane.GameModel.Data;

/// <summary>What stands on a tile of the world and is neither a city nor an alliance's node: fields, monsters, landmarks, silos.</summary>
public partial class Location : GameData, INameable, IRealmLocation
{
    /// <summary>
    /// Nuke takes this part of each unit entry, rounded down.
    /// </summary>
    private const float PartLostToNuke = 0.6f;
    /// <summary>
    /// Added to the base rate, so an alliance's own ground yields 1.25 times as much before
    /// rounding.
    /// </summary>
    private const double OwnGroundBonus = 0.25;

    public Location(LocationMold mold)
        : this(mold, null)
    {
    }

    /// <param name="mold">The location's document.</param>
    /// <param name="overrideCurrencySet">What it holds, where the document does not tell.</param>
    public Location(LocationMold mold, CurrencySet? overrideCurrencySet)
        : this(mold.type, mold.subtype)
    {
        // Fills the mapped members only. CurrencySet has no From mapping, so the next step sets it
        // separately.
        CopyFrom(mold);
        // An override wins whenever it is given, even if the mold lists currencies too. Without
        // one, a null or empty array in the mold leads to CurrencySet.Empty, so the property is
        // filled in each case.
        CurrencySet = overrideCurrencySet ?? (mold.currencies is { Length: > 0 } held ? new CurrencySet(held) : CurrencySet.Empty);
    }

    [From("uid")] public long UniqueId { get; set; }
    [From("name")] public string Name { get; set; } = "";
    [From("activates")] public int Activates { get; set; }
    [From("damage_taken")] public long DamageTaken { get; set; }
    [From("secure_seconds")] public int SecureSeconds { get; set; }
    [From("activate_cooldown")] public int ActivateCooldown { get; set; }
    [From("points_required")] public int PointsRequired { get; set; }
    [From("y")] public int Y { get; set; }
    [From("x")] public int X { get; set; }
    [From("monster_health")] public int MonsterHealth { get; set; }
    [From("monster_energy_cost")] public int MonsterEnergyCost { get; set; }
    [From("min_duration")] public int MinDuration { get; set; }
    [From("spawn_amount")] public int SpawnAmount { get; set; }
    [From("level")] public int Level { get; set; }
    [From("max_duration")] public int MaxDuration { get; set; }
    [From("realm")] public long Realm { get; set; }
    [From("expire_ts")] public long ExpireTime { get; set; }
    [From("lock_ts")] public long LockTime { get; set; }
    [From("created_ts")] public long CreatedTime { get; set; }
    [From("last_active_ts")] public long LastActivateTime { get; set; }
    /// <summary>
    /// GetAllianceControl takes the first entry that matches, and the order here also settles ties
    /// in GetLeadingAlliance.
    /// </summary>
    [From("alliance_control")] public readonly List<AllianceControl> allianceControl = [];
    [From("units")] public readonly List<Unit> units = [];
    [From("costs")] public readonly List<Cost> costs = [];
    /// <summary>
    /// Order matters: GetGeneratingCurrency reads the first entry as the main one. A single entry
    /// is enough to make this a resource tile.
    /// </summary>
    [From("currencies_per_hour")] public readonly List<Currency> currenciesPerHour = [];
    [From("reward")] private LazyInstance<Reward, RewardMold>? reward;
    [From("race")] public Race? race;
    [From("activate_buffs")] public readonly List<Buff> activateBuffs = [];
    [From("last_alliance")] public long LastAlliance { get; set; }
    [From("require_alliance")] public bool RequireAlliance { get; set; }
    [From("expire_on_empty")] public bool ExpireOnEmpty { get; set; }
    [From("neutralize")] public bool Neutralize { get; set; }
    [From("singular_control")] public bool SingularControl { get; set; }
    [From("block_radar")] public bool BlockRadar { get; set; }
    [From("spawn_chance")] public double SpawnChance { get; set; }
    [From("removing")] public bool Removing { get; set; }
    /// <summary>
    /// Has no From mapping, so it stays false until it is set in code. It decides where
    /// GetMaxMonsterHealth takes its value from.
    /// </summary>
    public bool privateLocation;
    [From("last_gather_ts")] public long LastGatherTimeStamp { get; set; }
    [From("spawn_realm_subtype")] public string? SpawnRealmSubtype { get; set; }
    [From("required_carrier_race")] public string? RequiredCarrierRace { get; set; }
    [From("require_rally")] public bool RequireRally { get; set; }
    [From("biomes")] public readonly List<LocationBiome> biomes = [];
    [From("random_reward_modifiers")] public bool RandomRewardModifiers { get; set; }
    [From("controllable_group")] public int ControllableGroup { get; set; }

    /// <summary>What can be gathered.</summary>
    public CurrencySet CurrencySet { get; } = CurrencySet.Empty;

    /// <summary>
    /// Null while no wrapper is set; otherwise the wrapper supplies the object.
    /// </summary>
    public Reward? Reward => reward?.GetInstance();

    /// <summary>
    /// Found by subtype, so it depends on the kind of location and not on this one's state. The
    /// same holds for the two lists below.
    /// </summary>
    public IReadOnlyList<RandomReward>? HeroRewards => Locations?.GetHeroRewardList(subtype);

    public IReadOnlyList<RandomReward>? RandomRewards => Locations?.GetRandomRewardList(subtype);

    public IReadOnlyList<RandomReward>? AnnihilateRewards => Locations?.GetAnnihilateRewardList(subtype);

    /// <summary>
    /// Fetched anew at each use. Null while there is no instance manager, which makes the reward
    /// lists null as well.
    /// </summary>
    private static LocationCache? Locations => SharedPlayerUtils.GetInstanceManager()?.LocationCache;

    public string? GetName() => Name;

    public long GetUniqueId() => UniqueId;

    public int GetX() => X;

    public int GetY() => Y;

    public RealmLocationType GetLocationType() => RealmLocationType.Location;

    /// <summary>What marches gather here in the first place.</summary>
    public Currency? GetGeneratingCurrency() => currenciesPerHour.At(0);

    /// <summary>
    /// How much of a currency troops gather in an hour, without bonuses of their own; their alliance's ground yields more.
    /// </summary>
    public long GetHourlyRate(string currency, bool isOwnGround)
    {
        long rate = currenciesPerHour.Get(currency)?.Quantity ?? 0;
        // The bonus is rounded down before it is added: a rate of 1000 gives 1000 + 250 = 1250,
        // and a rate of 10 gives 10 + 2 = 12. A currency that is not gathered here has rate 0 and
        // gets no bonus.
        return isOwnGround ? rate + GameMath.Floor(rate * OwnGroundBonus) : rate;
    }

    /// <summary>A location of the subtype's template; null for an unknown subtype.</summary>
    public static Location? Create(string locationSubtype, CurrencySet? overrideCurrencySet = null) =>
        MoldManager.Get()?.GetMold<LocationMold>(locationSubtype) is { } mold ? new Location(mold, overrideCurrencySet) : null;

    /// <summary>
    /// Counts entries, not troops: it stays true when all quantities have fallen to 0. HasUnits
    /// looks at the quantities.
    /// </summary>
    public bool IsUnitTile() => units.Count > 0;

    public bool IsResourceTile() => currenciesPerHour.Count > 0;

    /// <summary>
    /// One premium currency among several is enough.
    /// </summary>
    public bool IsPremiumResourceTile() => currenciesPerHour.Exists(currency => currency.Premium);

    /// <summary>
    /// Reads the current health, so a location whose health has reached 0 no longer counts.
    /// </summary>
    public bool IsMonsterTile() => MonsterHealth > 0;

    public bool HasUnits() => units.Exists(unit => unit.Quantity >= 1);

    public bool IsLandmark() => SharedLandmarkUtils.IsLocationLandmark(subtype);

    /// <summary>Whether an outpost can harvest here.</summary>
    public bool IsHarvestTile() =>
        SharedPlayerUtils.GetServiceNoErrors<IMarchService>()?.GetHarvestOutpostLocationSubtype() is { } harvested && harvested == subtype;

    /// <summary>Whether troops can carry something home; not where only an outpost can harvest.</summary>
    public bool CanGather() => IsResourceTile() && !IsHarvestTile();

    /// <summary>
    /// Null if the alliance has no entry here.
    /// </summary>
    public AllianceControl? GetAllianceControl(long allianceUid) => allianceControl.Find(control => control.Alliance == allianceUid);

    /// <summary>The alliance with the most points, of several the first.</summary>
    public AllianceControl? GetLeadingAlliance() => allianceControl.MaxBy(control => control.Points);

    /// <summary>
    /// A private location's own health serves as its maximum. Otherwise the maximum comes from the
    /// subtype's mold, since MonsterHealth can differ from it; without a mold it is 0.
    /// </summary>
    public int GetMaxMonsterHealth() =>
        privateLocation ? MonsterHealth : MoldManager.Get()?.FindMold<LocationMold>(subtype)?.monster_health ?? 0;

    public void SetPrivateLocation(bool value) => privateLocation = value;

    /// <summary>Whether one player alone sees it.</summary>
    public bool IsPrivateLocation() => privateLocation;

    /// <summary>
    /// The counterpart of the constructor: CurrencySet is not mapped, so its currencies have to be
    /// put into the document by hand or they would be missing from it.
    /// </summary>
    partial void Complete(LocationMold document) => document.currencies = ToDocuments<CurrencyMold>(CurrencySet.GetCurrencies());

    /// <summary>A missile kills most of the defenders.</summary>
    public void Nuke()
    {
        // The loss is rounded down per entry: 7 units lose 4 and keep 3, while a single unit loses
        // 0 and survives. Entries stay in the list, so IsUnitTile does not change.
        foreach (Unit unit in units)
            unit.Quantity -= GameMath.Floor(unit.Quantity * PartLostToNuke);
    }
}
