using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>Pointer and keys during this frame.</summary>
public static class Input
{
    /// <summary>The held left button as touch 0; empty while nothing is pressed.</summary>
    public static ReadOnlySpan<Touch> Touches => [];

    /// <summary>In pixels from the lower left.</summary>
    public static Vector2 Pointer => default;

    /// <summary>True while a text field is edited.</summary>
    public static bool IsTyping { get; internal set; }

    /// <summary>Any key or button went down in this frame.</summary>
    public static bool AnyDown => false;

    public static float Axis(string name) => 0;

    public static bool Down(KeyCode key) => false;

    public static bool Held(KeyCode key) => false;

    public static bool Up(KeyCode key) => false;

    public static bool Down(string button) => false;

    public static bool Up(string button) => false;

    /// <summary>Step 2 of a frame: takes over the device's events and tells the UI.</summary>
    internal static void RunFrame(InputFrame frame, bool focused)
    {
    }

    internal static void Reset()
    {
    }
}
