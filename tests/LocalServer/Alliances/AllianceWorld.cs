namespace Solvane.LocalServer.Tests;

/// <summary>Mira leads an alliance, and Joel lives beside her.</summary>
public abstract class AllianceWorld : MarchWorld
{
    protected const string Success = "success";

    protected long Alliance { get; private set; }

    protected async Task FoundAsync(AllianceStatus status = AllianceStatus.InviteOnly)
    {
        Visit(Mira, player => player.CurrencySet.SetCurrency("currency1", 1500, RewardSource.Unknown));
        await DoAsync(Mira, $"/alliance/create?alliance_tag=SRD&alliance_name=Salt%20Road&alliance_icon=2&alliance_status={(int)status}");
        Alliance = Read(Mira, player => player.GetAllianceUid());
    }

    /// <summary>Mira invites Joel, who accepts.</summary>
    protected async Task TakeInAsync()
    {
        await DoAsync(Mira, $"/alliance/invite?target_uid={Joel}");
        await DoAsync(Joel, $"/alliance/join?alliance_uid={Alliance}");
    }

    protected async Task<JsonData> DoAsync(long uid, string command)
    {
        JsonData reply = await CallAsync(uid, command);
        Assert.True((string)reply["type"] == Success, $"{command}: {reply.ToJson()}");
        return reply["data"]!;
    }

    protected async Task<Error> RefusedAsync(long uid, string command) => (Error)(int)(await CallAsync(uid, command))["error"];

    protected string? Rank(long uid) => Read(uid, player => player.AllianceRank?.subtype);
}
