namespace Solvane.Game.CityScene;

/// <summary>Keeps what floats over the city readable from far away: it shrinks less than the city does.</summary>
public sealed class OverlaySizes
{
    private const float NaturalZoom = 300;
    private const float Share = 0.6f;

    private readonly List<(Transform Panel, Vector3 Size)> panels = [];
    private float factor = 1;

    /// <summary>From now on the panel keeps its size; destroyed ones are forgotten.</summary>
    public void Add(Component panel)
    {
        panels.RemoveAll(one => one.Panel.Object.IsDestroyed);
        panels.Add((panel.Transform, panel.Transform.LocalScale));
        panel.Transform.LocalScale *= factor;
    }

    /// <param name="zoom">Half the visible height.</param>
    public void Follow(float zoom)
    {
        factor = MathF.Pow(zoom / NaturalZoom, Share);
        foreach (var (panel, size) in panels)
            panel.LocalScale = size * factor;
    }
}
