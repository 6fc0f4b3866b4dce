namespace Solvane.Game.CityPanels;

/// <summary>Fills the confirmation window and does what its buttons promise.</summary>
public interface IConfirmPanelController
{
    void Attach(BaseConfirmPanel panel);

    void Detach();

    void OnConfirmClick();

    void OnConfirmInstantClick();

    /// <summary>Asks the alliance to help with what is under way.</summary>
    void OnAssistClick();

    /// <summary>Shows what all levels bring.</summary>
    void ShowExtendedInfoPopup();

    /// <inheritdoc cref="IReusedPanel.KeepSubject"/>
    Action KeepSubject();

    /// <summary>Shows all again, after another window covered this one.</summary>
    void RefreshUI();
}
