/*
 * Shows one blocked player with the age of the block, which is written anew each minute, and
 * starts the unblocking task on request. Init must come before the first of these updates, as
 * ShowAge reads the player that it stores.
 */
namespace Solvane.Game.Chats;

/// <summary>A player whose messages are hidden, and since when.</summary>
public sealed class ScrollComponentBlockedPlayer : Component
{
    [Wired] private Label playerName = null!;
    [Wired] private Label blockedDate = null!;

    private BlockedPlayer blockedPlayer = null!;

    public ScrollComponentBlockedPlayer() => this.EachMinute(ShowAge);

    public void Init(BlockedPlayer blocked)
    {
        blockedPlayer = blocked;
        playerName.Text = PlayerTexts.GetName(blocked._TargetName, blocked.Target);
        ShowAge();
    }

    private void ShowAge() => blockedDate.Text = AgeText.Exactly(blockedPlayer.BlockedTime);

    private void OnRemove() => this.Try(new PlayerUnblockTask(blockedPlayer.Target));
}
