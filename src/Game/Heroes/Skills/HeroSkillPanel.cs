/*
 * Shows the skill tree of one category, with a lower panel for the chosen skill and a button that
 * leads to the reset. Clicks, events and enabling all end in Refresh, which gets the button to be
 * selected, or null for none. The category is wired in, so the same class serves both trees.
 */
namespace Solvane.Game.Heroes;

/// <summary>One of the hero's two skill trees, in which its points are spent.</summary>
public sealed class HeroSkillPanel : WindowPanel
{
    [Wired] private HeroSkillCategoryType skillCategory;
    [Wired] private TreeView tree = null!;
    [Wired] private UIRect bottomPanelIdle = null!;
    [Wired] private HeroSkillSelectedPanel bottomPanelSelected = null!;
    [Wired] private Label remainingSkillPoints = null!;
    [Wired] private Button skillResetButton = null!;

    public HeroSkillPanel()
    {
        // A reset clears the selection. Other skill events keep it, so that the player can go on
        // spending points on the same skill.
        this.Listen(hub => hub.HeroSkillEvent,
            (_, args) => Refresh(args.EventType == HeroSkillEventType.HeroSkillsReset ? null : tree.Selected));
        // A new level brings new points.
        this.Follow(hub => hub.HeroEvent, () => Refresh(tree.Selected));
        this.CloseWhenHeroChanges();
    }

    public override bool BlockInput => true;

    protected override void HandleCreated()
    {
        tree.Fill(HeroSkills.LayOut(HeroSkills.GetMolds(skillCategory)), OnButtonClick);
        tree.GroundClicked = () => Refresh(null);
    }

    protected override void HandleEnabled() => Refresh(null);

    private void OnButtonClick(TreeButton button) => Refresh(button);

    private void Refresh(TreeButton? selected)
    {
        Hero? hero = Player.GetCurrentHero();
        // The tree goes first, because the lower panel reads State and IsLocked from the selected
        // button and would otherwise show them as they were before.
        tree.Refresh();
        tree.Select(selected);
        bottomPanelIdle.Object.SetActive(selected == null);
        bottomPanelSelected.Object.SetActive(selected != null);
        if (selected != null)
            bottomPanelSelected.Show((HeroSkillButton)selected, skillCategory);
        remainingSkillPoints.Text = SharedTextUtils.ToString(hero?.GetAvailableSkillPoints(skillCategory) ?? 0);
        // Without a hero the count is null, and null > 0 is false, so the button looks disabled.
        ButtonUtils.ChangeButtonType(hero?.CalculateSkillPointsSpent(skillCategory) > 0
            ? ButtonType.PrimaryActiveSmall
            : ButtonType.DisabledSmall, skillResetButton);
    }

    private void OnResetClick()
    {
        if (Player.GetCurrentHero() is not { } hero)
            return;
        UIController.Show<HeroSkillResetPanel>(
            window => window.Init(hero.CalculateSkillPointsSpent(skillCategory), skillCategory), PanelType.Popup);
    }
}
