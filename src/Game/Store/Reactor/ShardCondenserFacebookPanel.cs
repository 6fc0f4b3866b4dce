namespace Solvane.Game.Store;

/// <summary>What keeps the player from gifts of friends: no account, no friends here, or no connection. Each has its way out.</summary>
public sealed class ShardCondenserFacebookPanel : WindowPanel
{
    [Wired] private ShardReactorNoFriendsContainer noFriendsContainer = null!;
    [Wired] private ShardReactorNotConnectedContainer notConnectedContainer = null!;
    [Wired] private ShardReactorConnectionErrorContainer connectionErrorContainer = null!;

    public override bool BlockInput => true;

    public void Init()
    {
        if (Player.GetCurrentPlayer() is not { } player || SharedPlayerUtils.GetServiceNoErrors<FriendsService>() is not { } friends)
            return;
        bool isConnected = friends.IsAccountLinked() && friends.IsAccountLoggedIn();
        if (!isConnected || !SharedPlayerUtils.HasValidFriends(player))
            SetActiveContainer(noFriends: isConnected, notConnected: !isConnected, connectError: false);
    }

    public void SetActiveContainer(bool noFriends, bool notConnected, bool connectError)
    {
        noFriendsContainer.Object.SetActive(noFriends);
        notConnectedContainer.Object.SetActive(notConnected);
        connectionErrorContainer.Object.SetActive(connectError);
    }

    /// <summary>The account is linked: on to the friends.</summary>
    public void GoOn()
    {
        Init();
        UIController.ShowAlone<ShardReactorLoadingPanel>();
    }
}
