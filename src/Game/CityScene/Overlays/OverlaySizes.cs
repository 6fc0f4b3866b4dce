namespace Solvane.Game.CityScene;

/// <summary>
/// Keeps what floats over the city readable from far away: it shrinks less than the city does. What comes to lie under the HUD
/// or beyond the edge withdraws, so that no half of it looks out.
/// </summary>
public sealed class OverlaySizes
{
    private const float NaturalZoom = 300;
    private const float Share = 0.75f;
    private const float WithdrawingTime = 0.15f;

    private readonly List<Overlay> overlays = [];
    private float factor = 1;
    private int looked;

    /// <summary>From now on the panel keeps its size; destroyed ones are forgotten.</summary>
    public void Add(Component panel)
    {
        overlays.RemoveAll(one => one.Panel.Object.IsDestroyed);
        var overlay = new Overlay(panel.Transform, panel.Transform.LocalScale);
        overlays.Add(overlay);
        overlay.Resize(factor);
    }

    /// <param name="zoom">Half the visible height.</param>
    public void Follow(float zoom)
    {
        factor = MathF.Pow(zoom / NaturalZoom, Share);
        foreach (Overlay overlay in overlays)
            overlay.Resize(factor);
    }

    /// <summary>Looks at one panel in each frame, which is soon enough for the eye.</summary>
    public void MakeRoomForHud(Camera camera)
    {
        if (overlays.Count == 0)
            return;
        looked = (looked + 1) % overlays.Count;
        overlays[looked].Look(camera);
        foreach (Overlay overlay in overlays)
        {
            if (overlay.Withdraw(Clock.Delta / WithdrawingTime))
                overlay.Resize(factor);
        }
    }

    private sealed class Overlay(Transform panel, Vector3 size)
    {
        /// <summary>How much of its size is left: 0 under the HUD.</summary>
        private float left = 1;
        private bool isCovered;

        public Transform Panel => panel;

        public void Resize(float factor) => panel.LocalScale = size * (factor * left);

        /// <summary>It is covered as soon as its middle or a quarter of it on either side is.</summary>
        public void Look(Camera camera)
        {
            if (panel is not UIRect rect || rect.Object.IsDestroyed || !rect.Object.ActiveInHierarchy)
                return;
            Vector2 middle = camera.WorldToViewport(panel.Position + new Vector3(0, 0, rect.Rect.Height * size.Y / 2));
            Vector2 quarter = camera.WorldToViewport(panel.Position + new Vector3(rect.Rect.Width * size.X / 4, 0, 0)) - camera.WorldToViewport(panel.Position);
            Vector2 screen = Application.ScreenSize;
            isCovered = middle != Vector2.Clamp(middle, Vector2.Zero, Vector2.One)
                || Picking.IsUnderScreen([middle * screen, (middle - quarter) * screen, (middle + quarter) * screen]);
        }

        /// <returns>Whether it still moves.</returns>
        public bool Withdraw(float step)
        {
            float wanted = isCovered ? 0 : 1;
            if (left == wanted || panel.Object.IsDestroyed)
                return false;
            left = isCovered ? Math.Max(0, left - step) : Math.Min(1, left + step);
            return true;
        }
    }
}
