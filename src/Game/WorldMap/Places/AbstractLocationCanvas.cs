namespace Solvane.Game.WorldMap;

/// <summary>A location on the map: a field, a landmark, or enemies.</summary>
public abstract class AbstractLocationCanvas : SimplePoolableObject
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

    public override void Deactivate()
    {
        base.Deactivate();
        location = null;
    }
}
