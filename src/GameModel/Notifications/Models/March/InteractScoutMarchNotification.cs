/*
 * Holds a scout report on a city, march, location or piece of territory, and answers questions
 * about how much of it is known. Construction copies the entry into fields, where null mostly
 * stands for what was not told. CountTroops and IsCountEstimated read the same troop fields and
 * must agree on their order of preference. FindLast goes the other way: it searches a player's
 * stored entries from the end by source, owner and coordinates, and builds a new object from the
 * match on each call.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>What the player's scouts have seen. What they could not tell is missing.</summary>
public sealed class InteractScoutMarchNotification(Notification notification) : MarchNotification(notification)
{
    /// <summary>0 for a tile without an owner.</summary>
    public readonly long targetOwnerUid = notification.ParseLong(TargetOwnerUid);

    public readonly string? targetOwnerName = notification.GetData(TargetOwnerName);
    public readonly int targetOwnerIcon = notification.ParseInt(TargetOwnerIcon);
    /// <summary>
    /// Nullable where "not told" has to differ from a real 0. Test such fields before use instead
    /// of replacing null by 0 early, or an unknown power looks like none.
    /// </summary>
    public readonly long? targetOwnerHomeRealmUID = notification.ParseLongAllowNull(TargetOwnerHomeRealmUid);
    public readonly long? targetPower = notification.ParseLongAllowNull(TargetPower);
    public readonly long? targetAllianceUid = notification.ParseLongAllowNull(TargetAllianceUid);
    public readonly string? targetAllianceName = notification.GetData(TargetAllianceName);
    public readonly string? targetAllianceTag = notification.GetData(TargetAllianceTag);
    public readonly int targetAllianceFaction = notification.ParseInt(TargetAllianceFaction);
    /// <summary>
    /// What the scouted side is about, read from TargetIntent; the inherited intent is that of the
    /// scouting march. The cast accepts numbers that MarchIntent does not define, so a switch over
    /// it needs a default.
    /// </summary>
    public readonly MarchIntent marchIntent = (MarchIntent)notification.ParseInt(TargetIntent);
    public readonly string? citySubtype = notification.GetData(CitySubtype);
    public readonly string? cityCoreSubtype = notification.GetData(CityCoreSubtype);
    public readonly long? cityCoreLevel = notification.ParseLongAllowNull(CityCoreLevel);
    /// <summary>
    /// Create is reached only with a subtype that has at least one character. A missing or empty
    /// one gives null, which means that no location was reported.
    /// </summary>
    public readonly Location? location =
        notification.GetData(LocationSubtype) is { Length: > 0 } subtype ? Location.Create(subtype) : null;

    public readonly double? cityAttack = notification.ParseDoubleAllowNull(CityAttack);
    public readonly double? cityRangedAttack = notification.ParseDoubleAllowNull(CityRangedAttack);
    public readonly double? cityRangedDamage = notification.ParseDoubleAllowNull(CityRangedDamage);
    public readonly int? cityHealth = notification.ParseIntAllowNull(CityLife);
    public readonly string? equippedCitySkinSubtype = notification.GetData(CityEquippedSubtype);
    public readonly int equippedCitySkinLevel = notification.ParseInt(CityEquippedLevel);
    /// <summary>
    /// From here to heroName the fields describe the hero on the scouted side. The inherited hero
    /// is parsed with the uid and name of the march's owner, so the two must not be mixed up.
    /// </summary>
    public readonly long? heroXp = notification.ParseLongAllowNull(TargetHeroXp);
    public readonly bool heroPresent = notification.ParseBoolean(TargetHeroPresent);
    public readonly long? heroIcon = notification.ParseLongAllowNull(TargetHeroIcon);
    public readonly string? heroName = notification.GetData(TargetHeroName);
    public readonly long? totalUnits = notification.ParseLongAllowNull(TotalUnits);
    /// <summary>
    /// CountTroops falls back to this only without an exact total and without listed units. With no
    /// total, units of 300 and 200 and an estimate of 600, it returns 500; without the units it
    /// returns 600, and IsCountEstimated is true. The check for an empty list matters there,
    /// because the sum of an empty list is 0 and not null, and would hide the estimate.
    /// </summary>
    public readonly long? estimateTotalUnits = notification.ParseLongAllowNull(EstimateTotalUnits);
    public readonly long? territoryAllianceUid = notification.ParseLongAllowNull(TerritoryAllianceUid);
    public readonly string? territoryAllianceName = notification.GetData(TerritoryAllianceName);
    public readonly string? territoryAllianceTag = notification.GetData(TerritoryAllianceTag);
    public readonly long territoryPoints = notification.ParseLong(TerritoryPoints);
    public readonly bool territorySupply = notification.ParseBoolean(TerritorySupply);
    public readonly long territoryNodeUid = notification.ParseLong(TerritoryNodeUid);
    public readonly string? territoryNodeSubtype = notification.GetData(TerritoryNodeSubtype);
    public readonly int territoryNodeLevel = notification.ParseInt(NotificationWords.TerritoryNodeLevel);
    public readonly int territoryNodeLife = notification.ParseInt(TerritoryNodeLife);
    public readonly int scoutLevel = notification.ParseInt(ScoutLevel);
    /// <summary>
    /// Scouts may tell only part, so this list and the collections below pass tolerant: true, which
    /// MarchNotification does not do for its own. Keep that for a collection added here.
    /// </summary>
    public readonly List<Stat> stats = notification.ParseStats(tolerant: true);
    /// <summary>
    /// These units belong to the scouted owner, while the inherited units belong to the march's
    /// owner. The uid is parsed again because a field initializer cannot read targetOwnerUid,
    /// another field of the same object.
    /// </summary>
    public readonly List<Unit> targetUnits =
        notification.ParseUnits(TargetUnitPrefix, notification.ParseLong(TargetOwnerUid), tolerant: true);

    /// <summary>
    /// The last resort of CountTroops, which adds up these numbers when total, units and estimate
    /// are all missing; an empty dictionary gives 0.
    /// </summary>
    public readonly Dictionary<UnitType, long> targetUnitTypes = notification.ParseUnitTypes(TargetUnitPrefix, tolerant: true);
    public readonly List<Currency> cityCurrencies = notification.ParseCurrencies(CityCurrencyPrefix, tolerant: true);
    public readonly List<Currency> marchCurrencies = notification.ParseCurrencies(MarchCurrencyPrefix, tolerant: true);
    public readonly List<Currency> locationCurrencies = notification.ParseCurrencies(LocationCurrencyPrefix, tolerant: true);

    /// <summary>
    /// The base class reads its value from Subtype, but a scout report names the place under
    /// LocationSubtype. The override has its own backing field, so the base's value does not show
    /// through this property, not even to code that holds a MarchNotification. An empty subtype
    /// remains an empty string here, while location is then null.
    /// </summary>
    public override string? locationSubtype { get; } = notification.GetData(LocationSubtype);

    /// <summary>Without it, <see cref="territoryPoints"/> says nothing.</summary>
    public bool IsGroundKnown => notification.GetData(TerritoryPoints) != null;

    /// <summary>The troops were not counted one by one.</summary>
    public bool IsCountEstimated => totalUnits == null && targetUnits.Count == 0 && estimateTotalUnits != null;

    /// <summary>The exact number counts before the sum of what was seen, and that before an estimate.</summary>
    public long CountTroops() =>
        totalUnits
        ?? (targetUnits.Count > 0 ? targetUnits.Sum(unit => (long?)unit.Quantity) : null)
        ?? estimateTotalUnits
        ?? targetUnitTypes.Values.Sum();

    /// <summary>
    /// What the player has last read of somebody's city; null without a report. Cities move, and others may have stood there.
    /// </summary>
    public static InteractScoutMarchNotification? FindLast(Player? reader, long x, long y, long owner) =>
        reader?.notifications.FindLast(entry => entry.GetSource() == NotificationSource.InteractScout
            && entry.ParseLong(TargetOwnerUid) == owner
            && (entry.ParseLong(DestinationX), entry.ParseLong(DestinationY)) == (x, y)) is { } report
            ? new InteractScoutMarchNotification(report)
            : null;
}
