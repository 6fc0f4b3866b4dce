namespace Solvane.Packages.ContentBundles;

/// <summary>The base of unpackers: keeps their state, and tells when the work is done.</summary>
public abstract class AssetBundleUnpacker : IAssetBundleUnpacker
{
    public event Action<IAssetBundleUnpacker>? UnpackingComplete;

    public bool IsDone { get; private set; }

    public bool IsUnpacking { get; private set; }

    public IEnumerator<Wait> StartUnpacking(CoreAssetBundleSubManager subManager)
    {
        (IsDone, IsUnpacking) = (false, true);
        using (IEnumerator<Wait> work = Unpack((AssetBundleSubManager)subManager))
        {
            while (work.MoveNext())
                yield return work.Current;
        }

        (IsDone, IsUnpacking) = (true, false);
        UnpackingComplete?.Invoke(this);
    }

    public void ResetUnpackingProgress() => (IsDone, IsUnpacking) = (false, false);

    /// <summary>The work itself. Bundles that could not be had are not open.</summary>
    protected abstract IEnumerator<Wait> Unpack(AssetBundleSubManager bundles);
}
