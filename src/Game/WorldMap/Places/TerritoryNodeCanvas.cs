/*
 * Dresses a pooled map object as an alliance's headquarters. One call places it on its tile and
 * takes its colours, material, texts and health bar from the node and from how the current player
 * stands to its alliance.
 */
using System.Globalization;

namespace Solvane.Game.WorldMap;

/// <summary>An alliance's headquarters on the map, from which it holds the land around.</summary>
public sealed class TerritoryNodeCanvas : SimplePoolableObject
{
    [Wired] private SpriteRenderer outline = null!;
    [Wired] private SpriteRenderer picture = null!;
    [Wired] private Material enemyLook = null!;
    [Wired] private Material partnerLook = null!;
    [Wired] private Label levelText = null!;
    [Wired] private Label allianceText = null!;
    [Wired] private Image namePlate = null!;
    [Wired] private Image healthBar = null!;

    public void SetTerritoryNode(TerritoryNode shown)
    {
        SetPosition(shown.X, shown.Y);
        // Without a current player the node counts as an enemy's; a node without an alliance is
        // compared by the id 0.
        PlayerAlignmentType alignment =
            Player.GetCurrentPlayer()?.GetAlignmentWith(shown.alliance?.GetUniqueId() ?? 0) ?? PlayerAlignmentType.Enemy;
        CityColours colours = CityColours.Of(alignment);
        (outline.Colour, namePlate.Colour, allianceText.Colour, healthBar.Colour) =
            (colours.Outline, colours.Border, colours.Alliance, colours.Bar);
        // Set in each case, the empty one too, so that a reused object loses the look it had
        // before.
        picture.SharedMaterials = alignment switch
        {
            PlayerAlignmentType.Friendly => [],
            PlayerAlignmentType.NonAggression => [partnerLook],
            _ => [enemyLook],
        };
        levelText.Text = shown.Level.ToString(CultureInfo.InvariantCulture);
        allianceText.Text = Label.Escape($"[{shown.alliance?.Tag}]");
        healthBar.FillAmount = (float)GameMath.Share(shown.Health, shown.MaxHealth);
    }
}
