namespace Solvane.Game.Chats;

/// <summary>A room beside the phone's strip: gone while that room is shown, and lit as soon as something has come there.</summary>
public sealed class ChatCollapsedIndicator : BaseRoomButton
{
    public override void SetNotificationCount(int count)
    {
        base.SetNotificationCount(count);
        SetIconState(NumUnreadMessages > 0);
    }

    public override void ToggleSelected(bool selected)
    {
        base.ToggleSelected(selected);
        Object.SetActive(!selected);
    }
}
