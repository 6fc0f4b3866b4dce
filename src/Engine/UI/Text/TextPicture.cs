namespace Solvane.Engine;

/// <summary>A painted text, or a band of a long one, on one of the text pages.</summary>
internal sealed class TextPicture(TextKey key)
{
    public TextKey Key { get; } = key;

    /// <summary>Null once the text had to leave its page.</summary>
    public Texture? Page { get; set; }

    /// <summary>On the page, in pixels from the lower left.</summary>
    public Rect Area { get; set; }

    /// <summary>From the upper left corner of the text's lines to that of the picture, in pixels with y down.</summary>
    public Vector2 Offset { get; set; }

    public long LastUsed { get; set; }

    /// <summary>Where the page keeps it.</summary>
    public TextShelf? Shelf { get; set; }
}

/// <summary>What one picture of a text shows.</summary>
/// <param name="Scale">Pixels for each unit.</param>
/// <param name="Colour">Matters only for texts with colour tags; others are white.</param>
/// <param name="Band">Long texts are cut into bands, see <see cref="TextPages.CountBands"/>.</param>
internal readonly record struct TextKey(TextRequest Request, float Scale, Colour Colour, int Band);
