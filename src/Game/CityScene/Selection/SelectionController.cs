/*
 * Follows one pointer from press to release and calls OnFireButtonDown and OnFireButtonUp, which
 * derived controllers override. Whether a touch counts is decided when it begins and kept in
 * validSelection until it ends.
 */
namespace Solvane.Game.CityScene;

/// <summary>Takes the first finger's taps.</summary>
public abstract class SelectionController : CoreSelectionController
{
    private const int Mouse = -1;

    private TouchVerdict verdict = null!;

    protected override void HandleCreated()
    {
        base.HandleCreated();
        // Selection controllers on the same object share one TouchVerdict; whichever is created
        // first adds it.
        verdict = Object.Get<TouchVerdict>() ?? Object.Add<TouchVerdict>();
    }

    protected override void HandleSelection() => HandleTouchSelection();

    protected void HandleTouchSelection()
    {
        if (Input.Touches is [var touch, ..])
            Follow(touch.Id, touch.Phase == TouchPhase.Began, touch.Phase == TouchPhase.Ended);
    }

    /// <summary>For a mouse that does not count as a finger.</summary>
    protected void HandleMouseSelection() => Follow(Mouse, Input.Down("Fire1"), Input.Up("Fire1"));

    /// <summary>
    /// A release counts only if its press was allowed and the pointer is not over the UI at that
    /// moment. Phases between the two do nothing.
    /// </summary>
    private void Follow(int pointer, bool hasBegun, bool hasEnded)
    {
        if (hasBegun)
        {
            validSelection = verdict.MaySelect(pointer, UIController.IsTutorialInProgress());
            if (validSelection)
                OnFireButtonDown();
        }
        else if (hasEnded && validSelection && !IsTouchOverUI(pointer))
        {
            OnFireButtonUp();
        }
    }
}
