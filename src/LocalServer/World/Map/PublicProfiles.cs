namespace Solvane.LocalServer.World;

/// <summary>The public profiles of players who were looked at, made anew when a player has changed.</summary>
internal sealed class PublicProfiles
{
    private readonly Dictionary<long, (string Text, JsonData Profile)> known = [];

    /// <summary>Null for a player who does not exist. The document is shared: it must not be changed.</summary>
    public JsonData? Find(StoreChange store, long player)
    {
        if (store.Documents.ReadText(WireWords.Player, player) is not { } text)
            return null;
        if (!known.TryGetValue(player, out var last) || last.Text != text)
            known[player] = last = (text, PublicProfile.Of(JsonData.Parse(text)!));
        return last.Profile;
    }
}
