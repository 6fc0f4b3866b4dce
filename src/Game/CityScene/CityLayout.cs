/*
 * Builds the city from a layout file whose positions are pixels of the ground picture.
 * HandleCreated parses the file once and walks its plots, walls and spots; PlaceOf converts each
 * position, which then goes to AddPlot, the wall or AddSpot. AddSpot also fills GroundLocations
 * and SeaLocations, which CityResourceRewards copies in its HandleStarted, so they must be
 * complete by then.
 */
namespace Solvane.Game.CityScene;

/// <summary>Lays out plots and props where the city's ground has places painted for them.</summary>
public sealed class CityLayout : Component
{
    [Wired] private SlotInstance plotTemplate = null!;
    [Wired] private CityWall wall = null!;
    [Wired] private SceneObject waterPipe = null!;
    [Wired] private SceneObject supplyShop = null!;
    [Wired] private SceneObject mov = null!;

    /// <summary>World units of one pixel of the ground.</summary>
    [Wired] private float scale = 0.5f;

    /// <summary>The places for rewards on land.</summary>
    public List<SceneObject> GroundLocations { get; } = [];

    /// <summary>The places for rewards in the water.</summary>
    public List<SceneObject> SeaLocations { get; } = [];

    protected override void HandleCreated()
    {
        string path = Path.Combine(Application.ContentFolder, "sprites", "City", "layout.json");
        if (JsonData.Parse(FileUtils.ReadTextFile(path) ?? "") is not { } layout)
        {
            // Without a readable layout nothing is placed and both location lists stay empty, so
            // rewards find no place either.
            LogUtils.LogError($"The city has no plots: {path} cannot be read.");
            return;
        }

        var middle = new Vector2((int)layout["width"], (int)layout["height"]) / 2;
        foreach (JsonData plot in layout["plots"]!.Items.OfType<JsonData>())
            AddPlot(plot, PlaceOf(plot, middle));
        foreach (JsonData piece in layout["walls"]!.Items.OfType<JsonData>())
            wall.Add((string)piece["part"], PlaceOf(piece, middle));
        foreach (JsonData spot in layout["spots"]!.Items.OfType<JsonData>())
            AddSpot((string)spot["name"], PlaceOf(spot, middle));
    }

    /// <summary>
    /// Moves the origin to the middle of the picture and flips y, because pixel rows count
    /// downwards. On a ground of 2000 by 1000 with scale 0.5, pixel (1200, 300) becomes (100, 0,
    /// 100).
    /// </summary>
    private Vector3 PlaceOf(JsonData painted, Vector2 middle) =>
        new Vector3((int)painted["x"] - middle.X, 0, middle.Y - (int)painted["y"]) * scale;

    private void AddPlot(JsonData plot, Vector3 place)
    {
        SlotInstance slot = SceneObject.Clone(plotTemplate, Transform);
        slot.SlotType = Enum.Parse<SlotType>((string)plot["kind"]);
        slot.SlotPosition = (int)plot["number"];
        slot.Object.Name = $"{slot.SlotType}{slot.SlotPosition}";
        slot.Transform.LocalPosition = place;
        string shape = (string)plot["ring"];
        slot.outlineRenderer.Sprite = SpriteResourceUtils.GetBundleSprite("plot_outline_" + shape);
        slot.glowRenderer.Sprite = SpriteResourceUtils.GetBundleSprite("plot_glow_" + shape);
        slot.shadowRenderer.Sprite = SpriteResourceUtils.GetBundleSprite("plot_shadow_" + shape);
        var own = new Vector2((int)plot["x"], (int)plot["y"]);
        // Outline points become offsets from the plot's own pixel, with y flipped as in PlaceOf.
        // They stay in pixels; only the indicator offset below is multiplied by scale.
        slot.ground.Points = [.. plot["outline"]!.Items.Select(point => new Vector2((int)point![0] - own.X, own.Y - (int)point[1]))];
        // On the front edge to the right, where it covers the least.
        slot.UpgradeIndicatorOffset = new Vector3(slot.ground.Points.Max(p => p.X), 0, slot.ground.Points.Min(p => p.Y)) * scale * 0.55f;
        slot.Object.SetActive(true);
    }

    private void AddSpot(string name, Vector3 place)
    {
        SceneObject? prop = name switch
        {
            "waterPipe" => waterPipe,
            "supplyShop" => supplyShop,
            "mov" => mov,
            _ => null,
        };
        // A name without a prop still gets an empty object, which suffices for reward places,
        // since only their position is used.
        SceneObject spot = prop == null ? new SceneObject(name, Transform) : SceneObject.Clone(prop, Transform);
        spot.Name = name;
        spot.Transform.LocalPosition = place;
        CityHeights.Settle(spot.Transform);
        if (name == "landReward")
            GroundLocations.Add(spot);
        else if (name == "seaReward")
            SeaLocations.Add(spot);
        else if (name == "waterPipe")
            Object.GetInParents<SlotController>()!.AirStripWaterPipe3 = spot;
    }
}
