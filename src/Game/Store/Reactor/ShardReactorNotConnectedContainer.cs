namespace Solvane.Game.Store;

[LanguageKeys]
public sealed class ShardReactorNotConnectedContainer : ShardReactorLinkContainer
{
    private const string LoginMessage = "shard_reactor_account_login";

    protected override string Message => LoginMessage;

    /// <summary>The next message offers a way to our support as well.</summary>
    protected override void OnConnectError()
    {
        base.OnConnectError();
        if (!IsDestroyed)
            Panel.SetActiveContainer(noFriends: false, notConnected: false, connectError: true);
    }
}
