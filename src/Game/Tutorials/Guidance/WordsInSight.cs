namespace Solvane.Game.Tutorials;

/// <summary>
/// The words that the player may want to read, in the window in front and what it leaves in sight, or else on the HUD. What
/// the guide shows keeps off them.
/// </summary>
/// <param name="space">Where the guide stands.</param>
public sealed class WordsInSight(UIRect space)
{
    private const float SecondsBetweenLooks = 0.3f;

    private readonly FreeRoom room = new();
    private readonly List<Label> labels = [];
    private double looked = double.MinValue;

    /// <param name="margin">How far it stays away from them.</param>
    /// <returns>The nearest place that covers none; null when there is no such place on the screen.</returns>
    public Rect? Avoid(Rect wished, in Leeway leeway, Vector2 margin = default)
    {
        if (Clock.RealTime >= looked + SecondsBetweenLooks)
            Look();
        var wide = new Rect(wished.Low - margin, wished.Size + (2 * margin));
        var onScreen = new Leeway(
            leeway.Aside * wished.Width / wide.Width,
            MathF.Min(leeway.Up * wished.Height, space.Rect.High.Y - wished.High.Y) / wide.Height,
            MathF.Min(leeway.Down * wished.Height, wished.Y - space.Rect.Y) / wide.Height);
        return onScreen is { Up: >= 0, Down: >= 0 } && room.Find(wide, onScreen) is { } found
            ? new Rect(found.Low + margin, wished.Size)
            : null;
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
