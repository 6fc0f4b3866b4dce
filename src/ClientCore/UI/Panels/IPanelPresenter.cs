namespace Solvane.ClientCore.UI;

/// <summary>Opens and closes one panel, and knows where it stands in that.</summary>
public interface IPanelPresenter
{
    void Open(bool animate);

    void Close(bool animate);

    PanelAnimState GetAnimationState();

    ContentState GetContentState();

    void SetContentState(ContentState state);
}
