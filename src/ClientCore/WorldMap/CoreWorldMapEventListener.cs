namespace Solvane.ClientCore.WorldMap;

/// <summary>Keeps the map in step with what happens in the viewed realm.</summary>
public abstract class CoreWorldMapEventListener
{
    public abstract void OnEnableWorld();

    public abstract void OnDisableWorld();
}
