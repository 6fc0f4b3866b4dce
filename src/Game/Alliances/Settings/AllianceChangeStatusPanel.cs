/*
 * Offers the ways of joining, starting from the alliance's present one, or from open without an
 * alliance.
 */
namespace Solvane.Game.Alliances;

/// <summary>Changes who may join the alliance.</summary>
public sealed class AllianceChangeStatusPanel : AllianceSettingPanel
{
    [Wired] private Dropdown statusTypeDropdown = null!;

    public AllianceChangeStatusPanel() => BeginAnewWith(AllianceSetting.Status, ShowStatus);

    protected override void HandleEnabled()
    {
        if (IsOpening)
            ShowStatus();
    }

    private void ShowStatus() => MembershipLook.Fill(statusTypeDropdown, Own?.Status ?? AllianceStatus.Open);

    /// <summary>
    /// The index is cast back to the status that MembershipLook.Fill made it from.
    /// </summary>
    private void OnConfirm() => Apply(new AllianceEditTask((AllianceStatus)statusTypeDropdown.Index));
}
