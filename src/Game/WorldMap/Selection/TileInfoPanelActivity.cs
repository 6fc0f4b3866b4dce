/*
 * Fills the panel for enemies on a tile with a heading, a line of text and the health that is
 * left. TileInfoPanel.Set calls Fill, which looks the type up in texts. Because IsRefreshed is
 * true, the base class repeats this every few seconds, and a false result removes the panel.
 */
using static Solvane.Game.WorldMap.TileInfoPanelType;

namespace Solvane.Game.WorldMap;

/// <summary>Enemies on a tile: who they are, and how much of them is left.</summary>
public sealed class TileInfoPanelActivity : TileInfoPanel
{
    /// <summary>The headings, and what is told instead of the name of the place.</summary>
    private static readonly Dictionary<TileInfoPanelType, (string Title, string? Line)> texts = new()
    {
        [Alien] = ("alien_activity_text", null),
        [BlackOps] = ("human_activity_text", null),
        [CrashedDropship] = ("downed_dropship_text", "rescue_troops_text"),
        [CovertTestingStation] = ("covert_testing_station_text", "acquire_blueprints_text"),
        [Scavengers] = ("scavenger_activity_text", null),
    };

    [Wired] private Label locationName = null!;
    [Wired] private Label healthValue = null!;
    [Wired] private Slider health = null!;

    protected override bool IsRefreshed => true;

    protected override bool Fill()
    {
        if (Target.Location is not { } place)
            return false;
        string? name = LanguageContext.GetServerLanguageEntry(place.Name);
        if (texts.TryGetValue(Type, out (string Title, string? Line) known))
        {
            SetTitle(LanguageContext.GetText(known.Title));
            locationName.Text = known.Line == null ? name ?? "" : LanguageContext.GetText(known.Line);
        }
        else
        {
            // Types missing from texts, such as Invader, are headed by the place's own name, and
            // the line depends on whether the subtype contains "ufo" in lower case.
            SetTitle(name);
            bool isUfo = place.subtype.Contains("ufo", StringComparison.Ordinal);
            locationName.Text = LanguageContext.GetText(isUfo ? "invader_ufo_description_text" : "invader_description_text");
        }

        // The label takes whole percent and the slider a fraction: 45 sets the slider to 0.45.
        int percentage = LocationHealth.GetHealthValueFromLocation(place);
        healthValue.Text = FormatUtils.DisplayPercentageUnsigned(percentage);
        health.SetSilently(percentage / 100f);
        return true;
    }
}
