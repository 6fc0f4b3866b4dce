namespace Solvane.Widgets;

/// <summary>What lies under the buttons of a tree. A touch there takes back the choice.</summary>
public sealed class TreeGround : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent e) => Object.GetInParents<TreeView>()?.GroundClicked?.Invoke();
}
