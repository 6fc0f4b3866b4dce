namespace Solvane.ClientCore.WorldMap;

/// <summary>A city on the map of the <see cref="DefaultWorldMapController"/>, which shows how it comes and goes.</summary>
public abstract class WorldMapCityPoolable : WorldMapPoolable
{
    protected CityTeleportState teleportState;
    private City? city;
    private Action<WorldMapCityPoolable>? teleportCompleted;

    public City? GetCity() => city;

    public bool IsCity(City other) => city == other;

    public virtual void SetCity(Player owner, City shown) => city = shown;

    /// <returns>Whether there is something to see; else nobody is told of its end.</returns>
    public abstract bool TeleportIn();

    /// <inheritdoc cref="TeleportIn"/>
    public abstract bool BeginTeleport();

    /// <inheritdoc cref="TeleportIn"/>
    public abstract bool TeleportOut();

    /// <summary>Takes the place of whoever wanted to know before.</summary>
    public void AddTeleportCompleteListener(Action<WorldMapCityPoolable> listener) => teleportCompleted = listener;

    public override void Deactivate()
    {
        base.Deactivate();
        teleportCompleted = null;
    }

    protected void FireTeleportCompleted()
    {
        if (teleportCompleted is not { } listener)
            return;
        teleportCompleted = null;
        MessageQueue.InvokeAction(() => listener(this));
    }
}

/// <summary>What a city's object is showing of its move.</summary>
public record struct CityTeleportState(TeleportType state, City? city, bool teleported);
