namespace Solvane.Game.Inbox;

/// <summary>
/// A battle as all windows show it, whichever entry of the inbox tells of it. It shares the entry's lists, which nobody changes.
/// </summary>
public sealed class CombatDisplayData
{
    public readonly NotificationSource source;
    public readonly long ownerUid;
    public readonly string? ownerName;
    public readonly int ownerIcon;
    public readonly string? allianceTag;
    public readonly MarchIntent intent;

    /// <summary>What the attacked march was doing; of no meaning where none was.</summary>
    public readonly MarchIntent originalIntent;
    public readonly long startX;
    public readonly long startY;
    public readonly long destinationX;
    public readonly long destinationY;

    /// <summary>The region of the reader's side; null when the report does not tell.</summary>
    public readonly long? homeRealm;
    public readonly List<Unit> units;

    /// <summary>As the server states it for the attacker.</summary>
    public readonly CombatOutcome outcome;
    public readonly CombatResult combatResult;

    /// <summary>0 when the defender is no player.</summary>
    public readonly long targetOwnerUid;
    public readonly string? targetOwnerName;
    public readonly string? targetAllianceTag;

    public readonly MarchHero? hero;
    public readonly MarchHero? defenderHero;
    public readonly MarchHero? capturedHero;
    public readonly List<MarchHero>? rescuedHeroes;
    public readonly List<Unit>? savedDefenderUnits;

    /// <summary>How many of the troops that the reader's side has lost can be healed; the others are dead.</summary>
    public readonly long wounded;
    public readonly List<Currency>? structureCurrencies;
    public readonly List<Currency>? playerCurrencies;

    /// <summary>The attacked city; null when none was.</summary>
    public readonly long? cityUid;
    public readonly string? citySubtype;
    public readonly long? cityDamage;
    public readonly double? cityAttack;

    /// <summary>0 when the city was destroyed.</summary>
    public readonly long? cityLifeRemaining;
    public readonly long? cityTeleportX;
    public readonly long? cityTeleportY;
    public readonly string? cityCoreSubtype;
    public readonly long? cityCoreLevel;

    /// <summary>The attacked place of the world; null for players.</summary>
    public readonly string? locationSubtype;
    public readonly Reward? reward;
    public readonly int? rewardQuantity;
    public readonly Reward? heroReward;
    public readonly int? heroRewardQuantity;
    public readonly Reward? annihilateReward;
    public readonly int? annihilateQuantity;

    /// <inheritdoc cref="MarchNotification.heroXpModifier"/>
    public readonly double? heroXpModifier;

    private CombatResultDisplay? combatDisplay;

    /// <summary>An attack between players.</summary>
    public CombatDisplayData(CombatMarchNotification fight)
        : this(fight, fight.outcome, fight.combatResult)
    {
        (hero, originalIntent) = (fight.hero, fight.originalIntent);
        (targetOwnerUid, targetOwnerName, targetAllianceTag) = (fight.targetOwnerUid, fight.targetOwnerName, fight.targetAllianceTag);
        (cityUid, citySubtype, cityCoreSubtype, cityCoreLevel) =
            (fight.cityUid, fight.citySubtype, fight.cityCoreSubtype, fight.cityCoreLevel);
        (cityAttack, cityDamage, cityLifeRemaining) = (fight.cityAttack, fight.cityDamage, fight.cityLifeRemaining);
        (cityTeleportX, cityTeleportY) = (fight.cityTeleportX, fight.cityTeleportY);
        (defenderHero, capturedHero, rescuedHeroes) = (fight.defenderHero, fight.capturedHero, fight.rescuedHeroes);
        (structureCurrencies, playerCurrencies) = (fight.structureCurrencies, fight.playerCurrencies);
        savedDefenderUnits = fight.savedDefenderUnits;
    }

    /// <summary>The player's own attack on a place of the world.</summary>
    public CombatDisplayData(InteractAttackNpcMarchNotification fight)
        : this(fight, fight.outcome, fight.combatResult)
    {
        hero = fight.hero;
        (locationSubtype, targetOwnerName) = (fight.subtype, GetLocationTargetName(fight.subtype));
        (reward, rewardQuantity) = (fight.reward, fight.rewardQuantity);
        (heroReward, heroRewardQuantity) = (fight.heroReward, fight.heroRewardQuantity);
    }

    /// <summary>The player's own rally against a place of the world.</summary>
    public CombatDisplayData(InteractRallyNPCNotification fight)
        : this(fight, fight.outcome, fight.combatResult)
    {
        (locationSubtype, targetOwnerName) = (fight.locationSubtype, GetLocationTargetName(fight.locationSubtype));
        (reward, rewardQuantity) = (fight.reward, fight.rewardQuantity);
        (annihilateReward, annihilateQuantity) = (fight.annihilateReward, fight.annihilateRewardQuantity);
    }

    /// <summary>The alliance's rally against a place of the world.</summary>
    public CombatDisplayData(InteractRallyNPCAllianceNotification fight)
        : this((AllianceMarchNotification)fight)
    {
        (locationSubtype, targetOwnerName) = (fight.subtype, GetLocationTargetName(fight.subtype));
        (reward, rewardQuantity) = (fight.reward, fight.rewardQuantity);
        (annihilateReward, annihilateQuantity) = (fight.annihilateReward, fight.annihilateRewardQuantity);
    }

    /// <summary>The alliance's rally against a player's city or march.</summary>
    public CombatDisplayData(RallyCombatNotification fight)
        : this((AllianceMarchNotification)fight)
    {
        (targetOwnerUid, targetOwnerName, targetAllianceTag) = (fight.targetOwnerUid, fight.targetOwnerName, fight.targetAllianceTag);
        (cityUid, citySubtype, cityCoreSubtype, cityCoreLevel) =
            (fight.cityUid, fight.citySubtype, fight.cityCoreSubtype, fight.cityCoreLevel);
        (cityAttack, cityDamage, cityLifeRemaining) = (fight.cityAttack, fight.cityDamage, fight.cityLifeRemaining);
        (defenderHero, rescuedHeroes) = (fight.combatResult.defender.hero, fight.rescuedHeroes);
    }

    /// <summary>With what only reports of its own kind know.</summary>
    public static CombatDisplayData Of(CombatMarchNotification fight) => fight switch
    {
        InteractRallyNPCNotification rally => new(rally),
        InteractAttackNpcMarchNotification place => new(place),
        _ => new(fight),
    };

    private CombatDisplayData(CombatMarchNotification march, CombatOutcome outcome, CombatResult combatResult)
    {
        homeRealm = march.source == NotificationSource.Attacked ? march.targetOwnerHomeRealmUID : march.ownerHomeRealmUID;
        heroXpModifier = march.heroXpModifier;
        wounded = march.source == NotificationSource.Attacked
            ? march.CountWoundedDefenders()
            : CountWounded(march.source, march.savedAttackerUnits, combatResult);
        (source, intent, units) = (march.source, march.intent, march.units);
        (ownerUid, ownerName, ownerIcon, allianceTag) = (march.ownerUid, march.ownerName, march.ownerIcon, march.allianceTag);
        (startX, startY, destinationX, destinationY) = (march.startX, march.startY, march.destinationX, march.destinationY);
        (this.outcome, this.combatResult) = (outcome, combatResult);
    }

    private CombatDisplayData(AllianceMarchNotification march)
    {
        homeRealm = march.ownerHomeRealmUID;
        wounded = CountWounded(march.source, march.savedAttackerUnits, march.combatResult);
        (source, intent, units) = (march.source, march.intent, march.units);
        (ownerUid, ownerName, ownerIcon, allianceTag) = (march.ownerUid, march.ownerName, march.ownerIcon, march.allianceTag);
        (startX, startY, destinationX, destinationY) = (march.startX, march.startY, march.destinationX, march.destinationY);
        (outcome, combatResult) = (march.outcome, march.combatResult);
    }

    /// <summary>"Black Ops Sector, level 3", or what the tile is called when there is no such place any more.</summary>
    public static string GetLocationTargetName(string? subtype)
    {
        if (MoldManager.Get()?.GetMold<LocationMold>(subtype ?? "") is { } place)
            return TextUtils.AtLevel(LanguageContextHelper.GetNameFromMold("location", subtype), place.level);
        return LanguageContext.GetScriptLanguageEntry(EnumUtils.GetUnitTileName(subtype), "");
    }

    /// <summary>The armies by the tiers of their troops.</summary>
    public CombatResultDisplay GetCombatDisplay() => combatDisplay ??= new CombatResultDisplay(combatResult);

    /// <summary>Of a rally against monsters everybody may be saved, though its report names the leader's troops alone.</summary>
    private static long CountWounded(NotificationSource source, List<Unit> saved, CombatResult result) =>
        source != NotificationSource.InteractRallyNPC || !SharedMarchDefines.NPCDeadToHospital ? saved.GetTotalCount()
            : result.savedAllies is { } allies ? saved.GetTotalCount() + allies
            : result.attacker.GetTotalDeaths();
}
