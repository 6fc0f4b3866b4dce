namespace Solvane.Tests.EndToEnd;

/// <summary>
/// Tells when client and server have heard everything from each other. Only then may time jump: what is still on its way would arrive
/// minutes late, and the later the busier the machine is.
/// </summary>
/// <param name="game">Whose link it is.</param>
internal sealed class LinkRest(RunningGame game)
{
    /// <summary>What has not come by then needs time to pass: a reply was lost, or the client waits before it sends what it has.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(2);

    /// <summary>A busy machine needs many seconds for an answer that tells of days. The client must not give it up meanwhile.</summary>
    private static readonly TimeSpan workPatience = TimeSpan.FromSeconds(30);

    private static readonly Unheard login = new(int.MaxValue, 0, 0);

    /// <summary>After a leap in time the client wants to hear whether the server is still there.</summary>
    private static readonly Unheard sign = new(0, int.MaxValue, 0);

    private Unheard last;
    private DateTime since;

    public bool HasCome()
    {
        Unheard now = Find();
        // Only time brings what a slow link holds.
        if (now == default || game.Server?.Switches.IsHolding == true)
            return true;
        if (now != last)
            (last, since) = (now, DateTime.UtcNow);
        bool isAtWork = now.Request > 0 && (game.Server?.Switches.RepliesLost ?? 0) == 0;
        return DateTime.UtcNow - since > (isAtWork ? workPatience : patience);
    }

    private Unheard Find()
    {
        if (GameClient.GetManager()?.GetNetworkHandler() is not { } network)
            return default;
        TcpConnectionState state = network.ConnectionHandler.GetConnectionState();
        if (state != TcpConnectionState.Ready)
            return state is TcpConnectionState.Connected or TcpConnectionState.LoginRequest ? login : default;
        if (network.ConnectionHandler.IsProbing)
            return sign;
        NetCommandHandler commands = network.CommandHandler;
        int request = commands.GetRequestQueue().GetProcessingRequests().FirstOrDefault()?.RequestId ?? 0;
        if (request > 0 || commands.GetCommandQueue().Count() > 0)
            return new Unheard(request, commands.GetCommandQueue().Count(), 0);
        long player = Player.GetCurrentPlayer()?.UniqueId ?? 0;
        // Another game's server tells nobody here what it is about to send, and one that is stopped sends nothing.
        return new Unheard(0, 0, game.Server?.Change(store => store.Events.Waiting(player).LastOrDefault()?.Id) ?? 0);
    }

    /// <param name="Request">The number of the command that waits for its answer.</param>
    /// <param name="Commands">How many wait behind it.</param>
    /// <param name="Event">The last event that the client has not confirmed.</param>
    private readonly record struct Unheard(int Request, int Commands, long Event);
}
