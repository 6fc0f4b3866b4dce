using Solvane.Game.Gallery;

namespace Solvane.Tests.EndToEnd;

public sealed class GivenUpContentTests
{
    /// <summary>
    /// Of everything that the player and their alliance have there is one more, of a kind that the design once knew.
    /// Nobody is kept from the rest by it.
    /// </summary>
    [Fact]
    public async Task What_the_design_has_given_up_keeps_no_window_closed()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.EnterCity();
        (string Kind, long Uid)[] owners =
            [(WireWords.Player, Player.GetCurrentPlayer()!.UniqueId), (WireWords.Alliance, Player.GetCurrentPlayer()!.GetAllianceUid())];
        // The server remembers players while it runs.
        await game.WithoutServer(() => { });
        game.Restart(meanwhile: () => game.Server.Change(store =>
        {
            foreach ((string kind, long uid) in owners)
            {
                JsonData owner = store.Documents.Read(kind, uid)!;
                AddGivenUp(owner);
                store.Documents.Write(kind, uid, owner);
            }
        }));
        game.Until(() => GameSession.GetCurrentSession()?.IsPlayerInitialised() == true);
        game.Run(3);
        Assert.Contains(Player.GetCurrentHome()!.units, one => one.subtype.StartsWith("former_", StringComparison.Ordinal));

        foreach (string name in WindowPreview.Names)
        {
            Assert.Null(WindowPreview.Show(name));
            game.Run(0.2f);
            ActivityManager.Close(false);
        }

        // That something is not there may be logged, but nothing may end because of it.
        Assert.DoesNotContain(game.Errors,
            one => one.Contains("Exception", StringComparison.Ordinal) || one.StartsWith("Failed to parse", StringComparison.Ordinal));
        Assert.Empty(game.Notices);
    }

    private static void AddGivenUp(JsonData? place)
    {
        foreach (JsonData? one in place is { IsObject: true } ? place.Members.Select(member => member.Value) : [.. place?.Items ?? []])
            AddGivenUp(one);
        // Cities stand on tiles, of which each has room for one.
        if (place?.Items.FirstOrDefault(one => one?["subtype"] is { IsText: true } && one["structures"] == null) is not { } known)
            return;
        JsonData former = JsonData.Parse(known.ToJson())!;
        former["subtype"] = "former_" + (string)known["subtype"]!;
        if (former["uid"] != null)
            former["uid"] = 900_000 + place.Count;
        place.Add(former);
    }
}
