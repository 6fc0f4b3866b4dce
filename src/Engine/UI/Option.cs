namespace Solvane.Engine;

/// <summary>One entry of a <see cref="Dropdown"/>.</summary>
public sealed record Option
{
    public Option()
    {
    }

    public Option(string text, Sprite? sprite = null) => (Text, Sprite) = (text, sprite);

    [Wired] public string Text { get; set; } = "";

    [Wired] public Sprite? Sprite { get; set; }
}
