namespace Solvane.GameModel.Rules;

/// <summary>Starts the daily trials anew at midnight UTC.</summary>
public sealed class TrialController : IController<Player>
{
    private Player? player;

    public void Attach(Player target)
    {
        player = target;
        TimerManager.Instance()?.MidnightEvent += OnMidnightEvent;
        // Midnight has passed while the player was on the way here.
        if (GameClient.Session is { PlayerLoadTime: > 0 and var loaded } && DayOf(loaded) < DayOf(TimerManager.GetServerTimeSeconds()))
            OnMidnightEvent(null, null);
    }

    public void Detach()
    {
        TimerManager.Instance()?.MidnightEvent -= OnMidnightEvent;
        player = null;
    }

    /// <summary>A day begins in the second after midnight.</summary>
    private static long DayOf(long time) => (time - 1) / CommonTimeUtils.SecondsPerDay;

    private void OnMidnightEvent(object? sender, EventArgs? args)
    {
        Question.NoteChange();
        player?.dailyTrials.ForEach(trial => trial.Reset());
    }
}
