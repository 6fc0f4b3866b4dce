/*
 * Requests a single field of the player's alliance and stores the number from the answer on the
 * local alliance object.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Asks how far the alliance has come with its caches.</summary>
public sealed class AllianceLoadCacheXPTask : AnsweredTask
{
    private const string FieldToLoad = "cache_xp";

    protected override NetCommandHaste Haste => NetCommandHaste.Ordinary;

    public override bool Validate() => Player.GetCurrentPlayer() is { NetworkAlliance: not null } player && player.HasAlliance();

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.Load).AddEach(WireWords.Fields, [FieldToLoad]).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        // Looked up again because the player may have left the alliance while the request was
        // under way.
        if (Player.GetCurrentPlayer()?.NetworkAlliance is not { } alliance)
            return;
        // Only an object at the result path is read; anything else is logged and leaves the known
        // value unchanged.
        if (JsonPath.ResultPath.Get(request.JsonData) is { IsObject: true } result)
            alliance.SetCacheXp(result.Get(FieldToLoad).GetLong());
        else
            LogUtils.LogError("Failed to receive alliance cache xp");
    }
}
