namespace Solvane.Game.Gallery;

/// <summary>Opens any window of the game scene by its name.</summary>
public static class WindowPreview
{
    /// <summary>The names of all windows.</summary>
    public static IEnumerable<string> Names => Templates.NamesOf<Panel>().Concat(Templates.NamesOf<ContentPanel>());

    /// <returns>What went wrong; null once the window is open.</returns>
    public static string? Show(string name, PanelType type = PanelType.Window)
    {
        if (UIController.GetUIController() is not { } ui || Player.GetCurrentPlayer() is not { } player)
            return "Windows open in the game scene, once the player is there.";
        if (Find(name) is not { } window)
            return $"There is no window {name}. Its template would be content/templates/<Area>/{name}.xml.";
        WindowSamples.Fill(ui.Windows.Get(name)!, player);
        ActivityManager.Show(window, type, false);
        return null;
    }

    /// <summary>The window with its frame; null when there is none of that name.</summary>
    public static Panel? Find(string name)
    {
        SceneObject? made = UIController.GetUIController()?.Windows.Get(name);
        return made?.Get<ContentPanel>() is { } content ? GlobalWindowFactory.Instance!.Frame(content) : made?.Get<Panel>();
    }

    /// <summary>Starts without questions, and opens a window as soon as the player is in the city.</summary>
    public static void Prepare(string? window)
    {
        Scenes.Loaded += OnFirstScene;

        void OnFirstScene(Scene scene)
        {
            Scenes.Loaded -= OnFirstScene;
            StoredSettings.ConsentVersion.Value = SolvaneConsentProvider.ConsentVersion;
            if (window == null)
                return;
            DailyGreeting.IsWanted = false;
            CoreGameSession.OnPlayerSceneInit(_ => ShowOrTell(window));
        }
    }

    /// <summary>Makes the open windows anew after a template was saved; without any the game begins anew.</summary>
    /// <returns>False where no window is open and no game runs.</returns>
    public static bool ShowAnew()
    {
        List<string> open = [];
        bool isBusy = false;
        if (UIController.GetUIController() is { } ui && Player.GetCurrentPlayer() != null)
        {
            // A box is not made anew, but whoever reads one is in the middle of something, too.
            isBusy = ActivityManager.HasActivity();
            // What stands in a frame, such as the steps towards a march, is not among the scene's windows.
            List<ContentWindow> framed = [];
            Scenes.Active.FindAll(framed);
            open.AddRange(ui.Windows.Open.Union(
                framed.Select(window => window.Object.GetInChildren<ContentPanel>()?.Object.Name).OfType<string>()));
            ActivityManager.Close(false);
            framed.ForEach(window => SceneObject.Destroy(window.Object));
            ui.Windows.Forget();
        }

        // It keeps the frames of windows through all scenes.
        if (GlobalWindowFactory.Instance is { } frames)
            SceneObject.Destroy(frames.Object);
        open.ForEach(ShowOrTell);
        if (isBusy || open.Count > 0)
            return true;
        if (GameClient.GetManager() is not GameManager game || Scenes.Active.Find<GalleryCity>() != null)
            return false;
        game.RestartGame();
        return true;
    }

    private static void ShowOrTell(string window)
    {
        if (Show(window) is { } problem)
            ProgramLog.Error(problem);
    }
}
