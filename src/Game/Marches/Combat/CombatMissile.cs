/*
 * Flies one projectile from a start to a target through a single call to Fly, then fades it out,
 * plays a flare if there is one, and destroys the object.
 */
namespace Solvane.Game.Marches;

/// <summary>A bullet or missile on its way, with the trail that it leaves.</summary>
public sealed class CombatMissile : Component
{
    /// <summary>The picture points up.</summary>
    private const float UpRotation = 270;
    private const float PictureFadeTime = 0.1f;
    private const float TrailFadeTime = 0.2f;
    private const float FlareGrowTime = 0.5f;

    [Wired] private Image missileImage = null!;
    [Wired] private Image trail = null!;
    [Wired] private Image? flareImage;

    public void Fly(Vector2 from, Vector2 to, float seconds, Colour colour)
    {
        UIRect rect = UIRect!;
        rect.AnchoredPosition = from;
        Vector2 way = to - from;
        // Adding 270 equals taking away 90: a target straight above gives 90 + 270 = 360, so the
        // picture stays upright.
        rect.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + UpRotation);
        trail.Colour = colour;
        Sequence flight = new Sequence()
            .Append(rect.AnchoredTo(to, seconds).Eased(Ease.Linear))
            .Append(missileImage.AlphaTo(0, PictureFadeTime))
            .Join(trail.Transform.ScaleYTo(0, TrailFadeTime));
        if (flareImage != null)
        {
            flareImage.Colour = colour;
            // Starts once the trail has shrunk, 0.2 s after impact, since the trail outlasts the
            // picture's fade.
            flight.Append(flareImage.Transform.ScaleTo(3, FlareGrowTime)).Join(flareImage.AlphaTo(0, TrailFadeTime));
        }

        // Covers the flight, the trail and the flare's growth; without a flare the object simply
        // stays 0.5 s longer.
        SceneObject.Destroy(Object, seconds + TrailFadeTime + FlareGrowTime);
    }
}
