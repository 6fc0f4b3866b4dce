namespace Solvane.Game.CityScene;

/// <summary>A light that searches the ground around the city.</summary>
public sealed class SearchLightController : Component
{
    private const float MovementWaitMin = 1;
    private const float MovementWaitMax = 5;
    private const float Still = 1e-10f;

    [Wired] public SpriteRenderer beamSprite = null!;
    [Wired] public SpriteRenderer spotSprite = null!;
    [Wired] public SceneObject beamContainer = null!;

    /// <summary>Where the light stands, measured like the spot's own place.</summary>
    [Wired] public Vector3 sourcePosition;

    /// <summary>Where the spot goes, in any order.</summary>
    [Wired] public Vector3[] waypoints = [];

    /// <summary>Units a second.</summary>
    [Wired] public float movementSpeed = 40;

    public Vector3 lastPosition;

    private Vector3 from;
    private Vector3 to;
    private double start;
    private float duration;
    private double leaveTime;

    protected override void HandleStarted() => Leave(waypoints[0]);

    // By hand, since a tween for each way would leave garbage behind in a city that nobody touches.
    protected override void HandleFrame()
    {
        float share = duration > 0 ? Math.Clamp((float)(Clock.Time - start) / duration, 0, 1) : 1;
        float eased = share < 0.5f ? 2 * share * share : 1 - (2 * (1 - share) * (1 - share));
        Transform.LocalPosition = Vector3.Lerp(from, to, eased);
        UpdatePosition();
        if (Clock.Time >= leaveTime)
            Leave(waypoints[Chance.Int(0, waypoints.Length)]);
    }

    private void Leave(Vector3 next)
    {
        (from, to, start) = (Transform.LocalPosition, next, Clock.Time);
        duration = Vector3.Distance(from, to) / movementSpeed;
        leaveTime = start + duration + Chance.Range(MovementWaitMin, MovementWaitMax);
    }

    private void UpdatePosition()
    {
        if (Vector3.DistanceSquared(Transform.Position, lastPosition) < Still)
            return;
        lastPosition = Transform.Position;
        LightBeam.Stretch(beamContainer.Transform, beamSprite, sourcePosition, Transform.LocalPosition);
    }
}
