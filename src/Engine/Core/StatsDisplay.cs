using System.Globalization;

namespace Solvane.Engine;

/// <summary>Shows in a corner what a frame costs. F3 switches it in developer builds.</summary>
internal sealed class StatsDisplay : Component
{
#if DEBUG
    private static readonly bool isOffered = true;
#else
    private static readonly bool isOffered = false;
#endif
    private static StatsDisplay? shown;
    private Label? label;

    /// <summary>Once a frame, after the keys are known.</summary>
    public static void RunFrame()
    {
        if (!isOffered || !Input.Down(KeyCode.F3))
            return;
        if (shown.IsGone())
            shown = Make();
        else
            shown.Object.SetActive(!shown.Object.ActiveSelf);
    }

    protected override void HandleEnabled() => Repeat(nameof(Refresh), 0, 1);

    private static StatsDisplay Make()
    {
        var canvas = new SceneObject("Stats", null, rect: true).Add<Canvas>();
        canvas.Order = short.MaxValue;
        canvas.Object.KeepAcrossScenes();
        var plate = Put<Image>(canvas, new Vector2(620, 48));
        (plate.Colour, plate.CatchesTouches) = (Colour.Black.WithAlpha(0.7f), false);
        var label = Put<Label>(plate, new Vector2(600, 40));
        label.FontSize = 18;
        var display = canvas.Object.Add<StatsDisplay>();
        display.label = label;
        return display;
    }

    private static T Put<T>(Component parent, Vector2 size) where T : Component, new()
    {
        var rect = (UIRect)new SceneObject(typeof(T).Name, parent.Transform).Transform;
        (rect.AnchorLow, rect.AnchorHigh, rect.Pivot, rect.SizeDelta) = (Vector2.UnitY, Vector2.UnitY, Vector2.UnitY, size);
        rect.AnchoredPosition = new Vector2(8, -8);
        return rect.Object.Add<T>();
    }

    private void Refresh()
    {
        var last = EngineStats.Last;
        label!.Text = string.Create(
            CultureInfo.InvariantCulture,
            $"{last.Milliseconds:0.0} ms  {last.AllocatedBytes} B  {last.FrameCalls} calls  {last.Draws} draws  {last.Vertices} corners");
    }
}
