namespace Solvane.Game.Marches;

/// <summary>The windows on the way to a march.</summary>
public static class MarchWindows
{
    extension(GlobalWindowFactory frames)
    {
        /// <summary>Where a march starts from. Its content is a <see cref="MarchStartContentPanel"/>.</summary>
        public SolvaneWindow GetMarchStartWindow() => frames.Frame(frames.Content<MarchStartContentPanel>());

        /// <summary>Which ship carries it. Its content is a <see cref="MarchDropshipContentPanel"/>.</summary>
        public SolvaneWindow GetMarchDropshipSelectionWindow() => frames.Frame(frames.Content<MarchDropshipContentPanel>());

        /// <summary>Who marches. Its content is a <see cref="MarchDeployContentPanel"/>.</summary>
        public SolvaneWindow GetMarchDeployWindow() => frames.Frame(frames.Content<MarchDeployContentPanel>());

        /// <summary>What an ally is sent. Its content is a <see cref="MarchTradeContentPanel"/>.</summary>
        public SolvaneWindow GetMarchTradeWindow() => frames.Frame(frames.Content<MarchTradeContentPanel>());

        /// <summary>A last look before it leaves. Its content is a <see cref="MarchConfirmContentPanel"/>.</summary>
        public SolvaneWindow GetMarchConfirmWindow() => frames.Frame(frames.Content<MarchConfirmContentPanel>());

        /// <summary>Explains the kinds of attack.</summary>
        public SolvaneWindow GetMarchTypesInfoWindow() => frames.GetSmallHelpWindow(frames.Content<MarchTypesInfoContentPanel>());
    }
}
