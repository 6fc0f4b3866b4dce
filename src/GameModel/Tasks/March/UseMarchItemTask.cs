/*
 * Spends one item on a march and takes it back if the server reports a Sync error. Validate finds
 * the march and stores it for UseItem and OnRequestReceived, so it has to run first. UseItem goes
 * through the static UseMarchItem, which applies a recall or more capacity directly, while a
 * speed-up changes the march's times only in OnRequestReceived.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Spends an item on a march of the player. How much faster it gets is the server's word.</summary>
public class UseMarchItemTask(string itemSubtype, long marchId, ActionLocation location)
    : UseItemTask(itemSubtype, ActionType.BuffMarch, location, marchId)
{
    protected readonly long marchId = marchId;
    /// <summary>
    /// Null until Validate has set it; a derived task that overrides Validate has to set it too, as
    /// UseAllianceMarchItemTask does.
    /// </summary>
    protected March? march;

    private readonly TrialTransaction trials = new();

    public UseMarchItemTask(Item item, March march, ActionLocation location)
        : this(item.subtype, march.Id, location)
    {
    }

    /// <summary>What the item does here and now; speed comes with the server's answer.</summary>
    public static void UseMarchItem(
        Player player,
        March march,
        string itemSubtype,
        ActionType itemAction,
        ActionLocation location,
        object? usingObject,
        TrialTransaction? trials = null)
    {
        switch (itemSubtype)
        {
            case var item when RecallMarchTask.IsRecall(item):
                march.RecallByPlayer(adjustTime: true);
                break;
            case "march_25_percent_capacity":
                march.IncreaseCapacity(0.25);
                break;
            case "march_50_percent_capacity":
                march.IncreaseCapacity(0.5);
                break;
            default:
                // A speed-up changes nothing yet but has to be a known one. The throw comes before
                // UseItems, so an unknown subtype costs the player no item.
                if (GetBoost(itemSubtype) == 0)
                    throw new NotSupportedException("Not an item for marches: " + itemSubtype);
                break;
        }
        player.UseItems(itemSubtype, 1, itemAction, location, usingObject, trials);
    }

    /// <summary>Whether a speed-up leaves the march the time that every march takes at least.</summary>
    public static bool ValidateMarchBoost(March march, string itemSubtype) =>
        GetBoost(itemSubtype) == 0
        || GetRemaining(march) - GetSecondsSaved(march, itemSubtype) >= SharedMarchUtils.GetMinimumMarchDuration();

    /// <summary>What a speed-up would spare the march now.</summary>
    public static long GetSecondsSaved(March march, string itemSubtype) => GameMath.Floor(GetBoost(itemSubtype) * GetRemaining(march));

    public override bool Validate()
    {
        if (Player.GetCurrentPlayer() is not { } player || !player.Inventory.HasItem(itemSubtype))
            return false;
        march = player.GetMarch(marchId);
        // A march that was not found is null and fails this pattern too.
        return march is { Stage: MarchStage.Marching or MarchStage.Returning };
    }

    protected override bool UseItem(Player player)
    {
        UseMarchItem(player, march!, itemSubtype, itemAction, location, usingObject, trials);
        trials.SetCommitted();
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.March(WireWords.Item).Add(WireWords.ItemSubtype, itemSubtype).Add(WireWords.MarchId, marchId).Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        // Only a speed-up takes over the server's times, and only if the answer has them; the
        // event is raised in either case.
        JsonData? times = request.Answer.Get("march");
        if (GetBoost(itemSubtype) > 0 && times != null)
            march!.Hasten(times.GetLong("stage_start_ts"), times.GetLong("stage_complete_ts"));
        RaiseItemEvent(ItemEventType.UseMarch, march);
    }

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (request.Error != Error.Sync || Player.GetCurrentPlayer() is not { } player)
            return;
        LogUtils.LogWarning("Refunding march item: " + itemSubtype);
        // Gives back one, the number that UseMarchItem has taken.
        player.Inventory.PutBack(itemSubtype, 1);
        trials.Revert();
    }

    /// <summary>
    /// Seconds left in the current stage by server time, below zero once it is over. With 101 left,
    /// a boost of 0.25 saves 25, as 25.25 is rounded down, and ValidateMarchBoost compares the
    /// remaining 76 with the minimum.
    /// </summary>
    private static long GetRemaining(March march) => march.StageCompleteTime - TimerManager.GetServerTimeSeconds();

    /// <summary>
    /// The share of the remaining time that is saved. Zero means that the item is no speed-up, and
    /// callers test for it, so a new speed-up must be added here or UseMarchItem throws.
    /// </summary>
    private static double GetBoost(string itemSubtype) => itemSubtype switch
    {
        "march_50_percent_boost" or "rally_50_percent_boost" => 0.5,
        "march_25_percent_boost" or "rally_25_percent_boost" => 0.25,
        _ => 0,
    };
}
