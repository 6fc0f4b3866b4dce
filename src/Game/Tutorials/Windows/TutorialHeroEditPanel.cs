namespace Solvane.Game.Tutorials;

/// <summary>Offers players who hold what it takes to give their hero a name and a face.</summary>
public sealed class TutorialHeroEditPanel : TutorialBaseUIPanel
{
    private static readonly string[] neededItems = ["hero_rename", "hero_icon"];

    [Wired] private Label info = null!;

    protected override bool IsNeeded => Player.GetCurrentPlayer() is { } player
        && Player.GetCurrentHero() != null && neededItems.All(item => player.Inventory.Get(item) != null);

    protected override void Write() =>
        info.Text = LanguageContext.GetText("tutorial_hero_edit_panel_text", PlayerTexts.GetName(Player.GetCurrentPlayer()));

    private void OnEditHeroClick() => UIController.ShowAlone<HeroEditPanel>();
}
