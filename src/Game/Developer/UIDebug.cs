namespace Solvane.Game.Developer;

/// <summary>Counts the frames of a second over everything else. A click on the number shows or hides what belongs to it.</summary>
public sealed class UIDebug : Component
{
    [Wired] private Label fpsText = null!;
    [Wired] private SceneObject touchPanel = null!;

    /// <summary>How often the number changes in a second.</summary>
    [Wired] private float updateRate = 10;

    private int frameCount;
    private float dt;

    protected override void HandleFrame()
    {
        frameCount++;
        dt += Clock.Delta;
        if (dt <= 1 / updateRate)
            return;
        fpsText.Text = $"{(int)(frameCount / dt)}";
        frameCount = 0;
        dt -= 1 / updateRate;
    }

    private void DisplayTouchPanel() => touchPanel.SetActive(!touchPanel.ActiveSelf);
}
