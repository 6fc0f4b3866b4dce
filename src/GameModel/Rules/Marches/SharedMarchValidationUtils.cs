/*
 * Takes a staged march through the checks that decide whether it may leave. ValidateStagingMarch
 * looks at cost, origin and intent, then has CheckMarchItent judge composition and target, and
 * then turns to march slots, carriers, boost item, troops and hero. CheckMarchItent can also be
 * called alone, with or without the composition. It ends in ValidateSpecificIntent, which holds
 * the rules of the single intent. Results are MarchValidationResult values, so the order of the
 * checks sets which message the player gets when several things are wrong.
 */
using static Solvane.GameModel.Data.MarchValidationResult;

namespace Solvane.GameModel.Rules;

/// <summary>Whether a march that the player has put together may leave. The first check that fails decides; nothing changes.</summary>
public static partial class SharedMarchValidationUtils
{
    public static MarchValidationResult ValidateStagingMarch(StagingMarch stagingMarch)
    {
        if (!CanAffordMarchCost(stagingMarch.Intent))
            return CostsNotMet;
        City? city = stagingMarch.GetOrigin();
        // The origin must be among the player's cities at this moment, as it may have been lost
        // since the march was staged. The later checks rely on player, city and march being there.
        if (Player.GetCurrentPlayer() is not { } player
            || city == null
            || !player.HasCity(city.GetUniqueId())
            || stagingMarch.March is not { } march)
            return UnableToMarch;
        if (!SharedMarchUtils.IsValidIntent(stagingMarch.Intent))
            return InvalidMarchIntent;
        if (CheckMarchItent(stagingMarch, validateComposition: true) is var intentResult and not Success)
            return intentResult;
        // Who joins the rally in their own city needs no dropship, however many are out.
        if (SharedMarchUtils.IsActive(march) && SharedMarchUtils.GetActiveMarches(player) >= SharedMarchUtils.GetMarchMaximum(player))
            return NoMarchesAvailable;
        if (ValidateCarriers(player, march) is var carrierResult and not Success)
            return carrierResult;
        // A null or empty subtype means that no boost was chosen, which is fine; a chosen one must
        // be in the inventory.
        if (stagingMarch.GetBoostItemSubtype() is { Length: > 0 } item && !player.Inventory.HasItem(item))
            return ItemNotAvailable;
        if (!HasUnits(player, city, stagingMarch, march.units))
            return UnitsNotAvailable;
        // A march without a hero skips this. Otherwise the hero needs a unique id, and the city a
        // hero who can move.
        if (march.Hero != null && (!march.Hero.UniqueIdObject.HasUniqueId() || !HasHeroInCity(city)))
            return HeroNotAvailable;
        // These two come last and only for their own intent; other intents have nothing left to
        // prove.
        return stagingMarch.Intent switch
        {
            MarchIntent.Delivery when !CanAffordDelivery(player, march.currencies) => InsufficientTaxFunds,
            MarchIntent.Assist when !CanAssist(player, stagingMarch.Target) => UnableToAssist,
            _ => Success,
        };
    }

    /// <summary>Whether the march is made for what it is to do, and its target for that too.</summary>
    public static MarchValidationResult CheckMarchItent(StagingMarch stagingMarch, bool validateComposition)
    {
        if (stagingMarch.March is not { } march)
            return UnableToMarch;
        // Passing false lets a caller judge a target before troops or goods are chosen.
        if (validateComposition && !ValidateComposition(march, out MarchValidationResult composition))
            return composition;
        // Only a march that is still staging and not instant can fail for want of a carrier, and
        // only while carriers are not optional.
        if (!SharedCarrierDefines.CarriersOptional && !march.HasCarrier() && march.Stage == MarchStage.Staging && !march.IsInstant())
            return CarrierRequired;
        if (!ValidateTerrain(stagingMarch, march)
            || !ValidateDestination(stagingMarch.Target, march)
            || !ValidateRallyOnlyLocation(stagingMarch.Target, march))
            return InvalidDestination;
        if (!ValidateDestinationTeleporting(stagingMarch.Target))
            return TargetTeleporting;
        // Looks at the home of the march's owner, while the validators behind
        // ValidateSpecificIntent look at the signed-in player.
        return march.owner?.GetHome()?.Teleporting == true ? PlayerTeleporting : ValidateSpecificIntent(stagingMarch);
    }

    public static bool ValidateComposition(March march, out MarchValidationResult result)
    {
        bool hasUnits = march.HasUnits();
        bool hasHero = march.HasHero();
        // Neither goods nor unit groups; troops and hero are judged separately.
        bool isPlain = !march.HasCurrency() && !march.HasUnitGroups();
        // Each arm states what must be there and what must not. A hunt with a hero passes, but
        // fails once units are added; most attacks fall to the last arm, where units, a hero or
        // both will do.
        bool isValid = march.Intent switch
        {
            MarchIntent.AttackScout or MarchIntent.Collect => !hasUnits && !hasHero && isPlain,
            MarchIntent.Assist or MarchIntent.JoinRally or MarchIntent.Reinforce or MarchIntent.Assault => hasUnits && !hasHero && isPlain,
            MarchIntent.Hunt => hasHero && !hasUnits && isPlain,
            MarchIntent.Delivery => !hasUnits && !hasHero && march.HasCurrency() && !march.HasUnitGroups(),
            MarchIntent.Rally => !hasUnits && !hasHero && !march.HasCurrency() && march.HasUnitGroups(),
            _ => SharedMarchUtils.IsValidIntent(march.Intent) && (hasUnits || hasHero) && isPlain,
        };
        // A failed delivery is reported as InsufficientCurrencies whatever the cause, even when it
        // was units that did not belong in it.
        result = isValid ? Success : march.Intent == MarchIntent.Delivery ? InsufficientCurrencies : InvalidMarchComposition;
        return isValid;
    }

    public static bool ValidateDestination(IRealmLocation? destination, March march) => ValidateDestination(destination, march.Intent);

    /// <summary>Whether the target is of the kind that the intent needs.</summary>
    public static bool ValidateDestination(IRealmLocation? destination, MarchIntent intent)
    {
        switch (intent)
        {
            case MarchIntent.AttackScout or MarchIntent.AttackMarch or MarchIntent.Build or MarchIntent.Secure:
                // Any target will do, even none, since these marches can be aimed at a bare tile
                // or at another march.
                return true;
            case MarchIntent.Contest:
                // Null is allowed because a contest can be for an empty tile.
                return destination is null or Location;
            case MarchIntent.AttackNpc or MarchIntent.Gather or MarchIntent.Hunt:
            case MarchIntent.AttackNpcCapturable or MarchIntent.Collect or MarchIntent.Assault:
                return destination is Location;
            case MarchIntent.AttackTerritoryNode or MarchIntent.Reinforce:
                return destination is TerritoryNode;
            default:
                // The remaining valid intents need a city, so a null target fails. An invalid
                // intent fails whatever the target.
                return SharedMarchUtils.IsValidIntent(intent) && destination is City;
        }
    }

    /// <summary>
    /// Such a location refuses every intent but Rally, scouting included.
    /// </summary>
    public static bool ValidateRallyOnlyLocation(IRealmLocation? destination, March march) =>
        destination is not Location { RequireRally: true } || march.Intent == MarchIntent.Rally;

    public static bool ValidateDestinationTeleporting(IRealmLocation? destination) => destination is not City { Teleporting: true };

    private static MarchValidationResult ValidateCarriers(Player player, March march)
    {
        if (!march.HasCarrier())
            return Success;
        // Instant marches skip the tests for unlocked and free carriers, but the stat rules below
        // still bind them.
        if (!march.IsInstant())
        {
            if (!SharedCarrierUtils.ValidateCarriersUnlocked(player, march.carriers))
                return CarrierNotUnlocked;
            if (!SharedCarrierUtils.ValidateCarriersAvailable(player, march.carriers))
                return CarrierInUse;
        }
        if (SharedCarrierUtils.IsAboveCarrierActiveStatLimit(player, march))
            return InvalidCarrierActiveStatsQuantity;
        // Duplicate stats are refused only while the setting asks for unique ones.
        if (SharedMarchDefines.MarchCarrierRequireUniqueStats && SharedMarchUtils.HasDuplicatStatsInAssignedCarriers(march.carriers))
            return CarrierActiveStatsDuplicate;
        return SharedMarchUtils.HasCarrierInvalidActiveStatsCombination(march.carriers) ? CarrierActiveStatsInvalidCombination : Success;
    }

    /// <summary>On blocked ground there are only landmarks, and what surrounds a silo or the capital.</summary>
    private static bool ValidateTerrain(StagingMarch stagingMarch, March march)
    {
        WorldMapCacheManager? terrains = SharedPlayerUtils.GetInstanceManager()?.WorldMapCacheManager;
        WorldMapCache? cache = stagingMarch.TargetRealm is { } realm
            ? terrains?.GetWorldMapCache(realm.subtype)
            : terrains?.GetDefaultWorldMapCache();
        // Without a map the ground cannot be judged, so the march is refused.
        if (cache?.WorldMap is not { } terrain)
            return false;
        var (x, y) = (march.DestinationX, march.DestinationY);
        // The ground there is nobody's to win.
        if (march.Intent == MarchIntent.Contest && IsCoveredByLandmark(march, x, y))
            return false;
        // A known target vouches for its own tile; only a march to a bare, blocked tile has more
        // to prove.
        if (stagingMarch.Target != null || !terrain.IsBlocked(x, y))
            return true;
        // Some blocked tiles can still be contested: those whose blocking is neither Blocked nor
        // NoTerritory.
        bool isContestable = terrain.GetTileBlocking(x, y) is not (TileBlocking.Blocked or TileBlocking.NoTerritory);
        if (march.Intent == MarchIntent.Contest)
            return isContestable;
        if (SharedPlayerUtils.GetInstanceManager()?.LocationCache.GetLandmarkLocation(x, y) != null)
            return true;
        // Past this point only scouts, attacks on marches and Secure may go to a blocked tile that
        // has no landmark of its own.
        if (march.Intent is not (MarchIntent.AttackScout or MarchIntent.AttackMarch or MarchIntent.Secure))
            return false;
        // Going after a contesting march is allowed just where that march itself could contest;
        // otherwise a silo or the capital must cover the tile.
        return stagingMarch.TargetMarch?.Intent == MarchIntent.Contest ? isContestable : IsCoveredByLandmark(march, x, y);
    }

    /// <summary>Whether a silo or the capital stands on the tile or beside it.</summary>
    public static bool IsCoveredByLandmark(March march, int x, int y)
    {
        RealmCache? grids = RealmCache.Get(march.owner?.GetRealmUid() ?? 0);
        return SharedLandmarkUtils.FindSilo(grids, x, y) != null || SharedLandmarkUtils.FindCapital(grids, x, y) != null;
    }
}
