namespace Solvane.ClientCore.WorldMap;

/// <summary>A location on the map.</summary>
public abstract class WorldMapLocationPoolable : WorldMapPoolable
{
    protected Location? location;

    public Location? GetLocation() => location;

    /// <summary>Whether it shows this very record.</summary>
    public bool IsLocation(Location other) => location == other;

    public virtual void SetLocation(Location shown)
    {
        location = shown;
        SetPosition(shown.X, shown.Y);
    }

    /// <summary>What only this player finds there is shown from afar, too.</summary>
    public override bool IgnoreCameraBounds() => location?.IsPrivateLocation() == true;

    public override void Deactivate()
    {
        base.Deactivate();
        location = null;
    }
}
