namespace Solvane.GameModel.Localization;

/// <summary>What a slot holds.</summary>
public enum LanguageContainerState
{
    Unloaded, InitLanguage, Loaded,
}
