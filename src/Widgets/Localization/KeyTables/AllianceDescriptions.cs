/*
 * Finds the words for an alliance's setting or status in two fixed tables, one for each enum. The
 * type of the argument picks the overload of Get, and with it the table. Both tables are static,
 * so instances share them and carry no state of their own.
 */
namespace Solvane.Widgets.Localization;

/// <summary>The names of an alliance's settings and of its doors' states.</summary>
public sealed class AllianceDescriptions
{
    private static readonly TextKeys<AllianceSetting> settings = new()
    {
        { AllianceSetting.Status, "alliance_setting_status" },
        { AllianceSetting.Icon, "alliance_setting_icon" },
        { AllianceSetting.Description, "alliance_setting_description" },
        { AllianceSetting.Motd, "alliance_setting_motd" },
        { AllianceSetting.Language, "alliance_setting_language" },
        { AllianceSetting.Faction, "alliance_setting_faction" },
        { AllianceSetting.Discord, "alliance_setting_chat_link" },
        { AllianceSetting.MinLevel, "alliance_setting_min_level" },
    };

    private static readonly TextKeys<AllianceStatus> statuses = new()
    {
        { AllianceStatus.Closed, "alliance_status_closed" },
        { AllianceStatus.InviteOnly, "alliance_status_invite_only" },
        { AllianceStatus.Open, "alliance_status_open" },
    };

    /// <summary>
    /// Null for a setting that has no entry above, so a new enum member stays without words until
    /// it gets its line in the table.
    /// </summary>
    public string? Get(AllianceSetting setting) => settings.Text(setting);

    public string? Get(AllianceStatus status) => statuses.Text(status);
}
