namespace Solvane.Widgets;

/// <summary>Wants a picture of the screen.</summary>
public interface IScreenshotReceiver
{
    /// <param name="texture">Shared with others and gone after the call: keep a copy.</param>
    void SetTexture(Texture texture);
}
