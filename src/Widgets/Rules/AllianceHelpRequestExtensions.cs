namespace Solvane.Widgets;

[LanguageKeys]
public static class AllianceHelpRequestExtensions
{
    private const string Told = "alliance_help_request";
    private const string Waits = "alliance_help_request_alone";
    private const string AskedDetails = "alliance_help_asked_details";

    /// <summary>What a player reads who has asked for help. A founder alone has nobody yet who could hear of it.</summary>
    public static string AskedTitle => AllianceUtils.HasAllies() ? Told : Waits;

    /// <summary>Asks the alliance to shorten a timer; false when that is not possible, or no longer.</summary>
    /// <param name="timer">Of the work that takes too long.</param>
    /// <param name="place">Where the player asks, and is told of a refusal.</param>
    public static bool RequestHelp(this GameTimer? timer, Component place) =>
        timer != null && place.RequestHelp([timer]);

    /// <inheritdoc cref="RequestHelp(GameTimer, Component)"/>
    public static bool RequestHelp(this Component place, IReadOnlyList<GameTimer> timers)
    {
        bool isAsked = false;
        bool isTold = false;
        foreach (GameTimer timer in timers.Where(one => one.IsAllianceHelpAllowed()))
        {
            IBoost? work = GameTimerUtils.GetBoostable(timer);
            var task = new RequestHelpTask(work);
            // The scene tells constructions and research by name, and nobody needs to read it twice.
            if (work?.GetBoostType() is not (BoostType.Structure or BoostType.Research))
                task.WhenAgreed(TellOnce);
            isAsked |= place.Try(task);
        }

        return isAsked;

        void TellOnce()
        {
            if (isTold)
                return;
            isTold = true;
            GenericToastPanel.Answer(ToastStyle.Success, AskedTitle, AskedDetails);
        }
    }

    /// <summary>Whether a player may still help: not themselves, not twice, and not once enough have helped.</summary>
    public static bool CanHelp(this AllianceHelpRequest request, Player? player, Predicate<AllianceHelp> hasHelped) =>
        player != null && request.Player != player.UniqueId && request.helpers.Count < request.Limit && !request.helpers.Exists(hasHelped);
}
