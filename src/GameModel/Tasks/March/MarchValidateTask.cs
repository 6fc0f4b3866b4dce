/*
 * Loads the server's marches and checks them against the client's in both directions, with the log
 * as the place for the findings. The first loop looks up each server march by id and compares the
 * two; the second finds client marches that the server does not list, and ids that occur twice.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Compares the player's marches with the server's and writes down where they differ. It changes nothing.</summary>
public sealed class MarchValidateTask : AnsweredTask
{
    protected override NetCommandHaste Haste => NetCommandHaste.Ordinary;

    public override bool Validate() => true;

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.Load).Add(WireWords.Fields, "marches").Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        // Without a player, the mold manager or a parsed list there is nothing to compare, and no
        // march is reported as missing.
        if (Player.GetCurrentPlayer() is not { } player
            || MoldManager.Get() is not { } registry
            || JsonPath.ResultPath.Get(request.JsonData).Get("marches").ParseBaseObjectArray<MarchMold>(registry) is not { } serverMarches)
            return;
        foreach (MarchMold server in serverMarches)
        {
            if (player.GetMarch(server.id) is not { } march)
                LogUtils.LogError($"Missing client march: {server.id} Intent: {server.intent} Stage: {server.stage}");
            else if (GetDifferences(march, server) is { Length: > 0 } differences)
                LogUtils.LogError("Invalid March" + differences);
            else
                LogUtils.Log("Valid March: " + march.Id);
        }
        // Add returns false for an id already in the set, so the ids 4, 7, 4 log one duplicate, at
        // the second 4.
        var seen = new HashSet<long>();
        foreach (March march in player.marches)
        {
            if (!Array.Exists(serverMarches, one => one.id == march.Id))
                LogUtils.LogError($"Missing server march: {march.Id} Intent: {march.Intent} Stage: {march.Stage}");
            if (!seen.Add(march.Id))
                LogUtils.LogError("Duplicate March: " + march.Id);
        }
    }

    /// <summary>
    /// Returns an empty text when both agree, which the caller takes as valid. Each difference
    /// begins with a comma because the caller puts the text right behind "Invalid March"; the
    /// client's value stands before the server's.
    /// </summary>
    private static string GetDifferences(March march, MarchMold server)
    {
        string text = "";
        if ((int)march.Intent != server.intent)
            text += $", Mismatched intent: {march.Intent} - {server.intent}";
        if ((int)march.Stage != server.stage)
            text += $", Mismatched stage: {march.Stage} - {server.stage}";
        // Compared as a pair, so a difference in either coordinate is enough.
        if ((march.StartX, march.StartY) != (server.start_x, server.start_y))
            text += $", Mismatched start: {march.StartX},{march.StartY} - {server.start_x},{server.start_y}";
        if ((march.DestinationX, march.DestinationY) != (server.destination_x, server.destination_y))
            text += $", Mismatched destination: {march.DestinationX},{march.DestinationY} - {server.destination_x},{server.destination_y}";
        return text;
    }
}
