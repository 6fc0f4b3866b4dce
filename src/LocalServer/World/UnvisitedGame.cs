namespace Solvane.LocalServer.World;

/// <summary>
/// What rules find while the server visits nobody: its time, configuration and documents, but no player. Whoever asks for one there has
/// forgotten the visit.
/// </summary>
public sealed class UnvisitedGame(GameDesign design) : ServerGame(design)
{
    /// <summary>Lets the calling thread work with it until the result is disposed.</summary>
    /// <param name="now">The server's second.</param>
    public IDisposable Enter(long now)
    {
        // Questions are answered on several threads at once.
        var clock = new TimerManager(new StoppedClock());
        var game = new ServedGame(this, clock, design.Documents);
        clock.SetServerTime(now);
        return game;
    }

    public override Player? GetPlayer() =>
        throw new InvalidOperationException("The server asks for the player whom it visits, and visits nobody.");
}
