/*
 * Queries the rallies of the player's alliance and passes the players in the answer to whoever
 * listens on OnRalliesReceived.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Fetches the members of the alliance who lead or join a rally, with their homes and marches.</summary>
public sealed class AllianceRalliesTask : QueryTask<IReadOnlyList<Player>>
{
    public EventSlot<IReadOnlyList<Player>?> OnRalliesReceived => Answered;

    protected override bool AnswersAtOnce => true;

    public override bool Validate() => Player.GetCurrentPlayer()?.HasAlliance() == true;

    protected override NetCommand CreateNetCommand() => TaskCommand.Alliance("rallies").Recoverable().Build();

    protected override void Read(JsonData? data)
    {
        if (data.Get(WireWords.Results) is { Kind: JsonKind.Object } results && MoldManager.Get() is { } registry)
        {
            // A null parse result becomes an empty list, so listeners can tell an answer without
            // players from an unusable one, which is reported as null.
            PlayerMold[] players = results.Get("players").ParseBaseObjectArray<PlayerMold>(registry) ?? [];
            Answer([.. players.Select(one => (Player)one)]);
            return;
        }
        LogUtils.LogError("Invalid rallies results received.");
        Answer(null);
    }
}
