namespace Solvane.LocalServer.World;

/// <content>The alliance: its members share one record, which is kept beside theirs.</content>
public sealed partial class ServedPlayer
{
    private string? allianceText;

    /// <summary>Lets the player know what has become of the alliance since the last visit.</summary>
    internal void MeetAlliance(StoreChange store)
    {
        string? text = Player.HasAlliance() ? store.Documents.ReadText(AllianceRegister.Kind, Player.GetAllianceUid()) : null;
        if (text == allianceText)
            return;
        allianceText = text;
        using ServedGame game = Enter();
        Player.NetworkAlliance = AllianceRegister.Read(text == null ? null : JsonData.Parse(text));
        if (Player.NetworkAlliance is { } alliance)
            Alliances.AddAlliance(alliance);
    }

    /// <summary>Keeps what the visit has changed about the alliance, and tells the other members of it.</summary>
    internal void ShareAlliance(StoreChange store)
    {
        if (Player.NetworkAlliance is not { } shared)
        {
            allianceText = null;
            return;
        }

        using ServedGame game = Enter();
        // The log is kept by itself, and no rule reads it.
        shared.notifications.Clear();
        JsonData alliance = design.Writer.Write(shared);
        if (alliance.ToJson() == allianceText)
            return;
        if (allianceText != null)
            AllianceNews.TellChanges(store, Player, JsonData.Parse(allianceText)!, alliance);
        allianceText = store.Documents.Write(AllianceRegister.Kind, Player.GetAllianceUid(), alliance);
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
