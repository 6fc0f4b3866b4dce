/*
 * Gives the alliance tests a leader, a neighbour and short ways to send commands as either of
 * them. Found the alliance with the protected FoundAsync before calling TakeInAsync or putting
 * Alliance into a command, because the uid is 0 until then. DoAsync serves commands that must
 * succeed, RefusedAsync those whose error code is the point of the test.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>Mira leads an alliance, and Joel lives beside her.</summary>
public abstract class AllianceWorld : MarchWorld
{
    protected const string Success = "success";

    protected long Alliance { get; private set; }

    protected async Task FoundAsync(AllianceStatus status = AllianceStatus.InviteOnly) =>
        Alliance = await FoundAsync(Mira, "SRD", "Salt%20Road", status);

    /// <summary>Joel leads another alliance, to which nobody comes.</summary>
    protected Task<long> FoundOtherAsync() => FoundAsync(Joel, "FAR", "Far%20Shore", AllianceStatus.Closed);

    /// <summary>Mira invites Joel, who accepts.</summary>
    protected async Task TakeInAsync()
    {
        await DoAsync(Mira, $"/alliance/invite?target_uid={Joel}");
        await DoAsync(Joel, $"/alliance/join?alliance_uid={Alliance}");
    }

    protected async Task<JsonData> DoAsync(long uid, string command)
    {
        JsonData reply = await CallAsync(uid, command);
        // A refusal fails the test right here and shows the command with the whole reply, so setup
        // steps need no checks of their own.
        Assert.True((string)reply["type"] == Success, $"{command}: {reply.ToJson()}");
        return reply["data"]!;
    }

    protected async Task<Error> RefusedAsync(long uid, string command) => (Error)(int)(await CallAsync(uid, command))["error"];

    /// <summary>
    /// Null when the player holds no rank, as after a kick.
    /// </summary>
    protected string? Rank(long uid) => Read(uid, player => player.AllianceRank?.subtype);

    private async Task<long> FoundAsync(long leader, string tag, string name, AllianceStatus status)
    {
        Visit(leader, player => player.CurrencySet.SetCurrency("currency1", 1500, RewardSource.Unknown));
        await DoAsync(leader, $"/alliance/create?alliance_tag={tag}&alliance_name={name}&alliance_icon=2&alliance_status={(int)status}");
        // The uid comes from the leader's state after the command, not from the reply.
        return Read(leader, player => player.GetAllianceUid());
    }
}
