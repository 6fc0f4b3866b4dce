namespace Solvane.Widgets.Pictures;

/// <summary>What the windows and places of a scene find by name.</summary>
public sealed partial class ResourceManager : Component
{
    [Wired] private List<SpriteMap> spriteMaps = [];
    [Wired] private List<SoundFXMap> soundMaps = [];
    [Wired] private List<MaterialMap> materialMaps = [];

    /// <summary>The manager of the scene on the screen; null when it has none.</summary>
    public static ResourceManager? GetResourceManager() => (CoreCanvasScene.Current as IPictureScene)?.Pictures;

    /// <summary>Null when the scene has no map of that name.</summary>
    public static SpriteMap? GetSprites(string resourceName) =>
        GetResourceManager()?.spriteMaps.Find(map => map.ResourceName == resourceName);

    public static AudioClip? GetSoundFXResource(string? clipName) => GetAudioResource("sound_fx_map", clipName);

    public static AudioClip? GetVoiceFXResource(string? clipName) => GetAudioResource("voice_fx_map", clipName);

    /// <summary>Null when the scene has no such map, or the map no such material.</summary>
    public static Material? GetMaterialResource(string resourceName, string? materialName) =>
        GetResourceManager()?.materialMaps.Find(map => map.ResourceName == resourceName)?.Get(materialName);

    /// <summary>The colours of a piece of gear, by slot and rarity: "material_boots_rare".</summary>
    public static Material? GetGearMaterial(string? materialName) => GetMaterialResource("gear_materials", materialName);

    /// <summary>How marches, cities and places look.</summary>
    public static MarchResources GetMarchResources() => Resources.Load<MarchResources>(nameof(MarchResources))!;

    private static AudioClip? GetAudioResource(string resourceName, string? clipName)
    {
        if (clipName == null)
            return null;
        AudioClip? clip = GetResourceManager()?.soundMaps.Find(map => map.ResourceName == resourceName)?.Get(clipName);
        if (clip == null)
            LogUtils.LogWarning($"no clip in map with name: {clipName} [resourceName={resourceName}]");
        return clip;
    }
}
