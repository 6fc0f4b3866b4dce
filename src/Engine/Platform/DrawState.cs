namespace Solvane.Engine.Platform;

/// <summary>What all triangles of one draw share.</summary>
public readonly record struct DrawState(int Shader, int Texture, Rect? Clip = null, bool Depth = false, Material? Material = null);
