/*
 * Holds what the windows for several of an item share: the item's texts and icon, and a picker for
 * the amount. A subclass calls Show and supplies CalculateMaximumValue, which RefreshUI asks again
 * whenever the limit may have changed.
 */
namespace Solvane.Game.Items;

/// <summary>An item, and how many of it.</summary>
public abstract class MultipleItemPanel : WindowPanel
{
    public const int ItemUsageLimit = 100;

    [Wired] protected AmountPicker amountPicker = null!;
    [Wired] private Label itemNameText = null!;
    [Wired] private Label itemDescriptionText = null!;
    [Wired] private Image itemIcon = null!;

    protected Item? Item { get; private set; }

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>How many the player can choose now.</summary>
    protected abstract int CalculateMaximumValue(Item item);

    protected void Show(Item shown)
    {
        Item = shown;
        itemNameText.Text = LanguageContext.GetServerLanguageEntry(shown.Name) ?? "";
        itemDescriptionText.Text = ItemDetailsPanel.Describe(shown) ?? "";
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetItemSpriteName(shown.subtype), itemIcon);
        // The new item's maximum is set before the amount goes back to 1, so the picker is not
        // left with the previous item's limit.
        RefreshUI();
        amountPicker.Set(1);
    }

    protected void RefreshUI()
    {
        if (Item != null)
            amountPicker.SetMaximum(CalculateMaximumValue(Item));
    }
}
