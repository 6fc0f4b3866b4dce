namespace Solvane.Game.Audio;

/// <content>The base speaks up for buildings that could be put to use.</content>
public sealed partial class SoundManager
{
    private static readonly Dictionary<StructureType, string> FirstUseLines = new()
    {
        [StructureType.Barracks] = "vo_pa_barracks",
        [StructureType.Factory] = "vo_pa_factory",
        [StructureType.MedicalBay] = "vo_pa_medical_bay",
        [StructureType.Wall] = "vo_pa_walls",
    };

    /// <summary>False while spoken lines are off or at no volume.</summary>
    public static bool ShouldPlayVoiceOverPA() => AudioMixer.Get(VoiceParameter) != Silence;

    /// <summary>What is said after a building was finished.</summary>
    internal void PlayBuilt(City home, StructureType type)
    {
        if (type == StructureType.Headquarters)
            PlayBuildingFacilityAdvancedVoiceFX();
        else if (FirstUseLines.TryGetValue(type, out string? line) && home.HasOneLevelOneStructure(type) && ShouldPlayVoiceOverPA())
            Say(line);
    }
}
