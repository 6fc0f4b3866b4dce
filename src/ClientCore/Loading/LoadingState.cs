namespace Solvane.ClientCore.Loading;

/// <summary>
/// The steps from nothing to a loaded player. Their numbers are not their order, which <see cref="LoadingManager"/> holds.
/// </summary>
public enum LoadingState
{
    Version = 0,
    GetLegalConsent = 1,
    Config = 2,
    GetAssetDownloadConsent = 3,
    SDKInit = 4,
    Update = 5,
    Connect = 6,
    LoadGameData = 7,
    ValidatePlatform = 8,
    WaitForAssets = 9,
    UnpackAssets = 10,
    Complete = 11,
}

/// <summary>Tells which step a run has come to.</summary>
public sealed class LoadingStateEvent(LoadingState loadingState, LoadingStateData state) : EventArgs
{
    public readonly LoadingState loadingState = loadingState;

    /// <summary>What the run has gathered so far.</summary>
    public readonly LoadingStateData state = state;
}
