namespace Solvane.GameModel.Net;

/// <summary>The server ends the session, for service or because the player's region is no more.</summary>
public sealed class ShutdownEventArgs(bool hasRegionClosed) : EventArgs
{
    public readonly bool hasRegionClosed = hasRegionClosed;
}
