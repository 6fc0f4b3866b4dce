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

        if (server?.IsArray == true && client?.IsArray == true)
        {
            return Enumerable.Range(0, Math.Max(server.Count, client.Count))
                .SelectMany(i => Find(server[i], client[i], $"{path}[{Name(server[i] ?? client[i], i)}]"));
        }

        return [new JsonDifference(path, server, client)];
    }

    public override string ToString() => $"{Path}: the server has {Text(Server)}, the client {Text(Client)}";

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
