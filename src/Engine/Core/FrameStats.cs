namespace Solvane.Engine;

/// <summary>What one frame cost. The time leaves out the wait for the next frame.</summary>
public readonly record struct FrameStats(
    double Milliseconds,
    long AllocatedBytes,
    int FrameCalls,
    int Draws,
    int Vertices,
    int TextLayouts,
    int Uploads,
    int LayoutRebuilds);
