using System.Diagnostics.CodeAnalysis;

namespace Solvane.LocalServer.World;

/// <summary>What stands where a march goes, and who else works there.</summary>
internal sealed class Destination(StoreChange store, RealmMap map, MarchEntry entry)
{
    public bool IsFree() => map.At(entry.Realm, entry.X, entry.Y) == null;

    /// <summary>The location at the destination; somebody must be visited.</summary>
    public Location? FindLocation() => map.LocationAt(entry.Realm, entry.X, entry.Y);

    /// <summary>Another player's city at the destination.</summary>
    public Place? FindOtherCity() =>
        map.At(entry.Realm, entry.X, entry.Y) is { IsCity: true } place && place.Owner != entry.Player ? place : null;

    /// <summary>
    /// Whether the city, which stands at the destination, has come there since the march set out for another one. A landmark is
    /// fought for whoever lives on it.
    /// </summary>
    /// <param name="city">Null for an outpost that was taken down in this moment.</param>
    public bool IsStranger([NotNullWhen(false)] City? city) =>
        city == null || (entry.City is { } goal && goal != city.GetUniqueId() && city.Capturable == null);

    /// <summary>Another player's march that works at the destination.</summary>
    public MarchEntry? FindOtherMarch() => store.Marches.FindOther(entry.Player, entry.Realm, entry.X, entry.Y);

    /// <summary>The one that a rally fights here; null where others defend the place. Somebody must be visited.</summary>
    /// <param name="place">What the rally was called against; null for a player's city or troops.</param>
    public MarchEntry? FindRalliedMarch(string? place) => IsDefended(place) ? null : FindOtherMarch();

    /// <summary>Whether a rally would find nobody to fight here. Somebody must be visited.</summary>
    /// <inheritdoc cref="FindRalliedMarch" path="/param"/>
    public bool IsDeserted(string? place) => !IsDefended(place) && FindOtherMarch() == null;

    /// <summary>Whether there is nobody to fight: all have left, or are behind a shield. The map must have been revealed.</summary>
    public bool HasNoEnemy() => SharedMarchUtils.IsCombatIntent(entry.Intent)
        && (FindOtherCity() == null
            ? FindLocation() == null && FindOtherMarch() == null
            : RealmCache.Get(entry.Realm)!.GetGridDataFromTile(entry.X, entry.Y)?.GetCityAt(entry.X, entry.Y)?.HasShield() == true);

    /// <summary>Whether somebody works here already.</summary>
    public bool IsTaken() => entry.Intent is MarchIntent.Gather or MarchIntent.Secure or MarchIntent.Contest
        && store.Marches.To(entry.Realm, entry.X, entry.Y).Exists(one => one.Stage == MarchStage.Interacting);

    /// <summary>
    /// Whether a rally meets others here than busy troops. One that was called against these leaves a camp around them alone.
    /// </summary>
    private bool IsDefended(string? place) => FindOtherCity() != null || (place != null && FindLocation()?.HasUnits() == true);
}
