using System.Runtime.InteropServices;

namespace Solvane.Engine;

/// <summary>
/// Keeps a picture of the ground, which lies below everything else in the world. While neither the ground nor the view changes, that
/// picture stands for thousands of triangles.
/// </summary>
internal sealed class GroundPicture
{
    /// <summary>With fewer corners it is as quick to draw the ground itself.</summary>
    private const int LeastCorners = 2048;

    private List<Part> parts = [];
    private List<Part> partsBefore = [];
    private RenderTarget? picture;
    private bool isRefused;

    /// <summary>Draws the ground if it is the same as in the last frame.</summary>
    /// <param name="seen">What the camera sees, farthest first.</param>
    /// <param name="view">Of the camera.</param>
    /// <param name="target">Gets the picture.</param>
    /// <returns>With how many of the things it is through.</returns>
    public int Draw(List<SortedDrawing> seen, WorldView view, RenderTarget target)
    {
        var count = Find(seen, view);
        if (count == 0 || !CollectionsMarshal.AsSpan(parts).SequenceEqual(CollectionsMarshal.AsSpan(partsBefore)))
        {
            Forget();
            return 0;
        }
        picture ??= Paint(CollectionsMarshal.AsSpan(seen)[..count], view, target);
        if (picture == null)
            return 0;
        view.Batcher.Rect(picture.Picture, default, view.Size, default, Vector2.One, Look.Plain, null);
        return count;
    }

    public void Forget()
    {
        if (picture != null)
            Painter.Targets.Return(picture);
        picture = null;
    }

    private RenderTarget? Paint(ReadOnlySpan<SortedDrawing> ground, WorldView view, RenderTarget target)
    {
        if (isRefused)
            return null;
        RenderTarget painted;
        try
        {
            painted = Painter.Targets.Borrow(target.Width, target.Height);
        }
        catch (InvalidOperationException e)
        {
            ProgramLog.Warning($"The ground is drawn anew in each frame: {e.Message}");
            isRefused = true;
            return null;
        }
        view.Batcher.Begin(Painter.Display, painted.Id, painted.Size, Colour.Clear);
        foreach (var thing in ground)
            Painter.Draw(thing.Drawing, view);
        view.Batcher.Begin(Painter.Display, target.Id, target.Size, clear: null);
        return painted;
    }

    /// <summary>Meshes are ground as long as nothing else that shows lies below them.</summary>
    private int Find(List<SortedDrawing> seen, WorldView view)
    {
        (parts, partsBefore) = (partsBefore, parts);
        parts.Clear();
        Span<Vector2> corners = stackalloc Vector2[4];
        var (count, cornerCount) = (0, 0);
        for (; count < seen.Count; count++)
        {
            if (seen[count].Drawing is MeshRenderer { Relief: false } ground)
                cornerCount += Add(ground, view);
            else if (seen[count].Drawing is not SpriteRenderer sprite || sprite.IsSeen(view, corners))
                break;
        }
        return cornerCount < LeastCorners ? 0 : count;
    }

    private int Add(MeshRenderer ground, WorldView view)
    {
        if (ground.Mesh is not { } mesh)
            return 0;
        var place = ground.Transform.WorldMatrix * view.ToPixels;
        for (var i = 0; i < mesh.PartCount; i++)
        {
            var material = ground.MaterialOf(i);
            parts.Add(new Part(mesh, mesh.Changes, material, material?.Changes ?? 0, place, Painter.Display.AnisotropicFiltering));
        }
        return mesh.Corners.Length;
    }

    /// <summary>Whatever decides how a part looks.</summary>
    private readonly record struct Part(
        Mesh Mesh, int MeshChanges, Material? Material, int MaterialChanges, Matrix4x4 Place, bool IsSharpAtSlant);
}
