namespace Solvane.Engine;

/// <summary>Draws nothing and takes touches.</summary>
public sealed class Touchable : Graphic
{
    internal override void Paint(CanvasPainter painter, in ShownGraphic place)
    {
    }
}
