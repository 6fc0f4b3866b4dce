namespace Solvane.Widgets;

/// <summary>What a daily task has brought.</summary>
public sealed class RoutineRewardCollectedToastPanel : QueuedToastPanel<(Trial Trial, int Payments)>
{
    public override bool IsActionResponse => true;

    /// <param name="trial">The task.</param>
    /// <param name="payments">How often it has paid: a video doubles the reward.</param>
    public void Init(Trial trial, int payments = 1) => Enqueue((trial, payments));

    protected override void SetDetails((Trial Trial, int Payments) claimed)
    {
        var lines = RewardLines.Of(claimed.Trial.Reward).Order(RewardKind.Currency, RewardKind.HeroXp, RewardKind.Item)
            .Times(claimed.Payments);
        Show(new ToastSpec(claimed.Trial.GetTitle(), Style: ToastStyle.Success)
            .Giving(lines, line => line.ShortQuantity));
    }
}
