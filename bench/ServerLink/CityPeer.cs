using System.Globalization;
using System.Net;

namespace Solvane.ServerLink.Bench;

/// <summary>A player with a grown city and a link of their own, who asks for one thing after the other.</summary>
internal sealed class CityPeer : IDisposable
{
    private const long Plenty = 1_000_000_000;

    private readonly LinkPeer link;
    private long shelter;
    private long realm;
    private int asked;

    private CityPeer(LinkPeer link) => this.link = link;

    public static async Task<CityPeer> EnterAsync(GameServer server, string name)
    {
        using var http = new HttpClient();
        HttpResponseMessage answer = await http.PostAsync(
            server.Address + "/auth/device", new StringContent($"login_key={WebUtility.UrlEncode(name)}&login_hwid=bench"));
        JsonData device = JsonData.Parse(await answer.Content.ReadAsStringAsync())!["data"]!;
        var peer = new CityPeer(await LinkPeer.ConnectAsync((string)device["server"]));
        await peer.link.ReadJsonAsync();
        peer.link.Send($"login login_code={(string)device["login_code"]}&new=1");
        await peer.link.ReadJsonAsync();
        JsonData player = (await peer.AskAsync("/player/load"))["result"]!;
        server.Change(store => Enrich(store, (long)player["uid"]));
        peer.shelter = (long)player["cities"]![0]!["structures"]!.Items.First(one => (string)one!["subtype"] == "shelter")!["uid"];
        // The sample player has a place in the world from the beginning, as long as there is room around the first ones.
        peer.realm = Math.Max(Realms.Home, player["realm"].GetLong(warn: false));
        // It has allies as well, always the same ones.
        if (player["alliance"] != null)
            await peer.AskAsync("/alliance/leave");
        return peer;
    }

    /// <summary>Founds an alliance that everyone may join.</summary>
    /// <returns>Its number.</returns>
    public async Task<long> FoundAllianceAsync(string name, string tag) =>
        (long)(await AskAsync($"/alliance/create?alliance_name={name}&alliance_tag={tag}&alliance_icon=0&alliance_status=2"))["uid"];

    public Task JoinAsync(long alliance) => AskAsync($"/alliance/join?alliance_uid={alliance}");

    /// <param name="commands">What to ask for; {0} stands for the player's shelter, {1} for their realm.</param>
    public async Task DoAsync(string[] commands)
    {
        foreach (string command in commands)
            await AskAsync(string.Format(CultureInfo.InvariantCulture, command, shelter, realm));
    }

    public void Dispose() => link.Dispose();

    /// <summary>Gives the player more than they can use up.</summary>
    private static void Enrich(StoreChange store, long uid)
    {
        JsonData player = store.Documents.Read(WireWords.Player, uid)!;
        player["items"] = Amount("currency4_30k");
        player["currencies"] = Amount("currency1");
        store.Documents.Write(WireWords.Player, uid, player);
    }

    private static JsonData Amount(string subtype) =>
        JsonData.NewArray([new JsonData { ["subtype"] = subtype, ["quantity"] = Plenty }]);

    private async Task<JsonData> AskAsync(string command)
    {
        int id = ++asked;
        link.Send($"call {id} {command}");
        while (true)
        {
            JsonData packet = await link.ReadJsonAsync();
            if (packet["data"]!["request_id"] is not { } answered || (int)answered != id)
                continue;
            return (int)packet["error"] == 0 ? packet["data"]! : throw new InvalidOperationException($"{command}: {packet.ToJson()}");
        }
    }
}
