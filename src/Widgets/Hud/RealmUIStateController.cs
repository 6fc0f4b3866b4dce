namespace Solvane.Widgets;

/// <summary>From where the player wants to go out into the world.</summary>
public enum CityPlaceSource
{
    World = 0,
    Ranking = 1,
    Alliance = 2,
    CustomWorld = 3,
}

/// <summary>
/// Before the first visit to the world the city needs a place there. Whoever leads the player out asks for one here and goes on when it
/// is found.
/// <code>if (RealmUIStateController.CanPlace()) controller.Place(CityPlaceSource.Ranking, OpenRankings);</code>
/// </summary>
public abstract class RealmUIStateController : Component
{
    /// <summary>The city has no place in the world yet.</summary>
    public static bool CanPlace() => Player.GetCurrentPlayer()?.realmUID.HasUniqueId() == false;

    /// <summary>Asks for a place once, however many ways out the player tries meanwhile. The last one counts.</summary>
    /// <param name="source">The way out that the player has taken.</param>
    /// <param name="then">Leads on.</param>
    public abstract void Place(CityPlaceSource source, Action then);

    /// <summary>Shows that the world is being built, until it stands. The last way out that the player tries counts.</summary>
    /// <param name="loaded">It stands.</param>
    /// <param name="then">Leads on.</param>
    public abstract void LoadWorldMap(EventSlot<EventArgs?> loaded, Action then);
}
