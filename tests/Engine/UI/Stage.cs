namespace Solvane.Engine.Tests;

/// <summary>A running engine with one camera and one canvas of 1920 x 1080, and short ways to put things on it.</summary>
internal sealed class Stage : IDisposable
{
    public Stage(int width = 1920, int height = 1080)
    {
        Host = HeadlessHost.Start(width, height, ContentFolder);
        Camera = new SceneObject("Camera").Add<Camera>();
        Canvas = new SceneObject("Canvas", null, rect: true).Add<Canvas>();
        Canvas.Camera = Camera;
    }

    public static string ContentFolder { get; } = FindContent();

    public HeadlessHost Host { get; }

    public Camera Camera { get; }

    public Canvas Canvas { get; }

    /// <summary>An object with that component on the canvas, or under another one.</summary>
    public T Put<T>(float x = 0, float y = 0, float width = 100, float height = 100, Component? under = null, string name = "thing")
        where T : Component, new()
    {
        var o = new SceneObject(name, (under ?? Canvas).Transform);
        var rect = (UIRect)o.Transform;
        (rect.AnchoredPosition, rect.SizeDelta) = (new Vector2(x, y), new Vector2(width, height));
        return o.Add<T>();
    }

    public void Dispose() => Host.Dispose();

    private static string FindContent()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(folder!.FullName, "content", "fonts")))
            folder = folder.Parent;
        return Path.Combine(folder.FullName, "content");
    }
}
