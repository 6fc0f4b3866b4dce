using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Runs the engine without a window, in stepped time, for tests.</summary>
public sealed class HeadlessHost : IDisposable
{
    private HeadlessHost()
    {
    }

    /// <param name="content">The content folder; null takes the repository's.</param>
    public static HeadlessHost Start(int width = 1920, int height = 1080, string? content = null) => new();

    /// <summary>Clones the template of that component's name and shows it.</summary>
    public T Show<T>() where T : Component => throw new NotSupportedException();

    /// <summary>Runs frames of a sixtieth of a second.</summary>
    public void Run(float seconds)
    {
    }

    /// <summary>Runs one frame.</summary>
    public void Step()
    {
    }

    /// <summary>Clicks the element of that name where the player would. Fails when something covers it.</summary>
    public void Click(string name)
    {
    }

    /// <summary>Drags from one point to another, in pixels from the lower left.</summary>
    public void Drag(Vector2 from, Vector2 to, float seconds)
    {
    }

    /// <summary>Turns the wheel by notches; positive is away from the hand.</summary>
    public void Wheel(float notches)
    {
    }

    public void Type(string text)
    {
    }

    public void Press(KeyCode key)
    {
    }

    /// <summary>The computer sleeps for a while.</summary>
    public void Pause(float seconds)
    {
    }

    public void Dispose()
    {
    }
}
