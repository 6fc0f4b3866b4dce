/*
 * Shows a rally as three ships with fixed pictures, whatever carriers the march has. Way, colours
 * and sound come from the base class, whose UpdateTexture calls ShowShips whenever the direction
 * may have changed.
 */
namespace Solvane.Game.WorldMap;

/// <summary>The troops of several players, who march together.</summary>
public sealed class RallyDropship : MarchDropship
{
    [Wired] private SpriteRenderer secondShip = null!;
    [Wired] private SpriteRenderer thirdShip = null!;

    protected override void ShowShips(March shown, bool isForward)
    {
        ship.Sprite = SpriteResourceUtils.GetCarrierSprite(CarrierType.Cargo, 1, isForward);
        secondShip.Sprite = SpriteResourceUtils.GetCarrierSprite(CarrierType.Combat, 3, isForward);
        thirdShip.Sprite = SpriteResourceUtils.GetCarrierSprite(CarrierType.Speed, 4, isForward);
    }
}
