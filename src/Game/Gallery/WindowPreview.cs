namespace Solvane.Game.Gallery;

/// <summary>Opens any window of the game scene by its name.</summary>
public static class WindowPreview
{
    /// <summary>The names of all windows.</summary>
    public static IEnumerable<string> Names => Templates.NamesOf<Panel>().Concat(Templates.NamesOf<ContentPanel>());

    /// <returns>What went wrong; null once the window is open.</returns>
    public static string? Show(string name)
    {
        if (UIController.GetUIController() is not { } ui || Player.GetCurrentPlayer() is not { } player)
            return "Windows open in the game scene, once the player is there.";
        SceneObject? made = ui.Windows.Get(name);
        Panel? window = made?.Get<ContentPanel>() is { } content ? GlobalWindowFactory.Instance!.Frame(content) : made?.Get<Panel>();
        if (window == null)
            return $"There is no window {name}. Its template would be content/templates/<Area>/{name}.xml.";
        WindowSamples.Fill(made!, player);
        ActivityManager.Show(window, false);
        return null;
    }

    /// <summary>Starts without questions, and opens a window as soon as the player is in the city.</summary>
    public static void Prepare(string? window)
    {
        Scenes.Loaded += OnFirstScene;

        void OnFirstScene(Scene scene)
        {
            Scenes.Loaded -= OnFirstScene;
            StoredSettings.ConsentVersion.Value = SolvaneConsentProvider.ConsentVersion;
            if (window != null)
                CoreGameSession.OnPlayerSceneInit(_ => ShowOrTell(window));
        }
    }

    private static void ShowOrTell(string window)
    {
        if (Show(window) is { } problem)
            EngineLog.Error(problem);
    }
}
