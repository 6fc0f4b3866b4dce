namespace Solvane.Engine;

/// <summary>One entry of a <see cref="Dropdown"/>.</summary>
public sealed record Option
{
    public Option()
    {
    }

    public Option(string text, Sprite? sprite = null) => (Text, Sprite) = (text, sprite);

    [Wired] public string Text { get; set; } = "";

    /// <summary>What the list says, where that is more than the chosen one shows.</summary>
    [Wired] public string? Explanation { get; set; }

    [Wired] public Sprite? Sprite { get; set; }
}
