/*
 * Stays still until SetMomentum gives it a direction and speed, then moves and slows down a little
 * each frame.
 */
namespace Solvane.Game.CityScene;

/// <summary>Lets an explosion drift on, slower and slower, the way that flew what has exploded.</summary>
public sealed class ExplosionMomentum : Component
{
    public enum MomentumState
    {
        None = 0,
        HasMomentum = 1,
    }

    public MomentumState momentumState = MomentumState.None;
    public Vector3 momentumDirection;
    public float speed;

    public void SetMomentum(Vector3 direction, float newSpeed) =>
        (momentumState, momentumDirection, speed) = (MomentumState.HasMomentum, direction, newSpeed);

    protected override void HandleFrame()
    {
        if (momentumState != MomentumState.HasMomentum)
            return;
        Transform.Position += momentumDirection * speed * Clock.Delta;
        // Takes off a share equal to the frame time: at 0.1 seconds, 30 becomes 27, then 24.3. The
        // lower limit keeps a frame longer than a second from reversing it.
        speed = Math.Clamp(speed - (speed * Clock.Delta), 0, speed);
    }
}
