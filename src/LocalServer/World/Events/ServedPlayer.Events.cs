namespace Solvane.LocalServer.World;

/// <content>The lists of challenges and seasons: long to write, and the same from one renewal to the next.</content>
public sealed partial class ServedPlayer
{
    private readonly WrittenOnce challenges;
    private readonly WrittenOnce passes;

    /// <summary>The player's document without inbox, conversations and alliance, which are kept by themselves.</summary>
    public JsonData Write()
    {
        using ServedGame game = Enter();
        var lists = (Player.NetworkChallenges, Player.battlePasses);
        (Player.NetworkChallenges, Player.battlePasses) = (ChallengeBoard.CreateEmpty(), Seasons.CreateEmpty());
        Conversation[] conversations = [.. Player.conversations];
        Player.conversations.Clear();
        PlayerMold own = Player.ToDocument();
        (Player.NetworkChallenges, Player.battlePasses) = lists;
        Player.conversations.AddRange(conversations);
        (own.notifications, own._alliance) = (null, null);
        JsonData document = design.Writer.Write(own);
        document["_challenges"] = challenges.Write(lists.NetworkChallenges);
        document["_battle_passes"] = passes.Write(lists.battlePasses);
        return document;
    }

    /// <summary>Writes a record again when another one has taken its place.</summary>
    private sealed class WrittenOnce(RecordJson writer)
    {
        private GameData? written;
        private JsonData json = JsonData.NewObject();

        public JsonData Write(GameData? record)
        {
            if (record != null && record != written)
                (written, json) = (record, writer.Write(record));
            return json;
        }
    }
}
