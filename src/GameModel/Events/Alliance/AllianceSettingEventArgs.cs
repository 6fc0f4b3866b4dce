/*
 * Tells which alliance setting an event concerns and what its value is, with one sealed class per
 * value type. A handler that holds the abstract base can read Setting, but has to cast to the int
 * or string class to reach SettingValue.
 */
namespace Solvane.GameModel.Events;

public abstract class AllianceSettingEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    AllianceSetting setting) : AllianceEventArgs(alliance, eventType)
{
    public AllianceSetting Setting { get; } = setting;
}

public sealed class AllianceIntSettingEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    AllianceSetting setting,
    int settingValue) : AllianceSettingEventArgs(alliance, eventType, setting)
{
    public int SettingValue { get; } = settingValue;
}

public sealed class AllianceStringSettingEventArgs(
    Alliance? alliance,
    AllianceEventType eventType,
    AllianceSetting setting,
    string? settingValue) : AllianceSettingEventArgs(alliance, eventType, setting)
{
    public string? SettingValue { get; } = settingValue;
}
