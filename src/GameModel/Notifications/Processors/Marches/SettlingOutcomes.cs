/*
 * Applies server reports about marches whose troops remain at their destination. Each arrival
 * looks up the march by its id and stops if there is none; building and transfer then move units
 * and hero into a city. HandOver follows those moves, because it empties the march before
 * completing it. Building also creates the city and its first structure, on which the hero's post
 * and the kind of territory claim depend. Reinforcements come back through
 * HandleReinforceReturning, which leaves the journey home to RallyOutcomes.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>Troops that stay where they have gone: in a new outpost, another city of the player, or at a node of the territory.</summary>
internal static class SettlingOutcomes
{
    /// <summary>
    /// Founds an outpost from a march. A missing march or city template stops it before anything
    /// has changed. A missing structure template does not: the city is still added, takes the units
    /// and claims territory.
    /// </summary>
    public static void HandleInteractBuild(Player player, InteractBuildMarchNotification report)
    {
        if (player.GetMarch(report.marchId) is not { } march)
        {
            LogUtils.LogError("March not found!");
            return;
        }
        if (City.Create(City.OutpostSubtype) is not { } city)
        {
            LogUtils.LogError("There is no template for outposts.");
            return;
        }

        // The server's uid is set before the city is added, since later reports, such as the one
        // for a nuked city, find it by that uid.
        city.UniqueIdObject.SetUniqueId(report.cityUid);
        (city.X, city.Y, city.Tag) = (report.destinationX, report.destinationY, player.GetNextCityTag());
        player.AddCity(city);
        player.UseItems(SharedItemDefines.MobileOutpostVehicleItem, 1, ActionType.BuildOutpost, ActionLocation.March, city);
        Structure? core = BuildCore(player, city, report);
        // The city takes the first carrier of the march, if it has one.
        if (SharedCarrierDefines.CarrierCityAssignment && march.carriers.At(0) is { } carrier)
            city.CarrierId = carrier.id;
        city.AddUnits(march.units);
        if (march.Hero is { } hero && core != null)
            Station(hero, core);
        ClaimTerritory(player, city, core);
        CorePlayerEvents.FireCityEvent(new CityEventArgs(city, CityEventType.OutpostCreated));
        march.HandOver();
        // Whatever location the map showed on this tile has given way to the city; an empty tile
        // changes nothing.
        MarchPlaces.Despawn(player, city.X, city.Y);
    }

    public static void HandleInteractTransfer(Player player, MarchNotification report)
    {
        if (player.GetMarch(report.marchId) is not { } march)
        {
            LogUtils.LogError("March not found!");
            return;
        }

        City? city = player.GetCity(report.destinationX, report.destinationY);
        // The city may have moved while the march was on its way, so the troops go to the home
        // city instead.
        if (city == null)
        {
            LogUtils.LogWarning("Destination city move, returning transfer to home city.");
            city = player.GetHome();
        }

        city?.AddUnits(march.units);
        if (march.Hero is { } hero && city?.GetPrimaryHeroStructure() is { } structure)
            Station(hero, structure);
        march.HandOver();
    }

    public static void HandleInteractReinforce(Player player, InteractReinforceNotification report)
    {
        if (player.GetMarch(report.marchId) is not { } march)
        {
            LogUtils.LogError("March not found!");
            return;
        }

        // An unknown node is logged but does not stop the march from ending. Without an alliance
        // there is nothing to check.
        if (player.NetworkAlliance is { } alliance && alliance.GetTerritoryNode(report.territoryNodeUid) == null)
            LogUtils.LogError("Territory node not found.");
        march.Interact();
        march.HandOver();
    }

    /// <summary>
    /// Removes the reinforcements filed under the alliance and the tile, then goes the way of
    /// troops back from a rally, so the march home has the intent JoinRally.
    /// </summary>
    public static void HandleReinforceReturning(Player player, MarchNotification report)
    {
        if (!player.HasAlliance())
            return;
        player.RemoveReinforcedUnits(player.GetAllianceUid(), report.destinationX, report.destinationY);
        RallyOutcomes.HandleJoinRallyReturning(player, report);
    }

    /// <summary>
    /// Makes the outpost's first structure from its template and gives it the server's uid before
    /// the city receives it. Returns null, after logging, when there is no template.
    /// </summary>
    private static Structure? BuildCore(Player player, City city, InteractBuildMarchNotification report)
    {
        if ((Structure?)MoldManager.Get()?.GetMold<StructureMold>(report.structureSubtype) is not { } core)
        {
            LogUtils.LogError("There is no template for the outpost's structure: " + report.structureSubtype);
            return null;
        }

        core.uniqueId.SetUniqueId(report.structureUid);
        city.AddStructure(core);
        player.AdjustCounter("built_" + core.subtype, 1);
        SharedUpgradeUtils.EndUpgrade(core, wasInstant: false, upgrading: false);
        return core;
    }

    /// <summary>
    /// A harvest outpost updates the territory of its tile, while others go through the surrounding
    /// update with just the centre stamped. A null core counts as one of the others, and without a
    /// realm nothing is claimed.
    /// </summary>
    private static void ClaimTerritory(Player player, City city, Structure? core)
    {
        long owner = player.Controller!.TerritoryOwner;
        if (core?.IsHarvestOutpost() == true)
            MarchPlaces.GetRealm(player)?.UpdateTerritory(city.X, city.Y, owner);
        else
            MarchPlaces.GetRealm(player)?.UpdateSurroundingTerritory(city.X, city.Y, owner, onlyStampCenter: true);
    }

    /// <summary>
    /// The event follows the move, so listeners find the hero in its structure.
    /// </summary>
    private static void Station(Hero hero, Structure structure)
    {
        structure.AddHero(hero);
        SharedHeroUtils.Raise(hero, HeroEventType.Stationed);
    }
}
