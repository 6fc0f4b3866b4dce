namespace Solvane.Widgets;

/// <summary>Lets a button show a panel, and hide it again: <c>onClick="TogglePanelButton.TogglePanel(#panel)"</c>.</summary>
public sealed class TogglePanelButton : Component
{
    public void TogglePanel(SceneObject panel) => panel.SetActive(!panel.ActiveSelf);
}
