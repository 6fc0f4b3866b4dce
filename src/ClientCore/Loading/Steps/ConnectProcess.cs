/*
 * Applies the server's tuning to the command pipeline, then completes once the TCP link is Ready.
 * Execute resets the command handler before tuning it, and takes one of two ways: it completes at
 * once if the link is up, or starts it and leaves completion to OnStateChange.
 */
namespace Solvane.ClientCore.Loading;

/// <summary>Tunes the command pipeline as the server wants it, and brings the link up. The loading manager watches for its loss.</summary>
public sealed class ConnectProcess : AbstractLoadingProcess
{
    private TcpConnectionStateHandler link = null!;

    public override LoadingState State => LoadingState.Connect;

    public override void Execute(LoadingStateData state)
    {
        NetworkHandler network = state.GameManager.GetNetworkHandler();
        link = network.ConnectionHandler;
        network.CommandHandler.Reset();
        Tune(network, LoadingUtils.GetServerConfig(state));
        // A link that is already Ready has no change to Ready left to report, so waiting for the
        // event here could hang the step.
        if (link.GetConnectionState() == TcpConnectionState.Ready)
        {
            LogUtils.Log("Already connected");
            Complete();
            return;
        }

        // Subscribed before StartConnect, so that a change raised during that call is heard too.
        link.StateChangeEvent += OnStateChange;
        link.StartConnect();
    }

    protected override void Cleanup() => link.StateChangeEvent -= OnStateChange;

    private static void Tune(NetworkHandler network, ServerConfig? config)
    {
        NetCommandHandler pipeline = network.CommandHandler;
        pipeline.SetCommandResponseTimeout(ServerConfigKeys.CommandResponseTimeout.Read(config));
        pipeline.SetNetworkErrorRetries(ServerConfigKeys.CommandNetworkErrorMax.Read(config));
        pipeline.SetCommandGroups(ServerConfigKeys.CommandGroups.Read(config));
        pipeline.GetRequestQueue().SetMaxRequests(ServerConfigKeys.CommandMaxRequests.Read(config));
        network.TcpHandler.Connection.SetMultipleDnsLogging(ServerConfigKeys.MultipleDnsLogging.Read(config));
    }

    private void OnStateChange(object? sender, TcpConnectionStateEventArgs args)
    {
        // Other states, a lost link among them, pass without effect here.
        if (args.State == TcpConnectionState.Ready)
            Complete();
    }
}
