namespace Solvane.Tests.EndToEnd;

/// <content>What comes between a wish and its end: the player, the link, the server or the computer stops for a while.</content>
internal sealed partial class RestlessPlayer
{
    /// <summary>With these, a window does something else in the same moment, or finds only then what they are about.</summary>
    private static readonly Type[] immediate =
    [
        typeof(DiscardUnitTask), typeof(MarkNotificationsReadTask), typeof(CityRelocateTask), typeof(ObjectiveCollectMultipleTask),
        typeof(HeroSkillLevelUpTask), typeof(ClaimDailyTrialTask), typeof(ContentPayTask), typeof(SteamClaimDlcTask),
    ];

    private readonly Queue<(Player Player, BaseTask Task)> open = new();

    private (string, Func<string>)[] Interruptions =>
    [
        ("close the game", CloseGame), ("the server stops", RestartServer), ("the link breaks", BreakLink), ("the computer sleeps", Sleep),
        ("press late", PressLate), ("press late", PressLate), ("press late", PressLate),
    ];

    private string RestartServer()
    {
        if (dice.Next(10) > 0)
            return "";
        game.RestartServer();
        return "and goes on";
    }

    /// <summary>Over a slow link, something is mostly on its way.</summary>
    private string BreakLink()
    {
        if (game.Link == null)
            return "";
        bool arrives = dice.Next(2) == 0;
        game.BreakLink(arrives);
        return arrives ? "behind the last order" : "before the last order arrives";
    }

    /// <summary>For less time than after which the game loads anew. It asks by itself what time it is.</summary>
    private string Sleep()
    {
        if (game.Link == null)
            return "";
        // The server believes that an order was on its way for half a minute, and no longer.
        bool isIdle = dice.Next(2) == 0;
        if (isIdle)
            game.Settle();
        int seconds = dice.Next(1, isIdle ? 110 : 25);
        game.Sleep(TimeSpan.FromSeconds(seconds));
        new AskTimeTask().Execute();
        return $"{seconds} s";
    }

    /// <summary>Now and then a window is left open before its button is pressed.</summary>
    private bool IsForLater(BaseTask task)
    {
        if (dice.Next(12) > 0 || immediate.Contains(task.GetType()))
            return false;
        open.Enqueue((Player, task));
        return true;
    }

    /// <summary>The window shows things as they were when it was opened. It is gone when the game has loaded anew.</summary>
    private string PressLate()
    {
        while (open.TryDequeue(out var one))
        {
            if (one.Player == Player)
                return Do(one.Task);
        }

        return "";
    }

    private string CloseGame()
    {
        if (dice.Next(5) > 0)
            return "";
        game.EnterAt(game.Now + dice.Next(30_000));
        return "and come back";
    }
}
