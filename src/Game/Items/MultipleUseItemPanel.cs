namespace Solvane.Game.Items;

/// <summary>
/// Uses several of an item at once; of speed-ups no more than the work can take, and of experience and VIP
/// points no more than the last level.
/// </summary>
[LanguageKeys]
public sealed class MultipleUseItemPanel : MultipleItemPanel
{
    private const string UseError = "shop_item_use_error";

    private Func<int, BaseTask?>? taskGenerator;
    private IBoost? boost;

    public MultipleUseItemPanel() => this.WhenItemsChange(Follow);

    /// <param name="item">What is used.</param>
    /// <param name="use">The task that uses so many; null while there is nothing to use them on.</param>
    /// <param name="target">What speed-ups are for; null for other items.</param>
    public void SetItem(Item item, Func<int, BaseTask?> use, IBoost? target)
    {
        (taskGenerator, boost) = (use, target);
        Show(item);
    }

    protected override void HandleEnabled()
    {
        if (boost != null)
            this.EachSecond(nameof(Follow), Follow, beginsNow: true);
    }

    protected override void HandleDisabled() => Cancel(nameof(Follow));

    protected override int CalculateMaximumValue(Item item)
    {
        int owned = Player.GetCurrentPlayer()?.Inventory.Quantity(item.subtype) ?? 0;
        return Math.Min(owned, boost != null ? CountSpeedUpsToEnd(item, boost) : ItemUtils.GetCategory(item) switch
        {
            ShopCategoryType.HeroXp => CountToLastLevel(item),
            ShopCategoryType.VipPoints => CountToLastVipLevel(item),
            _ => ItemUsageLimit,
        });
    }

    /// <summary>
    /// How many items lead to the last level. A player who teaches a hero beyond it does so on purpose, as for a challenge.
    /// </summary>
    private static int CountToLastLevel(Item item) =>
        Player.GetCurrentPlayer()?.GetHeroAlive() is { } hero && hero.Level < hero.GetMaxLevel()
            ? CountToReach(hero.GetLevelXp(hero.GetMaxLevel()) - hero.Xp, SharedItemUtils.GetQuantityFromString(item.subtype))
            : ItemUsageLimit;

    private static int CountToLastVipLevel(Item item) => Player.GetCurrentPlayer() is { } player
        ? CountToReach(player.GetVipLevels()[^1].PointsRequired - player.VipPoints, SharedItemUtils.GetQuantityFromString(item.subtype))
        : ItemUsageLimit;

    private static int CountSpeedUpsToEnd(Item item, IBoost boost) =>
        CountToReach(boost.GetTimer()?.GetTimeRemaining() ?? 0, SharedItemUtils.GetSecondsFromSubtype(item.subtype));

    private static int CountToReach(long missing, long each) => (int)Math.Min((missing + each - 1) / Math.Max(1, each), ItemUsageLimit);

    /// <summary>
    /// The work goes on meanwhile: it takes fewer speed-ups from minute to minute, and none once it has ended.
    /// Items may be spent elsewhere, too.
    /// </summary>
    private void Follow()
    {
        if (Item == null)
            return;
        int maximum = CalculateMaximumValue(Item);
        if (maximum != amountPicker.Maximum)
            RefreshUI();
        if (maximum < 1)
            CloseAlone();
    }

    private void OnUseClick()
    {
        if (Item == null || taskGenerator == null)
            return;
        if (taskGenerator(amountPicker.Value) is not { } task)
        {
            Notices.Error(UseError);
        }
        else if (this.Try(task, explain: () => Notices.Error(UseError) != null))
        {
            ActivityManager.Back(false);
        }
    }
}
