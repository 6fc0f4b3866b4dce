namespace Solvane.ClientCore.Session;

/// <summary>Stands for an alliance, whether or not the server has told about it yet.</summary>
public partial class AllianceContainer
{
    /// <summary>The alliance as far as it is known; asks the server when it is not.</summary>
    public Alliance? LookupAlliance() => throw new NotImplementedException();

    public bool HasAllianceCached() => throw new NotImplementedException();

    public Alliance? GetCachedAllianceWithoutLookup() => throw new NotImplementedException();

    /// <summary>The members as far as they are known; asks the server once when they are not.</summary>
    public List<Player>? LookupMembers() => throw new NotImplementedException();
}
