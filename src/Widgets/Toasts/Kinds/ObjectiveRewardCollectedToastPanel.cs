/*
 * Shows collected objective rewards one a turn, with any gain in power after the reward's own
 * lines; ShowNewest drops the waiting turns first, while Init simply adds one.
 */
namespace Solvane.Widgets;

/// <summary>What an objective has brought.</summary>
public sealed class ObjectiveRewardCollectedToastPanel : QueuedToastPanel<ObjectiveRewardToastEntry>
{
    public override bool IsActionResponse => true;

    /// <summary>Only the newest reward is told: what still waits is forgotten.</summary>
    public static void ShowNewest(Objective objective, int level, Reward reward) =>
        ToastAreaPanel.Show<ObjectiveRewardCollectedToastPanel>(toast =>
        {
            // Entries are cleared only if waiting turns were removed, which keeps the two in step.
            // A turn that has just begun takes its entry at the end of the frame, so with nothing
            // waiting its entry must stay.
            if (ToastAreaPanel.RemoveAll(toast))
                toast.ClearEntries();
            toast.Init(objective, level, reward);
        });

    public void Init(Objective objective, int level, Reward reward) => Enqueue(new ObjectiveRewardToastEntry(objective, level, reward));

    protected override void SetDetails(ObjectiveRewardToastEntry entry)
    {
        var lines = RewardLines.Of(entry.Reward).Order(RewardKind.Currency, RewardKind.HeroXp, RewardKind.Item, RewardKind.Unit);
        ToastSpec spec = new ToastSpec(entry.Objective.GetTitle(entry.Level), Style: ToastStyle.Success)
            .Giving(lines, line => line.ShortQuantity);
        // Power comes last, so it is the first gain to be cut when a face has too little room.
        Show(entry.Objective.GetCurrentPower() > 0
            ? spec with { Gains = [.. spec.Gains, ("icon_reward_power",
                TextUtils.DisplayShortenedValue(entry.Objective.GetPowerGain(entry.Level)))] }
            : spec);
    }
}
