/*
 * Chooses what a reward line opens: hero experience is told by its kind before the source is
 * looked at, random contents come before the general details, and Init hands the resulting action
 * to the row.
 */
namespace Solvane.Game.Items;

public static class RewardDetails
{
    extension(RewardLine line)
    {
        /// <summary>Opens a window about it; null when there is nothing to say.</summary>
        public Action? Details => line.Kind == RewardKind.HeroXp ? () => ItemDetailsPanel.Open(window => window.HandleHeroXP())
            : line.Source is Item { containsRandom.Length: > 0 } item ? () => LootBoxPercentageInformationPanel.Open(item.subtype)
            : ItemDetailsPanel.Knows(line.Source) ? () => ItemDetailsPanel.Open(window => window.HandleContents(line.Source!))
            : null;
    }

    public static void Init(this RewardItemPanel row, RewardLine line) => row.Init(line.SpriteName, line.Text, line.Details);
}
