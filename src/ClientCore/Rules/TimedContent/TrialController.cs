/*
 * Resets the current player's daily trials at each midnight event; Attach and Detach add and
 * remove one static handler, whichever player is passed.
 */
namespace Solvane.ClientCore.Rules;

/// <summary>Starts the daily trials anew at midnight UTC.</summary>
public sealed class TrialController : IController<Player>
{
    public void Attach(Player target) => TimerManager.Instance()?.MidnightEvent += OnMidnightEvent;

    public void Detach() => TimerManager.Instance()?.MidnightEvent -= OnMidnightEvent;

    private static void OnMidnightEvent(object? sender, EventArgs? args) =>
        Player.GetCurrentPlayer()?.dailyTrials.ForEach(one => one.Reset());
}
