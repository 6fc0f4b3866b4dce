namespace Solvane.Widgets;

/// <summary>A reward that the player has claimed.</summary>
public sealed class ClaimRewardToastPanel : QueuedToastPanel<(Reward Reward, string HeaderKey)>
{
    private const int MaxDisplayedItems = 5;

    public override bool IsActionResponse => true;

    public void Init(Reward reward, string headerKey) => Enqueue((reward, headerKey));

    protected override void SetDetails((Reward Reward, string HeaderKey) entry)
    {
        var lines = RewardLines.Of(entry.Reward)
            .Order(RewardKind.HeroXp, RewardKind.Cache, RewardKind.Currency, RewardKind.Item, RewardKind.Unit)
            .Max(MaxDisplayedItems);
        Show(new ToastSpec(LanguageContext.GetText(entry.HeaderKey)).Giving(lines, line => line.NameAndQuantity));
    }
}
