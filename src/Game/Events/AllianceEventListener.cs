namespace Solvane.Game.Events;

/// <summary>Tells what the alliance has been asked to help with.</summary>
public sealed class AllianceEventListener(Component owner) : SystemEventListener(owner)
{
    public override void Start() => CorePlayerEvents.HandlePlayerEvents(hub => hub.AllianceEvent.Add(OnAllianceEvent));

    public override void End() => CorePlayerEvents.HandlePlayerEvents(hub => hub.AllianceEvent.Remove(OnAllianceEvent));

    private static void OnAllianceEvent(object? sender, AllianceEventArgs args)
    {
        if (args.EventType == AllianceEventType.HelpRequested && args is AllianceHelpRequestEventArgs { request: not null } asked)
            OnHelpRequested(asked, asked.request);
    }

    private static void OnHelpRequested(AllianceHelpRequestEventArgs asked, AllianceHelpRequest request)
    {
        string? message = asked switch
        {
            AllianceBoostHelpRequestEventArgs boost => boost.boostable?.GetBoostType() switch
            {
                BoostType.Structure => Describe("unit_bonus_construction_name", LanguageContextHelper.GetStructureNameFromMold(request.TargetSubtype)),
                BoostType.Research => Describe("research_text", LanguageContextHelper.GetResearchNameFromMold(request.TargetSubtype)),
                _ => null,
            },
            _ when request.subtype == "item" => LanguageContext.GetText(
                "alliance_item_request_header", request.Limit, LanguageContextHelper.GetItemNameFromMold(request.TargetSubtype)),
            _ => null,
        };
        if (message != null)
            GenericToastPanel.ShowToast(LanguageContext.GetText("alliance_help_request"), message, ToastStyle.Neutral, isActionResponse: true);
    }

    private static string Describe(string kindKey, string? name) =>
        LanguageContext.GetText("alliance_toast_header", LanguageContext.GetText(kindKey), name);
}
