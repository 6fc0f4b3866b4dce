namespace Solvane.Game.Tutorials;

/// <summary>Asks players who still have their first name for a better one.</summary>
public sealed class TutorialCharacterNamePanel : TutorialBaseUIPanel
{
    [Wired] private Label info = null!;

    protected override bool IsNeeded => Player.GetCurrentPlayer() is { } player
        && !SharedPlayerUtils.HasChangedName(player) && player.Inventory.Get(SharedItemDefines.PlayerRenameItem) != null;

    protected override void Write() => info.Text = LanguageContext.GetText("tutorial_character_name_panel_text");

    private void OnRenamePlayerClick() => UIController.ShowAlone<PlayerRenamePanel>();
}
