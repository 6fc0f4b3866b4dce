namespace Solvane.ClientCore.Session;

/// <summary>
/// Lets model and rules work for a player whom a server serves. Until it is disposed, the calling thread finds that player's game
/// where the client's own would be, with a clock and events apart from the client's.
/// </summary>
/// <example><code>
/// using (new ServedGame(game, clock))
///     SharedUpgradeUtils.BeginUpgrade(structure, false, true, ActionLocation.Default, false, true);
/// </code></example>
public sealed class ServedGame : IDisposable
{
    private readonly MessageQueue queue = new();

    public ServedGame(IGameManager game, TimerManager clock)
    {
        GameClient.Serve(game);
        TimerManager.SetForThisThread(clock);
        MessageQueue.SetForThisThread(queue);
    }

    public void Dispose()
    {
        // What was put off to the end of the frame still belongs to this player.
        queue.Dispatch();
        MessageQueue.SetForThisThread(null);
        TimerManager.SetForThisThread(null);
        GameClient.Serve(null);
    }
}
