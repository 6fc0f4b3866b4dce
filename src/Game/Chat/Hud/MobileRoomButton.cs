namespace Solvane.Game.Chats;

/// <summary>The button of a room on phones, with a mark on the one that is open.</summary>
public sealed class MobileRoomButton : BaseRoomButton
{
    [Wired] private Image activePanelIndicator = null!;

    public override void ToggleSelected(bool selected)
    {
        base.ToggleSelected(selected);
        activePanelIndicator.Object.SetActive(selected && IsSelectable);
    }
}
