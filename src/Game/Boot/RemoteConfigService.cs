namespace Solvane.Game.Boot;

/// <inheritdoc/>
public sealed class RemoteConfigService : IRemoteConfigService
{
    private static readonly Dictionary<string, object> defaults = new()
    {
        ["ads_killswitch"] = false,
        // The level of the headquarters from which players may write to others.
        ["chat_unlock_lvl"] = 10L,
    };

    public IReadOnlyDictionary<string, object> GetDefaults() => defaults;
}
