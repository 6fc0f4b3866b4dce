/*
 * Turns a recipe's child elements into a bitmap in document order, so later layers cover earlier
 * ones. Paint hands a lone model without a size to PaintModel, which takes the bitmap's size from
 * the model and sets the picture's pivot, so Pivot is only final after Paint. Other recipes get a
 * canvas scaled to let layers work in picture units. PaintLayer sends each layer to its painter,
 * and PaintGround calls it again for its parts under a tilted matrix.
 */
using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>Draws a picture layer by layer.</summary>
public sealed class PicturePainter(Palette palette, IconPaths icons, ModelBook models, string fonts)
{
    private readonly ShapePainter shapes = new(palette, icons);
    private readonly ReliefPainter reliefs = new(palette, icons);
    private readonly TextPainter texts = new(palette, fonts);

    /// <summary>How many times sharper pictures of a given size become than the game's own.</summary>
    public float Scale { get; init; } = 1;

    public SKBitmap Paint(Picture picture)
    {
        if (picture.Recipe.Attribute("size") == null && picture.Recipe.Elements().ToList() is [{ Name.LocalName: "Model" } only])
            return PaintModel(picture, only);
        var bitmap = new SKBitmap(new SKImageInfo((int)(picture.Size.Width * Scale), (int)(picture.Size.Height * Scale),
            SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(Scale);
        // Set after the scaling and before the first layer, so the clip is in picture units and
        // holds for all layers.
        if (picture.Recipe.Text("clip") is { Length: > 0 } clip)
            canvas.ClipPath(new Outline(new XElement("Shape", new XAttribute("cut", clip)),
                new SKRect(0, 0, picture.Size.Width, picture.Size.Height), icons).Path(), antialias: true);
        foreach (var layer in picture.Recipe.Elements())
            PaintLayer(canvas, layer, new SKRect(0, 0, picture.Size.Width, picture.Size.Height));
        return bitmap;
    }

    /// <summary>A model alone gets a picture of its own size that hangs from the model's origin.</summary>
    private SKBitmap PaintModel(Picture picture, XElement layer)
    {
        var scale = picture.IsFiner ? 2 : 1;
        var (bitmap, origin) = ModelPainter.Draw(Build(layer), layer.Number("unit", 56) * scale,
            (int)layer.Number("fineness", 4), shadow: layer.Text("plain") == "", scale);
        // Bitmap rows count downwards but the pivot counts from the lower left, so y is turned
        // over: an origin at (64, 96) in a bitmap of 128 by 128 gives "0.5,0.25".
        picture.Pivot = string.Create(CultureInfo.InvariantCulture,
            $"{origin.X / bitmap.Width:0.####},{1 - (origin.Y / bitmap.Height):0.####}");
        return bitmap;
    }

    private Mesh Build(XElement layer) => models.Build(layer.Text("of"), (int)layer.Number("stage", 1),
        layer.Attributes().ToDictionary(value => value.Name.LocalName, value => value.Value));

    /// <summary>A model as part of a picture is as large as its box allows, with the dark line that all icons have.</summary>
    private void PaintModel(SKCanvas canvas, XElement layer, SKRect box)
    {
        var mesh = Build(layer);
        var (low, high) = ModelPainter.Extent(mesh);
        // Without a "unit" the model fills the box less 3 units on each side: 4 wide and 2 high in
        // a box of 128 gives min(122 / 4, 122 / 2) = 30.5.
        var unit = layer.Number("unit", Math.Min((box.Width - 6) / (high.X - low.X), (box.Height - 6) / (high.Y - low.Y)));
        var (bitmap, origin) = ModelPainter.Draw(mesh, unit * Scale,
            (int)layer.Number("fineness", 4), shadow: layer.Text("shadow") != "", Scale);
        var middle = (low + high) / 2 * unit;
        // "at" places the model's origin in the picture, not in the box. Otherwise the middle of
        // its extent lands on the box's middle; y is added because the model's y points up.
        var place = layer.Numbers("at") is [var right, var down]
            ? new SKPoint(right, down)
            : new SKPoint(box.MidX - middle.X, box.MidY + middle.Y);
        // The corner is rounded in bitmap pixels and then brought back to picture units, so the
        // model is not blurred by falling between pixels. With Scale 2, place 10.3 and origin 5,
        // 15.6 becomes 16 and x is 8.
        var (x, y) = (MathF.Round((place.X * Scale) - origin.X) / Scale, MathF.Round((place.Y * Scale) - origin.Y) / Scale);
        var room = SKRect.Create(x, y, bitmap.Width / Scale, bitmap.Height / Scale);
        if (layer.Text("outline") != "none")
        {
            // The filter draws only the widened, blurred silhouette, so the model itself must be
            // drawn over it afterwards.
            using var line = new SKPaint
            {
                ImageFilter = SKImageFilter.CreateDropShadowOnly(1, 2, 2.2f, 2.2f, palette["#000814/80"],
                    SKImageFilter.CreateDilate(1, 1)),
            };
            canvas.DrawBitmap(bitmap, room, line);
        }
        canvas.DrawBitmap(bitmap, room);
    }

    private void PaintLayer(SKCanvas canvas, XElement layer, SKRect whole)
    {
        switch (layer.Name.LocalName)
        {
            case "Shape":
                shapes.Draw(canvas, layer, whole);
                break;
            case "Text":
                texts.Draw(canvas, layer, whole);
                break;
            case "Model":
                PaintModel(canvas, layer, layer.Box(whole));
                break;
            case "Ground":
                PaintGround(canvas, layer, whole);
                break;
            case "Relief":
                reliefs.Draw(canvas, layer, whole);
                break;
            default:
                throw new RecipeException($"unknown layer '{layer.Name}'");
        }
    }

    /// <summary>Draws layers lying on the ground, in its units, around the middle of the picture.</summary>
    private void PaintGround(SKCanvas canvas, XElement layer, SKRect whole)
    {
        var (size, unit) = (layer.Numbers("size", 4), layer.Number("unit", 56));
        var (right, down) = (unit * View.Right.X, unit * View.Right.X / 2);
        // Ground x runs right and down, ground y right and up. With right = 40 and down = 20, (1,
        // 0) lands 40 right and 20 below the middle, (0, 1) 40 right and 20 above it, so a square
        // becomes a diamond twice as wide as high.
        var lying = new SKMatrix(right, right, whole.MidX, down, -down, whole.MidY, 0, 0, 1);
        canvas.Save();
        canvas.Concat(ref lying);
        foreach (var part in layer.Elements())
            PaintLayer(canvas, part, new SKRect(-size[0] / 2, -size[^1] / 2, size[0] / 2, size[^1] / 2));
        canvas.Restore();
    }
}
