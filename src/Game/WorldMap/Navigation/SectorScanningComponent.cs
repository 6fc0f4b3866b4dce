/*
 * Shows one scan result as a row and leads the map to it on a click. Init must run first: it keeps
 * the location that OnTravelClick later reads, and fills the icon, name, level, coordinates and
 * distance from it.
 */
namespace Solvane.Game.WorldMap;

/// <summary>A location that was found, and how far it is.</summary>
[LanguageKeys]
public sealed class SectorScanningComponent : Component
{
    private const string ParamTilesAway = "param_tiles_away";

    [Wired] private Image icon = null!;
    [Wired] private Label locationName = null!;
    [Wired] private Label level = null!;
    [Wired] private Label locationCoords = null!;
    [Wired] private Label distanceLabel = null!;

    public Location Location { get; private set; } = null!;

    public void Init(Location found)
    {
        Location = found;
        SpriteResourceUtils.SetBundleSprite(LocationKinds.GetSpriteName(found), icon);
        locationName.Text = LanguageContext.GetServerLanguageEntry(found.Name) ?? "";
        // Veins are all alike.
        level.Object.SetActive(EnumUtils.GetWorldLocationBaseType(found.subtype) != WorldLocationBaseType.NeutroniumVein);
        level.Text = TextUtils.Level(found.Level);
        locationCoords.Text = TextUtils.Tile(found.X, found.Y);
        // The distance is a straight line with its fraction cut off: from 10, 10 to 13, 15 it is
        // about 5.83 and reads 5. Without a home there is nothing to measure from, and the label
        // stays empty.
        distanceLabel.Text = Player.GetCurrentHome() is { } home
            ? LanguageContext.GetText(ParamTilesAway, (int)SectorScan.GetDistance(home, found))
            : "";
    }

    private void OnTravelClick() => MapJump.To(Location.X, Location.Y);
}
