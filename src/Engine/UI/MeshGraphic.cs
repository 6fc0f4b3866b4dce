namespace Solvane.Engine;

/// <summary>Draws triangles that it builds itself.</summary>
public abstract class MeshGraphic : Graphic
{
    private readonly VertexBuilder built = new();
    private bool changed = true;
    private Rect builtFor;
    private SpriteLevel? builtWith;

    /// <summary>
    /// What the texture points refer to, from 0 to 1 in both directions; without one it is the material's texture, or white.
    /// </summary>
    protected virtual Sprite? Picture => null;

    /// <summary>Has the triangles built again before the next drawing.</summary>
    public void MarkChanged() => changed = true;

    /// <summary>Called when the graphic is first drawn, after <see cref="MarkChanged"/> and when the rectangle changed its size.</summary>
    /// <param name="into">Is empty. Points are in the object's own space; zero is the pivot.</param>
    protected abstract void Build(VertexBuilder into);

    /// <summary>The plain rectangle, for graphics that have nothing else to show.</summary>
    protected void BuildRectangle(VertexBuilder into)
    {
        var rect = UIRect!.Rect;
        into.Add(rect.Low, Vector2.Zero, Colour.White);
        into.Add(new Vector2(rect.X, rect.High.Y), Vector2.UnitY, Colour.White);
        into.Add(rect.High, Vector2.One, Colour.White);
        into.Add(new Vector2(rect.High.X, rect.Y), Vector2.UnitX, Colour.White);
        into.AddTriangle(0, 1, 2);
        into.AddTriangle(0, 2, 3);
    }

    internal override void Paint(CanvasPainter painter, in ShownGraphic place)
    {
        var rect = new Rect(place.Low, place.Size);
        SpriteLevel? picture = Picture?.Level(1);
        if (changed || rect != builtFor || picture != builtWith)
        {
            (changed, builtFor, builtWith) = (false, rect, picture);
            built.Clear();
            built.Part = picture is { } shown ? (shown.Low, shown.High) : (Vector2.Zero, Vector2.One);
            try
            {
                Build(built);
            }
            catch (Exception e)
            {
                ProgramLog.Error(e, LogName);
            }
        }
        painter.Triangles(place, picture?.Texture ?? Material?.GetTexture(Material.MainTexture), built);
    }
}
