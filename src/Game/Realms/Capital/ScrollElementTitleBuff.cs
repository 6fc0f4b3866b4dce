/*
 * Shows a title as a row with a toggle and passes the choice to the window that owns it. Init has
 * to come first, since Subtype, IsBuff and the window calls rely on what it stores. The padlock
 * follows the holder's lock and is checked again each minute, because a lock ends by time alone.
 */
namespace Solvane.Game.Realms;

/// <summary>A title that can be chosen, and who has it.</summary>
public sealed class ScrollElementTitleBuff : Component
{
    [Wired] private Label titleName = null!;
    [Wired] private Label playerName = null!;
    [Wired] private Toggle toggle = null!;
    [Wired] private SceneObject padlock = null!;

    private WonderTitleApplicationPanel window = null!;
    private Player? holder;
    private Title title = null!;

    public ScrollElementTitleBuff() => this.EachMinute(ShowLock);

    public string Subtype => title.subtype;

    public bool IsBuff => TitleUtils.IsBuff(title);

    public bool IsChosen => toggle.IsOn;

    public void Init(WonderTitleApplicationPanel owner, ToggleGroup group, long targetUid, Player? player, Title shown)
    {
        (window, holder, title) = (owner, player, shown);
        toggle.Group = group;
        titleName.Text = TitleUtils.GetName(shown);
        // A free title has its own colour, one held by the target player is white, and one held by
        // somebody else is greyed.
        titleName.Colour = player == null ? TitleUtils.GetLook(shown).Colour
            : player.UniqueId == targetUid ? Colour.White
            : TextUtils.inactiveColor;
        playerName.Text = player == null ? "" : $"({PlayerTexts.GetName(player)})";
        ShowLock();
    }

    /// <summary>Shows whether the title can be taken from its holder yet.</summary>
    public void ShowLock() => padlock.SetActive(SharedTitleUtils.IsLocked(holder?.Title));

    /// <summary>Shows this title beside the list.</summary>
    public void Choose()
    {
        // Switching the toggle on reaches the window through OnToggle. One that is on already has
        // no change to report, so the window is told directly.
        if (toggle.IsOn)
            window.UpdateTitleInfo(holder, title);
        else
            toggle.IsOn = true;
    }

    private void OnToggle(bool isOn)
    {
        if (isOn)
            window.UpdateTitleInfo(holder, title);
    }
}
