namespace Solvane.Game.Tutorials;

/// <summary>Lies over what the player is to tap, in a window or in the city, and follows it.</summary>
public sealed class TutorialOverlay : Component
{
    private const float Margin = 12;
    private const float LeastSize = 96;
    private const float PointerGap = 8;
    private const float PointerSwing = 14;
    private const float SwingsPerSecond = 1.2f;

    private static readonly Leeway over = new(Aside: 0, Up: 1, Down: 0);
    private static readonly Leeway under = new(Aside: 0, Up: 0, Down: 1);

    [Wired] private UIRect pointer = null!;

    private SceneObject? trackedObject;
    private bool isWorldObject;
    private HudState view;
    private Vector3 worldOffset;
    private Vector2 worldSize;

    /// <summary>What neither the arrow nor the guide's hint may cover.</summary>
    public WordsInSight Words => field ??= new WordsInSight((UIRect)Transform.Parent!);

    public bool IsTargetGone => trackedObject.IsGone() || !trackedObject.ActiveInHierarchy;

    /// <summary>It can be seen and tapped: it is shown, and no other window covers it.</summary>
    public bool IsReachable
    {
        get
        {
            if (IsTargetGone)
                return false;
            var window = ActivityManager.GetCurrentPanel() as Component;
            return isWorldObject ? window == null && HudStateManager.GetHudState() == view
                : window == null || trackedObject!.Transform.IsWithin(window.Transform);
        }
    }

    /// <summary>The lower part of the screen has what is pointed at.</summary>
    public bool IsLow => UIRect!.AnchoredPosition.Y < 0;

    /// <summary>Where a point of the city is on the screen, from its middle.</summary>
    public static Vector2 Project(Vector3 place) =>
        CoreCanvasScene.Current is { } scene && Camera.Main is { } camera ? scene.GetCanvas().FromViewport(camera.WorldToViewport(place)) : default;

    public void SetTrackedCanvasObject(SceneObject? tracked)
    {
        (trackedObject, isWorldObject) = (tracked, false);
        Follow();
    }

    /// <param name="tracked">Something that stands in the city or the world, whichever is shown now.</param>
    /// <param name="offset">From its place to the middle of what is shown.</param>
    /// <param name="size">How large it is there.</param>
    public void SetTrackedWorldObject(SceneObject? tracked, Vector3 offset = default, Vector2 size = default)
    {
        (trackedObject, isWorldObject, worldOffset, worldSize) = (tracked, true, offset, size);
        view = HudStateManager.GetHudState();
        Follow();
    }

    public void ClearTrackedObject() => trackedObject = null;

    public void ShowPointer(bool shown) => pointer.Object.SetActive(shown);

    protected override void HandleEnabled() => StartRoutine(FollowAlong());

    /// <summary>Buttons that have just come to a bar get their places at the end of the frame.</summary>
    private IEnumerator<Wait> FollowAlong()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            Follow();
        }
    }

    private void Follow()
    {
        if (trackedObject.IsGone())
            return;
        Rect area = isWorldObject ? FindInCity(trackedObject) : EngineUIUtils.CalculateBounds((UIRect)trackedObject.Transform, (UIRect)Transform.Parent!);
        UIRect!.AnchoredPosition = area.Centre;
        UIRect.SizeDelta = Vector2.Max(area.Size + new Vector2(2 * Margin), new Vector2(LeastSize));
        // Over a plot stands its name, and over what lies high there is no room.
        bool isBelow = isWorldObject || area.High.Y > ((UIRect)Transform.Parent!).Rect.High.Y - 160;
        float swing = PointerGap + FindWay(isBelow) + (PointerSwing * (1 + MathF.Sin(Clock.Time * SwingsPerSecond * MathF.Tau)));
        pointer.AnchorLow = pointer.AnchorHigh = new Vector2(0.5f, isBelow ? 0 : 1);
        pointer.AnchoredPosition = new Vector2(0, isBelow ? -swing : swing);
        pointer.LocalAngles = new Vector3(0, 0, isBelow ? 180 : 0);
    }

    /// <summary>How much farther away the arrow has to be to leave titles readable.</summary>
    private float FindWay(bool isBelow)
    {
        Vector2 room = pointer.Rect.Size + new Vector2(0, 2 * PointerSwing);
        float away = (UIRect!.SizeDelta.Y / 2) + PointerGap;
        Vector2 middle = UIRect.AnchoredPosition;
        var wished = new Rect(new Vector2(middle.X - (room.X / 2), isBelow ? middle.Y - away - room.Y : middle.Y + away), room);
        return Math.Abs(Words.Avoid(wished, isBelow ? under : over).Y - wished.Y);
    }

    private Rect FindInCity(SceneObject tracked)
    {
        Vector3 middle = tracked.Transform.Position + worldOffset;
        var half = new Vector3(worldSize.X / 2, 0, worldSize.Y / 2);
        return Rect.Between(Project(middle - half), Project(middle + half));
    }
}
