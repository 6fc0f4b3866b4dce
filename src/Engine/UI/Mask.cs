namespace Solvane.Engine;

/// <summary>Shows what is below it only inside its rectangle.</summary>
public sealed class Mask : Component
{
    public Mask()
    {
        if (Transform is UIRect rect)
            rect.Mask = this;
    }
}
