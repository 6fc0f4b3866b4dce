namespace Solvane.GameModel.Utils;

/// <summary>A place where two documents say different things. As a text it tells no secrets.</summary>
/// <param name="Path">Such as ".cities[0 home].x".</param>
public sealed record JsonDifference(string Path, JsonData? Server, JsonData? Client)
{
    /// <param name="server">The server's document.</param>
    /// <param name="client">The client's document.</param>
    /// <param name="path">Where the two stand in documents around them.</param>
    public static IEnumerable<JsonDifference> Find(JsonData? server, JsonData? client, string path = "")
    {
        if (JsonData.HaveSameContent(server, client))
            return [];
        if (server?.IsObject == true && client?.IsObject == true)
        {
            return server.Members.Concat(client.Members).Select(member => member.Name).Distinct()
                .SelectMany(name => Find(server[name], client[name], $"{path}.{name}"));
        }

        return server?.IsArray == true && client?.IsArray == true
            ? FindInList(server, client, path)
            : [new JsonDifference(path, server, client)];
    }

    public override string ToString() => $"{Path}: the server has {Text(Server)}, the client {Text(Client)}";

    /// <summary>An entry that only one side has is one difference: those behind it are still compared with their likes.</summary>
    private static IEnumerable<JsonDifference> FindInList(JsonData server, JsonData client, string path)
    {
        int shorter = Math.Min(server.Count, client.Count);
        int start = 0;
        while (start < shorter && JsonData.HaveSameContent(server[start], client[start]))
            start++;
        int end = 0;
        while (end < shorter - start && JsonData.HaveSameContent(server[server.Count - 1 - end], client[client.Count - 1 - end]))
            end++;
        return Enumerable.Range(start, Math.Max(server.Count, client.Count) - end - start)
            .SelectMany(i => Find(At(server, i), At(client, i), $"{path}[{Name(At(server, i) ?? At(client, i), i)}]"));

        JsonData? At(JsonData list, int index) => index < list.Count - end ? list[index] : null;
    }

    private static string Name(JsonData? item, int index) =>
        item?.IsObject == true && item["subtype"] is { } subtype ? $"{index} {(string)subtype}" : $"{index}";

    private string Text(JsonData? value)
    {
        if (value == null)
            return "nothing";
        // Alone, the value of a key would not be known for a secret.
        string key = $"\"{Path[(Path.LastIndexOf('.') + 1)..].Split('[')[0]}\":";
        return SecretMask.Hide(key + value.ToJson())[key.Length..];
    }
}
