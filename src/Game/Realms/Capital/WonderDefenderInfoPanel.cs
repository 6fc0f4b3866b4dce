namespace Solvane.Game.Realms;

/// <summary>Explains what the leader of the realm can do.</summary>
public sealed class WonderDefenderInfoPanel : WindowPanel
{
    [Wired] private Image background = null!;

    public override bool BlockInput => true;

    /// <param name="showBackground">Not over another explanation, which darkens the windows below already.</param>
    public static void Explain(bool showBackground) =>
        UIController.Show<WonderDefenderInfoPanel>(window => window.Init(showBackground), PanelType.Popup);

    public void Init(bool showBackground) => background.Enabled = showBackground;
}
