namespace Solvane.Engine;

/// <summary>Draws a texture or a part of it.</summary>
public sealed class RawImage : Graphic
{
    [Wired] public Texture? Texture { get; set; }

    /// <summary>The part that is drawn, from 0 to 1.</summary>
    [Wired] public Rect Part { get; set; } = new(0, 0, 1, 1);

    internal override void Paint(CanvasPainter painter, in ShownGraphic place) =>
        painter.Picture(place, Texture, place.Low, place.Low + place.Size, Part.Low, Part.High);
}
