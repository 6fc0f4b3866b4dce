namespace Solvane.Game.Tutorials;

/// <summary>Asks players who still have their first name for a better one.</summary>
public sealed class TutorialCharacterNamePanel : TutorialBaseUIPanel
{
    [Wired] private Label info = null!;

    /// <summary>Shows the card to players who can rename themselves and never have.</summary>
    public void Show()
    {
        if (Player.GetCurrentPlayer() is not { } player || SharedPlayerUtils.HasChangedName(player) || player.Inventory.Get(SharedItemDefines.PlayerRenameItem) == null)
            return;
        ShowTutorialBasePanel();
    }

    protected override void Write() => info.Text = LanguageContext.GetText("tutorial_character_name_panel_text");

    private void OnRenamePlayerClick()
    {
        if (UIController.Window<PlayerRenamePanel>() is { } window)
            ActivityManager.NewActivity(window, false);
    }
}
