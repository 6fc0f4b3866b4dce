namespace Solvane.GameModel.Localization;

/// <summary>How far a request has come.</summary>
public enum LanguageFileState
{
    Unloaded, Loading, Loaded, Cancelled, Failed,
}
