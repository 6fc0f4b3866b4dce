/*
 * Forms the base of windows that list one shop category together with details of the hero. On
 * enabling, Refresh hands the shown hero to the subclass's Show, then the list is filled with the
 * items of its Category. Subclasses also tie Refresh to their own events.
 */
namespace Solvane.Game.Heroes;

/// <summary>Items that the hero needs, to use or to buy, under what they help with.</summary>
public abstract class HeroItemsPanel : WindowPanel
{
    [Wired] private ScrollElementShopExpanded panelTemplate = null!;
    [Wired] private UIRect componentPanelOffset = null!;

    private readonly RowList<ScrollElementShopExpanded, Item> scrollElements = new();

    protected HeroItemsPanel() => this.CloseWhenHeroChanges();

    public override bool BlockInput => true;

    protected abstract ShopCategoryType Category { get; }

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    protected override void HandleEnabled()
    {
        Refresh();
        scrollElements.Fill(
            componentPanelOffset, panelTemplate,
            SharedPlayerUtils.GetInstanceManager()?.Shop.GetItemsByCategory(Category) ?? [],
            (row, item) => row.Init(item, isEffectShown: true));
    }

    protected void Refresh()
    {
        // With no hero to show, the labels keep what they had.
        if (HeroContext.Shown is { } hero)
            Show(hero);
    }

    protected abstract void Show(Hero hero);
}
