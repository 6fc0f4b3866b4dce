namespace Solvane.Engine;

/// <summary>Targets for image effects, kept from frame to frame while they are in use.</summary>
internal sealed class TargetPool
{
    private const int MostFree = 4;
    private const int FramesKept = 60;

    /// <summary>With the frame in which they were used last.</summary>
    private readonly List<(RenderTarget Target, long Frame)> free = [];

    public RenderTarget Borrow(int width, int height)
    {
        // A search with a condition of its own would make garbage in every frame.
        for (var i = 0; i < free.Count; i++)
        {
            if (free[i].Target is var target && target.Width == width && target.Height == height)
            {
                free.RemoveAt(i);
                return target;
            }
        }

        return new RenderTarget(width, height);
    }

    public void Return(RenderTarget target)
    {
        free.Add((target, Clock.Frame));
        if (free.Count > MostFree)
            EndOldest();
    }

    /// <summary>Ends what no effect has used for a while.</summary>
    public void RunFrame()
    {
        while (free.Count > 0 && Clock.Frame - free[0].Frame > FramesKept)
            EndOldest();
    }

    public void Clear() => free.Clear();

    private void EndOldest()
    {
        free[0].Target.Dispose();
        free.RemoveAt(0);
    }
}
