namespace Solvane.Game.WorldMap;

/// <content>Silos, and the missiles that leave them.</content>
public sealed partial class WorldMapController
{
    // Longer than any missile flies. One that is refused must not hide damage for ever.
    private const float LongestFlight = 20;

    // The map has come into sight by then, and whoever was led here to watch a missile is watching it.
    private const float SecondsOfOpening = 0.6f;

    // The server deals a missile's damage when it is fired. It is seen when the missile strikes.
    private readonly Dictionary<long, int> healthBeforeStrike = [];
    private long leftAt;

    internal CameraController Camera => cameraController;

    /// <summary>Null where none is shown.</summary>
    public SiloController? GetSiloLocation(int x, int y) =>
        pools.GetObjectPools().Select(pool => pool.GetObjectAt(x, y) as SiloController).FirstOrDefault(static silo => silo != null);

    /// <summary>Follows a missile from its silo to a tile.</summary>
    public void LaunchNuke(int siloX, int siloY, int targetX, int targetY) => PrepareLaunch(siloX, siloY, targetX, targetY).Track();

    /// <summary>Shows a missile of somebody else.</summary>
    public void ShowLaunch(int siloX, int siloY, int targetX, int targetY) => PrepareLaunch(siloX, siloY, targetX, targetY).Play();

    /// <summary>What the player's own missile does at once to the tiles around its target.</summary>
    public void NukeTarget(int x, int y)
    {
        AwaitStrike(x, y);
        foreach ((Action strike, _) in ListStruck(x, y))
            strike();
    }

    /// <summary>Whether the player's own missile would hit anything there but allies.</summary>
    public bool IsWorthNuke(int x, int y) => ListStruck(x, y).Any(struck => !IsAlly(struck.Owner));

    /// <summary>The allies whose cities or troops at work the player's own missile would hit there.</summary>
    public string[] ListStruckAllies(int x, int y) =>
        [.. ListStruck(x, y).Select(struck => struck.Owner).Where(IsAlly).Select(PlayerTexts.GetName).Distinct()];

    /// <summary>The health that a city is seen to have.</summary>
    public int GetSeenHealth(City city) => healthBeforeStrike.TryGetValue(city.GetUniqueId(), out int before)
        ? before
        : city.GetDisplayHealth();

    /// <summary>Keeps the damage of a missile from being seen until <see cref="ShowDamage"/>.</summary>
    public void AwaitStrike(int x, int y)
    {
        RealmVectorStruct[] struck = [.. LaunchNukeTask.ListStruckTiles(x, y)];
        foreach (CityBaseCanvas shown in ShownCities)
        {
            if (shown.GetCity() is { } city && struck.Contains(new RealmVectorStruct(city.X, city.Y)))
                healthBeforeStrike.TryAdd(city.GetUniqueId(), shown.SeenHealth);
        }

        Schedule(nameof(ShowDamage), LongestFlight, ShowDamage);
    }

    /// <summary>A missile has struck.</summary>
    public void ShowDamage()
    {
        healthBeforeStrike.Clear();
        foreach (CityBaseCanvas shown in ShownCities)
            shown.ShowHealth();
    }

    /// <summary>
    /// Missiles that were fired while the player was elsewhere, and are still to come down. Those that follow are announced.
    /// </summary>
    private void AwaitMissilesInFlight()
    {
        long earliest = Math.Max(leftAt, TimerManager.GetServerTimeSeconds() - SiloLaunchEffect.FlightSeconds);
        MissileLaunch[] launches =
            [.. (ChatManager.Get()?.RealmChannel?.chat ?? []).Where(line => line.SentTime > earliest)
                .Select(MissileLaunch.Read).OfType<MissileLaunch>()];
        Schedule(nameof(AwaitMissilesInFlight), SecondsOfOpening, () =>
        {
            if (cameraController.IsCameraLocked() || worldMapView.IsViewingOtherRealm())
                return;
            foreach (MissileLaunch launch in launches)
                ShowLaunch(launch.From.X, launch.From.Y, launch.Target.X, launch.Target.Y);
        });
    }

    private static bool IsAlly(Player? owner) => owner != null && Player.GetCurrentPlayer()?.IsFriendlyWith(owner) == true;

    /// <summary>What the player's own missile would hit there: what it does to each, and whose that is.</summary>
    private IEnumerable<(Action Strike, Player? Owner)> ListStruck(int x, int y)
    {
        if (Player.GetCurrentPlayer() is not { } player
            || Realms?.GetRealmCache(player.GetRealmUid(), autoRequestRealm: true) is not { } cache)
            yield break;
        foreach (RealmVectorStruct tile in LaunchNukeTask.ListStruckTiles(x, y))
        {
            if (cache.GetGridDataFromTile(tile.x, tile.y) is not { } grid)
                continue;
            if (grid.GetRealmCityAt(tile.x, tile.y) is { } hit && !hit.city.HasShield() && hit.player != player)
                yield return (hit.city.Nuke, hit.player);
            if (grid.GetLocationAt(tile.x, tile.y) is { } place && place.HasUnits())
                yield return (place.Nuke, null);
            if (MarchController.GetMarchByDestination(tile.x, tile.y, MarchStage.Interacting) is { } march && march.player != player)
                yield return (march.March.InteractFailed, march.player);
        }
    }

    private SiloLaunchEffect PrepareLaunch(int siloX, int siloY, int targetX, int targetY)
    {
        AwaitStrike(targetX, targetY);
        return new(this, siloX, siloY, GetPosition(targetX, targetY, SiloLaunchEffect.NukeHeightOffset));
    }
}
