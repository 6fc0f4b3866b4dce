using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Runs the engine without a window, in stepped time, for tests.</summary>
public sealed class HeadlessHost : IDisposable
{
    private const float FrameSeconds = 1f / 60;
    private const float LongestChange = 5;

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    private readonly HostTurn turn = HostTurn.Take();
    private readonly ErrorNotes errors = new();
    private readonly string dataFolderBefore;
    private readonly bool keepsData;
    private Canvas? canvas;
    private bool isDisposed;

    private HeadlessHost(int width, int height, string? content, string? data)
    {
        // Left over from a test that failed before it could end its host.
        if (FrameLoop.IsRunning)
            Application.End();
        dataFolderBefore = Application.DataFolder;
        Platform = new HeadlessPlatform(width, height);
        keepsData = data != null;
        Application.DataFolder = data ?? Path.Combine(Path.GetTempPath(), $"solvane-{Guid.NewGuid():N}");
        try
        {
            if (keepsData)
                Application.OpenPreferences();
            Application.Start(Platform, content);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>The devices behind the engine, to script what the calls of this class do not offer.</summary>
    public HeadlessPlatform Platform { get; }

    /// <summary>Lines that were logged as errors since the start.</summary>
    public IReadOnlyList<string> Errors => errors.Lines;

    /// <param name="width">Of the window, in pixels.</param>
    /// <param name="height">Of the window, in pixels.</param>
    /// <param name="content">The content folder; null runs without content.</param>
    /// <param name="data">The folder of a device that is used again; null takes a new one, which goes with the host.</param>
    public static HeadlessHost Start(int width = 1920, int height = 1080, string? content = null, string? data = null) =>
        new(width, height, content, data);

    /// <summary>
    /// Shows the component's window: the one that the scene already has, else a copy of its template, else a bare object with it.
    /// </summary>
    public T Show<T>() where T : Component, new()
    {
        var shown = Scenes.Active.Find<T>(inactive: true);
        if (shown == null)
        {
            var parent = Screen().Transform;
            shown = Templates.Find(typeof(T).Name) is { } template
                ? SceneObject.Clone(template, parent).Get<T>()
                : new SceneObject(typeof(T).Name, parent).Add<T>();
        }

        if (shown == null)
            throw new InvalidOperationException($"The template {typeof(T).Name} has no component of that name.");
        shown.Object.SetActive(true);
        Step();
        return shown;
    }

    /// <summary>Runs frames of a sixtieth of a second.</summary>
    public void Run(float seconds)
    {
        for (var frames = (int)MathF.Round(seconds / FrameSeconds); frames > 0; frames--)
            Step();
    }

    /// <summary>Runs one frame.</summary>
    /// <param name="seconds">How long the frame lasts.</param>
    public void Step(float seconds = FrameSeconds)
    {
        Platform.Clock.Advance(seconds);
        Application.RunFrame();
    }

    /// <summary>Runs frames until other threads have brought this about.</summary>
    public void Until(Func<bool> done)
    {
        if (!SpinWait.SpinUntil(() => { Step(); return done(); }, patience))
            throw new TimeoutException("It did not come about in time.\n" + string.Join('\n', Errors));
    }

    /// <summary>Clicks the element of that name where the player would, once they have seen it. Fails when something covers it.</summary>
    public void Click(string name) => Click(() => Find(name));

    public void Click(SceneObject target) => Click(() => target);

    private void Click(Func<SceneObject> target)
    {
        var end = Clock.RealTime + LongestChange;
        do
        {
            if (Clock.RealTime > end)
                throw new InvalidOperationException($"{target().Path} never stays in its place.");
            Platform.Input.Pointer = Elements.Reach(target());
            Step();
        }
        while (PointerEvents.IsTooEarly());
        Platform.Input.Press(PointerButton.Left);
        Step();
        Platform.Input.Release(PointerButton.Left);
        Step();
    }

    /// <summary>Drags from one point to another, in pixels from the lower left.</summary>
    public void Drag(Vector2 from, Vector2 to, float seconds)
    {
        Platform.Input.Pointer = from;
        Step();
        Platform.Input.Press(PointerButton.Left);
        Step();
        var steps = Math.Max(1, (int)MathF.Round(seconds / FrameSeconds));
        for (var i = 1; i <= steps; i++)
        {
            Platform.Input.Pointer = Vector2.Lerp(from, to, (float)i / steps);
            Step();
        }

        Platform.Input.Release(PointerButton.Left);
        Step();
    }

    /// <summary>Turns the wheel by notches where the pointer is; positive is away from the hand.</summary>
    public void Wheel(float notches)
    {
        Platform.Input.Turn(new Vector2(0, notches));
        Step();
    }

    public void Type(string text)
    {
        Platform.Input.Type(text);
        Step();
    }

    /// <summary>Presses a key and lets it go in the next frame.</summary>
    public void Press(KeyCode key)
    {
        Platform.Input.Press(key);
        Step();
        Platform.Input.Release(key);
        Step();
    }

    /// <summary>The computer sleeps for a while, then runs a frame.</summary>
    public void Pause(float seconds) => Step(seconds);

    /// <summary>
    /// The first active object of that name, in document order. <c>rows/removeButton</c> looks below another one,
    /// <c>removeButton[3]</c> takes the third.
    /// </summary>
    public SceneObject Find(string name) =>
        Elements.Find(name) ?? throw new InvalidOperationException(Elements.TellMissing(name));

    /// <summary>Whether there is an active object of that name, as in <see cref="Find"/>.</summary>
    public bool IsShown(string name) => Elements.Find(name) != null;

    public void Dispose()
    {
        if (isDisposed)
            return;
        isDisposed = true;
        try
        {
            Application.End();
        }
        finally
        {
            errors.Dispose();
            if (!keepsData && Directory.Exists(Application.DataFolder))
                Directory.Delete(Application.DataFolder, true);
            Application.DataFolder = dataFolderBefore;
            turn.Dispose();
        }
    }

    private Canvas Screen()
    {
        if (!canvas.IsGone())
            return canvas;
        if (Scenes.Active.Find<Canvas>() is { } existing)
            return canvas = existing;
        var camera = new SceneObject("Camera").Add<Camera>();
        canvas = new SceneObject("Canvas", null, rect: true).Add<Canvas>();
        canvas.Camera = camera;
        return canvas;
    }
}
