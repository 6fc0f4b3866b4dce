namespace Solvane.Engine;

/// <summary>Takes a picture to the graphics card over the next frames. A large one at once would stop them.</summary>
internal sealed class TextureUpload
{
    private const int BytesOfPiece = 2 << 20;

    private readonly Pixels pixels;
    private readonly Action<Texture?> done;
    private Texture? texture;
    private int width;
    private int height;
    private int row;
    private int halvings;
    private int sent;

    private TextureUpload(Pixels pixels, Action<Texture?> done) =>
        (this.pixels, this.done, width, height) = (pixels, done, pixels.Width, pixels.Height);

    /// <param name="pixels">Disposed when all of it is there.</param>
    /// <param name="done">Takes the texture, or nothing when the graphics card does not.</param>
    public static void Start(Pixels pixels, Action<Texture?> done) => new TextureUpload(pixels, done).Advance();

    private void Advance()
    {
        try
        {
            texture ??= new Texture(pixels, isEmpty: true);
            SendPiece(texture);
        }
        catch
        {
            End(null);
            throw;
        }

        if (sent < pixels.RgbaWithHalves.Length)
            Loads.Add(Advance);
        else
            End(texture);
    }

    private void SendPiece(Texture to)
    {
        var rows = Math.Clamp(BytesOfPiece / (width * 4), 1, height - row);
        var size = rows * width * 4;
        Painter.Display.UpdateTexture(to.Id, new Rect(0, row, width, rows), pixels.RgbaWithHalves.Slice(sent, size), halvings);
        (row, sent) = (row + rows, sent + size);
        if (row == height)
            (width, height, row, halvings) = (Math.Max(width / 2, 1), Math.Max(height / 2, 1), 0, halvings + 1);
    }

    private void End(Texture? whole)
    {
        pixels.Dispose();
        done(whole);
    }
}
