namespace Solvane.Engine;

/// <summary>How an image fills its rectangle.</summary>
public enum Drawing
{
    Simple,

    /// <summary>Corners keep their size, the rest stretches.</summary>
    Sliced,
    FilledHorizontal,
    FilledVertical,
    FilledRadial,
}

/// <summary>Draws a sprite, or a plain area without one.</summary>
public class Image : Graphic
{
    [Wired] public Sprite? Sprite { get; set; }

    [Wired] public Drawing Drawing { get; set; }

    /// <summary>The share that is drawn, for the filled kinds.</summary>
    [Wired] public float FillAmount { get; set; } = 1;

    [Wired] public bool KeepAspect { get; set; }

    /// <summary>Takes the size of the sprite.</summary>
    public void SetNativeSize()
    {
        if (Sprite == null || UIRect == null)
            return;
        UIRect.SetSize(Axis.Horizontal, Sprite.Area.Width);
        UIRect.SetSize(Axis.Vertical, Sprite.Area.Height);
    }
}
