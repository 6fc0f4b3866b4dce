namespace Solvane.Engine.Platform;

/// <summary>The window and its drawing. Handles are plain numbers; 0 is none, and as a target the window.</summary>
/// <remarks>Pictures have four bytes a pixel, colours multiplied by alpha, and rows from below. Without a
/// texture, draws are white.</remarks>
public interface IDisplay
{
    /// <summary>In pixels.</summary>
    Vector2 Size { get; }

    float Dpi { get; }

    bool Focused { get; }

    bool Minimised { get; }

    /// <summary>True once after the close button was pressed.</summary>
    bool CloseRequested { get; }

    /// <summary>False where nobody will see the pictures, so that nobody needs to read them either.</summary>
    bool ShowsPictures { get; }

    string Clipboard { get; set; }

    IReadOnlyList<DisplayMode> Modes { get; }

    bool FullScreen { get; }

    /// <summary>A picture waits for the screen to be through with the last one, so that none is torn.</summary>
    bool VerticalSync { get; set; }

    /// <summary>Pictures that lie at a slant are read at several places for each pixel, and stay clear along their depth.</summary>
    bool AnisotropicFiltering { get; set; }

    void SetMode(DisplayMode mode);

    /// <summary>Shows the window before all others, wherever the player has put it away.</summary>
    void ComeToFront();

    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="rgba">The picture, alone or followed by its copies of half the size, a quarter and so on; empty for one that is
    /// filled piece by piece.</param>
    /// <param name="hasHalves">An empty one gets room for its halved copies.</param>
    int CreateTexture(int width, int height, ReadOnlySpan<byte> rgba, bool hasHalves = false);

    int CreateTarget(int width, int height);

    int CreateShader(string fragment);

    int CreateMesh(MeshData data);

    /// <param name="id">The texture.</param>
    /// <param name="area">What is to change.</param>
    /// <param name="rgba">The new pixels.</param>
    /// <param name="halvings">0 changes the picture itself, 1 its copy of half the size, and so on.</param>
    void UpdateTexture(int id, Rect area, ReadOnlySpan<byte> rgba, int halvings = 0);

    void UpdateMesh(int id, MeshData data);

    void Free(int id);

    /// <summary>Turns to a target. Without a colour to clear it to, its picture stays and only the depth is forgotten.</summary>
    void Begin(int target, Colour? clear, in Matrix4x4 view);

    void Draw(in DrawState state, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices);

    void DrawMesh(in DrawState state, int mesh, int part, in Matrix4x4 place);

    /// <summary>Reads back what has been drawn.</summary>
    void Read(int target, Rect area, Span<byte> rgba);

    /// <summary>Shows the frame, unless the window is minimised, and waits for the next one's time.</summary>
    void Present();
}
