namespace Solvane.ClientCore.Session;

/// <summary>The other players that this session knows.</summary>
public partial class PlayerSystemCache
{
    public PlayerContainer GetContainer(long uid, int refreshTime) => throw new NotImplementedException();

    public bool HasContainer(long uid) => throw new NotImplementedException();
}
