namespace Solvane.GameModel.Localization;

/// <summary>In which order the two places of a client file are tried: built in (local) or downloaded (remote).</summary>
public enum ClientLanguageLoadType
{
    LoadFromLocalOnly, LoadFromRemoteOnly, LoadFromLocalThenRemote, LoadFromRemoteThenLocal,
}
