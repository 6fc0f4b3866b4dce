using Solvane.Game.Inbox;

namespace Solvane.Game.Hud;

/// <summary>Tells who has fired a missile at what, and leads there.</summary>
[LanguageKeys]
public sealed class NuclearLaunchPopupPanel : WindowPanel
{
    private const string MessageKey = "nuclear_missile_strike_toast_message";

    [Wired] private Label message = null!;

    private (int X, int Y) silo;
    private (int X, int Y) target;

    /// <param name="allianceName">Who has fired.</param>
    /// <param name="allianceTag">In brackets; empty for none.</param>
    /// <param name="siloName">In the player's language.</param>
    /// <param name="from">The tile of the silo.</param>
    /// <param name="to">The tile that is hit.</param>
    public void Init(string allianceName, string allianceTag, string? siloName, (int X, int Y) from, (int X, int Y) to)
    {
        (silo, target) = (from, to);
        message.Text = LanguageContext.GetText(
            MessageKey, Label.Escape(allianceName), Label.Escape(allianceTag), siloName, TextUtils.Tile(from.X, from.Y), NameTarget(to));
    }

    /// <summary>The tile, with the name of the player's own city if it stands there: nobody knows the tiles of their cities.</summary>
    private static string NameTarget((int X, int Y) tile) =>
        $"{Label.Escape(InboxTexts.CityAt(tile.X, tile.Y) ?? "")} {TextUtils.Tile(tile.X, tile.Y)}".TrimStart();

    private void OnLookClick() =>
        MapJump.To(silo.X, silo.Y, () => WorldMapController.Get()?.LaunchNuke(silo.X, silo.Y, target.X, target.Y));

    private void OnCloseClick() => ActivityManager.Close(true);
}
