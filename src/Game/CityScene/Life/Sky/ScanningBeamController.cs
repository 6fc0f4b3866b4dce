namespace Solvane.Game.CityScene;

/// <summary>One of the lights with which a scout looks at the ground below.</summary>
public sealed class ScanningBeam
{
    [Wired] public SceneObject spot = null!;
    [Wired] public SceneObject container = null!;
    [Wired] public SpriteRenderer picture = null!;

    /// <summary>Where the spot goes, seen from the scout.</summary>
    [Wired] public float xMin;
    [Wired] public float xMax;
    [Wired] public float yMin;
    [Wired] public float yMax;

    public Vector3 targetPosition;
}

/// <summary>Two lights that wander over the ground below a scout.</summary>
public sealed class ScanningBeamController : Component
{
    [Wired] public ScanningBeam beamLeft = new();
    [Wired] public ScanningBeam beamRight = new();

    /// <summary>Units a second.</summary>
    [Wired] public float beamSpeed = 40;

    protected override void HandleStarted()
    {
        beamLeft.targetPosition = beamLeft.spot.Transform.LocalPosition;
        beamRight.targetPosition = beamRight.spot.Transform.LocalPosition;
    }

    protected override void HandleFrame()
    {
        Move(beamLeft);
        Move(beamRight);
    }

    private void Move(ScanningBeam beam)
    {
        Transform spot = beam.spot.Transform;
        Vector3 way = beam.targetPosition - spot.LocalPosition;
        float step = beamSpeed * Clock.Delta;
        if (way.Length() > step)
            spot.LocalPosition += Vector3.Normalize(way) * step;
        else
            beam.targetPosition = new Vector3(
                Chance.Range(beam.xMin, beam.xMax), Chance.Range(beam.yMin, beam.yMax), beam.targetPosition.Z);
        LightBeam.Stretch(beam.container.Transform, beam.picture, Vector3.Zero, spot.LocalPosition);
    }
}
