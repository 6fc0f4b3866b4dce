namespace Solvane.Widgets;

/// <summary>What a toast says.</summary>
/// <param name="Title">In the player's language.</param>
/// <param name="Message">The line below it, if any.</param>
/// <param name="Sprite">The picture beside both, if any.</param>
/// <param name="Style">The colours.</param>
public sealed record ToastSpec(string Title, string? Message = null, string? Sprite = null, ToastStyle Style = ToastStyle.Neutral)
{
    /// <summary>What the player gets: a picture and a text each.</summary>
    public IReadOnlyList<(string Sprite, string Text)> Gains { get; init; } = [];

    /// <summary>How many gains found no room.</summary>
    public int LeftOut { get; init; }

    /// <summary>The same with what the player gets below.</summary>
    public ToastSpec Giving(RewardLines lines, Func<RewardLine, string> text) =>
        this with { Gains = [.. lines.PremiumFirst().Select(line => (line.SpriteName, text(line)))], LeftOut = lines.Total - lines.Count };
}
