namespace Solvane.Game.UI;

/// <summary>Turns its object for as long as it is shown.</summary>
public sealed class Turning : Component
{
    [Wired] private float degreesPerSecond = -240;

    protected override void HandleFrame() =>
        Transform.LocalAngles = Transform.LocalAngles with { Z = (Transform.LocalAngles.Z + (degreesPerSecond * Clock.Delta)) % 360 };
}
