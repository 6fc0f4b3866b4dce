using System.Xml.Linq;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>Draws a picture layer by layer.</summary>
public sealed class PicturePainter(Palette palette, IconPaths icons)
{
    private readonly ShapePainter shapes = new(palette, icons);
    private readonly ReliefPainter reliefs = new(palette, icons);

    public SKBitmap Paint(Picture picture)
    {
        var bitmap = new SKBitmap(new SKImageInfo(picture.Size.Width, picture.Size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        foreach (var layer in picture.Recipe.Elements())
            PaintLayer(canvas, layer, new SKRect(0, 0, picture.Size.Width, picture.Size.Height));
        return bitmap;
    }

    private void PaintLayer(SKCanvas canvas, XElement layer, SKRect whole)
    {
        switch (layer.Name.LocalName)
        {
            case "Shape":
                shapes.Draw(canvas, layer, whole);
                break;
            case "Relief":
                reliefs.Draw(canvas, layer, whole);
                break;
            default:
                throw new RecipeException($"unknown layer '{layer.Name}'");
        }
    }
}
