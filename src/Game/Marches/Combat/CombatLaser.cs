/*
 * Draws one laser shot in a single call to Shine, which places and turns the beam, queues its
 * whole life as one sequence and has its object destroyed at the end.
 */
namespace Solvane.Game.Marches;

/// <summary>A beam that grows to its target, holds there in a glow, and follows its end.</summary>
public sealed class CombatLaser : Component
{
    /// <summary>
    /// Only the hold between growing and shrinking; the whole shot lasts 1.6 s.
    /// </summary>
    public const float LaserDuration = 1;
    public const float LaserGrowDuration = 0.3f;

    [Wired] private Image beam = null!;
    [Wired] private Image core = null!;
    [Wired] private Image energy = null!;

    /// <summary>The beam runs up from its lower end.</summary>
    public void Shine(Vector2 from, Vector2 to, Colour colour)
    {
        UIRect rect = UIRect!;
        Vector2 way = to - from;
        rect.AnchoredPosition = from;
        // Atan2 measures from the right while the beam points up, hence the 90 degrees less: a
        // target straight above gives 90 - 90 = 0.
        rect.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) - 90);
        rect.SizeDelta = rect.SizeDelta with { Y = 0 };
        (beam.Colour, energy.Colour) = (colour, colour);
        energy.Transform.LocalScale = Vector3.Zero;
        energy.Transform.LocalAngles = new Vector3(0, 0, Chance.Range(0, 360));
        float length = way.Length();
        // Growth takes 0.3 s, the hold lasts until 1.3 s. Then the anchor travels to the target as
        // the length shrinks at the same linear pace, so the far end stays put.
        new Sequence()
            .Append(rect.SizeTo(new Vector2(rect.SizeDelta.X, length), LaserGrowDuration).Eased(Ease.Linear))
            .Append(energy.Transform.ScaleTo(1, LaserGrowDuration))
            .Insert(LaserGrowDuration, core.AlphaTo(0.5f, LaserDuration))
            .Insert(LaserGrowDuration, energy.Transform.TurnZTo(energy.Transform.LocalAngles.Z + 90, LaserDuration))
            .Insert(LaserGrowDuration + LaserDuration, rect.AnchoredTo(to, LaserGrowDuration).Eased(Ease.Linear))
            .Insert(LaserGrowDuration + LaserDuration, rect.SizeTo(new Vector2(rect.SizeDelta.X, 0), LaserGrowDuration).Eased(Ease.Linear))
            .Insert(LaserGrowDuration + LaserDuration, energy.Transform.ScaleTo(0, LaserGrowDuration));
        SceneObject.Destroy(Object, (2 * LaserGrowDuration) + LaserDuration);
    }
}
