/*
 * Queues the mission itself and reads its name and reward only on its turn, then shows them in the
 * success style. Items are given by name and full quantity, other kinds by a short quantity alone,
 * through TextOf.
 */
namespace Solvane.Widgets;

/// <summary>What a mission has brought.</summary>
public sealed class MissionRewardCollectedToastPanel : QueuedToastPanel<Mission>
{
    public override bool IsActionResponse => true;

    public void Init(Mission mission) => Enqueue(mission);

    protected override void SetDetails(Mission mission)
    {
        var lines = RewardLines.Of(mission.Reward).Order(RewardKind.Currency, RewardKind.HeroXp, RewardKind.Item);
        Show(new ToastSpec(LanguageContext.GetServerLanguageEntry(mission.Name) ?? "", Style: ToastStyle.Success).Giving(lines, TextOf));
    }

    /// <summary>A thing that a mission brings, and how much of it.</summary>
    public static string TextOf(RewardLine line) =>
        line.Kind == RewardKind.Item
            ? $"{TextUtils.ColorTag(line.Name, "#C3CEE6")} <color=white>x{line.Quantity}</color>"
            : line.ShortQuantity;
}
