namespace Solvane.LocalServer.World;

/// <summary>
/// What rules find while the server visits nobody: its time, configuration and documents, but no player. Whoever asks for one there has
/// forgotten the visit.
/// </summary>
public sealed class UnvisitedGame(GameDesign design) : ServerGame(design)
{
    private readonly TimerManager clock = new(new StoppedClock());

    /// <summary>Lets the calling thread work with it until the result is disposed.</summary>
    /// <param name="now">The server's second.</param>
    public IDisposable Enter(long now)
    {
        var game = new ServedGame(this, clock, design.Documents);
        clock.SetServerTime(now);
        return game;
    }

    public override Player? GetPlayer() =>
        throw new InvalidOperationException("The server asks for the player whom it visits, and visits nobody.");
}
