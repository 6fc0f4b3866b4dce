namespace Solvane.Engine;

/// <summary>Targets for image effects, kept from frame to frame.</summary>
internal sealed class TargetPool
{
    private readonly List<RenderTarget> free = [];

    public RenderTarget Borrow(int width, int height)
    {
        var index = free.FindIndex(t => t.Width == width && t.Height == height);
        if (index < 0)
            return new RenderTarget(width, height);
        var target = free[index];
        free.RemoveAt(index);
        return target;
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
