/*
 * Checks which of several recommended alliances a newcomer is offered, and what becomes of an
 * offer that has to wait. The first test builds its alliances from short texts with Read and tells
 * the pick by its power. The second lets the listener ask the server while a window is open, moves
 * the player, and then closes that window.
 */
using Solvane.Game.Gallery;

namespace Solvane.Game.Tests.Alliances;

public sealed class AllianceOfferTests
{
    /// <summary>Each alliance: language, power, members of 10, and * when it is closed.</summary>
    [Theory]
    [InlineData("en 500 3, en 900 3, de 999 3", true, "900")]
    [InlineData("en 500 3, en 900 3, de 999 3", false, "500")]
    [InlineData("en 500 3, de 700 3", false, "700")]
    [InlineData("en 500 3", false, null)]
    [InlineData("en 900 10, en 800 3*, en 100 9", true, "100")]
    [InlineData("de 900 3, fr 950 3", true, "950")]
    public void Newcomers_are_offered_an_open_alliance_of_their_language(string recommended, bool isFirst, string? power)
    {
        // The rows fit one order: open alliances with room, those of the player's language first,
        // then by power. With isFirst the head is offered, otherwise the next: of en 500, en 900
        // and de 999 these are 900 and 500, and a lone alliance leaves null.
        List<Alliance> alliances = [.. recommended.Split(", ").Select(Read)];
        Assert.Equal(power, AllianceOffer.Pick(alliances, "en", isFirst)?.NetworkPower.ToString());
    }

    /// <summary>The offer waits for a window to close. Who moves meanwhile could not join.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void An_offer_that_waits_is_dropped_when_the_player_moves_to_another_region(long region, bool isOffered)
    {
        using TestGame game = NewCity.Open();
        game.Home().GetStructureByBuildingSubtype("headquarters")!.Level = 4;
        game.Player.realmUID.SetUniqueId(1);
        new AllianceOfferListener(new SceneObject("events").Add<SceneEventManager>()).Start();
        Assert.Null(WindowPreview.Show(nameof(SettingsPanel)));
        game.Wait(149);
        // Whatever else still waits is refused just before the recommendation is due, so that the
        // reply below meets that request.
        game.Server.RefuseAll();
        game.Wait(2);
        Assert.Equal(["/alliance/recommend"], game.Server.Sent);
        game.Server.Reply(
            """{"results": [{"uid": 5, "name": "Night", "realm": 1, "status": 2, "_members_count": 1, "max_members": 50}]}""");
        game.Run(0.5f);
        game.Player.realmUID.SetUniqueId(region);

        ActivityManager.Close(false);
        game.Run(0.5f);

        Assert.Equal(isOffered, game.IsShown(nameof(AllianceInviteFakePopupPanel)));
    }

    private static Alliance Read(string text)
    {
        // The star goes first, as int.Parse would fail on "3*".
        string[] parts = text.TrimEnd('*').Split(' ');
        return new Alliance(new AllianceMold())
        {
            Language = parts[0],
            NetworkPower = int.Parse(parts[1]),
            NetworkMemberCount = int.Parse(parts[2]),
            NetworkMaxMemberCount = 10,
            Status = text.EndsWith('*') ? AllianceStatus.Closed : AllianceStatus.Open,
        };
    }
}
