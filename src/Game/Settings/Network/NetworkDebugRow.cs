/*
 * Shows one line of the network dump, escaping the value but not the name.
 */
namespace Solvane.Game.Settings;

public sealed class NetworkDebugRow : Component
{
    [Wired] private Label nameText = null!;
    [Wired] private Label valueText = null!;

    public void Init(string name, string value) => (nameText.Text, valueText.Text) = (name, Label.Escape(value));
}
