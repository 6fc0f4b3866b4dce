/*
 * Checks which packets the watchers send and which of them are repeated after a lost link.
 * LinkedClient is the game's end, LinkPeer the server's, and Read takes the lines there in the
 * order they were sent.
 */
namespace Solvane.GameModel.Tests;

public class WatcherTests
{
    [Fact]
    public void What_is_watched_is_asked_for_again_when_the_link_comes_back()
    {
        using var client = new LinkedClient();
        LinkPeer server = client.LogIn();
        using var watchers = new WatcherManager(FakeService.Of<IGameManager>((nameof(IGameManager.GetNetworkHandler), client.Network)));

        watchers.RealmWatcher.Watch(12);
        watchers.RealmWatcher.SetMaxRealmNodesCached(9);
        watchers.RealmWatcher.Watch(13);
        watchers.RealmWatcher.Unwatch(12);
        watchers.ChannelWatcher.Subscribe(0);
        watchers.ChannelWatcher.Subscribe(5);
        watchers.ChannelWatcher.Subscribe(5);
        // Channel 0 sends nothing, and the limit of 9 travels with the next watch.
        Assert.Equal(["watch 12", "watch 13 9", "unwatch 12", "subscribe 5", "subscribe 5"], Read(5));

        server.Dispose();
        FrameworkHost.FramesUntil(() => client.State == TcpConnectionState.Disconnected);
        client.Wait(500);
        server = client.LogIn();
        FrameworkHost.Frame();
        // The marker arriving third proves that realm 12 and the doubled subscription were not
        // repeated.
        client.Network.TcpHandler.PacketWriter.Add(new TcpPacket("end"));
        Assert.Equal(["watch 13 9", "subscribe 5", "end"], Read(3));

        string[] Read(int lines) => [.. Enumerable.Range(0, lines).Select(_ => client.Read(server))];
    }
}
