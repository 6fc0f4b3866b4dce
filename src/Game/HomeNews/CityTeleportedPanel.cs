/*
 * Fills one message when Init is called: with the coordinates of the current home if the player
 * has one and belongs to a realm, else with a text that names no place.
 */
namespace Solvane.Game.HomeNews;

/// <summary>Tells that the city was destroyed, and where it stands now.</summary>
[LanguageKeys]
public sealed class CityTeleportedPanel : WindowPanel
{
    private const string MovedKey = "attack_report_city_teleported";
    private const string NoRealmKey = "attack_report_city_teleported_norealm";

    [Wired] private Label message = null!;

    public void Init()
    {
        City? home = Player.GetCurrentHome();
        // A missing player makes the comparison null, not true, and so leads to the text without
        // coordinates.
        message.Text = home != null && Player.GetCurrentPlayer()?.realmUID.HasUniqueId() == true
            ? LanguageContext.GetText(MovedKey, TextUtils.Highlight(TextUtils.Tile(home.X, home.Y)))
            : LanguageContext.GetText(NoRealmKey);
    }
}
