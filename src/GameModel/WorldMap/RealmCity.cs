namespace Solvane.GameModel.WorldMap;

/// <summary>A city with its owner.</summary>
public sealed record RealmCity(City city, Player player)
{
    /// <summary>
    /// The same city as the map knows it now, as whatever happens to it gives it a new record; null when it has gone from its tile.
    /// </summary>
    public RealmCity? Latest =>
        RealmCache.Get(player.GetRealmUid())?.GetGridDataFromTile(city.X, city.Y) is not { } grid ? this
        : grid.GetRealmCityAt(city.X, city.Y) is { } now && now.city.GetUniqueId() == city.GetUniqueId() ? now
        : null;
}

/// <summary>A march with its owner.</summary>
public sealed record RealmMarch(Player player, March march);
