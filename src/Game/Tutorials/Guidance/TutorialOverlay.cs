namespace Solvane.Game.Tutorials;

/// <summary>Lies over what the player is to tap, in a window or in the city, and follows it.</summary>
public sealed class TutorialOverlay : Component
{
    private const float Margin = 12;
    private const float LeastSize = 96;
    private const float PointerGap = 8;
    private const float PointerSwing = 14;
    private const float SwingsPerSecond = 1.2f;

    /// <summary>What fades in or out is pointed at while it can be made out.</summary>
    private const float LeastAlpha = 0.5f;

    private static readonly Vector2 over = new(0, 1);
    private static readonly Vector2 under = new(0, -1);
    private static readonly Vector2[] besides = [new(1, 0), new(-1, 0)];

    [Wired] private UIRect pointer = null!;

    private SceneObject? trackedObject;
    private bool isWorldObject;
    private HudState view;
    private Vector3 worldOffset;
    private Vector2 worldSize;

    /// <summary>What neither the arrow nor the guide's hint may cover.</summary>
    public WordsInSight Words => field ??= new WordsInSight((UIRect)Transform.Parent!);

    public bool IsTargetGone => trackedObject.IsGone() || !trackedObject.ActiveInHierarchy;

    /// <summary>Whether the target can be seen and tapped: it is shown, and no other window covers it.</summary>
    public bool IsReachable
    {
        get
        {
            if (IsTargetGone)
                return false;
            var window = ActivityManager.GetCurrentPanel() as Component;
            return isWorldObject ? window == null && HudStateManager.GetHudState() == view
                : (window == null || trackedObject!.Transform.IsWithin(window.Transform)) && IsSeen(trackedObject!.Transform);
        }
    }

    /// <summary>What is pointed at, with the arrow.</summary>
    public Rect Extent { get; private set; }

    /// <summary>The lower part of the screen has what is pointed at.</summary>
    public bool IsLow => UIRect!.AnchoredPosition.Y < 0;

    /// <summary>Where a point of the city is on the screen, from its middle.</summary>
    public static Vector2 Project(Vector3 place) =>
        CoreCanvasScene.Current is { } scene && Camera.Main is { } camera
            ? scene.GetCanvas().FromViewport(camera.WorldToViewport(place))
            : default;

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

    private static bool IsSeen(Transform part)
    {
        for (Transform? at = part; at != null; at = at.Parent)
        {
            if (at.Object.Get<CanvasGroup>() is { IsActiveAndEnabled: true, Alpha: < LeastAlpha })
                return false;
        }

        return true;
    }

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
        Rect area = isWorldObject
            ? FindInCity(trackedObject)
            : EngineUIUtils.CalculateBounds((UIRect)trackedObject.Transform, (UIRect)Transform.Parent!);
        UIRect!.AnchoredPosition = area.Centre;
        UIRect.SizeDelta = Vector2.Max(area.Size + new Vector2(2 * Margin), new Vector2(LeastSize));
        var spot = new Rect(UIRect.AnchoredPosition - (UIRect.SizeDelta / 2), UIRect.SizeDelta);
        (Rect place, Vector2 side) = PlacePointer(spot);
        Extent = Rect.Between(Vector2.Min(spot.Low, place.Low), Vector2.Max(spot.High, place.High));
        // From the middle of the spot's edge on that side to the middle of the place's nearer edge.
        Vector2 way = place.Centre - spot.Centre - (side * (spot.Size + place.Size) / 2);
        float swing = PointerSwing * (float)(1 + Math.Sin(Clock.Time * SwingsPerSecond * Math.Tau));
        pointer.AnchorLow = pointer.AnchorHigh = (Vector2.One + side) / 2;
        pointer.AnchoredPosition = way + (side * swing);
        pointer.LocalAngles = new Vector3(0, 0, side == under ? 180 : -90 * side.X);
    }

    /// <summary>
    /// Where the arrow swings, and on which side of the spot: over it, under it where words or the edge of the screen leave no room above,
    /// or beside it, as in a list whose rows all have a button.
    /// </summary>
    private (Rect Place, Vector2 Side) PlacePointer(Rect spot)
    {
        Rect screen = ((UIRect)Transform.Parent!).Rect;
        (Rect above, Rect below) = (FindPlace(spot, over), FindPlace(spot, under));
        float aside = MathF.Max(0, (spot.Width - above.Width) / 2 / above.Width);
        // Over a plot stands its name.
        if (!isWorldObject && Words.Avoid(above, new Leeway(aside, Up: 1, Down: 0)) is { } high)
            return (high, over);
        if (Words.Avoid(below, new Leeway(aside, Up: 0, Down: 1)) is { } low)
            return (low, under);
        foreach (Vector2 side in besides)
        {
            Rect beside = FindPlace(spot, side);
            if (beside.X >= screen.X && beside.High.X <= screen.High.X && Words.Avoid(beside, default) != null)
                return (beside, side);
        }

        return isWorldObject || above.High.Y > screen.High.Y ? (below, under) : (above, over);
    }

    private Rect FindPlace(Rect spot, Vector2 side)
    {
        Vector2 room = pointer.Rect.Size + new Vector2(0, 2 * PointerSwing);
        if (side.X != 0)
            room = new Vector2(room.Y, room.X);
        Vector2 middle = spot.Centre + (side * (((spot.Size + room) / 2) + new Vector2(PointerGap)));
        return new Rect(middle - (room / 2), room);
    }

    private Rect FindInCity(SceneObject tracked)
    {
        Vector3 middle = tracked.Transform.Position + worldOffset;
        var half = new Vector3(worldSize.X / 2, 0, worldSize.Y / 2);
        return Rect.Between(Project(middle - half), Project(middle + half));
    }
}
