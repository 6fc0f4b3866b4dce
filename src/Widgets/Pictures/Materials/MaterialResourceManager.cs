namespace Solvane.Widgets.Pictures;

/// <summary>Shows the world map with the textures that were downloaded for it. While it is not shown, they take no memory.</summary>
public sealed class MaterialResourceManager : Component
{
    [Wired] private AssetBundleMaterialSet worldMaterials = null!;

    private Routine? loading;

    /// <summary>Null before the first scene.</summary>
    public static MaterialResourceManager? Instance => GlobalResourceManager.Instance?.Object.Get<MaterialResourceManager>();

    public void LoadWorldTextures()
    {
        if (loading == null && AssetBundleManager.Instance?.GetSubManagerOfType(AssetBundleType.Static) is { } bundles)
            loading = StartRoutine(worldMaterials.LoadTextures(bundles.GetOpenBundle));
    }

    public void UnloadWorldTextures()
    {
        StopRoutine(loading);
        loading = null;
        worldMaterials.RevertTextures();
    }

    // Other variants may come while the world is shown.
    protected override void HandleCreated() => AssetBundleManager.OnAssetBundleManagerInit(manager => manager.CompletedState += (
        _, completed) =>
    {
        if (completed != ManagerState.AssetUnpacking || loading == null || IsDestroyed)
            return;
        UnloadWorldTextures();
        LoadWorldTextures();
    });
}
