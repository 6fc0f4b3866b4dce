namespace Solvane.Game.CityScene;

/// <summary>A beam of light between two places of one plane.</summary>
public static class LightBeam
{
    /// <summary>How far it reaches beyond the spot that it lights.</summary>
    private const float DistanceAddon = 15;

    /// <param name="container">Below the spot; its picture hangs down from its own place.</param>
    /// <param name="picture">The beam.</param>
    /// <param name="source">Where the light comes from, seen from where the spot's own place is measured.</param>
    /// <param name="spot">Where it falls.</param>
    public static void Stretch(Transform container, SpriteRenderer picture, Vector3 source, Vector3 spot)
    {
        if (picture.Sprite == null)
            return;
        Vector3 way = source - spot;
        container.LocalPosition = way with { Z = 0 };
        container.LocalScale = new Vector3(1, (way.Length() + DistanceAddon) / (picture.Transform.LocalScale.Y * picture.Sprite.Size.Y), 1);
        container.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) - 90);
    }
}
