namespace Solvane.Widgets;

/// <summary>Makes the windows that all scenes share. It lives as long as the program.</summary>
public sealed class GlobalWindowFactory : CoreWindowFactory
{
    private const float HelpWidth = 1280;
    private const float HelpHeight = 780;

    private static GlobalWindowFactory? instance;

    /// <summary>The frame with a back button.</summary>
    [Wired] private SolvaneMainWindow windowTemplate = null!;
    [Wired] private TooltipWindow tooltipWindowTemplate = null!;
    [Wired] private BackgroundPanel backgroundPanelTemplate = null!;

    /// <summary>The frame of the first and the last step towards a march.</summary>
    [Wired] private SolvaneWindow marchFullScreenWindowTemplate = null!;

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

    /// <summary>Explains what the tax on trade depends on.</summary>
    public SolvaneWindow GetTradeTaxHelpWindow()
    {
        SolvaneWindow window = GetSmallHelpWindow(Content<EmptyContentPanel>("TradeTaxHelp"));
        window.SetHeaderText(LanguageContext.GetText("global_network_tax"), false);
        return window;
    }

    /// <summary>Content in the frame that it belongs into.</summary>
    public SolvaneWindow Frame(ContentPanel content) =>
        CreateWindow(content, content.IsWide ? marchFullScreenWindowTemplate : windowTemplate);

    /// <summary>
    /// The one instance of a content. Its template is read when it is first asked for, so that the game starts without it.
    /// </summary>
    public T Content<T>(string? template = null)
        where T : ContentPanel => GetObject(Resources.Load<T>(template ?? typeof(T).Name)!, disableNewCopies: true);

    /// <summary>A help window that leaves much of the one under it to be seen.</summary>
    public SolvaneMainWindow GetSmallHelpWindow<T>(T content)
        where T : ContentPanel
    {
        SolvaneMainWindow window = GetHelpWindow(content);
        window.SetSpawnBackgroundPanel(true);
        window.UIRect!.SetSize(Axis.Horizontal, HelpWidth);
        window.UIRect.SetSize(Axis.Vertical, HelpHeight);
        return window;
    }

    /// <summary>Content in a frame whose close button leads back to the window before it.</summary>
    public SolvaneMainWindow GetHelpWindow<T>(T content)
        where T : ContentPanel
    {
        SolvaneMainWindow window = CreateWindow(content, windowTemplate);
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
