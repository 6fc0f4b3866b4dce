namespace Solvane.Game.Developer;

/// <summary>Lets the text beside it tell this device's time.</summary>
public sealed class DebugTimeDisplay : Component
{
    private Label? timeText;

    protected override void HandleStarted() => timeText = Object.Get<Label>();

    protected override void HandleFrame() =>
        timeText?.Text = Clock.UtcNow.ToLocalTime().ToString("T", System.Globalization.CultureInfo.CurrentCulture);
}
