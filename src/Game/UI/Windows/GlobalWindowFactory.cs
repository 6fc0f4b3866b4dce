namespace Solvane.Game.UI;

/// <summary>Makes the windows that all scenes share. It lives as long as the program.</summary>
public sealed class GlobalWindowFactory : CoreWindowFactory
{
    private static GlobalWindowFactory? instance;

    /// <summary>The frame with a back button.</summary>
    [Wired] private SolvaneMainWindow windowTemplate = null!;
    [Wired] private TooltipWindow tooltipWindowTemplate = null!;
    [Wired] private BackgroundPanel backgroundPanelTemplate = null!;
    [Wired] private LegalPanel legalPanelTemplate = null!;

    /// <summary>Stands in for content while that is loaded.</summary>
    [Wired] public SceneObject ContentLoadingPanelTemplate { get; set; } = null!;

    /// <summary>Null while the game has no content.</summary>
    public static GlobalWindowFactory? Instance => instance.IsGone() ? instance = Make() : instance;

    /// <summary>Puts a dimming background directly under a popup.</summary>
    public static BackgroundPanel? CreateBackgroundPanel(Panel popup)
    {
        if (Instance is not { } factory)
            return null;
        BackgroundPanel background = SceneObject.Clone(factory.backgroundPanelTemplate, popup.Transform.Parent);
        background.Transform.SiblingIndex = popup.Transform.SiblingIndex;
        return background;
    }

    public TooltipWindow GetTooltipWindow()
    {
        TooltipWindow window = GetObject(tooltipWindowTemplate, disableNewCopies: true);
        PrepareWindow(window);
        return window;
    }

    /// <summary>Its content is a <see cref="LegalPanel"/>.</summary>
    public SolvaneWindow GetLegalWindow() => GetHelpWindow(legalPanelTemplate);

    /// <summary>Content in the game's own frame.</summary>
    public SolvaneMainWindow Frame(ContentPanel content) => CreateWindow(content, windowTemplate);

    /// <summary>Content in a frame whose close button leads back to the window before it.</summary>
    private SolvaneMainWindow GetHelpWindow<T>(T contentTemplate)
        where T : ContentPanel
    {
        SolvaneMainWindow window = CreateWindow(GetObject(contentTemplate, disableNewCopies: true), windowTemplate);
        window.DisableBackButton();
        window.SetCloseButtonBehaviour(WindowButtonBehaviour.ActivityBack);
        return window;
    }

    private static GlobalWindowFactory? Make()
    {
        if (Resources.Load<GlobalWindowFactory>(nameof(GlobalWindowFactory)) is not { } template)
            return null;
        GlobalWindowFactory factory = SceneObject.Clone(template);
        factory.Object.KeepAcrossScenes();
        factory.Global = true;
        return factory;
    }
}
