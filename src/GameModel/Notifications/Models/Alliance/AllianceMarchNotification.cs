/*
 * Turns inbox entries about marches of or against the alliance into objects with typed, readonly
 * values. AllianceMarchNotification reads what such entries share: the owner, the way, the times,
 * the troops and the outcome. Its subclasses add what belongs to an incoming enemy, a fight at a
 * node or a rally against monsters. The values are read while the object is being constructed, so
 * an exception from a parse method means that there is no object at all.
 * AllianceReceivedReinforceNotification stands outside that family and reads its march values
 * itself.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>News of a march by or against the alliance. Its troops may only be copied.</summary>
public abstract class AllianceMarchNotification(Notification notification) : AllianceNotification(notification)
{
    /// <summary>What stands at the destination, if it is a location.</summary>
    public readonly string? subtype = notification.GetData(Subtype);

    public readonly long marchId = notification.ParseLong(Id);
    public readonly long ownerUid = notification.ParseLong(OwnerUid);
    public readonly string? ownerName = notification.GetData(OwnerName);
    public readonly int ownerIcon = notification.ParseInt(OwnerIcon);
    /// <summary>
    /// May be null, unlike ownerUid, so a caller has to decide what a missing realm means before
    /// comparing it with another.
    /// </summary>
    public readonly long? ownerHomeRealmUID = notification.ParseLongAllowNull(OwnerHomeRealmUid);
    public readonly string? titleSubtype = notification.GetData(TitleSubtype);
    public readonly string? allianceName = notification.GetData(AllianceName);
    public readonly string? allianceTag = notification.GetData(AllianceTag);
    public readonly int allianceFaction = notification.ParseInt(AllianceFaction);
    /// <summary>
    /// The cast checks nothing: a number that MarchIntent does not define is kept as it is and
    /// throws no exception. A switch over this needs a default branch.
    /// </summary>
    public readonly MarchIntent intent = (MarchIntent)notification.ParseInt(Intent);
    public readonly int startX = notification.ParseInt(StartX);
    public readonly int startY = notification.ParseInt(StartY);
    public readonly int destinationX = notification.ParseInt(DestinationX);
    public readonly int destinationY = notification.ParseInt(DestinationY);
    public readonly long targetAllianceUid = notification.ParseLong(TargetAllianceUid);
    public readonly string? targetAllianceName = notification.GetData(TargetAllianceName);

    /// <summary>The march's times from now on; 0 when the server does not tell.</summary>
    public readonly long stageStartTime = notification.ParseLong(StageStartTime);

    public readonly long stageCompleteTime = notification.ParseLong(StageCompleteTime);
    /// <summary>
    /// Cast without a check, just as intent is, so it can hold a number that CombatOutcome has no
    /// name for.
    /// </summary>
    public readonly CombatOutcome outcome = (CombatOutcome)notification.ParseInt(Outcome);
    public readonly long? combatUid = notification.ParseLongAllowNull(CombatUid);
    public readonly long? defenderUnitPowerLost = notification.ParseLongAllowNull(DefenderUnitPowerLost);
    /// <summary>
    /// Three separate lists, each with its own parse method: this one is not put together from the
    /// attackers' and defenders' carriers below.
    /// </summary>
    public readonly List<MarchCarrier> carriers = notification.ParseCarriers();
    public readonly List<MarchCarrier> attackerCarriers = notification.ParseAttackerMarchCarriers();
    public readonly List<MarchCarrier> defenderCarriers = notification.ParseDefenderMarchCarriers();
    /// <summary>
    /// The three lists of troops differ only in the prefix of the keys that they are read from.
    /// They go through OwnUnits so that none of them misses the call to Locked.
    /// </summary>
    public readonly List<Unit> units = OwnUnits(notification, UnitPrefix);
    public readonly List<Unit> savedAttackerUnits = OwnUnits(notification, SavedAttackerUnitPrefix);
    public readonly List<Unit> savedDefenderUnits = OwnUnits(notification, SavedDefenderUnitPrefix);
    public readonly CombatResult combatResult = CombatResult.ParseAllianceNotification(notification);

    /// <summary>
    /// Static, because a field initializer cannot use the object that is still being made. For the
    /// same reason it reads OwnerUid from the entry again instead of taking the ownerUid field.
    /// Locked comes last and keeps the rule that the troops may only be copied; a list that skipped
    /// it would break that rule for whoever uses the entry.
    /// </summary>
    private static List<Unit> OwnUnits(Notification notification, string prefix) =>
        notification.ParseUnits(prefix, notification.ParseLong(OwnerUid)).Locked();
}

/// <summary>An enemy marches against a member or a node of the territory.</summary>
public sealed class IncomingMarchAllianceNotification(Notification notification) : AllianceMarchNotification(notification)
{
    public readonly long heroUid = notification.ParseLong(HeroUid);
    public readonly string? heroName = notification.GetData(HeroName);
    public readonly long heroXp = notification.ParseLong(HeroXp);
    public readonly int heroIcon = notification.ParseInt(HeroIcon);
    public readonly long territoryNodeUid = notification.ParseLong(TerritoryNodeUid);
    public readonly string? territoryNodeSubtype = notification.GetData(TerritoryNodeSubtype);
    public readonly long totalPower = notification.ParseLong(TotalPower);
    /// <summary>
    /// Read once and never counted down, so it is only right for the moment that the entry tells
    /// of. Use the stage times of the base class for a running clock, unless they are 0.
    /// </summary>
    public readonly int secondsToArrival = notification.ParseInt(SecondsToArrival);
    public readonly List<Currency> currencies = notification.ParseCurrencies(CurrencyPrefix);
    public readonly List<Stat> stats = notification.ParseStats();
}

/// <summary>There was a fight at a node, of this alliance or by its rally.</summary>
public sealed class TerritoryNodeAttackedNotification(Notification notification) : AllianceMarchNotification(notification)
{
    public readonly long territoryNodeUID = notification.ParseLong(TerritoryNodeUid);
    public readonly string? territoryNodeSubtype = notification.GetData(TerritoryNodeSubtype);
    public readonly long targetAllianceRealmUID = notification.ParseLong(TargetAllianceRealmUid);
    public readonly int territoryNodeDamage = notification.ParseInt(TerritoryNodeDamage);
    public readonly int territoryNodeLifeRemaining = notification.ParseInt(TerritoryNodeLifeRemaining);
}

/// <summary>A rally has fought monsters.</summary>
public sealed class InteractRallyNPCAllianceNotification(Notification notification) : AllianceMarchNotification(notification)
{
    public readonly bool surrender = notification.ParseBoolean(Surrender);
    /// <summary>
    /// A reward and its quantity are found by the same prefix, so the two lines of a pair must
    /// change together. The reward may be null while the quantity is always a number; check the
    /// reward first.
    /// </summary>
    public readonly Reward? reward = notification.ParseReward(RandomRewardPrefix);
    public readonly int rewardQuantity = notification.ParseRewardQuantity(RandomRewardPrefix);
    public readonly Reward? annihilateReward = notification.ParseReward(AnnihilatePrefix);
    public readonly int annihilateRewardQuantity = notification.ParseRewardQuantity(AnnihilatePrefix);
    public readonly Reward? heroReward = notification.ParseReward(HeroRewardPrefix);
    public readonly int heroRewardQuantity = notification.ParseRewardQuantity(HeroRewardPrefix);
}

/// <summary>
/// Troops have come to reinforce a node. This is no AllianceMarchNotification, although many fields
/// look the same: code that tests for that class passes this one by, and a field added there does
/// not appear here.
/// </summary>
public sealed class AllianceReceivedReinforceNotification(Notification notification) : AllianceNotification(notification)
{
    public readonly long ownerUid = notification.ParseLong(OwnerUid);
    public readonly string? ownerName = notification.GetData(OwnerName);
    public readonly int ownerIcon = notification.ParseInt(OwnerIcon);
    /// <summary>
    /// The same key as ownerHomeRealmUID of the marches, but read as a plain long, so null cannot
    /// tell here that the realm is missing.
    /// </summary>
    public readonly long ownerRealmUid = notification.ParseLong(OwnerHomeRealmUid);
    public readonly string? titleSubtype = notification.GetData(TitleSubtype);
    public readonly string? allianceName = notification.GetData(AllianceName);
    public readonly string? allianceTag = notification.GetData(AllianceTag);
    public readonly int startX = notification.ParseInt(StartX);
    public readonly int startY = notification.ParseInt(StartY);
    public readonly int destinationX = notification.ParseInt(DestinationX);
    public readonly int destinationY = notification.ParseInt(DestinationY);
    /// <summary>
    /// Calls Locked itself, since OwnUnits is private to the march class.
    /// </summary>
    public readonly List<Unit> units = notification.ParseUnits(UnitPrefix, notification.ParseLong(OwnerUid)).Locked();
    public readonly long nodeUid = notification.ParseLong(TerritoryNodeUid);
    public readonly string? nodeSubtype = notification.GetData(TerritoryNodeSubtype);
    public readonly long targetAllianceUid = notification.ParseLong(TargetAllianceUid);
    public readonly string? targetAllianceName = notification.GetData(TargetAllianceName);
    public readonly long targetAllianceRealmUid = notification.ParseLong(TargetAllianceRealmUid);
}
