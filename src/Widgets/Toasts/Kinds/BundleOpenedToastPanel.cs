namespace Solvane.Widgets;

/// <summary>What was in an item that the player has opened.</summary>
public sealed class BundleOpenedToastPanel : QueuedToastPanel<Item>
{
    private const int MaxDisplayedItems = 5;

    public override bool IsActionResponse => true;

    /// <summary>Shows what so many of an item held; nothing for one that holds nothing.</summary>
    public static void Tell(Item item, int count)
    {
        if (item.contains.Count > 0)
            ToastAreaPanel.Show<BundleOpenedToastPanel>(toast => toast.Init(Item.Create(item.subtype, count)!));
    }

    /// <param name="bundle">Its quantity is the number that was opened.</param>
    public void Init(Item bundle) => Enqueue(bundle);

    protected override void SetDetails(Item bundle)
    {
        var contents = RewardLines.Of(Reward.Create(null, bundle.contains)).Times(Math.Max(1, bundle.Quantity)).Max(MaxDisplayedItems);
        Show(new ToastSpec(LanguageContext.GetServerLanguageEntry(bundle.Name) ?? "").Giving(contents, line => line.NameAndQuantity));
    }
}
