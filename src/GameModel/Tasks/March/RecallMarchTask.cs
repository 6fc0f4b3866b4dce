namespace Solvane.GameModel.Tasks;

/// <summary>Calls a march back. One on its way out needs an item, unless its recall is free.</summary>
public sealed class RecallMarchTask(March? march, ActionLocation location) : AnsweredTask
{
    private const string MarchRecall = "march_recall";
    private const string RallyRecall = "rally_recall";

    private readonly string? recallItemSubtype =
        march is not { FreeRecall: false, Stage: MarchStage.Marching } ? null
        : GetItem(march.Intent);

    private bool tookItem;

    /// <summary>What it takes to call back a march on its way out.</summary>
    public static string GetItem(MarchIntent? intent) => intent == MarchIntent.Rally ? RallyRecall : MarchRecall;

    /// <summary>Whether the item is there to call marches back.</summary>
    public static bool IsRecall(string itemSubtype) => itemSubtype is MarchRecall or RallyRecall;

    public override bool Validate()
    {
        if (Player.GetCurrentPlayer() is not { } player || march == null || march.Stage == MarchStage.Returning)
            return false;
        if (recallItemSubtype != null && !player.Inventory.HasItem(recallItemSubtype))
            return false;
        if (march.Id > 0)
            return march.CanRecall();
        LogUtils.LogWarning("March id was less or equal to zero and should not be.");
        return false;
    }

    protected override NetCommand CreateNetCommand() => (march!.Stage != MarchStage.Marching ? TaskCommand.March("stop")
        : recallItemSubtype == null ? TaskCommand.March(WireWords.Recall)
        : TaskCommand.March(WireWords.Item).Add(WireWords.ItemSubtype, recallItemSubtype))
        .Add(WireWords.MarchId, march.Id).Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        // The march may have arrived just before, or need no item any more, of which the client hears only after this reply.
        JsonData? answer = request.Answer;
        bool hasArrived = answer.Get(WireWords.Arrived).GetBoolean(warn: false);
        bool isFree = answer.Get(WireWords.Free).GetBoolean(warn: false);
        if (hasArrived || march!.Stage != MarchStage.Marching)
        {
            march!.Recall();
            return;
        }
        if (recallItemSubtype != null && !isFree)
            tookItem = Player.GetCurrentPlayer()?.UseItems(recallItemSubtype, 1, ActionType.RecallMarch, location, march) == true;
        march.RecallByPlayer(adjustTime: true);
    }

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (request.Error != Error.Sync || !tookItem || Player.GetCurrentPlayer() is not { } player)
            return;
        LogUtils.LogWarning("Refunding recall march item");
        player.Inventory.PutBack(recallItemSubtype!, 1);
    }
}
