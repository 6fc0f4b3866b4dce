namespace Solvane.ClientCore.WorldMap;

/// <summary>A march in the scene.</summary>
public abstract class MarchWorldObject : Component
{
    /// <summary>Null while it is shown just as the server tells of it.</summary>
    public ClientWorldMarchState? ClientState { get; set; }
}
