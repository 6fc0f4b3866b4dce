namespace Solvane.Engine;

/// <summary>Keeps at most one of its toggles on.</summary>
public sealed class ToggleGroup : Component
{
    private readonly List<Toggle> members = [];

    /// <summary>The player may turn the last one off.</summary>
    [Wired] public bool AllowNone { get; set; }

    internal void Join(Toggle toggle)
    {
        if (members.Contains(toggle))
            return;
        members.Add(toggle);
        if (toggle.IsOn)
            TurnOthersOff(toggle, tell: true);
    }

    internal void Leave(Toggle toggle) => members.Remove(toggle);

    /// <summary>True for the only one that is on, when one has to be.</summary>
    internal bool MustStay(Toggle toggle) => !AllowNone && members.Contains(toggle) && !members.Exists(m => m != toggle && m.IsOn);

    internal void TurnOthersOff(Toggle on, bool tell)
    {
        foreach (var other in members.ToArray())
        {
            if (other == on || !other.IsOn)
                continue;
            if (tell)
                other.IsOn = false;
            else
                other.SetSilently(false);
        }
    }
}
