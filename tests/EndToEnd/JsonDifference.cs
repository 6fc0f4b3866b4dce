namespace Solvane.Tests.EndToEnd;

/// <summary>Finds where two documents say different things.</summary>
internal static class JsonDifference
{
    /// <param name="server">The server's document.</param>
    /// <param name="client">The client's document.</param>
    /// <param name="mayDiffer">Told a path such as ".cities[0 home].x": whether the two may differ there.</param>
    /// <param name="path">Where the two stand in documents around them.</param>
    /// <returns>A line for each difference, with its path and both values.</returns>
    public static IEnumerable<string> Find(JsonData? server, JsonData? client, Predicate<string> mayDiffer, string path = "")
    {
        if (JsonData.HaveSameContent(server, client))
            return [];
        if (server?.IsObject == true && client?.IsObject == true)
        {
            return server.Members.Concat(client.Members).Select(one => one.Name).Distinct()
                .SelectMany(name => Find(server[name], client[name], mayDiffer, $"{path}.{name}"));
        }

        if (server?.IsArray == true && client?.IsArray == true)
        {
            return Enumerable.Range(0, Math.Max(server.Count, client.Count))
                .SelectMany(i => Find(server[i], client[i], mayDiffer, $"{path}[{Name(server[i] ?? client[i], i)}]"));
        }

        return mayDiffer(path) ? [] : [$"{path}: the server has {Text(server)}, the client {Text(client)}"];
    }

    private static string Text(JsonData? value) => value?.ToJson() ?? "nothing";

    private static string Name(JsonData? item, int index) =>
        item?.IsObject == true && item["subtype"] is { } subtype ? $"{index} {(string)subtype}" : $"{index}";
}
