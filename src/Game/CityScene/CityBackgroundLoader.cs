namespace Solvane.Game.CityScene;

/// <summary>Fills the tiles of the city's ground, with smaller pictures where memory is short.</summary>
public sealed class CityBackgroundLoader : Component
{
    public const string HighQuality = "High";

    private const int EnoughMegabytes = 1200;

    private static readonly string[] tiles = ["0_1", "1_1", "0_0", "1_0", "2_1", "2_0"];

    [Wired] private string texturePrefix = "";

    /// <summary>The tiles, each as large as it will be, whatever its picture.</summary>
    [Wired] private List<SpriteRenderer> cityRenderers = [];

    [Wired] private Vector2 tileSize;

    /// <param name="megabytes">Below 1 it is not known.</param>
    public static string QualityFor(int megabytes) => megabytes is < 1 or >= EnoughMegabytes ? HighQuality : "Low";

    protected override void HandleCreated() => LoadCityTextures(QualityFor(Application.MemoryMegabytes));

    private void LoadCityTextures(string quality)
    {
        for (int i = 0; i < cityRenderers.Count; i++)
        {
            if (SpriteResourceUtils.GetBundleSprite(texturePrefix + tiles[i] + quality) is not { } picture)
                continue;
            cityRenderers[i].Sprite = picture;
            cityRenderers[i].Transform.LocalScale = new Vector3(tileSize / picture.Size, 1);
        }
    }
}
