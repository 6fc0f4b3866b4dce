/*
 * Declares access to alliance containers by uid, where the caller passes a refresh time.
 */
namespace Solvane.ClientCore.Session;

/// <summary>The alliances that this session knows.</summary>
public partial class AllianceSystemCache
{
    public AllianceContainer GetContainer(long uid, int refreshTime) => throw new NotImplementedException();

    public bool HasContainer(long uid) => throw new NotImplementedException();
}
