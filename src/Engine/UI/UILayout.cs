namespace Solvane.Engine;

/// <summary>Places what layout groups and fitters control, once a frame and only where something changed.</summary>
public static class UILayout
{
    public static void MarkDirty(UIRect r)
    {
    }

    public static void RebuildNow(UIRect r)
    {
    }

    /// <summary>Step 10 of a frame: lays out all that is dirty.</summary>
    internal static void RunFrame()
    {
    }

    internal static void Reset()
    {
    }
}
