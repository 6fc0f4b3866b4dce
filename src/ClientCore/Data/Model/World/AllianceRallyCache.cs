namespace Solvane.ClientCore.Data;

/// <summary>The rallies that an alliance has going.</summary>
public sealed partial class AllianceRallyCache(long allianceUid)
{
    private readonly long allianceUid = allianceUid;

    /// <summary>Asks the server, unless it is being asked.</summary>
    public void RequestRallies() => throw new NotImplementedException($"rallies of {allianceUid}");
}
