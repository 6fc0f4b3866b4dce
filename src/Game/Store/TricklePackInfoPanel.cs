/*
 * Open shows the window as a popup and has Init fill in the pack's name and one text built from
 * its shard amounts and days.
 */
namespace Solvane.Game.Store;

/// <summary>Explains a pack whose shards come over several days.</summary>
[LanguageKeys]
public sealed class TricklePackInfoPanel : WindowPanel
{
    private const string InfoKey = "full_screen_trickle_pack_info";

    [Wired] private Label title = null!;
    [Wired] private Label info = null!;

    public static void Open(string name, long bonusShards, long dailyShards, int days) =>
        UIController.Show<TricklePackInfoPanel>(window => window.Init(name, bonusShards, dailyShards, days), PanelType.Popup);

    /// <summary>
    /// The text takes its values in this order: bonus shards, daily shards, days; only the shard
    /// amounts are shortened by the formatter.
    /// </summary>
    public void Init(string name, long bonusShards, long dailyShards, int days) => (title.Text, info.Text) = (
        name, LanguageContext.GetText(InfoKey, SharedCostUtils.LargeValueFormat(bonusShards),
            SharedCostUtils.LargeValueFormat(dailyShards), days));
}
