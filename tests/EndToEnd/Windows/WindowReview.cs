/*
 * Looks through an open window and yields a line for each fault a player would notice. Find first
 * lays the window out, then passes the visible texts to FindTrouble and the visible, usable
 * controls to FindCover. IsInSight sorts out beforehand what a mask hides, and NameOf gives the
 * faults short paths. The results are computed while the caller enumerates them, so the window
 * must stay open until then.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>What a player would find wrong with an open window: texts that are cut or tiny, and buttons that something covers.</summary>
internal static class WindowReview
{
    /// <summary>The share of its size to which a text may shrink.</summary>
    private const float LeastSize = 2f / 3;

    public static IEnumerable<string> Find(SceneObject window)
    {
        // Sizes are read right after this, so the layout has to be brought up to date first.
        UILayout.RunFrame();
        var labels = new List<Label>();
        window.GetAll(labels);
        foreach (Label label in labels.Where(one => one.Text != "" && IsInSight(one.Object)))
        {
            if (FindTrouble(label) is { } trouble)
                yield return $"{NameOf(label.Object, window)} {trouble}: {label.Text}";
        }

        var controls = new List<Selectable>();
        window.GetAll(controls);
        foreach (Selectable control in controls.Where(one => one.Interactable && IsInSight(one.Object)))
        {
            if (FindCover(control.Object) is { } cover)
                yield return $"{NameOf(control.Object, window)}: {cover}";
        }
    }

    private static string? FindTrouble(Label label)
    {
        Vector2 room = label.UIRect!.Rect.Size;
        // A text that fits itself to its room is judged by how far it shrank: at font size 30 a
        // fitted size of 19 is reported and 24 is not.
        if (label.BestFit && label.FittedSize < LeastSize * label.FontSize)
            return "is too small";
        // A rounded pixel is no cut.
        if (!label.BestFit && (label.PreferredHeight > room.Y + 2 || (!label.Wrap && label.PreferredWidth > room.X + 2)))
            return "is cut";
        return null;
    }

    private static string? FindCover(SceneObject control)
    {
        // Reach throws InvalidOperationException when it cannot get to the control, and its
        // message becomes the fault. Other exceptions go through to the caller.
        try
        {
            Elements.Reach(control);
            return null;
        }
        catch (InvalidOperationException problem)
        {
            return problem.Message;
        }
    }

    /// <summary>What a list has scrolled away is neither read nor pressed.</summary>
    private static bool IsInSight(SceneObject one)
    {
        // The centre decides: a part that is half hidden still counts as seen while its middle
        // lies within the masks above it. If no pixel can be found for the centre, any mask above
        // puts the part out of sight.
        Vector2? centre = PointerPlace.ToPixel((UIRect)one.Transform, ((UIRect)one.Transform).Rect.Centre);
        for (Transform? above = one.Transform.Parent; above != null; above = above.Parent)
        {
            if (above.Object.Get<Mask>() == null)
                continue;
            var rect = (UIRect)above;
            if (centre is not { } point || PointerPlace.ToPixel(rect, rect.Rect.Low) is not { } low
                || PointerPlace.ToPixel(rect, rect.Rect.High) is not { } high
                || point.X < low.X || point.Y < low.Y || point.X > high.X || point.Y > high.Y)
                return false;
        }

        return true;
    }

    /// <summary>
    /// Cuts off what stands before the window's own name. For the window Root/Shop, the part
    /// Root/Shop/Buy becomes Shop/Buy.
    /// </summary>
    private static string NameOf(SceneObject part, SceneObject window) => part.Path[(window.Path.Length - window.Name.Length)..];
}
