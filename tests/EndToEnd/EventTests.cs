/*
 * Asks the server for the realm's rankings as a new player and checks their order, the player's
 * own place and how empty lists are reported. Each question goes through Ask, which turns an
 * answer that arrives by event into a return value.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>What all players take part in: rankings, challenges, the season's pass.</summary>
public sealed class EventTests : IAsyncLifetime
{
    private RunningGame game = null!;

    private static Player Player => Player.GetCurrentPlayer()!;

    public async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Do(new CityPlaceTask());
    }

    public async Task DisposeAsync() => await game.DisposeAsync();

    [Fact]
    public void Rankings_show_the_player_among_neighbours_and_alliances()
    {
        LeaderboardEventArgs power = Ask(new RealmFetchRankingTask(Player.GetRealmUid(), RealmTopListType.PlayerPower));
        Assert.True(power.Players!.Count > 30);
        // Position counts from zero and serves directly as an index into the list.
        Assert.Equal(Player.UniqueId, power.Players[power.Position].UniqueId);
        // OrderByDescending keeps equals in their given order, so players of the same power do not
        // fail this.
        Assert.Equal(power.Players.OrderByDescending(one => one.NetworkPower), power.Players);

        LeaderboardEventArgs ground = Ask(new RealmFetchRankingTask(Player.GetRealmUid(), RealmTopListType.AllianceTerritory));
        // A position of -1 means that the player has no place in this list.
        Assert.Equal((4, 81, -1), (ground.Alliance!.Count, ground.Alliance[0].Territory, ground.Position));

        LeaderboardEventArgs hunts = Ask(new RealmFetchRankingTask(Player.GetRealmUid(), RealmTopListType.PlayerHuntsDefeated));
        Assert.Empty(hunts.Players!);

        IReadOnlyDictionary<RealmTopListType, GameData> first = Ask(new RealmFetchTopRanking(Player.GetRealmUid())).TopRanks;
        Assert.Equal(power.Players[0].UniqueId, Assert.IsType<Player>(first[RealmTopListType.PlayerPower]).UniqueId);
        Assert.IsType<Alliance>(first[RealmTopListType.AlliancePower]);
        // A ranking that nobody has entered is missing from the dictionary, not present with an
        // empty value.
        Assert.DoesNotContain(RealmTopListType.PlayerHuntsDefeated, first.Keys);
    }

    private T Ask<T>(QueryTask<T> question)
        where T : class
    {
        T? answer = null;
        // The handler is added before the task runs, so that an early answer is not missed. Null
        // stands for no answer yet, which is why T has to be a class.
        question.Answered.Add((_, result) => answer = result);
        game.Run(question);
        game.Until(() => answer != null);
        return answer!;
    }
}
