namespace Solvane.Game.Alliances;

/// <summary>Changes who may join the alliance.</summary>
public sealed class AllianceChangeStatusPanel : AllianceSettingPanel
{
    [Wired] private Dropdown statusTypeDropdown = null!;

    protected override void HandleEnabled()
    {
        if (IsOpening)
            MembershipLook.Fill(statusTypeDropdown, Own?.Status ?? AllianceStatus.Open);
    }

    private void OnConfirm() => Apply(new AllianceEditTask((AllianceStatus)statusTypeDropdown.Index));
}
