namespace Solvane.GameModel.Localization;

/// <summary>The three families of language files.</summary>
public enum LanguageFileType
{
    /// <summary>The few texts that are needed before the game data is there.</summary>
    ClientInit,

    /// <summary>What the client's code and windows say.</summary>
    Client,

    /// <summary>What the documents name: structures, units, items.</summary>
    Server,
}

/// <summary>How far a request has come.</summary>
public enum LanguageFileState
{
    Unloaded, Loading, Loaded, Cancelled, Failed,
}

/// <summary>What a slot holds.</summary>
public enum LanguageContainerState
{
    Unloaded, InitLanguage, Loaded,
}

/// <summary>Where a loader looks for a file.</summary>
public enum LanguageFileLocationType
{
    Default, Local, Remote,
}

/// <summary>In which order the two places of a client file are tried: built in (local) or downloaded (remote).</summary>
public enum ClientLanguageLoadType
{
    LoadFromLocalOnly, LoadFromRemoteOnly, LoadFromLocalThenRemote, LoadFromRemoteThenLocal,
}
