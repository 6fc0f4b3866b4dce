namespace Solvane.Widgets;

/// <summary>Beside a camera: takes one picture of the screen for all who have asked since the last frame.</summary>
public sealed class ScreenshotHelper : Component
{
    private readonly List<IScreenshotReceiver> imageRequests = [];

    /// <summary>Hands the picture over as soon as the camera has drawn again.</summary>
    public void TakeShot(IScreenshotReceiver receiver)
    {
        if (!imageRequests.Contains(receiver))
            imageRequests.Add(receiver);
    }

    protected override void HandleDrawn()
    {
        if (imageRequests.Count > 0)
            Deliver();
    }

    /// <summary>Apart from the rest, which runs in every frame and allocates nothing.</summary>
    private void Deliver()
    {
        IScreenshotReceiver[] waiting = [.. imageRequests];
        imageRequests.Clear();
        using Texture screen = Texture.FromScreen();
        Guarded.Each(waiting, receiver => receiver.SetTexture(screen));
    }
}
