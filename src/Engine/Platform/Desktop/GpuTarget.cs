using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>A picture that can be drawn into.</summary>
internal sealed class GpuTarget : IDisposable
{
    private bool hasDepth;

    public GpuTarget(int width, int height)
    {
        Picture = new GpuTexture(width, height, default);
        Frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(Frame, Picture.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (!Rlgl.FramebufferComplete(Frame))
            throw new InvalidOperationException($"The graphics driver cannot draw into a picture of {width} x {height}.");
    }

    public uint Frame { get; }

    public GpuTexture Picture { get; }

    /// <summary>Gives it a depth buffer, which few pictures need. False when it has one; else the target must be bound again.</summary>
    public bool AddDepth()
    {
        if (hasDepth)
            return false;
        var depth = Rlgl.LoadTextureDepth(Picture.Width, Picture.Height, true);
        Rlgl.FramebufferAttach(Frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        return hasDepth = true;
    }

    public void Dispose()
    {
        // Frees a depth buffer that is attached, too.
        Rlgl.UnloadFramebuffer(Frame);
        Picture.Dispose();
    }
}
