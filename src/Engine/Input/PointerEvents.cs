using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Tells components what the pointer does to them.</summary>
internal static class PointerEvents
{
    private static readonly PointerPress[] presses = [new(PointerButton.Left), new(PointerButton.Right), new(PointerButton.Middle)];
    private static readonly PointerEvent hover = new();
    private static readonly List<UIHit> hits = [];
    private static readonly List<SceneObject> under = [];
    private static readonly List<SceneObject> before = [];

    /// <summary>The object under the pointer, null over the world.</summary>
    public static SceneObject? Top { get; private set; }

    /// <summary>What the left button is pressed on, for as long as that can become a click.</summary>
    public static SceneObject? Clickable
    {
        get => presses[0].Clickable;
        set => presses[0].Clickable = value;
    }

    public static void RunFrame(InputFrame frame, Vector2 pointer, TouchPhase? touch)
    {
        FindTop(pointer);
        hover.Delta = pointer - hover.Position;
        (hover.Position, hover.Hit, hover.Wheel) = (pointer, Top, frame.Wheel);
        RunHover();
        if (frame.Wheel != default && Top != null && PointerTargets.Find<IWheel>(Top) is { } wheeled)
            PointerTargets.Call<IWheel>(wheeled, hover, static (c, e) => c.OnWheel(e));

        presses[0].RunFrame(pointer, Top, touch == TouchPhase.Began, touch == TouchPhase.Ended, touch == TouchPhase.Cancelled);
        for (var i = 1; i < presses.Length; i++)
            presses[i].RunFrame(pointer, Top, frame.ButtonPressed[i], frame.ButtonReleased[i], touch == TouchPhase.Cancelled);
    }

    /// <summary>Whether a press would do nothing yet.</summary>
    public static bool IsTooEarly()
    {
        // What lay there in this frame may be gone by now.
        FindTop(hover.Position);
        return Top == null ? RecentPlaces.IsNew(null, hover.Position)
            : PointerTargets.Find<IPointerClick>(Top) is { } found && RecentPlaces.IsNew(found, hover.Position);
    }

    public static void Reset()
    {
        Top = null;
        RecentPlaces.Reset();
        under.Clear();
        before.Clear();
        foreach (var press in presses)
            press.Reset();
    }

    private static void FindTop(Vector2 pointer)
    {
        hits.Clear();
        TouchTest.Find(pointer, hits, RecentPlaces.BeginLook());
        Top = hits.Count > 0 ? hits[0].Graphic.Object : null;
        hits.Clear();
    }

    /// <summary>The pointer is over an object and over all those above it in the tree.</summary>
    private static void RunHover()
    {
        before.Clear();
        before.AddRange(under);
        under.Clear();
        for (var t = Top?.Transform; t != null; t = t.Parent)
            under.Add(t.Object);
        foreach (var o in before)
        {
            if (!under.Contains(o))
                PointerTargets.Call<IPointerExit>(o, hover, static (c, e) => c.OnPointerExit(e));
        }

        for (var i = under.Count - 1; i >= 0; i--)
        {
            if (!before.Contains(under[i]))
                PointerTargets.Call<IPointerEnter>(under[i], hover, static (c, e) => c.OnPointerEnter(e));
        }
    }
}
