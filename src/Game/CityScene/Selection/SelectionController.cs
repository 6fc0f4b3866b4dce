namespace Solvane.Game.CityScene;

/// <summary>Takes the first finger's taps.</summary>
public abstract class SelectionController : CoreSelectionController
{
    private TouchVerdict verdict = null!;

    protected override void HandleCreated()
    {
        base.HandleCreated();
        verdict = Object.Get<TouchVerdict>() ?? Object.Add<TouchVerdict>();
    }

    protected override void HandleSelection()
    {
        if (Input.Touches is not [var touch, ..])
            return;
        if (touch.Phase == TouchPhase.Began)
        {
            validSelection = verdict.MaySelect(touch.Id, UIController.IsTutorialInProgress());
            if (validSelection)
                OnFireButtonDown();
        }
        else if (touch.Phase == TouchPhase.Ended && validSelection && !IsTouchOverUI(touch.Id))
        {
            OnFireButtonUp();
        }
    }
}
