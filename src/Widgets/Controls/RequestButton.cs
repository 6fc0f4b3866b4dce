namespace Solvane.Widgets;

/// <summary>Which refusals of the server the player is told about.</summary>
public enum Errors
{
    None,

    /// <summary>Only refusals after which the game goes on.</summary>
    ClientSafe,
    All,
}

/// <summary>
/// Asks the server for something at the touch of a button. Until the answer comes, the button is off and a spinner turns.
/// <code>request.Run(new UseBoostItemTask(item, structure, ActionLocation.Shop), useButton, spinner, onSuccess: Refresh);</code>
/// </summary>
public sealed class RequestButton
{
    private readonly Component owner;
    private Button? button;
    private SceneObject? spinner;
    private BaseTask? pending;

    /// <param name="owner">
    /// Made in its constructor. When it is hidden, the button is ready again, and nobody waits for the answer. A refusal
    /// is told all the same. </param>
    public RequestButton(Component owner)
    {
        this.owner = owner;
        owner.WhileEnabled(() => { }, Forget);
    }

    public bool IsPending => pending != null;

    /// <summary>Like <see cref="Run"/>, and tells the player too when the task was refused here.</summary>
    public bool Ask(
        BaseTask task, Button pressed, SceneObject? turning, Action? onSuccess = null,
        Action<Error>? onFailure = null, Errors tell = Errors.ClientSafe)
    {
        if (IsPending)
            return false;
        if (Run(task, pressed, turning, onSuccess, onFailure, tell))
            return true;
        Refusals.TellUnstarted(owner, task);
        return false;
    }

    /// <summary>False when the task was refused here; then nothing has changed.</summary>
    public bool Run(
        BaseTask task, Button pressed, SceneObject? turning, Action? onSuccess = null,
        Action<Error>? onFailure = null, Errors tell = Errors.ClientSafe)
    {
        if (IsPending)
            return false;
        task.RequestReceivedEvent.Add((_, _) => Settle(task, onSuccess));
        task.RequestFailedEvent.Add((sender, _) =>
        {
            var request = sender as NetCommandRequest;
            if (pending == task)
                Settle(task, () => Fail(task, request?.Error ?? Error.None, onFailure, tell));
            else
                Refusals.TellAnywhere(task, request);
        });
        if (!task.ExecuteOnce())
            return false;
        (pending, button, spinner) = (task, pressed, turning);
        button.IsWaiting = true;
        spinner?.SetActive(true);
        return true;
    }

    /// <summary>Makes the button ready again, whatever the answer will be; for owners that turn to something else.</summary>
    public void Forget()
    {
        if (pending == null)
            return;
        pending = null;
        if (!button.IsGone())
            button.IsWaiting = false;
        if (!spinner.IsGone())
            spinner.SetActive(false);
    }

    private void Fail(BaseTask task, Error error, Action<Error>? onFailure, Errors tell)
    {
        onFailure?.Invoke(error);
        if (tell == Errors.All || (tell == Errors.ClientSafe && ErrorUtils.IsClientSafeError((int)error)))
            Refusals.Tell(owner, task, error);
    }

    private void Settle(BaseTask task, Action? handler)
    {
        if (pending != task)
            return;
        Button? pressed = button;
        Forget();
        // The next click would pay again, or undo what the first has done, and a double click is meant as one.
        if (!pressed.IsGone())
            Input.NoteDone(pressed.Object);
        handler?.Invoke();
    }
}
