/*
 * Queues claimed rewards with the key of their heading and looks the heading up only when the turn
 * comes.
 */
namespace Solvane.Widgets;

/// <summary>A reward that the player has claimed.</summary>
public sealed class ClaimRewardToastPanel : QueuedToastPanel<(RewardLines Gains, string HeaderKey)>
{
    private const int MaxDisplayedItems = 5;

    public override bool IsActionResponse => true;

    public void Init(Reward reward, string headerKey) => Init(RewardLines.Of(reward), headerKey);

    public void Init(RewardLines gains, string headerKey) => Enqueue((gains, headerKey));

    protected override void SetDetails((RewardLines Gains, string HeaderKey) entry)
    {
        // It gets the whole reward, before the list below is cut to five lines.
        UnseenPrize.See(entry.Gains);
        // Order comes before Max, so the kinds named first here are the last to be cut.
        RewardLines lines = entry.Gains
            .Order(RewardKind.HeroXp, RewardKind.Cache, RewardKind.Currency, RewardKind.Item, RewardKind.Unit)
            .Max(MaxDisplayedItems);
        Show(new ToastSpec(LanguageContext.GetText(entry.HeaderKey)).Giving(lines, line => line.NameAndQuantity));
    }
}
