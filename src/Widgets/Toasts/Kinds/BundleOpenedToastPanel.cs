namespace Solvane.Widgets;

/// <summary>What was in something that the player has opened.</summary>
public sealed class BundleOpenedToastPanel : QueuedToastPanel<(string Title, RewardLines Contents)>
{
    /// <summary>It names so many things, and counts the others.</summary>
    public const int MaxDisplayedItems = 5;

    public override bool IsActionResponse => true;

    /// <summary>Shows what so many of an item held.</summary>
    public static void Tell(Item item, int count) =>
        Tell(LanguageContext.GetServerLanguageEntry(item.Name) ?? "", RewardLines.Of(Reward.Create(null, item.contains)).Times(count));

    /// <summary>Shows what was drawn by chance, for players who have not waited for it; nothing where nothing was.</summary>
    public static void Tell(string title, RewardLines contents)
    {
        if (contents.Count > 0)
            ToastAreaPanel.Show<BundleOpenedToastPanel>(toast => toast.Enqueue((title, contents)));
    }

    protected override void SetDetails((string Title, RewardLines Contents) opened)
    {
        UnseenPrize.See(opened.Contents);
        Show(new ToastSpec(opened.Title).Giving(opened.Contents.Max(MaxDisplayedItems), line => line.NameAndQuantity));
    }
}
