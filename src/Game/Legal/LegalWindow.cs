namespace Solvane.Game.Legal;

public static class LegalWindow
{
    /// <summary>Its content is a <see cref="LegalPanel"/>.</summary>
    public static SolvaneWindow GetLegalWindow(this GlobalWindowFactory frames) => frames.GetHelpWindow(frames.Content<LegalPanel>());
}
