namespace Solvane.Game.Settings;

/// <summary>How the player wants the picture. A size of 0 was never chosen.</summary>
/// <param name="Fullscreen">Over the whole screen; else in a window.</param>
/// <param name="ResolutionWidth">Of the window, in pixels.</param>
/// <param name="ResolutionHeight">Of the window, in pixels.</param>
/// <param name="Vsync">Wait for the screen.</param>
/// <param name="AntiAliasing">Soften the edges in the world.</param>
/// <param name="AnisotropicTextures">Keep pictures that lie at a slant clear.</param>
/// <param name="Brightness">How much brighter than drawn, from -0.5 to 0.5.</param>
/// <param name="PictureQuality">Which variant of the pictures.</param>
public sealed record GraphicsSettings(
    bool Fullscreen, int ResolutionWidth, int ResolutionHeight, bool Vsync, bool AntiAliasing, bool AnisotropicTextures, float Brightness,
    AssetQuality PictureQuality);
