/*
 * Queues the reward from a destroyed outpost and lists it on its turn under one fixed title,
 * currency first, with short quantities.
 */
namespace Solvane.Widgets;

/// <summary>What troops have found in an outpost that they destroyed.</summary>
public sealed class OutpostDestructionRewardFoundToastPanel : QueuedToastPanel<OutpostDestructionToastEntry>
{
    public void Init(Reward reward) => Enqueue(new OutpostDestructionToastEntry(reward));

    protected override void SetDetails(OutpostDestructionToastEntry entry) =>
        Show(new ToastSpec(LanguageContext.GetText("toast_outpost_destruction_title"))
            .Giving(RewardLines.Of(entry.Reward).Order(RewardKind.Currency), line => line.ShortQuantity));
}
