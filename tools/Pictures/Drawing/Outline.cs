/*
 * Reads a layer's shape once and hands it out as a path. The constructor settles the box first,
 * since Placed fits an icon or a drawn path into it; Path then returns that placed path, or builds
 * an oval or a cornered rectangle for the wanted inset.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>
/// The outline of a drawn layer: a path of its own, an icon, an ellipse, or a rectangle whose corners are cut or round.
/// </summary>
public sealed class Outline
{
    /// <summary>
    /// Two minus the root of two: with it a cut edge moves in as far as the sides do. A cut of 10
    /// with an inset of 4 shrinks to about 7.66.
    /// </summary>
    private const float CutShrink = 0.5858f;
    private readonly SKPath? path;
    private readonly SKRect box;
    private readonly float[] cuts;
    private readonly float round;
    private readonly bool ellipse;

    public Outline(XElement layer, SKRect whole, IconPaths icons)
    {
        box = layer.Box(whole);
        // A single number serves all four corners. Otherwise the list is used as it stands,
        // clockwise from the upper left, and AddCorners needs four entries.
        cuts = layer.Numbers("cut", 0) is [var all] ? [all, all, all, all] : layer.Numbers("cut");
        round = layer.Number("round");
        ellipse = layer.Text("kind") == "ellipse";
        // An icon goes before a drawn path, and either one overrides the ellipse and the corners.
        if (layer.Text("icon") is { Length: > 0 } icon)
            path = Placed(icons[icon], new SKRect(0, 0, 512, 512), layer);
        else if (layer.Text("path") is { Length: > 0 } drawn)
            path = Placed(SKPath.ParseSvgPathData(drawn) ?? throw new RecipeException($"no path: '{drawn}'"),
                layer.Numbers("view") is [var width, var height] ? new SKRect(0, 0, width, height) : whole, layer);
    }

    public SKRect Box => box;

    /// <summary>The outline, moved inwards by <paramref name="inset"/> where its kind allows it.</summary>
    public SKPath Path(float inset = 0)
    {
        // Ignores the inset and returns the same object every time, while the shapes below are
        // made afresh for each call.
        if (path != null)
            return path;
        var area = SKRect.Inflate(box, -inset, -inset);
        var outline = new SKPath();
        if (ellipse)
            outline.AddOval(area);
        else
            AddCorners(outline, area, inset);
        return outline;
    }

    private SKPath Placed(SKPath source, SKRect view, XElement layer)
    {
        // The smaller ratio keeps the proportions: a 512 square in a box of 100 by 50 becomes 50
        // by 50, centred. Turn and mirror act around the middle because the view's centre is moved
        // to the origin first.
        var scale = Math.Min(box.Width / view.Width, box.Height / view.Height);
        var matrix = SKMatrix.CreateTranslation(-view.MidX, -view.MidY)
            .PostConcat(SKMatrix.CreateRotationDegrees(layer.Number("turn")))
            .PostConcat(SKMatrix.CreateScale(scale * (layer.Text("mirror") == "x" ? -1 : 1), scale))
            .PostConcat(SKMatrix.CreateTranslation(box.MidX, box.MidY));
        // Works on a copy, since an icon's path is shared through IconPaths.
        var placed = new SKPath(source);
        placed.Transform(matrix);
        return placed;
    }

    private void AddCorners(SKPath outline, SKRect area, float inset)
    {
        var cut = cuts.Select(size => size > 0 ? Math.Max(0, size - (inset * CutShrink)) : 0).ToArray();
        var radius = Math.Max(0, round - inset);
        SKPoint[] corners = [new(area.Left, area.Top), new(area.Right, area.Top),
            new(area.Right, area.Bottom), new(area.Left, area.Bottom)];
        SKPoint[] along = [new(1, 0), new(0, 1), new(-1, 0), new(0, -1)];
        for (var i = 0; i < 4; i++)
        {
            // A corner without a cut, or whose cut the inset has used up, falls back to the
            // radius.
            var size = cut[i] > 0 ? cut[i] : radius;
            var before = along[(i + 3) % 4];
            // The corner begins this far back on the side that leads to it: for the upper left,
            // that is size below the corner on the left side.
            var from = new SKPoint(corners[i].X - (before.X * size), corners[i].Y - (before.Y * size));
            var to = new SKPoint(corners[i].X + (along[i].X * size), corners[i].Y + (along[i].Y * size));
            if (i == 0)
                outline.MoveTo(from);
            else
                outline.LineTo(from);
            if (cut[i] > 0)
                outline.LineTo(to);
            else if (radius > 0)
                outline.ArcTo(corners[i], to, radius);
        }
        outline.Close();
    }
}
