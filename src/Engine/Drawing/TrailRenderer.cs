namespace Solvane.Engine;

/// <summary>Draws a band where the object has been.</summary>
public sealed class TrailRenderer : Renderer
{
    private static readonly Ribbon ribbon = new();
    private readonly List<(Vector3 Place, double Time)> points = [];

    /// <summary>Seconds until a part of the trail is gone.</summary>
    [Wired] public float Time { get; set; } = 1;

    /// <summary>Way of the object between two points of the trail, in units of the world.</summary>
    [Wired] public float MinDistance { get; set; } = 1;

    /// <summary>At the object, in its own units.</summary>
    [Wired] public float StartWidth { get; set; } = 1;

    [Wired] public float EndWidth { get; set; }

    [Wired] public Colour StartColour { get; set; } = Colour.White;

    [Wired] public Colour EndColour { get; set; } = Colour.White.WithAlpha(0);

    /// <summary>Switched off, the trail runs out behind the object, and the component leaves with its end.</summary>
    [Wired] public bool Emit { get; set; } = true;

    /// <summary>Forgets where the object has been.</summary>
    public void Clear() => points.Clear();

    internal override void Draw(WorldView view)
    {
        var scale = view.PixelsPerUnit * Vector3.TransformNormal(Vector3.UnitX, Transform.WorldMatrix).Length();
        ribbon.Clear();
        if (Emit)
            Add(Transform.Position, 0);
        for (var i = points.Count - 1; i >= 0; i--)
            Add(points[i].Place, (float)(Clock.Time - points[i].Time) / Time);
        ribbon.Draw(view.Batcher, MaterialOf(0));

        void Add(Vector3 place, float age)
        {
            var pixel = Vector3.Transform(place, view.ToPixels);
            var width = float.Lerp(StartWidth, EndWidth, age) * scale;
            ribbon.Add(new Vector2(pixel.X, pixel.Y), width, Colour.Lerp(StartColour, EndColour, age), age);
        }
    }

    protected override void HandleDisabled()
    {
        base.HandleDisabled();
        Clear();
    }

    protected override void HandleLateFrame()
    {
        var gone = 0;
        while (gone < points.Count && Clock.Time - points[gone].Time >= Time)
            gone++;
        points.RemoveRange(0, gone);
        if (!Emit)
        {
            if (points.Count == 0)
                SceneObject.RemoveComponent(this);
            return;
        }
        var place = Transform.Position;
        if (points.Count == 0 || Vector3.Distance(points[^1].Place, place) >= MinDistance)
            points.Add((place, Clock.Time));
    }
}
