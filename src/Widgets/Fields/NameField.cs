namespace Solvane.Widgets;

/// <summary>
/// Asks the server whether a name is free as soon as the player has written it. The field shows what comes of it.
/// <code>name = new NameField(nameInput, text => new PlayerCheckNameTask(text), ShowButtons, SayWhyNot);</code>
/// </summary>
public sealed class NameField
{
    private readonly InputFieldCustomised input;
    private readonly Func<string, UniqueStringCheckTask?> ask;
    private readonly Action judged;
    private readonly Action refused;
    private UniqueStringCheckTask? pending;
    private Action? deferred;

    /// <param name="input">What the player writes into.</param>
    /// <param name="ask">Makes the question; null for a text that needs none.</param>
    /// <param name="judged">Called whenever the answer to <see cref="IsReady"/> may be another one.</param>
    /// <param name="refused">
    /// Called when the text breaks the rules or the server has said no, so that the player reads why without pressing a button.
    /// </param>
    public NameField(InputFieldCustomised input, Func<string, UniqueStringCheckTask?> ask, Action judged, Action refused)
    {
        (this.input, this.ask, this.judged, this.refused) = (input, ask, judged, refused);
        input.Changed.Add(_ => Forget());
        input.EndEdit.Add(_ => Ask());
        input.Explain = refused;
    }

    /// <summary>Whether the server has still to answer.</summary>
    public bool IsChecking => pending != null;

    /// <summary>Whether the text can be used, as far as anybody knows.</summary>
    public bool IsReady => !IsChecking && input.Validate();

    /// <summary>
    /// For the button below the field: pressing it is what ends the writing, so the server is only being asked by then. The action comes
    /// back with the answer, unless the player writes on.
    /// </summary>
    /// <returns>Whether the server has still to answer.</returns>
    public bool Defer(Action action)
    {
        if (IsChecking)
            deferred = action;
        return IsChecking;
    }

    /// <summary>The player writes on in a neighbouring field, so the button that was pressed waits to be pressed again.</summary>
    public void ForgetDeferred() => deferred = null;

    private void Ask()
    {
        // An edit also ends because its window closes.
        if (!input.IsActiveAndEnabled)
            return;
        if (!IsChecking && input.Words.Length > 0 && input.Validate() && ask(input.Words) is { } task)
        {
            task.ResultsReceived += (_, result) => Take(task, result.Exists, result.Filtered);
            // Without a clear answer the name counts as free: the server looks again when it is used.
            task.RequestReceivedEvent.Add((_, _) => Take(task, exists: false, filtered: false));
            task.RequestFailedEvent.Add((_, _) => Take(task, exists: false, filtered: false));
            if (task.Execute())
            {
                pending = task;
                input.OnEndEditTaskStart();
            }
        }

        judged();
    }

    private void Forget()
    {
        (pending, deferred) = (null, null);
        judged();
    }

    private void Take(UniqueStringCheckTask task, bool exists, bool filtered)
    {
        if (pending != task || input.IsGone())
            return;
        Action? action = input.IsActiveAndEnabled ? deferred : null;
        (pending, deferred) = (null, null);
        input.OnEndEditTaskReturn(exists, filtered);
        judged();
        // A button that was pressed meanwhile says itself what is in the way.
        if (action != null)
            action();
        else if (input.IsActiveAndEnabled && (exists || filtered))
            refused();
    }
}
