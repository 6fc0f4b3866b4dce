/*
 * Fills the panel of an alliance headquarters with its owner, level and health, again every few
 * seconds while it is open.
 */
namespace Solvane.Game.WorldMap;

/// <summary>The headquarters of an alliance: whose it is, its level, and how much of it stands.</summary>
[LanguageKeys]
public sealed class TileInfoPanelNode : TileInfoPanel
{
    private const string Headquarters = "alliance_headquarters_text";

    [Wired] private Label owner = null!;
    [Wired] private Label level = null!;
    [Wired] private Label healthValue = null!;
    [Wired] private Slider health = null!;

    protected override bool IsRefreshed => true;

    protected override bool Fill()
    {
        // The pattern asks for both a node and its alliance; if either is missing, false makes
        // TileInfoPanel.Set remove the panel.
        if (Target.Node is not { alliance: { } alliance } node)
            return false;
        SetTitle(LanguageContext.GetText(Headquarters));
        owner.Text = Label.Escape($"[{alliance.Tag}] {alliance.Name}");
        owner.Colour = AllianceUtils.ColorOf(Player.GetCurrentPlayer()?.GetAlignmentWith(alliance.GetUniqueId()));
        level.Text = TextUtils.Level(node.Level);
        double share = GameMath.Share(node.Health, node.MaxHealth);
        // The cast cuts off the fraction: a share of 0.756 gives 75 here, while the slider gets
        // 0.756.
        healthValue.Text = FormatUtils.DisplayPercentageUnsigned((int)(share * 100));
        health.SetSilently((float)share);
        return true;
    }
}
