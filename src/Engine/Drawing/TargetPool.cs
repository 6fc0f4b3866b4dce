namespace Solvane.Engine;

/// <summary>Targets for image effects, kept from frame to frame.</summary>
internal sealed class TargetPool
{
    private readonly List<RenderTarget> free = [];

    public RenderTarget Borrow(int width, int height)
    {
        // A search with a condition of its own would make garbage in every frame.
        for (var i = 0; i < free.Count; i++)
        {
            if (free[i] is var target && target.Width == width && target.Height == height)
            {
                free.RemoveAt(i);
                return target;
            }
        }

        return new RenderTarget(width, height);
    }

    public void Return(RenderTarget target)
    {
        free.Add(target);
        if (free.Count <= 4)
            return;
        free[0].Dispose();
        free.RemoveAt(0);
    }

    public void Clear() => free.Clear();
}
