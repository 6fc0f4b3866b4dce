namespace Solvane.Widgets;

/// <summary>What a daily task has brought.</summary>
public sealed class RoutineRewardCollectedToastPanel : QueuedToastPanel<Trial>
{
    public override bool IsActionResponse => true;

    public void Init(Trial trial) => Enqueue(trial);

    protected override void SetDetails(Trial trial)
    {
        var lines = RewardLines.Of(trial.Reward).Order(RewardKind.Currency, RewardKind.HeroXp, RewardKind.Item);
        Show(new ToastSpec(trial.GetTitle(), Style: ToastStyle.Success)
            .Giving(lines, line => line.ShortQuantity));
    }
}
