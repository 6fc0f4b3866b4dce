namespace Solvane.GameModel.Localization;

/// <summary>Where a loader looks for a file.</summary>
public enum LanguageFileLocationType
{
    Default, Local, Remote,
}
