using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>Draws a picture layer by layer.</summary>
public sealed class PicturePainter(Palette palette, IconPaths icons, ModelBook models)
{
    private readonly ShapePainter shapes = new(palette, icons);
    private readonly ReliefPainter reliefs = new(palette, icons);

    public SKBitmap Paint(Picture picture)
    {
        if (picture.Recipe.Elements().ToList() is [{ Name.LocalName: "Model" } only])
            return PaintModel(picture, only);
        var bitmap = new SKBitmap(new SKImageInfo(picture.Size.Width, picture.Size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        foreach (var layer in picture.Recipe.Elements())
            PaintLayer(canvas, layer, new SKRect(0, 0, picture.Size.Width, picture.Size.Height));
        return bitmap;
    }

    /// <summary>A model alone gets a picture of its own size that hangs from the model's origin.</summary>
    private SKBitmap PaintModel(Picture picture, XElement layer)
    {
        var (bitmap, origin) = Model(layer, shadow: layer.Text("plain") == "");
        picture.Pivot = string.Create(CultureInfo.InvariantCulture, $"{origin.X / bitmap.Width:0.####},{1 - (origin.Y / bitmap.Height):0.####}");
        return bitmap;
    }

    private (SKBitmap Bitmap, SKPoint Origin) Model(XElement layer, bool shadow) => ModelPainter.Draw(
        models.Build(layer.Text("of"), (int)layer.Number("stage", 1), layer.Attributes().ToDictionary(value => value.Name.LocalName, value => value.Value)),
        layer.Number("unit", 56), (int)layer.Number("fineness", 4), shadow);

    private void PaintLayer(SKCanvas canvas, XElement layer, SKRect whole)
    {
        switch (layer.Name.LocalName)
        {
            case "Shape":
                shapes.Draw(canvas, layer, whole);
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
        var lying = new SKMatrix(right, right, whole.MidX, down, -down, whole.MidY, 0, 0, 1);
        canvas.Save();
        canvas.Concat(ref lying);
        foreach (var part in layer.Elements())
            PaintLayer(canvas, part, new SKRect(-size[0] / 2, -size[^1] / 2, size[0] / 2, size[^1] / 2));
        canvas.Restore();
    }
}
