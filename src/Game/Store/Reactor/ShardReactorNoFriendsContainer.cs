/*
 * Tells the player, each time it is enabled, that there are no friends on their platform, and has
 * a button to invite some.
 */
namespace Solvane.Game.Store;

[LanguageKeys]
public sealed class ShardReactorNoFriendsContainer : Component
{
    private const string NoFriendsMessage = "shard_reactor_no_friends";

    [Wired] private Label messageText = null!;

    protected override void HandleEnabled() =>
        messageText.Text = LanguageContext.GetText(NoFriendsMessage, FriendUtils.GetFriendPlatformString());

    private void OnAddFriendsClick() => FriendUtils.InviteFriends();
}
