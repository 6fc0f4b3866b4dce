namespace Solvane.Engine.Platform;

/// <summary>A window without pixels: it counts what it is asked to draw.</summary>
public sealed class HeadlessDisplay(int width, int height) : IDisplay
{
    private int lastHandle;

    public Vector2 Size { get; set; } = new(width, height);

    public float Dpi { get; set; } = 96;

    public bool Focused { get; set; } = true;

    public bool Minimised { get; set; }

    public bool CloseRequested { get; set; }

    /// <summary>Set where a test measures what reading the pictures costs.</summary>
    public bool ShowsPictures { get; set; }

    public string Clipboard { get; set; } = "";

    /// <summary>The present size, unless a test offers others.</summary>
    public IReadOnlyList<DisplayMode> Modes
    {
        get => field ?? [new((int)Size.X, (int)Size.Y, false), new((int)Size.X, (int)Size.Y, true)];
        set;
    }

    public bool FullScreen { get; private set; }

    public bool VerticalSync { get; set; }

    public bool AnisotropicFiltering { get; set; }

    /// <summary>Draws since the last frame was shown.</summary>
    public List<DrawState> Draws { get; } = [];

    public int Uploads { get; private set; }

    /// <summary>Textures, targets, shaders and meshes that were not freed.</summary>
    public int Living { get; private set; }

    public void SetMode(DisplayMode mode) => (Size, FullScreen) = (new Vector2(mode.Width, mode.Height), mode.FullScreen);

    public void ComeToFront() => (Focused, Minimised) = (true, false);

    public int CreateTexture(int width, int height, ReadOnlySpan<byte> rgba, bool hasHalves = false) => Create();

    public int CreateTarget(int width, int height) => Create();

    public int CreateShader(string fragment) => Create();

    public int CreateMesh(MeshData data) => Create();

    public void UpdateTexture(int id, Rect area, ReadOnlySpan<byte> rgba, int halvings = 0) => Uploads++;

    public void UpdateMesh(int id, MeshData data) => Uploads++;

    public void Free(int id) => Living--;

    public void Begin(int target, Colour? clear, in Matrix4x4 view)
    {
    }

    public void Draw(in DrawState state, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices) => Draws.Add(state);

    public void DrawMesh(in DrawState state, int mesh, int part, in Matrix4x4 place) => Draws.Add(state);

    public void Read(int target, Rect area, Span<byte> rgba) => rgba.Clear();

    public void Present() => Draws.Clear();

    private int Create()
    {
        Living++;
        return ++lastHandle;
    }
}
