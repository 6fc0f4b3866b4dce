/*
 * Queues opened bundles and turns each into a toast titled with the bundle's name, listing its
 * contents as reward lines limited by MaxDisplayedItems.
 */
namespace Solvane.Game.UI;

/// <summary>What was in an item that the player has opened.</summary>
public sealed class BundleOpenedToastPanel : QueuedToastPanel<Item>
{
    private const int MaxDisplayedItems = 5;

    public override bool IsActionResponse => true;

    public void Init(Item bundle) => Enqueue(bundle);

    protected override void SetDetails(Item bundle)
    {
        // The bundle's contents are wrapped in a Reward so that RewardLines can read them.
        var contents = RewardLines.Of(Reward.Create(null, bundle.contains)).Max(MaxDisplayedItems);
        Show(new ToastSpec(LanguageContext.GetServerLanguageEntry(bundle.Name) ?? "").Giving(contents, line => line.NameAndQuantity));
    }
}
