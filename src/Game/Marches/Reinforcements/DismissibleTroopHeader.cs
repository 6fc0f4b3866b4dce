namespace Solvane.Game.Marches;

/// <summary>The same over troops that the player can send home.</summary>
public abstract class DismissibleTroopHeader : StationedTroopHeader
{
    [Wired] private Button dismissButton = null!;
    [Wired] private UIRect spinner = null!;

    private readonly RequestButton request;

    protected DismissibleTroopHeader() => request = new RequestButton(this);

    protected Button DismissButton => dismissButton;

    protected void Dismiss(City? city, long owner)
    {
        if (!request.Ask(new DismissStationedUnitsTask(city, owner), dismissButton, spinner.Object, AwaitDeparture, tell: Errors.All))
            LogUtils.LogWarning("Failed to dismiss troops - task error");
    }

    /// <summary>The row goes with the troops, of which the server tells after its answer.</summary>
    private void AwaitDeparture()
    {
        dismissButton.Interactable = false;
        spinner.Object.SetActive(true);
    }
}
