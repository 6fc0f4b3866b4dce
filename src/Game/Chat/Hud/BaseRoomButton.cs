namespace Solvane.Game.Chats;

/// <summary>The button of a chat room, with the number of lines that are still to be read there.</summary>
public class BaseRoomButton : Component
{
    [Wired] private Button panelButton = null!;
    [Wired] private UIRect panelActiveIcon = null!;
    [Wired] private Image panelInactiveIcon = null!;
    [Wired] private CountBadge notificationPanel = null!;

    /// <summary>Off for rooms in which everything counts as read while they are open.</summary>
    [Wired] private bool countsWhileSelected;

    private bool isSelected;

    public int NumUnreadMessages { get; private set; }

    public bool IsSelectable { get; private set; } = true;

    public virtual void SetNotificationCount(int count)
    {
        NumUnreadMessages = isSelected && !countsWhileSelected ? 0 : count;
        notificationPanel.SetValue(NumUnreadMessages);
    }

    public void AdjustNotificationCount(int difference) => SetNotificationCount(NumUnreadMessages + difference);

    public virtual void ToggleSelected(bool selected)
    {
        isSelected = selected;
        SetIconState(selected);
        SetNotificationCount(NumUnreadMessages);
    }

    /// <param name="selectable">Whether the player may go there.</param>
    /// <param name="isAnswered">Whether a click tells why not.</param>
    public void ToggleSelectable(bool selectable, bool isAnswered = false)
    {
        IsSelectable = selectable;
        panelButton.Interactable = selectable || isAnswered;
        panelInactiveIcon.Colour = selectable ? Colour.White : new Colour(0.5f, 0.5f, 0.5f);
        ToggleSelected(isSelected);
    }

    protected void SetIconState(bool active)
    {
        panelActiveIcon.Object.SetActive(active && IsSelectable);
        panelInactiveIcon.Object.SetActive(!active || !IsSelectable);
    }
}
