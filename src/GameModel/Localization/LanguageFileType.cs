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
