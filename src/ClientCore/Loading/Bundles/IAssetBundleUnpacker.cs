namespace Solvane.ClientCore.Loading;

/// <summary>Makes something of downloaded bundles, such as sharper pictures, before the game goes on.</summary>
public interface IAssetBundleUnpacker
{
    event Action<IAssetBundleUnpacker>? UnpackingComplete;

    bool IsDone { get; }

    bool IsUnpacking { get; }

    /// <summary>The work, in steps that leave room for frames.</summary>
    IEnumerator<Wait> StartUnpacking(CoreAssetBundleSubManager subManager);

    void ResetUnpackingProgress();
}
