/*
 * Lets the player change the hero's name through one field, and its portrait through a set of
 * avatar cells and an item button. Clicking a cell sets selected, and ShowCells then redraws the
 * marks and decides whether the button can be pressed. With an item in stock the button leads to
 * OnUseChangeButton, which runs the change and goes back; without one it buys.
 */
namespace Solvane.Game.Heroes;

/// <summary>Gives the hero another name or another face. Each takes an item, which can be bought here.</summary>
[LanguageKeys]
public sealed class HeroEditPanel : WindowPanel
{
    private const string EditText = "edit_text";

    [Wired] private Label panelHeaderText = null!;
    [Wired] private HeroNameField heroNameInput = null!;
    [Wired] private HeroItemRow heroChangePanel = null!;
    [Wired] private ComponentPanelHeroAvatar heroAvatarComponent = null!;
    [Wired] private UIRect heroAvatarTransform = null!;

    private readonly RowList<ComponentPanelHeroAvatar, HeroAvatarType> cells = new();
    /// <summary>
    /// Null until a portrait other than the current one is picked, and null again once a change
    /// goes through.
    /// </summary>
    private HeroAvatarType? selected;

    public HeroEditPanel()
    {
        this.CloseWhenHeroChanges();
        this.WhenItemsChange(ShowCells);
    }

    public override bool BlockInput => true;

    /// <summary>
    /// Without a hero this falls back to the avatar type whose value is 0.
    /// </summary>
    private static HeroAvatarType Current => (HeroAvatarType)(Player.GetCurrentHero()?.Icon ?? 0);

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    protected override void HandleCreated() => cells.Fill(
        heroAvatarTransform,
        heroAvatarComponent,
        Enum.GetValues<HeroAvatarType>(),
        (cell, avatar) => cell.Init(avatar, OnSelectHeroAvatarImage, OnInspectHeroAvatarImage));

    protected override void HandleEnabled()
    {
        if (Player.GetCurrentHero() is not { } hero)
            return;
        panelHeaderText.Text = $"{LanguageContext.GetText(EditText)} {HeroContext.GetName(hero)}";
        // Filled only on opening, so enabling the window again does not reset the name field.
        if (IsOpening)
            heroNameInput.Init(hero);
        heroChangePanel.Init(OnUseChangeButton);
        ShowCells();
    }

    private void ShowCells()
    {
        foreach (ComponentPanelHeroAvatar cell in cells.Rows)
            cell.Show(cell.HeroAvatarId == Current, cell.HeroAvatarId == selected);
        // What a portrait takes can be bought before one is chosen.
        heroChangePanel.Button.Interactable = (selected != null && selected != Current) || !heroChangePanel.HasItem;
    }

    private void OnSelectHeroAvatarImage(HeroAvatarType avatar)
    {
        // Picking the portrait already worn leaves an earlier choice in place.
        if (avatar != Current)
            selected = avatar;
        ShowCells();
    }

    private void OnInspectHeroAvatarImage(HeroAvatarType avatar) =>
        UIController.Show<HeroAvatarPreviewPanel>(window => window.Init(avatar), PanelType.Popup);

    private void OnUseChangeButton()
    {
        // When Try returns false, both the choice and the window stay.
        if (selected is not { } avatar
            || !this.Try(new UseHeroChangeIconItemTask("hero_icon", Player.GetCurrentHero(), (int)avatar, ActionLocation.Hero)))
            return;
        selected = null;
        ActivityManager.Back();
    }
}
