using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>Tells everyone in a realm when a landmark that homes can stand on gets another holder, or none.</summary>
internal sealed class LandmarkNews(StoreChange store, GameDesign design, Player player)
{
    public const string Taken = "capturable_taken";
    public const string Lost = "capturable_lost";

    /// <summary>Begins the fields about the player who has driven a holder away.</summary>
    public const string TakerPrefix = "march_";

    public static LandmarkEventPlayerData Introduce(Player player) =>
        LandmarkPlayerStateEventArgs.Of(player, LandmarkEventType.Taken, player.GetHome()?.Capturable).playerData with { homeRealmUid =
            player.GetHomeRealmUid() };

    /// <summary>The visited player leaves it.</summary>
    public void TellGivenUp(string landmark) => Tell("capturable_abdicated", landmark, Introduce(player));

    /// <summary>The visited player has won it.</summary>
    /// <param name="landmark">Its kind.</param>
    /// <param name="former">Whom they have driven away; null where monsters stood.</param>
    public void TellTaken(string landmark, LandmarkEventPlayerData? former)
    {
        if (former is { } holder)
            Tell(Lost, landmark, holder, taker: Introduce(player));
        else
            Tell(Taken, landmark, Introduce(player));
    }

    private void Tell(string source, string landmark, LandmarkEventPlayerData holder, LandmarkEventPlayerData? taker = null)
    {
        var news = new JsonData { [Source] = source, [WireWords.Capturable] = landmark };
        Add(news, "", holder);
        if (taker is { } winner)
        {
            Add(news, TakerPrefix, winner);
            news[TakerPrefix + "player_home_realm_uid"] = winner.homeRealmUid;
        }

        ChatRooms.Announce(store, design, ChatRooms.OfRealm(player.GetRealmUid()), player, news);
    }

    private static void Add(JsonData news, string prefix, LandmarkEventPlayerData one)
    {
        (news[prefix + PlayerUid], news[prefix + PlayerName]) = (one.playerUid, one.playerName);
        if (one.allianceUid > 0)
        {
            (news[prefix + AllianceUid], news[prefix + AllianceName]) = (one.allianceUid, one.allianceName);
            (news[prefix + AllianceTag], news[prefix + AllianceFaction]) = (one.allianceTag, one.allianceFaction);
        }
    }
}
