namespace Solvane.GameModel.Session;

/// <summary>
/// Lets model and rules work for a player whom a server serves. Until it is disposed, the calling thread finds that player's game
/// where the client's own would be, with a clock and events apart from the client's. Another one may be served meanwhile.
/// </summary>
/// <example><code>
/// using (new ServedGame(game, clock))
///     SharedUpgradeUtils.BeginUpgrade(structure);
/// </code></example>
public sealed class ServedGame : IDisposable
{
    /// <summary>Far more than events ever follow from each other.</summary>
    private const int LongestChain = 100;

    private readonly MessageQueue queue = new();
    private readonly (IGameManager? Game, TimerManager? Clock, MessageQueue? Queue, MoldManager? Documents) before;

    /// <param name="game">The player's game.</param>
    /// <param name="clock">Its clock.</param>
    /// <param name="documents">The server's own design documents, where it does not share the client's.</param>
    public ServedGame(IGameManager game, TimerManager clock, MoldManager? documents = null)
    {
        before = (
            GameClient.Serve(game),
            TimerManager.SetForThisThread(clock),
            MessageQueue.SetForThisThread(queue),
            MoldManager.SetForThisThread(documents));
    }

    /// <summary>Runs what was put off to later frames, and what follows from it.</summary>
    public void Settle()
    {
        for (int i = 0; i < LongestChain && queue.HasMessages; i++)
            queue.Dispatch();
    }

    public void Dispose()
    {
        // What was put off still belongs to this player.
        Settle();
        MoldManager.SetForThisThread(before.Documents);
        MessageQueue.SetForThisThread(before.Queue);
        TimerManager.SetForThisThread(before.Clock);
        GameClient.Serve(before.Game);
    }
}
