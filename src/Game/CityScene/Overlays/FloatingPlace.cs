namespace Solvane.Game.CityScene;

/// <summary>Where a panel over the city belongs, where it stands to make room for others, and how much of its size is left.</summary>
public sealed class FloatingPlace
{
    private const float WithdrawingTime = 0.15f;
    private const float SlidingTime = 0.1f;
    private const float Near = 0.1f;

    /// <summary>How far from its middle it is looked at, in shares of its size: a thinner edge may be covered.</summary>
    private const float Inner = 0.35f;

    private readonly Vector3 size;
    private Vector2 way;
    private Vector2 wantedWay;
    private float factor;
    private float left = 1;
    private bool isUnderHud;
    private bool hasRoom = true;
    private bool isSettled;

    public FloatingPlace(Component panel, ICityOverlay overlay, float factor)
    {
        (Panel, Overlay, size) = (panel.Transform, overlay, panel.Transform.LocalScale);
        Resize(factor);
    }

    public Transform Panel { get; }

    public ICityOverlay Overlay { get; }

    public Vector3 Home { get; private set; }

    public bool IsGone => Panel.Object.IsDestroyed;

    public bool IsShown => !IsGone && Panel.Object.ActiveInHierarchy;

    /// <summary>Signs with a lower order keep their places. Of two over one building the larger comes first.</summary>
    public (OverlayRank Rank, float X, float Y, float Height) Order => (Overlay.Rank, Home.X, Home.Z, -Overlay.Extent.Y);

    public void Put(Vector3 home)
    {
        (Home, isSettled) = (home, false);
        Panel.Position = home;
    }

    /// <param name="zoomFactor">How much larger it is drawn than it was made.</param>
    public void Resize(float zoomFactor)
    {
        factor = zoomFactor;
        Panel.LocalScale = size * (factor * left);
    }

    /// <summary>What it covers of the ground where it belongs.</summary>
    public Rect GetArea()
    {
        Vector2 extent = Overlay.Extent * size.X * factor;
        return new Rect(Home.X - (extent.X / 2), Home.Z, extent.X, extent.Y);
    }

    /// <param name="area">Where it has room; null when there is none.</param>
    public void Settle(Rect? area)
    {
        hasRoom = area != null;
        if (area is { } found)
            Go(found.Low - GetArea().Low);
    }

    /// <summary>Takes turns with another one at its place.</summary>
    public void JoinWith(FloatingPlace other)
    {
        hasRoom = other.hasRoom;
        Go(other.wantedWay);
    }

    /// <summary>The sign is hidden, and appears at once where it has room the next time.</summary>
    public void Leave() => isSettled = false;

    public void Look(Camera camera)
    {
        if (!IsShown)
            return;
        Rect area = GetArea();
        Vector3 centre = Home + new Vector3(way.X, 0, way.Y + (area.Height / 2));
        Vector2 screen = Application.ScreenSize;
        Vector2 middle = camera.WorldToViewport(centre) * screen;
        Vector2 aside = (camera.WorldToViewport(centre + new Vector3(area.Width * Inner, 0, 0)) * screen) - middle;
        Vector2 up = (camera.WorldToViewport(centre + new Vector3(0, 0, area.Height * Inner)) * screen) - middle;
        isUnderHud = middle != Vector2.Clamp(middle, Vector2.Zero, screen)
            || Picking.IsUnderScreen([middle, middle - aside, middle + aside, middle - up, middle + up]);
    }

    /// <summary>Slides to its place, and withdraws or comes back.</summary>
    public void Move(float seconds)
    {
        float wanted = isUnderHud || !hasRoom ? 0 : 1;
        if (IsGone || (left == wanted && way == wantedWay))
            return;
        left = left < wanted ? Math.Min(wanted, left + (seconds / WithdrawingTime)) : Math.Max(wanted, left - (seconds / WithdrawingTime));
        way = Vector2.Distance(way, wantedWay) < Near ? wantedWay : Vector2.Lerp(way, wantedWay, Math.Min(1, seconds / SlidingTime));
        Resize(factor);
        Panel.Position = Home + new Vector3(way.X, 0, way.Y);
    }

    private void Go(Vector2 wanted)
    {
        wantedWay = wanted;
        if (isSettled)
            return;
        isSettled = true;
        way = wanted;
        Panel.Position = Home + new Vector3(way.X, 0, way.Y);
    }
}
