/*
 * Holds the rules that differ from one march intent to another. CheckMarchItent calls
 * ValidateSpecificIntent last, once composition, terrain and kind of target have passed, and the
 * switch there hands the march to one validator. Each validator returns Success or the first
 * reason for refusal it meets. They are public and can be called on their own, so they test the
 * type of the target again. The player comes from Current and not from a parameter, so the answers
 * hold for the signed-in player.
 */
using static Solvane.GameModel.Data.MarchValidationResult;

namespace Solvane.GameModel.Rules;

/// <content>What each kind of march asks of its target and of the player.</content>
public static partial class SharedMarchValidationUtils
{
    /// <summary>
    /// Read anew at each use and null while nobody is signed in; the tests below are written so
    /// that null counts as no alliance or no city.
    /// </summary>
    private static Player? Current => Player.GetCurrentPlayer();

    /// <summary>
    /// An intent without an arm of its own, such as AttackMarch or Secure, succeeds here, so a new
    /// intent has no rule of its own until it gets an arm.
    /// </summary>
    public static MarchValidationResult ValidateSpecificIntent(StagingMarch stagingMarch) => stagingMarch.Intent switch
    {
        MarchIntent.AttackScout => ValidateScoutIntent(stagingMarch),
        MarchIntent.AttackPlayerRaid or MarchIntent.AttackPlayerDestroy or MarchIntent.AttackPlayerCapture or MarchIntent.Rally =>
            ValidateAttackPlayerIntent(stagingMarch),
        MarchIntent.AttackNpc or MarchIntent.AttackNpcCapturable => ValidateAttackNpcIntent(stagingMarch),
        MarchIntent.Assist => ValidateAssistIntent(stagingMarch),
        MarchIntent.Delivery => ValidateDeliveryIntent(stagingMarch),
        MarchIntent.Gather => ValidateGatherIntent(stagingMarch),
        MarchIntent.Contest => ValidateContestIntent(stagingMarch),
        MarchIntent.Transfer => ValidateTransferIntent(stagingMarch),
        MarchIntent.Build => ValidateBuildIntent(stagingMarch),
        MarchIntent.JoinRally => ValidateJoinRallyIntent(stagingMarch),
        MarchIntent.Hunt => ValidateHuntIntent(stagingMarch),
        MarchIntent.AttackTerritoryNode => ValidateAttackTerritoryNodeIntent(stagingMarch),
        MarchIntent.Collect => ValidateCollectIntent(stagingMarch),
        MarchIntent.Reinforce => ValidateReinforceIntent(stagingMarch),
        MarchIntent.Assault => ValidateAssaultIntent(stagingMarch),
        _ => Success,
    };

    /// <summary>
    /// Scouts may go to things other than cities, and those pass at once. For a city the order
    /// decides the message: a shielded ally is reported as TargetShielded, not as TargetIsAlly.
    /// </summary>
    public static MarchValidationResult ValidateScoutIntent(StagingMarch stagingMarch) =>
        stagingMarch.Target is not City city ? Success
        : city.HasShield() ? TargetShielded
        : city.HasAntiScout() ? TargetAntiScout
        : ValidateEnemy(city);

    public static MarchValidationResult ValidateAttackPlayerIntent(StagingMarch stagingMarch)
    {
        if (stagingMarch.Target is not City city)
            return InvalidDestination;
        if (city.HasShield())
            return TargetShielded;
        // The pattern names the result and tests it in one step, so the exact reason, self or
        // ally, reaches the caller.
        if (ValidateEnemy(city) is var result and not Success)
            return result;
        // Only a capture needs a prison; raid, destroy and rally are through at this point.
        return stagingMarch.Intent != MarchIntent.AttackPlayerCapture || HasPrison() ? Success : PrisonRequired;
    }

    public static MarchValidationResult ValidateAttackNpcIntent(StagingMarch stagingMarch)
    {
        // The pattern fails for a null target and for one that is not a Location as well as for an
        // empty one, so all three give TargetNoUnits.
        if (stagingMarch.Target is not Location { units.Count: > 0 } location)
            return TargetNoUnits;
        // A landmark is refused to AttackNpc only; AttackNpcCapturable may go there.
        return stagingMarch.Intent == MarchIntent.AttackNpc && location.IsLandmark() ? InvalidDestination : Success;
    }

    public static MarchValidationResult ValidateAssistIntent(StagingMarch stagingMarch)
    {
        // Past this line Current is known to be there and to have an alliance, and the city to
        // have an owner.
        if (Current?.HasAlliance() != true || stagingMarch.Target is not City { Owner: { } owner })
            return TargetNotAlly;
        // The own city is ruled out before friendship is asked about, so that it gets its own
        // message.
        return owner.UniqueId == Current.UniqueId ? TargetIsSelf : owner.IsFriendlyWith(Current) ? Success : TargetNotAlly;
    }

    public static MarchValidationResult ValidateDeliveryIntent(StagingMarch stagingMarch) => ValidateAssistIntent(stagingMarch);

    /// <summary>
    /// A missing location yields null, which is not true, and so ends as TargetNoCurrencies.
    /// </summary>
    public static MarchValidationResult ValidateGatherIntent(StagingMarch stagingMarch) =>
        stagingMarch.GetTarget<Location>()?.CanGather() == true ? Success : TargetNoCurrencies;

    /// <summary>
    /// The minimum itself is enough: with a minimum of 100, 99 units fail and 100 pass.
    /// </summary>
    public static MarchValidationResult ValidateContestIntent(StagingMarch stagingMarch) =>
        stagingMarch.GetUnitsDeployed() < GetContestMinUnits() ? ContestMinUnitsNotMet : Success;

    public static MarchValidationResult ValidateTransferIntent(StagingMarch stagingMarch) =>
        stagingMarch.Target is City city && Current?.HasCity(city) != true ? TargetNotAlly : Success;

    /// <summary>
    /// Checks run from the player's state to the tile, then the zone, and last the outposts and
    /// vehicles owned.
    /// </summary>
    public static MarchValidationResult ValidateBuildIntent(StagingMarch stagingMarch)
    {
        if (Current is not { } player)
            return UnableToMarch;
        if (player.IsInvader())
            return InvalidForInvader;
        var (x, y) = (stagingMarch.Destination.x, stagingMarch.Destination.y);
        // The tile is looked up by coordinates in the player's realm; stagingMarch.Target is not
        // consulted.
        IRealmLocation? present = SharedDestinationUtils.GetDestination(player.GetRealmUid(), x, y);
        // Of cities and locations, only a harvest tile may be built upon. An empty tile passes.
        if (present is City || (present is Location location && !location.IsHarvestTile()))
            return InvalidDestination;
        string realmSubtype = stagingMarch.TargetRealm?.subtype ?? SharedRealmUtils.GetRealmSubtype(player.GetRealmUid());
        // A tile outside any zone has no zone rule to break and goes on to the next check.
        if (SharedWorldMapUtils.GetZone(realmSubtype, x, y) is { } zone && (zone.instagib || zone.IsLevelRestricted))
            return InvalidDestination;
        // Reaching the maximum already refuses: with a maximum of 3, a player with 2 outposts may
        // build and one with 3 may not. A missing vehicle is reported only when there is room for
        // another outpost.
        return SharedMarchUtils.CountOutposts(player) >= SharedMarchUtils.GetOutpostMaximum(player) ? OutpostCapacityReached
            : SharedMarchUtils.CountOutpostVehicles(player) < 1 ? ItemNotAvailable
            : Success;
    }

    /// <summary>
    /// A city without an owner is refused, since null is not true; a target that is no city needs
    /// only the player's alliance.
    /// </summary>
    public static MarchValidationResult ValidateJoinRallyIntent(StagingMarch stagingMarch) =>
        Current?.HasAlliance() != true || (stagingMarch.Target is City city && city.Owner?.IsFriendlyWith(Current) != true)
            ? TargetNotAlly
            : Success;

    public static MarchValidationResult ValidateHuntIntent(StagingMarch stagingMarch)
    {
        // The pattern covers a null target, another kind of target and a monster with no health
        // left.
        if (stagingMarch.Target is not Location { MonsterHealth: >= 1 } monster)
            return TargetNotHuntable;
        if (Current is not { } player || stagingMarch.March is not { } march)
            return UnableToMarch;
        // The limit is inclusive: a stat of 10 allows a level 10 monster and refuses level 11.
        if (player.GetStatValue("hunt_maximum_level") < monster.Level)
            return MonsterLevelTooHigh;
        int chain = march.ChainAttack;
        // The chain must lie between 1 and the player's stat, both included, before it is used to
        // work out the energy cost.
        if (chain < 1 || player.GetStatValue("hero_hunting_chain") < chain)
            return InsufficientChainAttacks;
        // Without a hero the energy counts as 0, so any cost above 0 refuses the hunt.
        return (march.Hero?.Energy ?? 0) < SharedHuntUtils.GetEnergyCost(player, monster, chain) ? InsufficientHeroEnergy : Success;
    }

    /// <summary>
    /// Only a node of the player's own alliance is refused. The pattern demands an owner first;
    /// otherwise an unowned node and a player without alliance would match as null and null.
    /// </summary>
    public static MarchValidationResult ValidateAttackTerritoryNodeIntent(StagingMarch stagingMarch) =>
        stagingMarch.GetTarget<TerritoryNode>()?.alliance?.UID.GetUniqueId() is { } owner && owner == Current?.GetAllianceUid()
            ? TargetIsAlly
            : Success;

    public static MarchValidationResult ValidateCollectIntent(StagingMarch stagingMarch) =>
        SharedLocationUtils.HasValidCollectLevel(Current, stagingMarch.GetTarget<Location>()) ? Success : CollectLevelTooHigh;

    public static MarchValidationResult ValidateReinforceIntent(StagingMarch stagingMarch)
    {
        if (Current?.HasAlliance() != true
            || stagingMarch.Target is not TerritoryNode { alliance: { } owner } node
            || owner.UID.GetUniqueId() != Current.GetAllianceUid())
            return TargetNotAlly;
        // Units already in the node count together with those being sent. With a capacity of 1000
        // and 800 inside, 200 more pass and 201 do not.
        long units = stagingMarch.GetUnitsDeployed() + SharedUnitUtils.GetUnitCount(node.unitGroups);
        // A level that is not found gives a capacity of 0, so that any unit is too many.
        return units > (node.levels.At(node.Level)?.UnitCapacity ?? 0) ? TerritoryNodeCapacity : Success;
    }

    /// <summary>
    /// The one requirement is the price of the location, added up with that of other marches under
    /// way; a null location costs nothing.
    /// </summary>
    public static MarchValidationResult ValidateAssaultIntent(StagingMarch stagingMarch) =>
        ValidateDestinationCosts(stagingMarch.GetTarget<Location>());

    /// <summary>
    /// Being the owner is tested before friendship, which gives self its own message. For a
    /// signed-in player, a city without an owner counts as an enemy's.
    /// </summary>
    private static MarchValidationResult ValidateEnemy(City city) =>
        city.Owner?.UniqueId == Current?.UniqueId ? TargetIsSelf
        : city.Owner?.IsFriendlyWith(Current) == true ? TargetIsAlly
        : Success;

    /// <summary>
    /// False when the service is missing, names no prison subtype, or the current home has no such
    /// structure; a capture is then refused.
    /// </summary>
    private static bool HasPrison() =>
        SharedPlayerUtils.GetService<IStructureService>()?.GetPrisonSubtype() is { } prison
        && Player.GetCurrentHome()?.GetStructureByBuildingSubtype(prison) != null;
}
