namespace Solvane.Game.WorldMap;

/// <content>What the rules ask.</content>
public sealed partial class WorldActionRules
{
    /// <summary>The player's own ground counts, whichever realm is viewed.</summary>
    private RealmCache? OwnCache => RealmCache.Get(player.GetRealmUid());

    private static bool IsOpen(TerritoryTile territory) => territory.IsNeutral() || territory.IsFriendlyTerritory();

    /// <summary>Silos and the capital are won in the player's own realm alone.</summary>
    public static bool IsAtHome(long realmUid) =>
        Player.GetCurrentPlayer() is { } player && realmUid == player.GetHomeRealmUid() && realmUid == player.GetRealmUid();

    public static bool HasEnemyMarchInteracting(WorldTarget target) => FindEnemyAtWork(target) != null;

    /// <summary>The march that is busy there, if it is no friend's. An attack meets it before those who live there.</summary>
    public static AbstractWorldMapMarch? FindEnemyAtWork(WorldTarget target) =>
        GetInteractingMarch(target) is { } present && Player.GetCurrentPlayer()?.IsFriendlyWith(present.player) == false ? present : null;

    public static AbstractWorldMapMarch? GetInteractingMarch(WorldTarget target) =>
        WorldMapController.Get()?.MarchController.GetMarchByDestination(target.Position.x, target.Position.y, MarchStage.Interacting);

    private AbstractWorldMapMarch? GetInteractingMarch() => GetInteractingMarch(target);

    private bool HasEnemyMarchInteracting() => HasEnemyMarchInteracting(target);

    private bool HasPlayerMarch() => GetInteractingMarch()?.player.UniqueId == player.UniqueId;

    private bool HasUnits() => player.cities.Exists(static city => city.units.Count > 0);

    private bool HasDeployableUnitsTo(City? destination) =>
        player.cities.Exists(
            city => city.GetUniqueId() != destination?.GetUniqueId() && (city.GetDeployableHero() != null || city.units.Count > 0));

    private bool HasAtHome(StructureType type) => player.GetHome()?.GetHighestLevelStructureByBuildingType(type) is { Level: > 0 };

    private bool CanSendRally() =>
        HasAtHome(StructureType.SituationRoom) && Alliance.CheckPermission(player, Alliance.RallyPermission);

    private Rally? GetRally(Player owner) =>
        player.NetworkAlliance != null
        && player.Controller?.GetRallyCache()?.GetBriefingRally(owner.UniqueId) is { } rally && rally.IsInProgress()
            ? rally
            : null;

    /// <summary>Whether an alliance has its node there, on which nothing can stand and no march can stay.</summary>
    private bool HasNode() => grid.GetTerritoryNodeAt(X, Y) != null;

    private bool CanTeleport() =>
        !HasNode()
        && SharedWorldMapUtils.IsTeleportDestinationValid(player, X, Y,
            target.RealmUid, validateWorldBlocking: true) == TeleportValidation.Success;

    private bool CanSupply() => OwnCache?.CanSupply(X, Y) == true;

    private bool IsLocked() => OwnCache?.IsLocked(X, Y) == true;

    private bool HasAdjacentRealmLocation() => OwnCache?.IsAdjacentToRealmLocation(X, Y) != false;
}
