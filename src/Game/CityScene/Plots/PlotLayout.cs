/*
 * Reads the city's layout once, when the component is created, and clones one plot from the
 * template for each entry. Place fills in a clone's type, number, position, pictures and outline
 * before it switches the clone on. If the layout cannot be read, an error is logged and the city
 * stays without plots.
 */
namespace Solvane.Game.CityScene;

/// <summary>Lays out the plots where the city's ground has places painted for them.</summary>
public sealed class PlotLayout : Component
{
    [Wired] private SlotInstance plotTemplate = null!;

    /// <summary>World units of one pixel of the ground.</summary>
    [Wired] private float scale = 0.5f;

    protected override void HandleCreated()
    {
        string path = Path.Combine(Application.ContentFolder, "sprites", "City", "layout.json");
        if (JsonData.Parse(FileUtils.ReadTextFile(path) ?? "") is not { } layout)
        {
            FrameworkLogger.Error($"The city has no plots: {path} cannot be read.");
            return;
        }

        // Pixels count from the top left with y downwards; the scene counts from the middle with z
        // upwards. In a picture of 2000 by 1000 at scale 0.5, pixel (1200, 300) lands at x 100, z
        // 100.
        var middle = new Vector2((int)layout["width"], (int)layout["height"]) / 2;
        foreach (JsonData plot in layout["plots"]!.Items.OfType<JsonData>())
            Place(plot, new Vector2((int)plot["x"] - middle.X, middle.Y - (int)plot["y"]) * scale);
    }

    private void Place(JsonData plot, Vector2 place)
    {
        SlotInstance slot = SceneObject.Clone(plotTemplate, Transform);
        slot.SlotType = Enum.Parse<SlotType>((string)plot["kind"]);
        slot.SlotPosition = (int)plot["number"];
        slot.Object.Name = $"{slot.SlotType}{slot.SlotPosition}";
        slot.Transform.LocalPosition = new Vector3(place.X, 0, place.Y);
        string shape = (string)plot["ring"];
        slot.outlineRenderer.Sprite = Resources.Load<Sprite>("plot_outline_" + shape);
        slot.glowRenderer.Sprite = Resources.Load<Sprite>("plot_glow_" + shape);
        slot.shadowRenderer.Sprite = Resources.Load<Sprite>("plot_shadow_" + shape);
        var own = new Vector2((int)plot["x"], (int)plot["y"]);
        // The outline becomes relative to the plot's own pixel, with y flipped but not yet scaled,
        // so the lowest y is the front edge.
        slot.ground.Points = [.. plot["outline"]!.Items.Select(point => new Vector2((int)point![0] - own.X, own.Y - (int)point[1]))];
        // On the front edge to the right, where it covers the least.
        slot.UpgradeIndicatorOffset = new Vector3(slot.ground.Points.Max(p => p.X), 0, slot.ground.Points.Min(p => p.Y)) * scale * 0.55f;
        slot.Object.SetActive(true);
    }
}
