/*
 * Shows how many points would come back, with a row for the item that this takes. Init picks
 * wording and item by the category, and the row's action leads to Use, which sends the task and
 * leaves the window if it succeeds. The number of points comes from the caller and is not worked
 * out again here.
 */
namespace Solvane.Game.Heroes;

/// <summary>Gives all points of a skill tree back. It takes an item, which can be bought here.</summary>
[LanguageKeys]
public sealed class HeroSkillResetPanel : WindowPanel
{
    private const string GeneralPoints = "hero_skill_points_text";
    private const string InvaderPoints = "invader_skill_points";

    [Wired] private Label skillPointString = null!;
    [Wired] private Label skillPointsValue = null!;
    [Wired] private HeroItemRow skillResetItem = null!;

    public HeroSkillResetPanel() => this.CloseWhenHeroChanges();

    public override bool BlockInput => true;

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <param name="points">How many come back.</param>
    /// <param name="category">The tree.</param>
    public void Init(int points, HeroSkillCategoryType category)
    {
        // Any category but General gets the invader wording and item, so a third one would need a
        // case of its own.
        bool isGeneral = category == HeroSkillCategoryType.General;
        skillPointString.Text = LanguageContext.GetText(isGeneral ? GeneralPoints : InvaderPoints);
        skillPointsValue.Text = SharedTextUtils.ToString(points);
        string item = isGeneral ? HeroItemUseTask.championSkillResetSubtype : HeroItemUseTask.vanquishSkillResetSubtype;
        // The row and the action get the same subtype, so the item shown is the one asked for.
        skillResetItem.Init(() => Use(item), item);
    }

    private void Use(string item)
    {
        if (this.Try(new HeroItemUseTask(item, Player.GetCurrentHero(), ActionType.ResetHeroSkills, ActionLocation.HeroSkills)))
            ActivityManager.Back();
    }
}
