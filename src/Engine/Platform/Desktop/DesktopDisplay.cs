using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>The program's window. Drawing itself is done by <see cref="DesktopDrawing"/>.</summary>
internal sealed class DesktopDisplay : IDisplay, IDisposable
{
    private const double FrameSeconds = 1 / 60.0;
    private const double MinimisedFrameSeconds = 0.1;
    private const int PollsWhileWaiting = 4;

    /// <summary>The share of a monitor that title bars and the system's own bars leave for a window.</summary>
    private const float RoomBesideFrames = 0.88f;

    /// <summary>What the windowing library says when there is no OpenGL, not in that version, or not with such pixels.</summary>
    private static readonly string[] lacksGraphics = ["Error: 65542", "Error: 65543", "Error: 65545"];

    private static bool isOpening;

    private readonly DesktopInput input;
    private readonly DesktopDrawing drawing;
    private readonly ClipboardOwner clipboardOwner = new();
    private double frameStart = Now;
    private bool closeRequested;
    private Vector2 size = Vector2.One;

    public DesktopDisplay(string title, int width, int height, DesktopInput input)
    {
        this.input = input;
        RouteLog();
        // Without AlwaysRunWindow a minimised window blocks the loop, and the link to the server with it.
        // The clock paces the frames, not the screen: waiting for the screen would leave no time to poll in between.
        Raylib.SetConfigFlags(ConfigFlags.AlwaysRunWindow | ConfigFlags.ResizableWindow);
        isOpening = true;
        Raylib.InitWindow(width, height, title);
        isOpening = false;
        if (!Raylib.IsWindowReady())
            throw new InvalidOperationException("The window could not be opened. The log tells what the graphics driver lacks.");
        InputEvents.Listen();
        DesktopKeys.Read();
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(640, 360);
        Place(width, height);
        GlFunctions.Load();
        drawing = new DesktopDrawing();
    }

    public Vector2 Size
    {
        get
        {
            // Some systems shrink a minimised window to nothing, but layouts must stay as they are.
            if (ScreenPoints.WindowSize is { X: > 0, Y: > 0 } present)
                size = present;
            return size;
        }
    }

    public float Dpi => 96 * Raylib.GetWindowScaleDPI().X;

    /// <summary>Nobody tells a window that it has lost the keys when it is minimised.</summary>
    public bool Focused => Raylib.IsWindowFocused() && !Minimised;

    public bool ShowsPictures => true;

    public bool Minimised => Raylib.IsWindowMinimized();

    public bool CloseRequested
    {
        get
        {
            var requested = closeRequested;
            closeRequested = false;
            return requested;
        }
    }

    public unsafe string Clipboard
    {
        get => clipboardOwner.Answers(Poll) ? Marshal.PtrToStringUTF8((nint)Raylib.GetClipboardText()) ?? "" : "";
        set => Raylib.SetClipboardText(value);
    }

    public IReadOnlyList<DisplayMode> Modes
    {
        get
        {
            var monitor = Raylib.GetCurrentMonitor();
            var screen = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor)) * ScreenPoints.Pixels;
            return DisplayModes.For((int)screen.X, (int)screen.Y, Raylib.GetMonitorRefreshRate(monitor));
        }
    }

    public bool FullScreen => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);

    public bool VerticalSync
    {
        get => Raylib.IsWindowState(ConfigFlags.VSyncHint);
        set
        {
            if (value)
                Raylib.SetWindowState(ConfigFlags.VSyncHint);
            else
                Raylib.ClearWindowState(ConfigFlags.VSyncHint);
        }
    }

    public bool AnisotropicFiltering
    {
        get => drawing.AnisotropicFiltering;
        set => drawing.AnisotropicFiltering = value;
    }

    private static double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    public void SetMode(DisplayMode mode)
    {
        // The player has put the window where it is.
        if (!FullScreen && !mode.FullScreen && Size == new Vector2(mode.Width, mode.Height))
            return;
        if (FullScreen != mode.FullScreen)
            SwitchFullScreen();
        if (!mode.FullScreen)
            Place((int)(mode.Width / ScreenPoints.Pixels), (int)(mode.Height / ScreenPoints.Pixels));
    }

    public void ComeToFront()
    {
        // What is not minimised would lose its full size. Window managers of Linux bring back what is called to the front.
        if (Minimised && !OperatingSystem.IsLinux())
            Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
        WindowManager.ComeToFront();
    }

    /// <summary>Lets the task bar, and whatever else lists windows, show this picture, a PNG.</summary>
    public void SetIcon(byte[] png)
    {
        // Windows have none there.
        if (OperatingSystem.IsMacOS())
            return;
        var picture = Raylib.LoadImageFromMemory(".png", png);
        Raylib.ImageFormat(ref picture, PixelFormat.UncompressedR8G8B8A8);
        Raylib.SetWindowIcon(picture);
        Raylib.UnloadImage(picture);
    }

    public int CreateTexture(int width, int height, ReadOnlySpan<byte> rgba, bool hasHalves = false) =>
        drawing.CreateTexture(width, height, rgba, hasHalves);

    public int CreateTarget(int width, int height) => drawing.CreateTarget(width, height);

    public int CreateShader(string fragment) => drawing.CreateShader(fragment);

    public int CreateMesh(MeshData data) => drawing.CreateMesh(data);

    public void UpdateTexture(int id, Rect area, ReadOnlySpan<byte> rgba, int halvings = 0) =>
        drawing.UpdateTexture(id, area, rgba, halvings);

    public void UpdateMesh(int id, MeshData data) => drawing.UpdateMesh(id, data);

    public void Free(int id) => drawing.Free(id);

    public void Begin(int target, Colour? clear, in Matrix4x4 view) => drawing.Begin(target, clear, view);

    public void Draw(in DrawState state, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices) =>
        drawing.Draw(state, vertices, indices);

    public void DrawMesh(in DrawState state, int mesh, int part, in Matrix4x4 place) => drawing.DrawMesh(state, mesh, part, place);

    public void Read(int target, Rect area, Span<byte> rgba) => drawing.Read(target, area, rgba);

    public void Present()
    {
        drawing.Flush();
        Poll();
        if (!Minimised)
            Raylib.SwapScreenBuffer();
        var end = Math.Max(frameStart + (Minimised ? MinimisedFrameSeconds : FrameSeconds), Now);
        for (var left = PollsWhileWaiting; left > 0; left--)
        {
            var wait = (end - Now) / left;
            // The library's wait is exact, as the end of a frame has to be, but keeps the processor busy for its last twentieth.
            if (wait > 0 && left > 1)
                Thread.Sleep(TimeSpan.FromSeconds(wait));
            else if (wait > 0)
                Raylib.WaitTime(wait);
            Poll();
        }
        frameStart = end;
    }

    public void Dispose()
    {
        clipboardOwner.Dispose();
        drawing.Dispose();
        Raylib.CloseWindow();
    }

    private void SwitchFullScreen()
    {
        if (FullScreen)
            WindowManager.HidePanels(false);
        // The plain full-screen switch leaves wrong sizes behind.
        Raylib.ToggleBorderlessWindowed();
        // That switch keeps the window above all others, also above the program that the player turns to.
        Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
        if (FullScreen)
            WindowManager.HidePanels(true);
        MacBars.Hide(FullScreen);
    }

    private void Poll()
    {
        input.Poll();
        closeRequested |= Raylib.WindowShouldClose();
    }

    /// <summary>
    /// Opens a window of that size in the middle of the monitor, or one that fills it when its frame would not fit as well.
    /// </summary>
    private static void Place(int width, int height)
    {
        var monitor = Raylib.GetCurrentMonitor();
        var (fullWidth, fullHeight) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        if (fullWidth <= 0 || fullHeight <= 0)
            return;
        var room = ScreenCheck.HasWindowFrames ? RoomBesideFrames : 1;
        var isTooLarge = width > fullWidth * room || height > fullHeight * room;
        if (isTooLarge)
            (width, height) = ((int)Math.Min(width, fullWidth * room), (int)Math.Min(height, fullHeight * room));
        // What is maximised keeps its size, and comes back to the new one only after it was restored.
        // On Linux the library would wait until the window is seen, on another workspace for ever.
        if (OperatingSystem.IsLinux())
            WindowManager.Restore();
        else
            Raylib.RestoreWindow();
        Raylib.SetWindowSize(width, height);
        var corner = Raylib.GetMonitorPosition(monitor);
        Raylib.SetWindowPosition((int)corner.X + ((fullWidth - width) / 2), (int)corner.Y + ((fullHeight - height) / 2));
        if (isTooLarge && ScreenCheck.HasWindowFrames)
            Raylib.MaximizeWindow();
    }

    private static unsafe void RouteLog()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&WriteLog);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void WriteLog(int level, sbyte* text, sbyte* arguments)
    {
        var message = Raylib_cs.Logging.GetLogMessage((nint)text, (nint)arguments);
        if (isOpening && Array.Exists(lacksGraphics, message.Contains))
        {
            // The display library would go on without a window, and crash.
            DesktopPlatform.CannotOpen(
                $"""
                The window cannot be opened, as this computer has no usable OpenGL. A new driver for its graphics card helps; on Debian or Ubuntu: apt-get install libgl1 libglx-mesa0
                {message}
                """);
            Environment.Exit(1);
        }

        if (level >= (int)TraceLogLevel.Error)
            ProgramLog.Error(message);
        else if (!message.Contains("clipboard", StringComparison.OrdinalIgnoreCase) && !DesktopSound.IsKnown(message))
            ProgramLog.Warning(message);
    }
}
