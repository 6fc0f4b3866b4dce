namespace Solvane.Game.Realms;

/// <summary>One thing that a title changes.</summary>
public sealed class TitleDetailsScrollElement : Component
{
    [Wired] private Label itemName = null!;

    public void Init(string effect) => itemName.Text = effect;
}
