namespace Solvane.Game.Tutorials;

/// <summary>The words that the player may want to read, in the window in front or else on the HUD. What the guide shows keeps off them.</summary>
/// <param name="space">Where the guide stands.</param>
public sealed class WordsInSight(UIRect space)
{
    private const float SecondsBetweenLooks = 0.3f;

    private readonly FreeRoom room = new();
    private readonly List<Label> labels = [];
    private double looked = double.MinValue;

    /// <returns>The nearest place that covers none; the wished one when there is no such place on the screen.</returns>
    public Rect Avoid(Rect wished, in Leeway leeway)
    {
        if (Clock.RealTime >= looked + SecondsBetweenLooks)
            Look();
        return room.Find(wished, leeway) is { } found && found.Y >= space.Rect.Y && found.High.Y <= space.Rect.High.Y ? found : wished;
    }

    private void Look()
    {
        looked = Clock.RealTime;
        labels.Clear();
        room.Clear();
        (ActivityManager.GetCurrentPanel() as Component ?? UIController.GetUIController())?.Object.GetAll(labels);
        foreach (Label label in labels)
        {
            if (label.Text != "" && !label.Transform.IsWithin(space))
                room.Take(space.Cover(label.UIRect!, label.Words));
        }
    }
}
