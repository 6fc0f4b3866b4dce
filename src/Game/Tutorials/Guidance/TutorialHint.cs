namespace Solvane.Game.Tutorials;

/// <summary>The guide, with a short line about what to do. It stands where it covers nothing that matters.</summary>
public sealed class TutorialHint : Component
{
    private const float Distance = 16;
    private const float PointerRoom = 140;
    private const float Widest = 820;
    private const float Step = 16;
    private const float WayAside = 530;
    private const float WayUpOrDown = 168;

    /// <summary>
    /// How far it moves aside, and how far it stays away from words. Their frames stay whole, too, where there is room for it.
    /// </summary>
    private static readonly (float Aside, Vector2 Margin)[] ways =
        [(0, new(24, 32)), (WayAside, new(24, 32)), (WayAside, new(24, 12)), (WayAside, new(24, 0)), (WayAside, default)];

    [Wired] private Label infoText = null!;

    private string? said;

    /// <summary>Shows a text. The box is no wider than its words, and its lines are about as long as each other.</summary>
    public void Say(string text)
    {
        // The guide looks several times a second, and mostly has nothing new to say.
        if (text == said)
            return;
        said = infoText.Text = text;
        float edges = UIRect!.Rect.Width - infoText.UIRect!.Rect.Width;
        UIRect.SetSize(Axis.Horizontal, Widest);
        float height = infoText.PreferredHeight;
        float words = MathF.Ceiling(infoText.PreferredWidth);
        float lines = MathF.Max(MathF.Ceiling(words / (Widest - edges)), 1);
        float width = edges + (words / lines);
        do
        {
            UIRect.SetSize(Axis.Horizontal, MathF.Min(width, Widest));
            width += Step;
        }
        while (infoText.PreferredHeight > height);
    }

    /// <summary>
    /// Stands at the edge of the screen that is farther from what the player looks at, or at the other one where only that has room.
    /// </summary>
    public void KeepAwayFrom(TutorialOverlay looked)
    {
        UIRect place = UIRect!;
        Rect screen = ((UIRect)Transform.Parent!).Rect;
        Vector2 size = place.Rect.Size;
        var low = new Rect(new Vector2(screen.Centre.X - (size.X / 2), screen.Y + Distance), size);
        Rect high = low with { Y = screen.High.Y - Distance - size.Y };
        (Rect far, Rect near) = looked.IsLow ? (high, low) : (low, high);
        place.AnchorLow = place.AnchorHigh = place.Pivot = new Vector2(0.5f);
        Rect? found = null;
        foreach ((float aside, Vector2 margin) in ways)
            found ??= FindRoom(far, looked, aside, margin) ?? FindRoom(near, looked, aside, margin);
        place.AnchoredPosition = (found ?? far).Centre - screen.Centre;
    }

    /// <summary>Over what the player looks at, or under it where there is more room.</summary>
    public void StandBeside(UIRect looked)
    {
        UIRect place = UIRect!;
        Rect screen = ((UIRect)Transform.Parent!).Rect;
        Vector2 middle = looked.AnchoredPosition;
        bool isOver = middle.Y < 0;
        float room = (screen.Width - place.Rect.Width) / 2;
        place.AnchorLow = place.AnchorHigh = new Vector2(0.5f);
        place.Pivot = new Vector2(0.5f, isOver ? 0 : 1);
        float away = (looked.Rect.Height / 2) + PointerRoom;
        place.AnchoredPosition = new Vector2(Math.Clamp(middle.X, -room, room), middle.Y + (isOver ? away : -away));
    }

    private static Rect? FindRoom(Rect wished, TutorialOverlay looked, float aside, Vector2 margin)
    {
        var leeway = new Leeway(aside / wished.Width, WayUpOrDown / wished.Height, WayUpOrDown / wished.Height);
        return looked.Words.Avoid(wished, leeway, margin) is { } found && !found.Overlaps(looked.Extent) ? found : null;
    }
}
