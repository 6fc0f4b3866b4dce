/*
 * Holds one fixed set of colours for each side, from which CityBaseCanvas paints a city's ground,
 * outline, plate, tag and health bar. The sets are built once and shared by the cities that use
 * them.
 */
namespace Solvane.Game.WorldMap;

/// <summary>How the cities of one side are coloured.</summary>
internal sealed record CityColours(Colour Centre, Colour Outline, Colour Border, Colour Alliance, Colour BarBackground, Colour Bar)
{
    private static readonly CityColours friendly = new(
        ColorUtils.cityCenterFriendlyColor, ColorUtils.cityOutlineFriendlyColor, ColorUtils.cityBorderFriendlyColor,
        ColorUtils.allianceTextFriendlyColor, ColorUtils.healthBGFriendlyColor, ColorUtils.healthBarFriendlyColor);

    private static readonly CityColours partner = new(
        ColorUtils.cityCenterNAPColor, ColorUtils.cityOutlineNAPColor, ColorUtils.cityBorderNAPColor,
        ColorUtils.allianceTextNAPColor, ColorUtils.healthBGNAPColor, ColorUtils.healthBarNAPColor);

    private static readonly CityColours enemy = new(
        ColorUtils.cityCenterEnemyColor, ColorUtils.cityOutlineEnemyColor, ColorUtils.cityBorderEnemyColor,
        ColorUtils.allianceTextEnemyColor, ColorUtils.healthBGEnemyColor, ColorUtils.healthBarEnemyColor);

    /// <summary>
    /// Whatever is neither friendly nor under a non-aggression pact gets the enemy's colours, so a
    /// new alignment would look hostile until it has a case here.
    /// </summary>
    public static CityColours Of(PlayerAlignmentType alignment) => alignment switch
    {
        PlayerAlignmentType.Friendly => friendly,
        PlayerAlignmentType.NonAggression => partner,
        _ => enemy,
    };
}
