using System.Runtime.InteropServices;

namespace Solvane.Engine.Platform;

/// <summary>A corner as the graphics card reads it: 32 bytes.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector3 Position;
    public Vector2 Texture;

    /// <summary>Red, green, blue and alpha, a byte each.</summary>
    public uint Colour;
    public Half Saturation;
    public Half Value;
    public Half Hue;
    public Half Spare;
}
