namespace Solvane.Game.Settings;

/// <summary>Heads the messages of one kind.</summary>
public sealed class PushPreferenceHeading : Component
{
    [Wired] private Label title = null!;

    public void Init(string text) => title.Text = text;
}
