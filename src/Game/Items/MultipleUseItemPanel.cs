namespace Solvane.Game.Items;

/// <summary>Uses several of an item at once; of speed-ups no more than the work can take.</summary>
public sealed class MultipleUseItemPanel : WindowPanel
{
    public const int ItemUsageLimit = 100;

    [Wired] private Label itemNameText = null!;
    [Wired] private Label itemDescriptionText = null!;
    [Wired] private Image itemIcon = null!;
    [Wired] private AmountPicker amountPicker = null!;
    [Wired] private Button useButton = null!;

    private Item? item;
    private Func<int, BaseTask>? taskGenerator;
    private IBoost? boost;

    public MultipleUseItemPanel() =>
        this.Listen(() => Player.GetCurrentPlayer()?.Inventory.InventoryEvent, (_, _) => RefreshUI());

    /// <param name="used">What is used.</param>
    /// <param name="use">The task that uses so many.</param>
    /// <param name="target">What speed-ups are for; null for other items.</param>
    public void SetItem(Item used, Func<int, BaseTask> use, IBoost? target)
    {
        (item, taskGenerator, boost) = (used, use, target);
        itemNameText.Text = LanguageContext.GetServerLanguageEntry(used.Name) ?? "";
        itemDescriptionText.Text = GameScene.GetItemDescription(EnumUtils.GetItemTypeFromSubtype(used.subtype)) ?? "";
        SpriteResourceUtils.SetSprite(SpriteUtils.GetItemSpriteName(used.subtype), itemIcon);
        RefreshUI();
        amountPicker.Set(1);
    }

    /// <summary>As many as are needed to end the work, if there are so many.</summary>
    private static int GetMaxSpeedUpsUsable(Item item, IBoost boost, int maximum)
    {
        if (boost.GetTimer() is not { } timer)
            return 0;
        long seconds = Math.Max(1, SharedItemUtils.GetSecondsFromSubtype(item.subtype));
        return (int)Math.Min(maximum, (timer.GetTimeRemaining() + seconds - 1) / seconds);
    }

    private void RefreshUI()
    {
        if (item == null)
            return;
        int maximum = Math.Min(Player.GetCurrentPlayer()?.Inventory.Quantity(item.subtype) ?? 0, ItemUsageLimit);
        amountPicker.SetMaximum(boost == null ? maximum : GetMaxSpeedUpsUsable(item, boost, maximum));
        useButton.Interactable = amountPicker.Value > 0;
    }

    private void OnUseClick()
    {
        if (taskGenerator?.Invoke(amountPicker.Value).Execute() == true)
            ActivityManager.Back(false);
        else
            Notices.Error("shop_item_use_error");
    }
}
