namespace Solvane.ClientCore.Tasks;

/// <summary>Keeps a small fact about the player on the server.</summary>
public partial class PlayerPreferenceSetTask(string preferenceSubtype, string preferenceValue)
{
    public readonly string preferenceSubtype = preferenceSubtype;
    public readonly string preferenceValue = preferenceValue;

    public bool Execute() => throw new NotImplementedException();
}
