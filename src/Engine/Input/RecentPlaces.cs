namespace Solvane.Engine;

/// <summary>
/// What lay where a moment ago. Whoever clicks has aimed before, so what has only just come to a place of the screen takes no click there.
/// </summary>
internal static class RecentPlaces
{
    /// <summary>Nobody answers more quickly to what they see.</summary>
    private const double Reaction = 0.25;

    /// <summary>The second half of a double click, and each of many, comes without a new look.</summary>
    private const double Repetition = 0.4;

    /// <summary>What looks the same but means something else takes longer to be noticed.</summary>
    private const double Reading = 0.6;
    private const double BetweenLooks = 0.05;

    /// <summary>Until when it was seen, which in a slow frame is longer than a reaction, and what lay where, the topmost first.</summary>
    private static readonly List<(double End, List<ShownGraphic> Places)> looks = [];
    private static readonly Stack<List<ShownGraphic>> unused = new();
    private static readonly List<(double Time, SceneObject Object, bool IsDone)> renewed = [];

    private static (double Time, Vector2 Place) lastClick;

    /// <summary>Where to write down what takes touches now; null when that was done just before.</summary>
    public static List<ShownGraphic>? BeginLook()
    {
        var now = Clock.RealTime;
        if (looks.Count > 0 && now - looks[^1].End < BetweenLooks)
            return null;
        if (looks.Count > 0)
            looks[^1] = looks[^1] with { End = now };
        while (looks.Count > 0 && now - looks[0].End >= Repetition)
            ForgetFirst();
        renewed.RemoveAll(static one => Clock.RealTime - one.Time >= Reading);
        var places = unused.TryPop(out var emptied) ? emptied : [];
        looks.Add((now, places));
        return places;
    }

    /// <summary>What the player scrolls is followed by the eye.</summary>
    public static void Forget()
    {
        while (looks.Count > 0)
            ForgetFirst();
    }

    public static void NoteClick(Vector2 pixel) => lastClick = (Clock.RealTime, pixel);

    /// <inheritdoc cref="Input.NoteRenewed"/>
    public static void Renew(SceneObject o) => renewed.Add((Clock.RealTime, o, IsDone: false));

    /// <inheritdoc cref="Input.NoteDone"/>
    public static void NoteDone(SceneObject o) => renewed.Add((Clock.RealTime, o, IsDone: true));

    /// <summary>Whoever has pressed something else in between means the next click anew.</summary>
    public static void NotePress(SceneObject? hit) =>
        renewed.RemoveAll(one => one.IsDone && hit?.Transform.IsWithin(one.Object.Transform) != true);

    public static void Reset()
    {
        Forget();
        renewed.Clear();
        lastClick = default;
    }

    /// <summary>Whether a click there would be meant for something else.</summary>
    /// <param name="clickable">What takes it; null for the scene behind the screen.</param>
    /// <param name="pixel">From the lower left.</param>
    public static bool IsNew(SceneObject? clickable, Vector2 pixel)
    {
        if (clickable != null && IsRenewed(clickable))
            return true;
        // Signs in the scene move with the view.
        if (clickable != null && !TouchTest.FindOnScreen([pixel]))
            return false;
        var now = Clock.RealTime;
        var isRepeated = now - lastClick.Time < Repetition && Vector2.Distance(lastClick.Place, pixel) < Input.DragThreshold;
        var unseen = isRepeated ? Repetition : Reaction;
        return looks.Exists(look => now - look.End < unseen && HadOther(look.Places, clickable, pixel));
    }

    /// <summary>Whether keys, too, would be meant for something else.</summary>
    public static bool IsRenewed(SceneObject o) => renewed.Exists(one => o.Transform.IsWithin(one.Object.Transform));

    private static void ForgetFirst()
    {
        looks[0].Places.Clear();
        unused.Push(looks[0].Places);
        looks.RemoveAt(0);
    }

    private static bool HadOther(List<ShownGraphic> places, SceneObject? clickable, Vector2 pixel)
    {
        if (places.Find(one => one.Contains(pixel)).Graphic?.Object is not { } seen)
            return clickable != null;
        if (seen.IsDestroyed)
            return clickable == null || !IsHeir(clickable, seen);
        return seen.GetInParents<IPointerClick>() is Component aimedAt && aimedAt.Object != clickable;
    }

    private static bool IsHeir(SceneObject clickable, SceneObject seen)
    {
        for (var t = seen.Transform; t != null; t = t.Parent)
        {
            for (var heir = t.Object.Heir; heir != null; heir = heir.Heir)
            {
                if (clickable.Transform.IsWithin(heir.Transform))
                    return true;
            }
        }

        return false;
    }
}
