namespace Solvane.GameModel.Session;

/// <summary>What holds while the remote configuration cannot be reached.</summary>
public interface IRemoteConfigService
{
    IReadOnlyDictionary<string, object> GetDefaults();
}
