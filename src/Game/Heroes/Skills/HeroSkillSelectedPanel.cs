/*
 * Describes the skill chosen in the tree and sends the points that are spent on it. Show has to
 * come first, as it stores the button and category that the click handlers rely on, and then fills
 * the texts and both add buttons. The handlers for one point and for the most possible meet in
 * AddPoints, which checks once more before it sends the task.
 */
namespace Solvane.Game.Heroes;

/// <summary>The chosen skill: what it does, and the buttons that spend points on it.</summary>
public sealed class HeroSkillSelectedPanel : Component
{
    [Wired] private Image selectedSkillImage = null!;
    [Wired] private Label selectedSkillName = null!;
    [Wired] private Label selectedHeroLevel = null!;
    [Wired] private Label selectSkillDescription = null!;
    [Wired] private Label missingSkill = null!;
    [Wired] private Button selectedPanelAdd1PointButton = null!;
    [Wired] private Button selectedPanelAddMaxPointButton = null!;

    private HeroSkillButton selected = null!;
    private HeroSkillCategoryType category;

    /// <summary>The inbox leads here from news of an earlier level, however the hero fares by now.</summary>
    private static bool IsHeroFallen => HeroContext.Situation == HeroSituation.Dead;

    /// <summary>
    /// The lesser of the levels still open and the points at hand. At level 3 of 10 with 5 points
    /// it is 5, the lesser of 7 and 5; with 9 points it is 7.
    /// </summary>
    private int MostPoints => Math.Min(
        HeroUtils.NumberOfLevelsInSkill(selected.HeroSkillType) - (HeroSkills.Get(selected.Subtype)?.Level ?? 0),
        Player.GetCurrentHero()?.GetAvailableSkillPoints(category) ?? 0);

    public void Show(HeroSkillButton button, HeroSkillCategoryType skillCategory)
    {
        (selected, category) = (button, skillCategory);
        HeroSkillType type = button.HeroSkillType;
        SpriteResourceUtils.SetHeroSkillIconSprite(type, selectedSkillImage);
        selectedSkillName.Text = LanguageContextHelper.GetSkillNameFromMold(type) ?? "";
        selectSkillDescription.Text =
            $"{GameScene.GetHeroDescription(type)} {TextUtils.Highlight(HeroSkillLevelGrids.DescribeGain(button.Subtype))}";
        selectedHeroLevel.Text = $"{HeroSkills.Get(button.Subtype)?.Level ?? 0}/{HeroUtils.NumberOfLevelsInSkill(type)}";
        // Only the first reason that applies is shown: a missing skill, then a fallen hero, then a
        // lack of points. With none of them the text is emptied, which also clears what the skill
        // chosen before had left.
        missingSkill.Text = button.IsLocked ? HeroSkills.DescribeMissing(button.Subtype)
            : IsHeroFallen ? LanguageContext.GetText("invader_hero_hospitalized")
            : button.State == HeroSkillButton.ButtonState.Unavailable ? LanguageContext.GetText("hero_skill_no_points")
            : "";
        ShowButton(selectedPanelAdd1PointButton);
        ShowButton(selectedPanelAddMaxPointButton);
    }

    private void ShowButton(Button button)
    {
        // At the highest level the buttons disappear; otherwise they stay in sight, and turn green
        // only if a point can be spent and the hero is not dead.
        button.Object.SetActive(selected.State != HeroSkillButton.ButtonState.MaxLearned);
        ButtonUtils.ChangeButtonType(selected.State == HeroSkillButton.ButtonState.Available && !IsHeroFallen
            ? ButtonType.GreenActive
            : ButtonType.Disabled, button);
    }

    private void OnAddPointClick() => AddPoints(1);

    private void OnAddMaxPointsClick() => AddPoints(MostPoints);

    private void AddPoints(int quantity)
    {
        // MostPoints can be 0, for one when no points are left, and then no task is sent and no
        // sound played.
        if (quantity <= 0)
            return;
        // Asked anew, as the button's State dates from its last Refresh. Try runs only after a
        // Success, and a failure of either one plays the error sound.
        if (HeroUtils.ValidateUpgrade(selected.HeroSkillType) == HeroSkillValidationResult.Success
            && this.Try(new HeroSkillLevelUpTask(Player.GetCurrentHero(), HeroSkills.Get(selected.Subtype), selected.Subtype, quantity)))
            SoundManager.instance?.PlayHeroPointUpSFX();
        else
            SoundManager.instance?.PlayErrorSFX();
    }

    private void OnShowHeroSkillExtendedInfoClick()
    {
        // Held in a local, so that the lambda stays with this skill even if another is selected
        // while the info is open.
        HeroSkillType shown = selected.HeroSkillType;
        ExtendedInfoPanel.Open(() => HeroSkillLevelGrids.Of(shown));
    }
}
