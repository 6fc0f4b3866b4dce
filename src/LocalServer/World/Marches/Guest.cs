namespace Solvane.LocalServer.World;

/// <summary>Troops of one player that defend another's city, or a hero in its prison.</summary>
/// <param name="Owner">Whose they are.</param>
/// <param name="Host">Whose city it is.</param>
/// <param name="X">The city's column.</param>
/// <param name="Y">The city's row.</param>
/// <param name="Hero">The hero's number; 0 for troops.</param>
/// <param name="Name">What the host calls the hero.</param>
/// <param name="Origin">The owner's outpost from which the troops have come, as far as it is known.</param>
internal sealed record Guest(long Owner, long Host, int X, int Y, long Hero = 0, string Name = "", long Origin = 0)
{
    /// <summary>
    /// The troops when their owner gave them up, as their host had them or else as the owner knew them: the city may be taken down before
    /// anybody asks there.
    /// </summary>
    public IReadOnlyList<Unit> Last { get; init; } = [];

    /// <summary>The realm of the host's city. One of the two may have moved to another one since.</summary>
    public long Realm { get; init; }

    /// <summary>Where the home of the troops' owner stood.</summary>
    public (int X, int Y) Home { get; init; }

    /// <summary>All whom the player has with others, or who are with the player.</summary>
    public static List<Guest> Of(Player player)
    {
        long realm = player.GetRealmUid();
        City? home = player.GetHome();
        IEnumerable<Guest> away = player.stationedUnits.Select(
            one => new Guest(player.UniqueId, one.PlayerUid, one.X, one.Y, Origin: one.CityOriginUid)
            {
                Realm = realm, Home = (home?.X ?? 0, home?.Y ?? 0), Last = [.. one.units],
            });
        IEnumerable<Guest> here = player.cities.SelectMany(city =>
            Garrison.FindOwners(city).Select(owner => new Guest(owner, player.UniqueId, city.X, city.Y)).Concat(
                (player.GetCapturedHeroes(city) ?? []).Select(hero =>
                    new Guest(hero.OwnerUniqueId, player.UniqueId, city.X, city.Y, hero.UniqueIdObject.GetUniqueId(), hero.Name)
                    {
                        Realm = realm,
                    })));
        return [.. away, .. here];
    }

    /// <summary>Guests stay the same when others join them from elsewhere.</summary>
    public bool Equals(Guest? other) => other != null && Key == other.Key;

    public override int GetHashCode() => Key.GetHashCode();

    private (long, long, int, int, long, string) Key => (Owner, Host, X, Y, Hero, Name);
}
