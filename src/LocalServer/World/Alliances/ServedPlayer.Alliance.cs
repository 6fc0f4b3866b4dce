namespace Solvane.LocalServer.World;

/// <content>The alliance: its members share one record, which is kept beside theirs.</content>
public sealed partial class ServedPlayer
{
    private const string Shared = "_alliance";

    private string? allianceText;

    /// <summary>Lets the player know what has become of the alliance since the last visit.</summary>
    internal void MeetAlliance(StoreChange store)
    {
        string? text = Player.HasAlliance() ? store.Documents.ReadText(World.Alliances.Kind, Player.GetAllianceUid()) : null;
        if (text == allianceText)
            return;
        allianceText = text;
        using ServedGame game = Enter();
        Player.NetworkAlliance = AllianceRegister.Read(text == null ? null : JsonData.Parse(text));
        if (Player.NetworkAlliance is { } alliance)
            Alliances.AddAlliance(alliance);
    }

    /// <summary>Keeps what the visit has changed about the alliance, and tells the other members of it.</summary>
    /// <param name="store">Keeps it.</param>
    /// <param name="player">The player's document, which the alliance is taken out of.</param>
    internal void ShareAlliance(StoreChange store, JsonData player)
    {
        JsonData? alliance = player[Shared];
        player.Remove(Shared);
        if (alliance == null)
            allianceText = null;
        if (alliance == null || alliance.ToJson() == allianceText)
            return;
        if (allianceText != null)
            AllianceNews.TellChanges(store, Player, JsonData.Parse(allianceText)!, alliance);
        allianceText = store.Documents.Write(World.Alliances.Kind, Player.GetAllianceUid(), alliance);
    }

    /// <summary>What others are told of the player's alliance.</summary>
    private void ShowAlliance()
    {
        if (Player.NetworkAlliance is { } alliance)
            (Player.AllianceTag, Player.allianceName, Player.allianceFaction) = (alliance.Tag, alliance.Name, alliance.Faction);
        else if (!Player.HasAlliance())
            (Player.AllianceTag, Player.allianceName, Player.allianceFaction) = (null, null, -1);
    }
}
