namespace Solvane.Engine;

/// <summary>Shows anew what is open when a file of the content is saved. What was switched on or scrolled is so again.</summary>
public sealed class LiveContent : Component
{
    /// <summary>Editors write a file in several steps.</summary>
    private const long SettlingMilliseconds = 150;

    /// <summary>Windows may take a moment to open again.</summary>
    private const int FramesToRestore = 60;

    private static readonly string[] watched = ["*.xml", "*.json"];

    private readonly Dictionary<string, bool> switches = [];
    private readonly Dictionary<string, Vector2> scrolled = [];
    private Func<bool>? showAnew;
    private FileSystemWatcher? watcher;
    private long changedAt;
    private long restoreUntil;

    /// <summary>Watches from the program's first scene on, through all others.</summary>
    /// <param name="showAnew">Makes what is open from the new files; false has the scene opened anew.</param>
    public static void Start(Func<bool>? showAnew = null)
    {
        Scenes.Loaded += Attach;

        void Attach(Scene scene)
        {
            Scenes.Loaded -= Attach;
            var o = new SceneObject(nameof(LiveContent));
            o.KeepAcrossScenes();
            o.Add<LiveContent>().showAnew = showAnew;
        }
    }

    protected override void HandleCreated()
    {
        try
        {
            watcher = new FileSystemWatcher(Application.ContentFolder) { IncludeSubdirectories = true };
            foreach (var ending in watched)
                watcher.Filters.Add(ending);
            watcher.Changed += NoteChange;
            watcher.Created += NoteChange;
            watcher.Deleted += NoteChange;
            watcher.Renamed += NoteChange;
            watcher.EnableRaisingEvents = true;
        }
        catch (Exception e) when (e is IOException or ArgumentException)
        {
            ProgramLog.Warning($"Changes of the content show only after a new start: {e.Message}");
        }
    }

    protected override void HandleDestroyed() => watcher?.Dispose();

    protected override void HandleFrame()
    {
        if (Clock.Frame < restoreUntil)
            Restore();
        var change = Interlocked.Read(ref changedAt);
        if (change == 0 || Environment.TickCount64 - change < SettlingMilliseconds)
            return;
        Interlocked.Exchange(ref changedAt, 0);
        if (!GameContent.Refresh())
            return;
        Keep();
        restoreUntil = Clock.Frame + FramesToRestore;
        if (showAnew?.Invoke() != true)
            Scenes.Load(Scenes.Active.Name);
    }

    // Comes on a thread of the watcher.
    private void NoteChange(object sender, FileSystemEventArgs change) => Interlocked.Exchange(ref changedAt, Environment.TickCount64);

    private void Keep()
    {
        switches.Clear();
        scrolled.Clear();
        foreach (var toggle in All<Toggle>())
            switches.TryAdd(toggle.Object.Path, toggle.IsOn);
        foreach (var view in All<ScrollView>())
            scrolled.TryAdd(view.Object.Path, view.NormalizedPosition);
    }

    private void Restore()
    {
        foreach (var toggle in All<Toggle>())
        {
            // Touched as by the player, or a tab would be lit over the page of another one.
            if (switches.Remove(toggle.Object.Path, out var isOn) && toggle.IsOn != isOn)
                toggle.CallSubmitted();
        }

        foreach (var view in All<ScrollView>())
        {
            if (scrolled.Remove(view.Object.Path, out var position))
                view.NormalizedPosition = position;
        }
    }

    private static List<T> All<T>() where T : class
    {
        var all = new List<T>();
        Scenes.Active.FindAll(all);
        return all;
    }
}
