/*
 * Checks in each frame which of the player's cities lie outside the camera's view and turns one
 * arrow towards each, as far as there are arrows. HandleFrame gives out the arrows, fades the
 * compass when the first city leaves the screen or the last one returns, and picks the sign for
 * home or outposts. The distance to home is refreshed more slowly, through UpdateDistance. The
 * compass and each Pointer remember whether they are visible, so that a fade starts on a change
 * and not in each frame.
 */
using System.Globalization;

namespace Solvane.Game.Hud;

/// <summary>
/// Points to the player's city and outposts while they are off the screen of the world map, tells how far home is, and leads there.
/// </summary>
public sealed class CityCompass : Component
{
    private const float TextUpdateDelay = 0.5f;
    private const float FadeDuration = 1;
    private const float KilometresPerUnit = 0.013f;

    /// <summary>The map is seen at an angle, which halves its depth.</summary>
    private const float DepthFactor = 2;

    [Wired] private CanvasGroup compassGroup = null!;
    [Wired] private CanvasGroup compassRect = null!;
    [Wired] private CanvasGroup[] compassOutpostRects = [];

    /// <summary>What the compass tells of home, and only while home is away.</summary>
    [Wired] private Transform homeSign = null!;

    /// <summary>Stands there while only outposts are away.</summary>
    [Wired] private Transform outpostSign = null!;
    [Wired] private Label distanceText = null!;

    /// <summary>
    /// The first arrow belongs to home, the others to outposts in the order of the player's cities.
    /// </summary>
    private Pointer[] pointers = [];
    private double nextTextUpdate;
    private int shownDistance;
    private bool isVisible;
    private Tween? fading;

    public CityCompass() => this.WhenLanguageChanges(ForgetDistance);

    /// <summary>Kilometres on the map, rounded up.</summary>
    public static int GetDistance(Vector3 from, Vector3 to)
    {
        float across = to.X - from.X;
        float deep = DepthFactor * (to.Z - from.Z);
        // Height is left out. A place 300 units across and 200 deep counts as 300 and 400, so 500
        // units, which makes 6.5 and is told as 7.
        return (int)MathF.Ceiling(MathF.Sqrt((across * across) + (deep * deep)) * KilometresPerUnit);
    }

    protected override void HandleCreated() =>
        pointers = [new Pointer(compassRect), .. compassOutpostRects.Select(one => new Pointer(one))];

    protected override void HandleEnabled()
    {
        // Everything starts hidden without a fade; the next frame brings in what is needed.
        SetVisible(false, 0);
        foreach (Pointer pointer in pointers)
            pointer.SetVisible(false, 0);
    }

    protected override void HandleFrame()
    {
        if (GameScene.Get()?.worldMapController is not { Builder: { } builder }
            || Camera.Main is not { } camera || Player.GetCurrentPlayer() is not { } player)
            return;
        (bool isAnyAway, bool isHomeAway) = (false, false);
        // Index of the next free outpost arrow; 0 is kept for home.
        int next = 1;
        for (int i = 0; i < player.cities.Count; i++)
        {
            City city = player.cities[i];
            bool isOutpost = city.IsOutpost();
            // Outposts beyond the number of arrows are passed over. The loop must go on, as home
            // may come later in the list.
            if (isOutpost && next >= pointers.Length)
                continue;
            // An outpost uses up its arrow even while it is on the screen, so the others keep
            // theirs when it comes into view.
            bool isAway = Point(pointers[isOutpost ? next++ : 0], camera, builder.GetWorldPositionCenter(city.X, city.Y));
            isAnyAway |= isAway;
            isHomeAway |= isAway && !isOutpost;
        }

        // Arrows that no outpost has claimed fade out, for example after one was lost.
        for (; next < pointers.Length; next++)
            pointers[next].SetVisible(false, FadeDuration);
        // Without this check the fade would start anew in each frame and never get on.
        if (isAnyAway != isVisible)
            SetVisible(isAnyAway, FadeDuration);
        // A compass that fades out keeps its sign.
        if (isAnyAway)
        {
            homeSign.Object.SetActive(isHomeAway);
            outpostSign.Object.SetActive(!isHomeAway);
        }

        if (isVisible && Clock.Time >= nextTextUpdate)
            UpdateDistance(camera, builder);
    }

    /// <summary>Turns an arrow to a place; false when the place is on the screen.</summary>
    private bool Point(Pointer pointer, Camera camera, Vector3 place)
    {
        Vector2 seen = camera.WorldToViewport(place);
        // In the viewport the screen reaches from 0 to 1 on both axes, so anything beyond that is
        // out of sight.
        bool isAway = seen.X is < 0 or >= 1 || seen.Y is < 0 or >= 1;
        pointer.SetVisible(isAway, FadeDuration);
        if (isAway)
        {
            Vector2 own = camera.WorldToViewport(compassRect.Transform.Position);
            // Shares of the screen become pixels before the angle is taken. On 1920 by 1080, half
            // a screen right and half up is 960 and 540, about 29 degrees; the bare shares would
            // give 45.
            Vector2 way = (seen - own) * Application.ScreenSize;
            pointer.Turn(float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        }

        return isAway;
    }

    private void UpdateDistance(Camera camera, WorldMapBuilder builder)
    {
        // Set before the early returns, so that a missing home or an unchanged distance also waits
        // for the next turn.
        nextTextUpdate = Clock.Time + TextUpdateDelay;
        if (Player.GetCurrentHome() is not { } home)
            return;
        int distance = GetDistance(camera.Transform.Position, builder.GetWorldPositionCenter(home.X, home.Y));
        if (distance == shownDistance)
            return;
        shownDistance = distance;
        distanceText.Text = string.Create(CultureInfo.InvariantCulture, $"{distance} {TextUtils.Kilometres}");
    }

    /// <summary>
    /// No distance is negative, so -1 makes the next update write the text even if the number is
    /// the same, as a new language needs.
    /// </summary>
    private void ForgetDistance() => (shownDistance, nextTextUpdate) = (-1, 0);

    private void SetVisible(bool visible, float seconds)
    {
        isVisible = visible;
        ForgetDistance();
        // Touches stop at once when hiding begins, not when the fade has ended.
        compassGroup.BlocksTouches = visible;
        fading?.Kill();
        fading = compassGroup.AlphaTo(visible ? 1 : 0, seconds);
    }

    private void GoHome() => GameScene.Get()?.worldMapController?.ZoomToHome();

    /// <summary>An arrow that comes and goes.</summary>
    private sealed class Pointer(CanvasGroup arrow)
    {
        /// <summary>
        /// Null until the first call, which therefore takes effect whichever state it asks for.
        /// </summary>
        private bool? isVisible;
        private Tween? fading;

        public void SetVisible(bool visible, float seconds)
        {
            if (visible == isVisible)
                return;
            isVisible = visible;
            fading?.Kill();
            fading = arrow.AlphaTo(visible ? 1 : 0, seconds);
        }

        public void Turn(float degrees) => arrow.Transform.LocalAngles = new Vector3(0, 0, degrees);
    }
}
