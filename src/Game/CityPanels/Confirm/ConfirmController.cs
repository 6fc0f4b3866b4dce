namespace Solvane.Game.CityPanels;

/// <summary>What both buttons of the confirmation window do, whatever is to begin: they begin it, or say what is in the way.</summary>
public abstract class ConfirmController : Component, IConfirmPanelController
{
    protected BaseConfirmPanel? Panel { get; private set; }

    public void Attach(BaseConfirmPanel panel) => Panel = panel;

    public void Detach() => Panel = null;

    public void OnConfirmClick() => Confirm(instant: false);

    public void OnConfirmInstantClick() =>
        PremiumPurchaseWarning.ShowPremiumPurchasingWarning(() => Confirm(instant: true), GetPremiumCost);

    /// <summary>What it costs to have it at once.</summary>
    public abstract long GetPremiumCost();

    public abstract void OnAssistClick();

    public abstract void ShowExtendedInfoPopup();

    public abstract Action KeepSubject();

    public abstract void RefreshUI();

    protected abstract BaseTask CreateTask(bool instant);

    /// <summary>Shows what is in the way, or helps it out of the way; false when there are no words of its own for it.</summary>
    protected abstract bool Explain(bool instant);

    /// <summary>Goes where the player sees what has begun.</summary>
    protected abstract void Leave();

    /// <summary>Names the currency that is missing.</summary>
    protected static bool ExplainPremium(string titleKey, string messageKey) => ShardOffer.Show(
        LanguageContext.GetText(titleKey),
        LanguageContext.GetText(messageKey, LanguageContextHelper.GetCurrencyNameFromMold(SharedCurrencyDefines.PremiumCurrencySubtype)));

    private void Confirm(bool instant)
    {
        if (Panel?.Try(CreateTask(instant), () => Explain(instant)) == true)
            Leave();
    }
}
