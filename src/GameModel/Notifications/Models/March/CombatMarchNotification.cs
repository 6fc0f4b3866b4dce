using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.GameModel.Notifications;

/// <summary>News of a battle.</summary>
public class CombatMarchNotification(Notification notification) : MarchNotification(notification)
{
    /// <summary>The march that was attacked, if it was one, and its new times.</summary>
    public readonly long? targetMarchId = notification.ParseLongAllowNull(TargetMarchId);

    public readonly long? targetStageStartTs = notification.ParseLongAllowNull(TargetStageStartTime);
    public readonly long? targetStageCompleteTs = notification.ParseLongAllowNull(TargetStageCompleteTime);
    public readonly long targetOwnerUid = notification.ParseLong(TargetOwnerUid);
    public readonly int targetOwnerIcon = notification.ParseInt(TargetOwnerIcon);
    public readonly long? targetOwnerHomeRealmUID = notification.ParseLongAllowNull(TargetOwnerHomeRealmUid);
    public readonly string? targetAllianceTag = notification.GetData(TargetAllianceTag);
    public readonly int? targetAllianceFaction = notification.ParseIntAllowNull(TargetAllianceFaction);

    /// <summary>Always told from the attacker's side.</summary>
    public readonly CombatOutcome outcome = (CombatOutcome)notification.ParseInt(Outcome);

    /// <summary>What the march that was attacked was about.</summary>
    public readonly MarchIntent originalIntent = (MarchIntent)notification.ParseInt(OriginalIntent);

    public readonly long? cityUid = notification.ParseLongAllowNull(CityUid);
    public readonly string? citySubtype = notification.GetData(CitySubtype);
    public readonly double? cityAttack = notification.ParseDoubleAllowNull(CityAttack);
    public readonly double? cityRangedAttack = notification.ParseDoubleAllowNull(CityRangedAttack);
    public readonly double? cityRangedDamage = notification.ParseDoubleAllowNull(CityRangedDamage);
    public readonly long? cityDamage = notification.ParseLongAllowNull(CityDamage);
    public readonly long? cityLifeRemaining = notification.ParseLongAllowNull(CityLifeRemaining);

    /// <summary>Where a destroyed home is moved to.</summary>
    public readonly int? cityTeleportX = notification.ParseIntAllowNull(CityTeleportX);

    public readonly int? cityTeleportY = notification.ParseIntAllowNull(CityTeleportY);
    public readonly string? equippedCitySkinSubtype = notification.GetData(CityEquippedSubtype);
    public readonly int equippedCitySkinLevel = notification.ParseInt(CityEquippedLevel);
    public readonly string? cityCoreSubtype = notification.GetData(CityCoreSubtype);
    public readonly int? cityCoreLevel = notification.ParseIntAllowNull(CityCoreLevel);

    public readonly MarchHero? defenderHero = notification.ParseHeroAllowNull(
        DefenderPrefix, notification.ParseLong(TargetOwnerUid), notification.GetData(TargetOwnerName));

    /// <summary>The defender's hero, if taken prisoner, and the city of the captor.</summary>
    public readonly MarchHero? capturedHero = notification.ParseHeroAllowNull(CapturedPrefix);

    public readonly int capturedHeroCityX = notification.ParseInt(CapturedHeroCityX);
    public readonly int capturedHeroCityY = notification.ParseInt(CapturedHeroCityY);
    public readonly List<MarchHero> rescuedHeroes = notification.ParseRescuedHeroes();
    public readonly List<MarchCarrier> attackerCarriers = notification.ParseAttackerMarchCarriers();
    public readonly List<MarchCarrier> defenderCarriers = notification.ParseDefenderMarchCarriers();

    /// <summary>What was taken out of the city's structures.</summary>
    public readonly List<Currency> structureCurrencies = notification.ParseCurrencies(StructureCurrencyPrefix).Locked();

    /// <summary>What was taken from the player's stock.</summary>
    public readonly List<Currency> playerCurrencies = notification.ParseCurrencies(PlayerCurrencyPrefix).Locked();

    /// <summary>Troops that go to the hospital instead of dying.</summary>
    public readonly List<Unit> savedAttackerUnits =
        notification.ParseUnits(SavedAttackerUnitPrefix, notification.ParseLong(OwnerUid)).Locked();

    /// <inheritdoc cref="savedAttackerUnits"/>
    public readonly List<Unit> savedDefenderUnits =
        notification.ParseUnits(SavedDefenderUnitPrefix, notification.ParseLong(TargetOwnerUid)).Locked();

    /// <summary>What the defender lost, when the armies are not told of.</summary>
    public readonly int? defenderUnitPowerLost = notification.ParseIntAllowNull(DefenderUnitPowerLost);

    public readonly long? combatUid = notification.ParseLongAllowNull(CombatUid);
    public readonly CombatResult combatResult = CombatResult.ParseNotification(notification);

    public virtual string? targetOwnerName { get; } = notification.GetData(TargetOwnerName);

    public virtual long? targetAllianceUid { get; } = notification.ParseLongAllowNull(TargetAllianceUid);

    public long GetTotalResourcesStolen() => currencies.Sum(currency => currency.Quantity);

    /// <summary>
    /// How many of the defender's side can be healed. The report names the defender's own; allies who have fallen for a city are brought to
    /// theirs, in older reports all of them.
    /// </summary>
    public long CountWoundedDefenders() => savedDefenderUnits.CountTroops() + (targetMarchId != null ? 0 : combatResult.savedAllies
        ?? combatResult.defender.troopData.Where(troops => troops.playerUid != targetOwnerUid).Sum(troops => troops.GetTotalDeaths()));
}

/// <summary>The defender's report of a battle.</summary>
public sealed class AttackedNotification(Notification notification) : CombatMarchNotification(notification);

/// <summary>There was a fight at a node of an alliance's territory.</summary>
public sealed class CombatTerritoryNodeNotification(Notification notification) : CombatMarchNotification(notification)
{
    public readonly long territoryNodeUid = notification.ParseLong(TerritoryNodeUid);
    public readonly string? territoryNodeSubtype = notification.GetData(TerritoryNodeSubtype);
    public readonly string? targetAllianceName = notification.GetData(TargetAllianceName);
    public readonly long targetAllianceRealmUid = notification.ParseLong(TargetAllianceRealmUid);
    public readonly int? territoryNodeDamage = notification.ParseIntAllowNull(TerritoryNodeDamage);
    public readonly int territoryNodeLifeRemaining = notification.ParseInt(TerritoryNodeLifeRemaining);

    /// <summary>Never null: a node belongs to an alliance.</summary>
    public override long? targetAllianceUid { get; } = notification.ParseLong(TargetAllianceUid);
}
