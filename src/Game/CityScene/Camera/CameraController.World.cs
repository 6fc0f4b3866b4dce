namespace Solvane.Game.CityScene;

/// <content>The world map lies askew, so its edges are kept in the directions of its tiles.</content>
public sealed partial class CameraController
{
    private const int RealmSize = 550;
    private const float TileWidth = 50;
    private const float TileHeight = 25;

    private static readonly Vector2 nonIsoWorldLow;
    private static readonly Vector2 nonIsoWorldHigh;

    static CameraController()
    {
        Vector2[] corners =
        [
            .. new[] { (0, 0), (RealmSize, 0), (RealmSize, RealmSize), (0, RealmSize) }
                .Select(tile => TranslateToNormalVector(GetWorldVector(tile.Item1, tile.Item2))),
        ];
        nonIsoWorldLow = corners.Aggregate(Vector2.Min);
        nonIsoWorldHigh = corners.Aggregate(Vector2.Max);
    }

    private static bool IsWorldShown =>
        HudStateManager.GetHudState() is HudState.WorldMap or HudState.RegionView or HudState.NuclearWorldView;

    /// <summary>Where the map's first tile begins.</summary>
    private static Vector3 MapOrigin => GameScene.Get()?.worldMapController?.Builder.GetBuilderPosition() ?? Vector3.Zero;

    /// <summary>Where a tile of the realm is, from the map's first one.</summary>
    public static Vector3 GetWorldVector(float tileX, float tileY) => new((tileX - tileY) * TileWidth, 0, (tileX + tileY) * TileHeight);

    /// <summary>A place of the world in the directions of the tiles.</summary>
    public static Vector2 TranslateToNormalVector(Vector3 place)
    {
        float along = (place.X + (2 * place.Z)) / 2;
        return new Vector2(along, (2 * place.Z) - along);
    }

    public static Vector3 TranslateToIsoVector(Vector2 normal) => new(normal.X - normal.Y, 0, (normal.X + normal.Y) / 2);

    /// <summary>The middle of the view stays on the map.</summary>
    private Vector3 ClampToWorld(float x, float z)
    {
        Vector3 camera = Transform.Position;
        Vector3 origin = MapOrigin;
        Vector3 middle = viewCamera.ViewportToWorld(new Vector2(0.5f), 0.5f) + new Vector3(x - camera.X, 0, z - camera.Z) - origin;
        Vector2 wish = TranslateToNormalVector(middle);
        Vector2 allowed = Vector2.Clamp(wish, nonIsoWorldLow, nonIsoWorldHigh);
        return allowed == wish ? new Vector3(x, camera.Y, z) : (TranslateToIsoVector(allowed) + origin) with { Y = camera.Y };
    }
}
