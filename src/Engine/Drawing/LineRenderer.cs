/*
 * Turns the points into pixels of the view, blends width and colour from start to end, and hands
 * them to one ribbon that all line renderers share. Each Draw therefore clears the ribbon before
 * adding to it.
 */
namespace Solvane.Engine;

/// <summary>Draws a line through points of the object's own space.</summary>
public sealed class LineRenderer : Renderer
{
    private static readonly Ribbon ribbon = new();

    [Wired] public List<Vector3> Points { get; set; } = [];

    [Wired] public float StartWidth { get; set; } = 1;

    [Wired] public float EndWidth { get; set; } = 1;

    [Wired] public Colour StartColour { get; set; } = Colour.White;

    [Wired] public Colour EndColour { get; set; } = Colour.White;

    internal override void Draw(WorldView view)
    {
        var place = Transform.WorldMatrix * view.ToPixels;
        // Only the object's x axis scales the width; stretching it in y or z does not.
        var scale = view.PixelsPerUnit * Vector3.TransformNormal(Vector3.UnitX, Transform.WorldMatrix).Length();
        ribbon.Clear();
        for (var i = 0; i < Points.Count; i++)
        {
            // Goes by index, not by distance: the second of three points gets 0.5. A single point
            // would divide by zero.
            var share = Points.Count > 1 ? i / (Points.Count - 1f) : 0;
            var pixel = Vector3.Transform(Points[i], place);
            var width = float.Lerp(StartWidth, EndWidth, share) * scale;
            ribbon.Add(new Vector2(pixel.X, pixel.Y), width, Colour.Lerp(StartColour, EndColour, share), share);
        }
        ribbon.Draw(view.Batcher, MaterialOf(0));
    }
}
