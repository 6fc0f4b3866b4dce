namespace Solvane.ClientCore.UI;

/// <summary>Keeps the frame that each content was first shown in.</summary>
public sealed class GameWindowPool
{
    private readonly Dictionary<ContentPanel, ContentWindow> frames = [];

    public ContentWindow? Get(ContentPanel content) => frames.GetValueOrDefault(content) is { IsDestroyed: false } frame ? frame : null;

    /// <summary>The content's frame; the first call makes it.</summary>
    /// <exception cref="InvalidOperationException">There is no content to make a frame for.</exception>
    public ContentWindow CreateWindow(Func<ContentWindow> create, ContentPanel? content)
    {
        if (content.IsGone())
            throw new InvalidOperationException("Content Panel is null or destroyed");
        if (Get(content) is { } known)
            return known;
        foreach (ContentPanel gone in frames.Keys.Where(one => one.IsDestroyed).ToArray())
            frames.Remove(gone);
        return frames[content] = create();
    }
}
