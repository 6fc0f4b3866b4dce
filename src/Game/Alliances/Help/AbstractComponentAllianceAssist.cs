namespace Solvane.Game.Alliances;

/// <summary>A request for help in a list. Once it is done with, its row says so and slides away.</summary>
[LanguageKeys]
public abstract class AbstractComponentAllianceAssist : Component
{
    private const float CoverAlpha = 0.53f;
    private const string NotNeeded = "help_request_over";

    /// <summary>Everything in the row; the row itself keeps its place in the list until it is gone.</summary>
    [Wired] private UIRect content = null!;
    [Wired] private Image allianceAssistImage = null!;
    [Wired] private Slider allianceAssistBar = null!;

    /// <summary>Where it says at the end that it is done.</summary>
    [Wired] private SceneObject stillOpen = null!;
    [Wired] private Image completePanelImage = null!;
    [Wired] private Label completeText = null!;

    private Sequence? sequence;
    private AllianceHelpRequest asked = null!;

    /// <summary>As the alliance knows it now, which may have been fetched anew since the row was made.</summary>
    public AllianceHelpRequest Assist => Player.GetCurrentPlayer()?.NetworkAlliance?.GetAllianceHelpById(asked.Id) ?? asked;

    /// <summary>The row has nothing more to show, and the list may drop it.</summary>
    public Signal Finished { get; } = new();

    public bool IsLeaving => sequence != null;

    protected bool IsForItems => Assist.subtype == RequestItemHelpTask.ItemRequest;

    public virtual void SetAssist(AllianceHelpRequest assist)
    {
        asked = assist;
        string? icon = IsForItems ? SpriteUtils.GetItemSpriteName(assist.TargetSubtype)
            : assist.subtype == "production_queue" ? EnumUtils.GetTimerSpriteName(GetTimerType(assist.TargetSubtype))
            : TimerTypeConverter.Get(assist.subtype) is [var timer, ..] ? EnumUtils.GetTimerSpriteName(timer)
            : null;
        if (icon != null)
            SpriteResourceUtils.SetBundleSprite(icon, allianceAssistImage);
        UpdateAssistProgress();
    }

    /// <summary>Somebody has helped.</summary>
    public abstract void UpdateAssistProgress();

    public int GetItemAssistTotal() => Assist.helpers.Sum(help => help.Quantity);

    /// <summary>Whether allies have given all that was asked for.</summary>
    public static bool IsComplete(AllianceHelpRequest request) => request.Limit <= (request.subtype == RequestItemHelpTask.ItemRequest
        ? request.helpers.Sum(help => help.Quantity)
        : request.helpers.Count);

    /// <summary>The request is gone. Mostly what it was for has ended, and nobody here has helped.</summary>
    public void Withdraw()
    {
        if (!IsLeaving && !IsComplete(Assist))
            completeText.Text = LanguageContext.GetText(NotNeeded);
        ClearComponent();
    }

    /// <summary>Lets the row slide away; a second call changes nothing.</summary>
    public void ClearComponent()
    {
        if (IsDestroyed || sequence is { IsActive: true, IsPlaying: true })
            return;
        DisableUI();
        stillOpen.SetActive(false);
        completePanelImage.Object.SetActive(true);
        Vector2 end = content.AnchoredPosition - new Vector2(content.Rect.Width, 0);
        sequence = new Sequence()
            .Append(completePanelImage.AlphaTo(CoverAlpha, 0.8f))
            .Append(completeText.AlphaTo(0, 0.4f))
            .Append(content.AnchoredTo(end, 0.5f).Eased(Ease.InOutQuint))
            .BindTo(Object)
            .OnComplete(Finished.Raise);
    }

    /// <summary>Nobody can press anything here any more.</summary>
    protected abstract void DisableUI();

    protected void ShowProgress(int given, int wanted)
    {
        allianceAssistBar.Max = Math.Max(1, wanted);
        allianceAssistBar.SetSilently(given);
    }

    /// <summary>A request that has all its helpers leaves at once, unless it is leaving already.</summary>
    protected void CheckRemove()
    {
        if (!IsLeaving && Assist.helpers.Count >= Assist.Limit)
            Finished.Raise();
    }

    private static TimerType GetTimerType(string? queue) => ProductionQueueTypeConverter.Get(queue) switch
    {
        ProductionQueueType.Hospital => TimerType.Healing,
        ProductionQueueType.Vehicle => TimerType.TrainingVehicle,
        ProductionQueueType.Defense => TimerType.TrainingDefences,
        _ => TimerType.TrainingTroops,
    };
}
