/*
 * Shows the hero's level, total XP and progress to the next level alongside the HeroXp shop items.
 * The base class calls Show through Refresh when the window is enabled, and an XP event runs
 * Refresh again.
 */
namespace Solvane.Game.Heroes;

/// <summary>Teaches the hero with items, and shows how far the next level is.</summary>
public sealed class HeroAddXPPanel : HeroItemsPanel
{
    [Wired] private Label toNextLevel = null!;
    [Wired] private Label atHighestLevel = null!;
    [Wired] private Label thisLevelXPValue = null!;
    [Wired] private Label totalXPValue = null!;
    [Wired] private Slider heroXPSlider = null!;
    [Wired] private Label heroLevel = null!;

    public HeroAddXPPanel() => this.Follow(hub => hub.HeroXpChangedEvent, Refresh);

    protected override ShopCategoryType Category => ShopCategoryType.HeroXp;

    protected override void Show(Hero hero)
    {
        heroLevel.Text = SharedTextUtils.ToString(hero.Level);
        totalXPValue.Text = SharedCostUtils.LargeValueFormat(hero.Xp);
        bool isAtTop = hero.GetNextLevel() == null;
        long remaining = isAtTop ? 0 : Math.Max(0, hero.GetXpRemaining());
        // If GetXpNext gives 500, GetXpCurrent 300 and 150 remain, the span is 200 and the slider
        // is given 50 of 200. At the highest level it is set to 1 instead.
        long span = isAtTop ? 0 : hero.GetXpNext() - hero.GetXpCurrent();
        toNextLevel.Object.SetActive(!isAtTop);
        atHighestLevel.Object.SetActive(isAtTop);
        thisLevelXPValue.Text = isAtTop ? "" : SharedCostUtils.LargeValueFormat(remaining);
        heroXPSlider.SetSilently(isAtTop ? 1 : SharedHeroUtils.UpdateHeroXPSlider(span - remaining, span));
    }
}
