namespace Solvane.Game.Tutorials;

/// <summary>The words that the player may want to read, in the window in front and what it leaves in sight, or else on the HUD. What the guide shows keeps off them.</summary>
/// <param name="space">Where the guide stands.</param>
public sealed class WordsInSight(UIRect space)
{
    private const float SecondsBetweenLooks = 0.3f;

    private readonly FreeRoom room = new();
    private readonly List<Label> labels = [];
    private double looked = double.MinValue;

    /// <returns>The nearest place that covers none; null when there is no such place on the screen.</returns>
    public Rect? Avoid(Rect wished, in Leeway leeway)
    {
        if (Clock.RealTime >= looked + SecondsBetweenLooks)
            Look();
        var onScreen = new Leeway(
            leeway.Aside,
            MathF.Min(leeway.Up, (space.Rect.High.Y - wished.High.Y) / wished.Height),
            MathF.Min(leeway.Down, (wished.Y - space.Rect.Y) / wished.Height));
        return onScreen is { Up: >= 0, Down: >= 0 } ? room.Find(wished, onScreen) : null;
    }

    private void Look()
    {
        looked = Clock.RealTime;
        labels.Clear();
        room.Clear();
        var window = ActivityManager.GetCurrentPanel() as Component;
        (window ?? UIController.GetUIController())?.Object.GetAll(labels);
        foreach (SceneObject part in (window as WindowPanel)?.GetMainHudBGOverlapObjects() ?? [])
            part.GetAll(labels);
        foreach (Label label in labels)
        {
            if (label.Text != "" && !label.Transform.IsWithin(space) && space.CoverVisible(label.UIRect!, label.Words) is { } words)
                room.Take(words);
        }
    }
}
