namespace Solvane.GameModel.Tasks;

/// <summary>Fetches what the server has of the player, and follows it.</summary>
/// <param name="reconciler">Asks again if the answer comes too late.</param>
internal sealed class ReconcileTask(Reconciler reconciler) : AnsweredTask
{
    private const string LastVisit = "last_accessed_ts";

    /// <summary>Whoever has no "devices" is taken for somebody else, whose objectives nobody sees.</summary>
    private static readonly string[] fields =
    [
        WireWords.Uid, "devices", "cities", "marches", "march_carriers", "_heroes", "player_icon", "research", "buffs",
        "vip_expire_ts", "currencies", "items", "counters", "challenge_contrib", "battle_pass_contrib", "daily_trials",
        "objectives", "temp_objectives",
        "last_daily_reward_ts", "last_daily_double", "last_bonus_daily_ts", "last_free_spin_ts", "purchasable_rewards",
        LastVisit, WireWords.Untold,
    ];

    private readonly Question question = new();

    protected override NetCommandHaste Haste => NetCommandHaste.Ordinary;

    public static bool IsLook(NetCommand command) =>
        command.Command == CommandInterface.Player + WireWords.Load && command.Params.Contains(WireWords.Untold, StringComparison.Ordinal);

    public override bool Validate() => Player.GetCurrentPlayer() != null;

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.Load).AddEach(WireWords.Fields, fields).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        JsonData? result = JsonPath.ResultPath.Get(request.JsonData);
        if (!IsTrueNow(result))
            reconciler.LookLater();
        else if (Player.GetCurrentPlayer() is { } player && Read(result!) is { } known)
            new PlayerCorrection(player, known).Run();
    }

    /// <summary>What a player has none of comes without a value, which a whole document never does.</summary>
    private static Player? Read(JsonData result)
    {
        foreach (string field in fields.Where(one => result[one] == null))
            result.Remove(field);
        Player? known = MoldManager.Get()?.ParsePlayer<PlayerMold>(result);
        // What a city may have is written nowhere: the levels of its structures tell.
        known?.EarlyInit();
        return known;
    }

    /// <summary>What the player has done, heard, finished or produced since then is missing in the answer, and must not be lost.</summary>
    private bool IsTrueNow(JsonData? result) =>
        !question.IsAnswerOld
        && result.Get(WireWords.Untold) == null
        && result.Get(LastVisit).GetLong() / CommonTimeUtils.SecondsPerMinute == GameClient.Session?.GetResourceProducer()?.LastMinute;
}
