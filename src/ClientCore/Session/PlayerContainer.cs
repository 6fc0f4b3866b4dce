namespace Solvane.ClientCore.Session;

/// <summary>Stands for another player, whether or not the server has told about it yet.</summary>
public partial class PlayerContainer
{
    /// <summary>The player as far as it is known; asks the server once when it is not.</summary>
    public Player? LookupPlayer() => throw new NotImplementedException();

    public bool HasPlayerCached() => throw new NotImplementedException();
}
