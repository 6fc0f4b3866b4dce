using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>A picture that can be drawn into, with a depth buffer.</summary>
internal sealed class GpuTarget : IDisposable
{
    private readonly uint depth;

    public GpuTarget(int width, int height)
    {
        Picture = new GpuTexture(width, height, default);
        Frame = Rlgl.LoadFramebuffer();
        depth = Rlgl.LoadTextureDepth(width, height, true);
        Rlgl.FramebufferAttach(Frame, Picture.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(Frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        if (!Rlgl.FramebufferComplete(Frame))
            throw new InvalidOperationException($"The graphics driver cannot draw into a picture of {width} x {height}.");
    }

    public uint Frame { get; }

    public GpuTexture Picture { get; }

    public void Dispose()
    {
        // Frees the depth buffer that is attached, too.
        Rlgl.UnloadFramebuffer(Frame);
        Picture.Dispose();
    }
}
